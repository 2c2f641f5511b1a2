using System.Numerics;

namespace Lanting;

/// <summary>
/// Brings each save of the player's town to the server: one upload at a time, at most one a second, the newest state next.
/// A refusal ends the game, because whoever sends it no longer takes this player's towns.
/// </summary>
sealed class TownUpload
{
    const float SecondsBetween = 1, SecondsAfterFailure = 10, Timeout = 30;

    bool _isFollowing, _isWaiting;
    Upload? _next;
    SaveSeal _seen;

    /// <summary>Room for the next town, so that a busy player leaves no megabytes to be collected.</summary>
    byte[] _room = [];

    /// <summary>A town leaves as the one of the player who built it, whoever has logged in since.</summary>
    sealed record Upload(string Address, Dictionary<string, string> Fields, byte[] Room, int Length)
    {
        /// <summary>A request that failed may still be reading.</summary>
        public bool HasLeft { get; set; }
    }

    /// <summary>From now on, whoever saves the town uploads it. Nothing leaves before the player has entered it.</summary>
    public void FollowSaves()
    {
        _seen = default; // the first save of a sitting always goes: it tells the server who plays now
        if (_isFollowing) return;
        _isFollowing = true;
        StorageController.SerializeEvent += Stamp;
        StorageController.SavedEvent += OnSaved;
    }

    public void SendNow()
    {
        if (_next != null) Send();
    }

    void OnSaved(ReadOnlyMemory<byte> town)
    {
        if (!Const.isEnterGame || StorageController.TownSeal == _seen) return;
        _seen = StorageController.TownSeal;
        if (_next is { HasLeft: false }) _room = _next.Room;
        if (_room.Length < town.Length) _room = new byte[BitOperations.RoundUpToPowerOf2((uint)town.Length)];
        town.Span.CopyTo(_room);
        _next = new Upload(MyGameServer.serverUrl + "/Api/Home/Upload",
            new Dictionary<string, string> { ["userid"] = Profile.Text(UserInfo.userID), ["name"] = Storage.OwnFile, ["token"] = SDKControl.token }, _room, town.Length);
        _room = [];
        if (!_isWaiting) Send();
    }

    static void Stamp()
    {
        if (Const.isEnterGame && !Const.isVisting) TownStamp.Renew();
    }

    void Send()
    {
        Upload upload = _next!;
        (_next, _isWaiting, upload.HasLeft) = (null, true, true);
        Http.PostForm(upload.Address, upload.Fields, ("file", "myData", upload.Room.AsMemory(0, upload.Length)), Timeout).Then(call =>
        {
            if (call.IsOk)
            {
                _room = upload.Room;
                Take(new ServerReply(call.Text));
            }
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
