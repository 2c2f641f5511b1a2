using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>
/// Six townspeople with towns of their own. They stand on the boards, make friends, write, and drop in while the player is
/// away. What they do on a day follows from that day and the player, not from chance; so does how far they have come.
/// </summary>
static class Neighbours
{
    const int FirstId = 1001, LettersEach = 5;
    const int ThanksEach = 6, DaysToNextThanks = 5;

    /// <summary>More than a month has days.</summary>
    const int FeedTexts = 32;

    /// <summary>Who tells on of the goose, once everybody has written.</summary>
    static readonly string[] GooseTale =
    [
        "chen", "mancang", "xiaodou", "zimo", "qinglan", "sanniang", "chen", "yunqi", "wang", "mancang",
        "xiaodou", "qinglan", "chen", "sanniang", "zimo", "yunqi", "mancang", "qinglan", "xiaodou", "chen"
    ];

    static readonly List<Dictionary<string, string>> People = [.. Resources.Table("neighbours.tsv")];

    /// <summary>How each of them stands from some days on. The towns were built for these days, one for each.</summary>
    static readonly ILookup<string, Standing> Standings = Resources.Table("neighbour-days.tsv").ToLookup(row => row["key"], row => new Standing(
        int.Parse(row["day"]), int.Parse(row["level"]), int.Parse(row["xl_level"]), row["zb_level"], long.Parse(row["cf"]), int.Parse(row["frd"]), long.Parse(row["dz"])));

    sealed record Standing(int Day, int Level, int Rank, string Worn, long Cash, int Prosperity, long Likes);

    /// <summary>The portrait of who wrote a letter; 0 when it came from the town.</summary>
    public static int FaceOf(string letter) => letter.Split('.') is ["letter", var key, ..] && People.Find(person => person["key"] == key) is { } writer ? int.Parse(writer["icon"]) : 0;

    public static bool Is(Database database, int player) => database.Text($"SELECT neighbour FROM players WHERE id = {player}") != null;

    /// <summary>In any language. Players' names have no blanks.</summary>
    public static bool IsName(string name) => People.Exists(person => Array.Exists(["zh", "en"], language =>
        Texts.Get($"neighbour.{person["key"]}.name", language).Replace(" ", "").Equals(name, StringComparison.OrdinalIgnoreCase)));

    /// <summary>Whoever is missing from the book moves in. Everybody is as far as he would be on this day, and so is his town.</summary>
    public static void Settle(TownHall town)
    {
        Database database = town.Database;
        int age = AgeOf(town);
        for (int i = 0; i < People.Count; i++)
        {
            int id = FirstId + i;
            Dictionary<string, string> person = People[i];
            string key = person["key"];
            if (database.Number($"SELECT 1 FROM players WHERE id = {id}") == 0) Profiles.Add(database, id, $"neighbour.{key}.name");
            Standing[] standings = [.. Standings[key]];
            int at = Array.FindLastIndex(standings, standing => standing.Day <= age);
            Standing now = standings[at];
            // Whoever likes the town, too, stays counted.
            long visitors = Math.Max(0, database.Number($"SELECT dz FROM players WHERE id = {id}") - On((int)database.Number($"SELECT days FROM players WHERE id = {id}"), standing => standing.Likes));
            database.Run($"""
                UPDATE players SET neighbour = {key}, commerce = {$"neighbour.{key}.town"}, icon = {person["icon"]}, jsdys = {person["jsdys"]}, days = {age},
                    level = {now.Level}, xl_level = {now.Rank}, zb_level = {now.Worn}, frd = {now.Prosperity},
                    cf = {On(age, standing => standing.Cash)}, dz = {visitors + On(age, standing => standing.Likes)} WHERE id = {id}
                """);
            byte[] built = Resources.Unpack(key + ".town", at);
            if (Saves.Newest(database, id)?.AsSpan().SequenceEqual(built) != true) Saves.Keep(database, id, new MemoryStream(built));

            // Money and likes change every day, and after the last of the days as they did before it.
            long On(int day, Func<Standing, long> value)
            {
                int next = Math.Clamp(Array.FindIndex(standings, standing => standing.Day > day), -1, standings.Length - 1);
                if (next < 0) next = standings.Length - 1;
                (Standing from, Standing to) = (standings[next - 1], standings[next]);
                return value(from) + (value(to) - value(from)) * (day - from.Day) / (to.Day - from.Day);
            }
        }
    }

