using System.Text;

namespace Lanting.Engine;

/// <summary>A request and, later, its answer.</summary>
public sealed class HttpCall : IWait
{
    Action<HttpCall>? _done;

    internal HttpCall() { }

    public bool IsDone { get; private set; }
    public bool IsOk => Status is >= 200 and < 300;
    /// <summary>0 without an answer.</summary>
    public int Status { get; private set; }
    public string Error { get; private set; } = "";
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    /// <summary>When the server answered, by its own clock (UTC).</summary>
    public DateTime? Date { get; private set; }
    public bool KeepWaiting => !IsDone;

    /// <summary>Called once on the main thread, also after a failure.</summary>
    public HttpCall Then(Action<HttpCall> done)
    {
        if (IsDone) MainThread.Post(() => done(this));
        else _done += done;
        return this;
    }

    internal void Finish(int status, byte[] bytes, DateTime? date, string message)
    {
        (Status, Bytes, Date, IsDone) = (status, bytes, date, true);
        if (!IsOk) Error = message == "" ? $"status {status}" : message;
        Guard.Raise(_done, this, "answer");
    }
}
