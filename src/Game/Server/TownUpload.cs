namespace Lanting;

/// <summary>
/// Brings the player's town to the server: one upload at a time, at most one a second, the newest state next. A refusal ends
/// the game, because whoever sends it no longer takes this player's towns.
/// </summary>
sealed class TownUpload
{
    const float SecondsBetween = 1, SecondsAfterFailure = 10, Timeout = 30;

    bool _isWanted, _isWaiting;
    Upload? _next;

    /// <summary>A town leaves as the one of the player who built it, whoever has logged in since.</summary>
    sealed record Upload(string Address, Dictionary<string, string> Fields, byte[] Town);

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
        _isWanted = false;
        if (!Const.isEnterGame) return;
        _next = new Upload(MyGameServer.serverUrl + "/Api/Home/Upload",
            new Dictionary<string, string> { ["userid"] = Profile.Text(UserInfo.userID), ["name"] = Storage.OwnFile, ["token"] = SDKControl.token }, town);
        if (!_isWaiting) Send();
    }

    void Send()
    {
        Upload upload = _next!;
        (_next, _isWaiting) = (null, true);
        Http.PostForm(upload.Address, upload.Fields, ("file", "myData", upload.Town), Timeout).Then(call =>
        {
            if (call.IsOk) Take(new ServerReply(call.Text));
            else
            {
                Log.Warn($"The town was not uploaded: {call.Error}");
                _next ??= upload;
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
