using System.Numerics;

namespace Lanting;

/// <summary>
/// Brings each save of the player's town to the server: one upload at a time, at most one a second, the newest state next.
/// A refusal ends the game, because whoever sends it no longer takes this player's towns. It is no refusal when a server that numbers
/// the towns has a newer one: this one has gone on elsewhere, and is opened as it stands there.
/// </summary>
sealed class TownUpload
{
    const float SecondsBetween = 1, SecondsAfterFailure = 10, Timeout = 30;

    /// <summary>Nobody changes computers faster.</summary>
    const double SecondsOfTrust = 10;

    /// <summary>A laptop that wakes needs some seconds until it is connected.</summary>
    const int FailuresUntilWarning = 4;

    const int Newer = 2;

    bool _isFollowing, _isWaiting;
    Upload? _next;
    SaveSeal _seen;
    Sitting _sitting = new(0);

    /// <summary>When the server last had no newer town than this one.</summary>
    double _wasNewest;

    /// <summary>Room for the next town, so that a busy player leaves no megabytes to be collected.</summary>
    byte[] _room = [];

    /// <summary>The time from one log-in to the next.</summary>
    /// <param name="base">The number of the server's town that this one continues.</param>
    sealed class Sitting(long @base)
    {
        public long Base { get; set; } = @base;
        public bool HasNumbers { get; } = MyGameServer.HasAdditions;

        /// <summary>In a row. Once the player has been warned they are no longer counted.</summary>
        public int Failures { get; set; }
    }

    /// <summary>A town leaves as the one of the player who built it, whoever has logged in since.</summary>
    sealed record Upload(Sitting Sitting, string Address, string Player, string Token, byte[] Room, int Length, Currencies? Purse)
    {
        /// <summary>A request that failed may still be reading.</summary>
        public bool HasLeft { get; set; }
    }

    /// <summary>From now on, whoever saves the town uploads it. Nothing leaves before the player has entered it.</summary>
    /// <param name="number">Of the town that the server has.</param>
    public void FollowSaves(long number)
    {
        (_sitting, _wasNewest) = (new Sitting(number), Time.Real);
        _seen = default; // the first save of a sitting always goes: it tells the server who plays now
        if (_isFollowing) return;
        _isFollowing = true;
        StorageController.TownChangedEvent += Stamp;
        StorageController.SavedEvent += OnSaved;
    }

    public void SendNow()
    {
        if (_next != null) Send();
    }

    /// <summary>
    /// What the server gives only once would be lost with a town that has gone on elsewhere, and it may be the first thing that somebody asks for
    /// who comes back to a game that was left open.
    /// </summary>
    /// <param name="ask">Doesn't run when the server is silent.</param>
    /// <param name="tooLate">Runs instead when the town has gone on, or the player has left it.</param>
    public void WhenNewest(Action ask, Action tooLate)
    {
        (Sitting sitting, int player, double now) = (_sitting, UserInfo.userID, Time.Real);
        if (!Whereabouts.IsHome(player)) tooLate();
        else if (!HomeServer.IsElsewhere || !sitting.HasNumbers || now - _wasNewest < SecondsOfTrust) ask();
        else MyGameServer.Download(player, town =>
        {
            if (town == null) return;
            if (town.Number > sitting.Base) Compare(town, sitting);
            if (sitting != _sitting || !Whereabouts.IsHome(player))
            {
                tooLate();
                return;
            }
            _wasNewest = now;
            ask();
        }, sitting.Base);
    }

    void OnSaved(ReadOnlyMemory<byte> town)
    {
        if (!Const.isEnterGame || !OwnTown.IsLivedIn || StorageController.TownSeal == _seen) return;
        _seen = StorageController.TownSeal;
        if (_next is { HasLeft: false }) _room = _next.Room;
        if (_room.Length < town.Length) _room = new byte[BitOperations.RoundUpToPowerOf2((uint)town.Length)];
        town.Span.CopyTo(_room);
        _next = new Upload(_sitting, MyGameServer.serverUrl + "/Api/Home/Upload", Profile.Text(UserInfo.userID), SDKControl.token, _room, town.Length, ServerPurse.Next);
        _room = [];
        if (!_isWaiting) Send();
    }

