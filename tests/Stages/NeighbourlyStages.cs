/*
 * Brings up the screens on which players meet: friends, rankings, letters, news and visits. The
 * stages with a popup first run TownStage's Show to stand in the town, then request it; those that
 * press something inside wait until it has had time to appear. LikeStage travels by
 * NeighbourStage.Visit instead, and JourneyStage needs no town. Derived stages either override
 * Page or add their own steps around base.Show.
 */
using System.Globalization;

namespace Lanting;

/// <summary>A player of level 15 with four friends and somebody who asks to be one, on the page of the friends.</summary>
public class FriendsStage : Stage
{
    protected const int Qinglan = 1001, Zimo = 1002, Mancang = 1003, Sanniang = 1004, Xiaodou = 1005;

    public override float SecondsToSettle => 3;

    /// <summary>
    /// Read only once the friends are made, when Show requests the popup; a derived stage picks
    /// another page here without repeating the preparation.
    /// </summary>
    protected virtual int Page => FriendsPopup.FriendList;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        yield return Grow(model);
        foreach (int neighbour in new[] { Qinglan, Zimo, Mancang, Sanniang })
        {
            // A fresh flag for each neighbour, so an earlier answer can't end a later wait.
            // Requests go out one at a time, and the popup is requested only after the fourth is
            // answered.
            bool isFriend = false;
            MyGameServer.SendAddFriend(neighbour, _ => isFriend = true);
            yield return Wait.Until(() => isFriend);
        }
        model.Game!.PopupManager.RequestPopup(new FriendsPopupRequest(Page));
        yield return Wait.Seconds(1);
    }

    /// <summary>To the level at which friends open.</summary>
    public static IEnumerator Grow(Model model)
    {
        // Set before VisuallyLevelledUp is called with the same number, so that both agree on the
        // level.
        UserInfo.level = Gongnengjiesuo.FriendsLevel;
        model.Game!.GameState.VisuallyLevelledUp(Gongnengjiesuo.FriendsLevel);
        yield return Wait.Seconds(0.5f);
        model.Game.PopupManager.CloseAllOpenPopups(true); // a new level brings offers
        yield return Wait.Seconds(0.5f);
        // The lookup takes for granted that the object exists, so this comes after both pauses.
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Hide();
    }
}

public sealed class FriendCardStage : FriendsStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // The list may fill later than the popup opens, and without a row there would be nothing
        // to press.
        yield return Wait.Until(() => Scenes.FindFirst<FriendBuilding>() != null);
        Press("Page1/Friends/Content/Person");
    }
}

public sealed class ProfileStage : FriendsStage
{
    protected override int Page => FriendsPopup.Info;

    public override IEnumerator Show(Model model)
    {
        (UserInfo.Level_zb, UserInfo.Level_xl) = ("4,4,4", 3);
        // Comes last because the popup is requested in here, and both values must be in place by
        // then.
        yield return base.Show(model);
    }
}

public sealed class FaceStage : FriendsStage
{
    protected override int Page => FriendsPopup.Info;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Press("Page0/Face");
        // Follows the press on the face without a pause, so the choice of faces must be there at
        // once.
        Press("Faces/Face3");
    }
}

public sealed class NearbyStage : FriendsStage
{
    protected override int Page => FriendsPopup.AddFriend;
}

public sealed class FriendRequestsStage : FriendsStage
{
    protected override int Page => FriendsPopup.FriendApplication;
}

public class RankingsStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        model.Game!.PopupManager.RequestPopup(new PaihangPopupRequest());
        yield return Wait.Seconds(1);
    }
}

public sealed class RankingCardStage : RankingsStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Press("Board0/Content/Row");
    }
}

/// <summary>A newcomer has one letter, and it lies open.</summary>
public sealed class LettersStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        model.Game!.PopupManager.RequestPopup(new EmailPopupRequest());
        yield return Wait.Seconds(1);
        Press("Letters0/Content/Row");
    }
}

public sealed class NewsStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        Const.lixianshouyi = true;
        // Each tuple holds id, name key, icon, level, type and content key, in that order. The
        // first becomes useuserid 1001, icon 1, level 18 and type 1, with its text from
        // feed.return.09. The list is static and must be filled before the popup is requested.
        Const.lixianList = [.. new[] { (1001, "qinglan", 1, 18, 1, "feed.return.09"), (1005, "xiaodou", 6, 9, 2, "feed.help.08"), (1004, "sanniang", 5, 24, 1, "feed.return.08"), (1002, "zimo", 3, 12, 2, "feed.help.02") }
            .Select(news => new LiXianInfoEntity(System.Text.Json.JsonSerializer.SerializeToElement(new
            {
                useuserid = news.Item1, name = Localization.Key($"neighbour.{news.Item2}.name").Translate(), icon = news.Item3, level = news.Item4, xl_level = 1, zb_level = "-1,-1,-1", commerce = "", title = "",
                content = Localization.Key(news.Item6).Translate(), add_time = new DateTime(2026, 3, 1, 8, 15, 0).ToString(Localization.Key("server.moment").Translate(), CultureInfo.InvariantCulture),
                type = news.Item5, flag = 0, num = 0
            })))];
        model.Game!.PopupManager.RequestPopup(new LiXianShouYiRequest());
    }
}

/// <summary>The town of a friend takes its time to come.</summary>
public sealed class JourneyStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        JourneyPanel.Offer(new Patience(() => { }, isShown: true));
        yield break;
    }
}

/// <summary>A guest before the sheet on which he may praise the town.</summary>
public class LikeStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        // The id that FriendsStage calls Sanniang. Visit returns only when the island is open and
        // the cinematic effect is over, so the button can be pressed straight away.
        yield return NeighbourStage.Visit(model, 1004);
        Press("Visiting/Like");
    }
}

/// <summary>The lanterns rise.</summary>
public sealed class PraiseStage : LikeStage
{
    public override float SecondsToSettle => 1.8f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // Gives the sheet opened by the base stage time to appear before its button is pressed.
        yield return Wait.Seconds(1);
        Press("DianZan");
    }
}
