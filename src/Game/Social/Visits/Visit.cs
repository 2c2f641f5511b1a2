namespace Lanting;

/// <summary>
/// The one road into another player's town, and back. Nothing changes here until his town and his profile have come; one visit
/// is prepared at a time.
/// </summary>
public static class Visit
{
    static Patience? _waiting;

    static Visit() => Statics.OnReset(() => _waiting = null);

    public static void Begin(int player)
    {
        if (Const.isVisting || Const.model is not { } model || _waiting is { IsOver: false }) return;
        AudioManager.Play(Clip.ButtonClick);
        MyGameServer.friendID = player;
        Patience waiting = _waiting = new Patience(() => Const.ShowDescPanel("", "network.retry", null), isShown: true, answers: 3);
        JourneyPanel.Offer(waiting);
        MyGameServer.CheckFriendFile(player, town =>
        {
            if (waiting.IsOver) return;
            if (town != 1) Stay(waiting, town switch { 2 => "visit.no_town", TownArrival.Spoilt => "visit.closed", _ => "network.retry" });
            else MyGameServer.GetUserInfo(player, profile => // his map shows the islands that he has opened
            {
                if (waiting.IsOver || Const.isVisting) return;
                if (profile != 1)
                {
                    Stay(waiting, "network.retry");
                    return;
                }
                waiting.End();
                if (model.IsReleased || Loader.IsLoading) return; // on a slow line he may stand at the gate by now, or see his town built in another language
                Const.yindaofinish = true; // whoever was speaking doesn't come along
                TownSwitch.Visit(model, player);
            });
        });
    }

    /// <summary>Home, to the island that was left.</summary>
    public static void End()
    {
        if (!Const.isVisting || Loader.IsLoading || Const.model is not { } model) return;
        AudioManager.Play(Clip.ButtonClick);
        TownSwitch.GoHome(model);
    }

    static void Stay(Patience waiting, string why)
    {
        waiting.End();
        Const.ShowDescPanel("", why, null);
    }
}
