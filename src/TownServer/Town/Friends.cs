/*
 * Keeps friendships, invitations, likes and news in the database and answers the game's requests
 * about them. An invitation is one row, with the invited in player and the one who asks in sender;
 * Invite or Accept turns it into a friendship through Join. A friendship is two rows, one for each
 * direction, which Join and Part write and delete together. Present, Like and Tell leave points,
 * letters or news for the other player, who reads the news through News and clears it through
 * ForgetNews.
 */
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Friendships, presents, likes, and the news of what others did while a player was away.</summary>
static class Friends
{
    const int Most = 50, MostRecommended = 8, MostNews = 20;
    const int PresentCash = 300, PresentPoints = 10;

    public static void AddTo(Routes routes)
    {
        routes.Add("/Api/Friend", List);
        routes.Add("/Api/Friend/Search", Search);
        routes.Add("/Api/Friend/Recommend", Recommend);
        routes.Add("/Api/Friend/Add", Invite);
        routes.Add("/Api/Home/Applying", Invitations);
        routes.Add("/Api/Friend/Agree", Accept);
        routes.Add("/Api/Friend/Refuse", Decline);
        routes.Add("/Api/Friend/Delete", Part);
        routes.Add("/Api/Friend/Give", Give);
        routes.Add("/Api/Home/Dianzan", Like);
        routes.Add("/Api/Mail/News", News);
        routes.Add("/Api/Mail/NewsRead", ForgetNews);
    }

    /// <summary>
    /// Looking at one direction is enough, because Join and Part treat both rows alike.
    /// </summary>
    public static bool Are(Database database, int player, int other) =>
        database.Number($"SELECT 1 FROM friends WHERE player = {player} AND friend = {other}") == 1;

    public static void Join(Database database, int player, int other)
    {
        // OR IGNORE keeps an existing row with its gift_day, so joining again doesn't open the way
        // to a second present on the same day.
        database.Run($"INSERT OR IGNORE INTO friends (player, friend) VALUES ({player}, {other}), ({other}, {player})");
        // Invitations go in both directions, or one could stay open between two who are friends
        // already.
        database.Run($"DELETE FROM invitations WHERE (player = {player} AND sender = {other}) OR (player = {other} AND sender = {player})");
    }

    /// <param name="isFavour">Whether the player is asked for help; otherwise he owes a courtesy.</param>
    public static void Tell(TownHall town, int player, int sender, string text, bool isFavour = false, string? time = null)
    {
        // The text is stored as a key and put into words only when News reads it, since the sender
        // may play in another language.
        town.Database.Run($"INSERT INTO news (player, sender, type, text, time) VALUES ({player}, {sender}, {(isFavour ? 2 : 1)}, {text}, {time ?? town.Time})");
        // Only the newest 20 are kept for each player. The 21st pushes out the one with the lowest
        // id, read or not.
        town.Database.Run($"DELETE FROM news WHERE player = {player} AND id NOT IN (SELECT id FROM news WHERE player = {player} ORDER BY id DESC LIMIT {MostNews})");
    }

    /// <summary>300 ingots by post and 10 friend points, once a day for each friend.</summary>
    public static bool Present(TownHall town, int player, int friend)
    {
        // The row from player to friend holds the day of the last present in that direction. If
        // they are not friends, or today's present was given, no row changes and neither points
        // nor letter follow. The test is for a different day, not an earlier one, so a day noted
        // while the clock was ahead doesn't block presents once it is put right.
        if (town.Database.Run($"UPDATE friends SET gift_day = {town.Today} WHERE player = {player} AND friend = {friend} AND gift_day != {town.Today}") == 0) return false;
        town.Database.Run($"UPDATE players SET xyz = xyz + {PresentPoints} WHERE id = {friend}");
        string giver = town.Database.Text($"SELECT name FROM players WHERE id = {player}")!;
        PostOffice.Send(town, friend, "server.present.title", "server.present.body", new Reward(Cash: PresentCash), giver);
        return true;
    }

    /// <summary>
    /// In give, 1 means that today's present to this friend was made, 2 that it can still be made.
    /// It reads the same gift_day that Present sets.
    /// </summary>
    static Answer List(Call call) => Answer.People(call.Named(call.Database.Rows($"""
        SELECT profiles.*, id AS friendid, CASE gift_day WHEN {call.Town.Today} THEN 1 ELSE 2 END AS give
        FROM friends JOIN profiles ON id = friend WHERE player = {call.Player()} ORDER BY level DESC, id
        """)));

    /// <summary>
    /// Invitations are shown only to a request that carries the token of one of the player's own
    /// sittings.
    /// </summary>
    static Answer Invitations(Call call) => IsHimself(call)
        ? Answer.People(call.Named(call.Database.Rows($"""
            SELECT profiles.*, id AS friendid FROM invitations JOIN profiles ON id = sender WHERE player = {call.Player()} ORDER BY id
            """)))
        : call.Refuse("server.forged");

    static Answer Search(Call call)
    {
        int player = call.Fields.Number("userid", 0, int.MaxValue);
        // The number is checked first, so an unknown one is refused and never reaches GetProfile.
        return call.Database.Number($"SELECT 1 FROM players WHERE id = {player}") == 1 ? Profiles.GetProfile(call, player) : call.Refuse("server.no_player");
    }

    /// <summary>People of about the same level whom the player has not met.</summary>
    static Answer Recommend(Call call)
    {
        int player = call.Player();
        // Those whom the player has invited are left out, but those who invited him may appear.
        // The nearest level comes first, above or below: for level 10, players of 9 and 11 rank
        // alike and the lower id wins.
        return Answer.People(call.Named(call.Database.Rows($"""
            SELECT * FROM profiles WHERE id != {player}
                AND id NOT IN (SELECT friend FROM friends WHERE player = {player})
                AND id NOT IN (SELECT player FROM invitations WHERE sender = {player})
            ORDER BY abs(level - (SELECT level FROM players WHERE id = {player})), id LIMIT {MostRecommended}
            """)));
    }

