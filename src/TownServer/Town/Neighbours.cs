namespace Lanting.TownServer;

/// <summary>
/// Six townspeople with towns of their own. They stand on the boards, make friends, write, and drop in while the player is
/// away. What they do on a day follows from that day and the player, not from chance.
/// </summary>
static class Neighbours
{
    const int FirstId = 1001, FriendsFromLevel = 15, LettersEach = 5;
    const int FeedTexts = 12;

    static readonly List<Dictionary<string, string>> People = [.. Resources.Table("neighbours.tsv")];

    public static bool Is(Database database, int player) => database.Text($"SELECT neighbour FROM players WHERE id = {player}") != null;

    /// <summary>Whoever is missing from the book moves in, and their towns are as the server was built with them.</summary>
    /// <returns>How many there are.</returns>
    public static int Settle(Database database)
    {
        for (int i = 0; i < People.Count; i++)
        {
            int id = FirstId + i;
            Dictionary<string, string> person = People[i];
            string key = person["key"];
            if (database.Number($"SELECT 1 FROM players WHERE id = {id}") == 0) Profiles.Add(database, id, $"neighbour.{key}.name");
            database.Run($"""
                UPDATE players SET neighbour = {key}, commerce = {$"neighbour.{key}.town"}, icon = {person["icon"]}, level = {person["level"]},
                    xl_level = {person["xl_level"]}, zb_level = {person["zb_level"]}, cf = {person["cf"]}, frd = {person["frd"]},
                    dz = max(dz, {long.Parse(person["dz"])}), jsdys = {person["jsdys"]} WHERE id = {id}
                """);
            byte[] town = Resources.Unpack(key + ".town");
            if (Saves.Newest(database, id)?.AsSpan().SequenceEqual(town) != true) Saves.Keep(database, id, new MemoryStream(town));
        }
        return People.Count;
    }

    /// <param name="days">On how many days the player has been in town before today.</param>
    public static void Live(TownHall town, int player, int days)
    {
        Write(town, player, days - 1);
        DropIn(town, player);
        if (town.Database.Number($"SELECT level FROM players WHERE id = {player}") < FriendsFromLevel) return;
        int neighbour = OfTheDay(town, player);
        if (Friends.Are(town.Database, neighbour, player)) Friends.Present(town, neighbour, player);
        else town.Database.Run($"INSERT OR IGNORE INTO invitations (player, sender) VALUES ({player}, {neighbour})");
    }

    /// <summary>One letter a day: all first letters, then all second ones. After the last comes word of the goose.</summary>
    static void Write(TownHall town, int player, int letter)
    {
        int round = letter / People.Count + 1;
        if (letter == People.Count * LettersEach) PostOffice.Send(town, player, "letter.goose.title", "letter.goose.body", Reward.None);
        if (round > LettersEach) return;
        Dictionary<string, string> writer = People[letter % People.Count];
        string key = $"letter.{writer["key"]}.{round}";
        PostOffice.Send(town, player, key + ".title", key + ".body", round == LettersEach ? Reward.Of(writer) : Reward.None);
    }

    /// <summary>One has done something kind and likes the town, another could use a hand.</summary>
    static void DropIn(TownHall town, int player)
    {
        Friends.Tell(town, player, OfTheDay(town, player), $"feed.return.{town.Today % FeedTexts + 1:00}");
        Friends.Tell(town, player, OfTheDay(town, player + 1), $"feed.help.{(town.Today + player) % FeedTexts + 1:00}", isFavour: true);
        town.Database.Run($"UPDATE players SET dz = dz + 1 WHERE id = {player}");
    }

    static int OfTheDay(TownHall town, int player) => FirstId + (town.Today + player) % People.Count;
}