    static void Stamp()
    {
        if (Const.isEnterGame && !Const.isVisting) TownStamp.Renew();
    }

    void Send()
    {
        (Upload upload, double now) = (_next!, Time.Real);
        (_next, _isWaiting, upload.HasLeft) = (null, true, true);
        Dictionary<string, string> fields = new()
        {
            ["userid"] = upload.Player, ["name"] = Storage.OwnFile, ["token"] = upload.Token
        };
        if (upload.Sitting.HasNumbers) fields["base"] = Profile.Text(upload.Sitting.Base);
        Http.PostForm(upload.Address, fields, ("file", "myData", upload.Room.AsMemory(0, upload.Length)), MyGameServer.Limit(Timeout), fileType: "myData/txt").Then(call =>
        {
            ServerReply? reply = MyGameServer.Read(call);
            ServerLink.Instance.AfterReal(reply is { IsFailure: false } ? SecondsBetween : SecondsAfterFailure, Continue);
            if (reply is { IsFailure: false })
            {
                _room = upload.Room;
                if (reply.IsYes) ServerPurse.Tell(upload.Purse);
                Take(reply, upload.Sitting, now);
            }
            else
            {
                Log.Warn($"The town was not uploaded: {call.Error}");
                _next ??= upload;
                // Of two towns that go on by themselves only one stays. Behind a closed lid a game may have slept through an evening at another computer.
                if (upload.Sitting.HasNumbers && HomeServer.IsElsewhere && Const.isEnterGame && ++upload.Sitting.Failures == FailuresUntilWarning) Const.ShowDescPanel("", "save.alone", null);
            }
        });
    }

    void Continue()
    {
        _isWaiting = false;
        SendNow();
    }

    /// <param name="sent">When the upload left. A laptop may have slept before it heard the answer.</param>
    void Take(ServerReply reply, Sitting sitting, double sent)
    {
        if (reply.IsYes)
        {
            (sitting.Base, _wasNewest) = (reply.Info.Long("base"), sent);
            if (sitting.Failures < FailuresUntilWarning) sitting.Failures = 0;
        }
        else if (!sitting.HasNumbers || reply.Code != Newer) Const.ShowDescPanel("", reply.Message, () =>
        {
            Time.Scale = 0;
            SDKControl.Kit.Exit();
        });
        else if (sitting == _sitting) MyGameServer.Download(UserInfo.userID, town => Compare(town, sitting));
    }

    /// <summary>The newer town may be an earlier state of this one that came late. Then this one goes on, and the server gets it again.</summary>
    void Compare(TownDownload? town, Sitting sitting)
    {
        if (sitting != _sitting) return;
        _seen = default; // whatever comes of it, the next save is sent
        if (!Const.isEnterGame || Const.isVisting || town?.Save == null || StorageController.Stamp is not { } here || TownStamp.Of(Storage.Tree(town.Save)) is not { } there) return;
        if (here.To(there) is Kinship.Same or Kinship.Later)
        {
            sitting.Base = town.Number;
            StorageController.Save();
        }
        else
        {
            Const.isEnterGame = false;
            Const.ShowDescPanel("save.back", "save.overtaken", OpenAnew);
        }
    }

    /// <summary>From the welcome screen the way leads into the town as it stands now. Who is on a visit comes home first.</summary>
    static void OpenAnew()
    {
        if (Const.isEnterGame) return; // he went in again by himself
        if (Scenes.FindFirst<SessionRestarter>()?.RestartSession() != true) ServerLink.Instance.AfterReal(1, OpenAnew);
    }
}
