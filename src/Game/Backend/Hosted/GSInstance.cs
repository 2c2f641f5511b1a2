namespace Lanting;

/// <summary>
/// The way to a hosted backend. Both may be used from any thread; each request is answered once. The game comes without one: then
/// <see cref="NoLine"/> says so at once.
/// </summary>
public interface IGSLine
{
    bool IsOpen { get; }
    void Send(GSData request, Action<GSData> answered);
    void Close();
}

public sealed class NoLine : IGSLine
{
    public static readonly GSData NoAnswer = new GSData().Add("error", new GSData().Add("error", "timeout"));

    public bool IsOpen => false;
    public void Send(GSData request, Action<GSData> answered) => answered(NoAnswer);
    public void Close() { }
}

/// <summary>An answer. Errors stand in a member of their own.</summary>
public class GSResponse(GSData data)
{
    public GSData Data => data;
    public GSData? Errors => data.Get<GSData>("error");
    public bool HasErrors => data.Has("error");
    public string JSONString => data.JSON;
}

/// <summary>The backend has ended the session, perhaps because the account is in use elsewhere. The whole program hears of it in one place.</summary>
public static class SessionTerminatedMessage
{
    public const string Name = "sessionTerminated";

    static SessionTerminatedMessage() => Statics.OnReset(() => Listener = null);

    public static event Action<GSData>? Listener;

    internal static void Tell(GSData message) => Listener?.Invoke(message);
}

/// <summary>Sends requests over a line and brings every answer to the main thread, a refusal too when none comes in time.</summary>
public class GSInstance(string name)
{
    public const string Version = "1.0";

    IGSLine _line = new NoLine();
    IGSPlatform _platform = null!;
    bool _isShutDown;

    /// <summary>Whether the backend can be reached: once after the start and at every change.</summary>
    public event Action<bool>? AvailableEvent;

    public string Name => name;
    public bool IsAvailable => _line.IsOpen;

    public void Initialise(IGSPlatform platform)
    {
        _platform = platform;
        TellAvailability();
    }

    public void Connect(IGSLine line)
    {
        _line.Close();
        _line = line;
        TellAvailability();
    }

    public void Disconnect() => Connect(new NoLine());

    /// <summary>Later answers are dropped.</summary>
    public void ShutDown(Action done) => _platform.ExecuteOnMainThread(() =>
    {
        _isShutDown = true;
        done();
    });

    public void Send(GSData request, Action<GSData> answered)
    {
        bool isAnswered = false;
        IGSTimer timer = _platform.GetTimer();
        timer.Start(_platform.RequestTimeoutSeconds, () => Answer(NoLine.NoAnswer));
        _line.Send(request, answer => _platform.ExecuteOnMainThread(() => Answer(answer)));

        void Answer(GSData answer)
        {
            if (isAnswered || _isShutDown) return;
            isAnswered = true;
            timer.Stop();
            answered(answer);
        }
    }

    /// <summary>From any thread: what the backend says without being asked. A line hands it over here.</summary>
    public void Receive(GSData message) => _platform.ExecuteOnMainThread(() =>
    {
        if (!_isShutDown && message.Get<string>("message") == SessionTerminatedMessage.Name) SessionTerminatedMessage.Tell(message);
    });

    void TellAvailability() => _platform.ExecuteOnMainThread(() => AvailableEvent?.Invoke(IsAvailable));
}
