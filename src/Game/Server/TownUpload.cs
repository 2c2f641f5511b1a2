namespace Lanting;

/// <summary>
/// Brings the player's town to the server: one upload at a time, at most one a second, the newest state next. A refusal ends
/// the game, because whoever sends it no longer takes this player's towns.
/// </summary>
sealed class TownUpload
{
    const float SecondsBetween = 1, SecondsAfterFailure = 10, Timeout = 30;

    bool _isWanted, _isWaiting;
    byte[]? _next;

    /// <summary>The next save is to be uploaded.</summary>
    public void Want()
    {
        if (_isWanted) return;
        _isWanted = true;
        StorageController.SavedEvent += OnSaved;
    }

    public void SendNow()
    {
        if (_next != null) Send();
    }

    void OnSaved(byte[] town)
    {
        StorageController.SavedEvent -= OnSaved;
        (_isWanted, _next) = (false, town);
        if (!_isWaiting) Send();
    }

    void Send()
    {
        byte[] town = _next!;
        (_next, _isWaiting) = (null, true);
        Dictionary<string, string> fields = new() { ["userid"] = Profile.Text(UserInfo.userID), ["name"] = "myData.txt", ["token"] = SDKControl.token };
        Http.PostForm(MyGameServer.serverUrl + "/Api/Home/Upload", fields, ("file", "myData", town), Timeout).Then(call =>
        {
            if (call.IsOk) Take(new ServerReply(call.Text));
            else
            {
                Log.Warn($"The town was not uploaded: {call.Error}");
                _next ??= town;
            }
            ServerLink.Instance.AfterReal(call.IsOk ? SecondsBetween : SecondsAfterFailure, Continue);
        });
    }

    void Continue()
    {
        _isWaiting = false;
        SendNow();
    }

    static void Take(ServerReply reply)
    {
        if (reply.IsYes) return;
        Const.ShowDescPanel("", reply.Message, () =>
        {
            Time.Scale = 0;
            SDKControl.Kit.Exit();
        });
    }
}