    /// <summary>Neighbours say yes at once, and so does whoever has asked himself.</summary>
    static Answer Invite(Call call)
    {
        int player = call.Player(), other = call.Anybody("invitation_userid");
        if (player == other) return call.Refuse("server.friend_self");
        if (Are(call.Database, player, other)) return call.Refuse("server.friend_already");
        // Both sides are checked, since Join adds a friend to each.
        if (IsFull(call.Database, player) || IsFull(call.Database, other)) return call.Refuse("server.friends_full");
        // An invitation that already waits from the other side counts as consent, so two who ask
        // each other become friends without Accept. Otherwise a row is left for the other, and
        // asking again changes nothing but is still answered as done.
        if (Neighbours.Is(call.Database, other) || HasInvited(call.Database, other, player)) Join(call.Database, player, other);
        else call.Database.Run($"INSERT OR IGNORE INTO invitations (player, sender) VALUES ({other}, {player})");
        return Answer.Done;
    }

    static Answer Accept(Call call)
    {
        int player = call.Player(), other = call.Anybody("friendid");
        if (!HasInvited(call.Database, other, player)) return call.Refuse("server.no_invitation");
        // When either list is full the invitation stays, so it can be accepted once there is room.
        if (IsFull(call.Database, player) || IsFull(call.Database, other)) return call.Refuse("server.friends_full");
        Join(call.Database, player, other);
        return Answer.Done;
    }

    /// <summary>
    /// Only the invitation sent to the player is deleted; one that he sent to the same person
    /// stays.
    /// </summary>
    static Answer Decline(Call call) =>
        call.Database.Run($"DELETE FROM invitations WHERE player = {call.Player()} AND sender = {call.Anybody("friendid")}") > 0
            ? Answer.Done : call.Refuse("server.no_invitation");

    static Answer Part(Call call)
    {
        int player = call.Player(), other = call.Anybody("friendid");
        // Both rows must go, or Are would still say yes when asked from the other side.
        return call.Database.Run($"DELETE FROM friends WHERE (player = {player} AND friend = {other}) OR (player = {other} AND friend = {player})") > 0
            ? Answer.Done : call.Refuse("server.no_friend");
    }

    static Answer Give(Call call)
    {
        int player = call.Player(), friend = call.Anybody("give_user_id");
        if (!Are(call.Database, player, friend)) return call.Refuse("server.no_friend");
        // This comes before the thanks, so that a neighbour thanks only for a present that was
        // really made.
        if (!Present(call.Town, player, friend)) return call.Refuse("server.present_given");
        if (Neighbours.Is(call.Database, friend)) Neighbours.Thank(call.Town, friend, player);
        return Answer.Done;
    }

    static Answer Like(Call call)
    {
        int player = call.Player(), liked = call.Anybody("userid_dz"), today = call.Town.Today;
        if (player == liked) return call.Refuse("server.like_self");
        // There is one row for each pair of liked and sender, holding the last day. REPLACE below
        // renews it, so a like is possible again on any other day.
        if (call.Database.Number($"SELECT day FROM likes WHERE player = {liked} AND sender = {player}") == today) return call.Refuse("server.like_given");
        call.Database.Run($"REPLACE INTO likes (player, sender, day) VALUES ({liked}, {player}, {today})");
        call.Database.Run($"UPDATE players SET dz = dz + 1 WHERE id = {liked}");
        // What the host had asked of him, or done for him, is settled.
        call.Database.Run($"DELETE FROM news WHERE player = {player} AND sender = {liked}");
        // The delete above clears what the player had heard from the one he likes; this news goes
        // the other way.
        Tell(call.Town, liked, player, "server.liked");
        return Answer.Done;
    }

    /// <summary>News is told until it was read: an answer may get lost.</summary>
    static Answer News(Call call)
    {
        JsonArray news = call.Named(call.Database.Rows($"""
            SELECT sender AS useuserid, name, icon, level, xl_level, zb_level, commerce, '' AS title, text AS content, time AS add_time,
                type, 0 AS flag, 0 AS num
            FROM news JOIN profiles ON profiles.id = sender WHERE player = {call.Player()} ORDER BY news.id DESC
            """));
        // The stored keys and times are put into words for whoever is reading, at the time of
        // reading.
        foreach (JsonNode? item in news) (item!["content"], item["add_time"]) = (call.Say((string)item["content"]!), call.SayWhen((string)item["add_time"]!));
        return Answer.Of(news);
    }

    static Answer ForgetNews(Call call)
    {
        call.Database.Run($"DELETE FROM news WHERE player = {call.Player()}");
        return Answer.Done;
    }

    /// <summary>
    /// The 50th friend still fits, because callers ask before Join adds one. Neighbours are never
    /// full, so their number of friends has no limit here.
    /// </summary>
    static bool IsFull(Database database, int player) =>
        !Neighbours.Is(database, player) && database.Number($"SELECT count(*) FROM friends WHERE player = {player}") >= Most;

    /// <summary>
    /// The sender comes first and the invited player second; swapped, it would ask about the
    /// opposite invitation.
    /// </summary>
    static bool HasInvited(Database database, int sender, int player) =>
        database.Number($"SELECT 1 FROM invitations WHERE player = {player} AND sender = {sender}") == 1;

    /// <summary>
    /// The token is the one that Accounts hands out when the player enters the town, not the key
    /// from the log-in.
    /// </summary>
    static bool IsHimself(Call call) => Accounts.SittingOf(call.Database, call.Player(), call.Fields.Text("token")) > 0;
}