    /// <summary>In days. Where the clock was ahead when the town was founded, it is founded now.</summary>
    static int AgeOf(TownHall town)
    {
        long founded = town.Database.Number($"SELECT value FROM notes WHERE name = 'founded'", otherwise: int.MaxValue);
        if (founded > town.Today) town.Database.Run($"REPLACE INTO notes (name, value) VALUES ('founded', {founded = town.Today})");
        return town.Today - (int)founded;
    }

    /// <summary>The player has given one of them a present, and gets a letter for it. Who gives every day isn't thanked every day.</summary>
    public static void Thank(TownHall town, int neighbour, int player)
    {
        JsonObject? last = town.Database.Row($"SELECT day, letter FROM thanks WHERE player = {player} AND sender = {neighbour}");
        if (last != null && town.Today - last.Number("day") is >= 0 and < DaysToNextThanks) return;
        int letter = (last?.Number("letter") ?? 0) % ThanksEach + 1;
        string key = $"letter.{People[neighbour - FirstId]["key"]}.thanks.{letter}";
        PostOffice.Send(town, player, key + ".title", key + ".body", Reward.None);
        town.Database.Run($"REPLACE INTO thanks (player, sender, day, letter) VALUES ({player}, {neighbour}, {town.Today}, {letter})");
    }

    /// <param name="days">On how many days the player has been in town before today.</param>
    public static void Live(TownHall town, int player, int days)
    {
        Write(town, player, days - 1);
        DropIn(town, player);
        if (town.Database.Number($"SELECT level FROM players WHERE id = {player}") < TownServerHost.FriendsLevel) return;
        int neighbour = OfTheDay(town, player);
        if (Friends.Are(town.Database, neighbour, player)) Friends.Present(town, neighbour, player);
        else town.Database.Run($"INSERT OR IGNORE INTO invitations (player, sender) VALUES ({player}, {neighbour})");
    }

    /// <summary>One letter a day: all first letters, then all second ones. After the last comes word of the goose. A present has a letter of its own.</summary>
    static void Write(TownHall town, int player, int letter)
    {
        int round = letter / People.Count + 1;
        if (round > LettersEach)
        {
            TellOfGoose(town, player, letter, isFirst: letter == People.Count * LettersEach);
            return;
        }
        Dictionary<string, string> writer = People[letter % People.Count];
        if (round == LettersEach) Send($"letter.{writer["key"]}.gift", Reward.Of(writer));
        Send($"letter.{writer["key"]}.{round}", Reward.None);

        void Send(string key, Reward reward) => PostOffice.Send(town, player, key + ".title", key + ".body", reward, time: town.EarlierToday(0));
    }

    /// <summary>One or two letters a week. Whoever has been here for longer hears all of it, too.</summary>
    static void TellOfGoose(TownHall town, int player, int days, bool isFirst)
    {
        JsonObject? last = town.Database.Row($"SELECT letter, days FROM goose_tale WHERE player = {player}");
        int letter = last?.Number("letter") ?? 0, pause = letter % 5 < 3 ? 4 : 5;
        if (!isFirst && (letter == GooseTale.Length || last != null && days - last.Number("days") < pause)) return;
        string key = isFirst ? "letter.goose" : $"letter.{GooseTale[letter]}.goose.{++letter}";
        PostOffice.Send(town, player, key + ".title", key + ".body", Reward.None);
        town.Database.Run($"REPLACE INTO goose_tale (player, letter, days) VALUES ({player}, {letter}, {days})");
    }

    /// <summary>One has done something kind and likes the town, another could use a hand.</summary>
    static void DropIn(TownHall town, int player)
    {
        Friends.Tell(town, player, OfTheDay(town, player), $"feed.return.{town.Today % FeedTexts + 1:00}", time: town.EarlierToday(0.23));
        Friends.Tell(town, player, OfTheDay(town, player + 1), $"feed.help.{(town.Today + player) % FeedTexts + 1:00}", isFavour: true, town.EarlierToday(0.71));
        town.Database.Run($"UPDATE players SET dz = dz + 1 WHERE id = {player}");
    }

    static int OfTheDay(TownHall town, int player) => FirstId + (town.Today + player) % People.Count;
}
