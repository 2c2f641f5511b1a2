/*
 * Moves a file to or from a server as a routine that can be cancelled. The base class owns the
 * running routine and its end, while the two subclasses own the callbacks and the web calls. A
 * download begins in its constructor; an upload first asks the backend for an address and begins
 * when the answer brings one. Within the transfer the subclass reports its result, and only
 * afterwards does the base let the callbacks go through Forget.
 */
using System.Text;

namespace Lanting;

/// <summary>Something large on its way. It reports once, success or failure, and then forgets whom it would tell.</summary>
public abstract class TransferProcess(RoutineRunner routineRunner)
{
    /// <summary>
    /// Set only while a transfer is under way; Stop and Cancel go by it.
    /// </summary>
    IEnumerator? _routine;

    /// <summary>
    /// Stays true once set. An upload needs it because the answer with the address can come after
    /// the release, when there is no routine to stop.
    /// </summary>
    protected bool IsReleased { get; private set; }

    /// <summary>Counts as a failure. Nothing happens while nothing is on its way.</summary>
    public void Cancel()
    {
        if (!Stop()) return;
        // Must come before Release, which clears the callback that Fail calls.
        Fail();
        Release();
    }

    public void Release()
    {
        Stop();
        IsReleased = true;
        Forget();
    }

    protected void Begin(IEnumerator transfer)
    {
        // Stored before the start, so that a transfer that ends at once can still clear it in
        // Steps.
        _routine = Steps();
        routineRunner.StartRoutine(_routine);

        IEnumerator Steps()
        {
            yield return transfer;
            // From here on a late Cancel finds nothing to stop and reports no second result.
            _routine = null;
            Forget();
        }
    }

    protected abstract void Fail();
    protected abstract void Forget();

    bool Stop()
    {
        if (_routine is not { } running) return false;
        _routine = null;
        routineRunner.StopRoutine(running);
        return true;
    }
}

/// <summary>Asks a hosted backend where a text may go, and brings it there as a file.</summary>
public sealed class GameBackendUploadProcess : TransferProcess
{
    public const string UploadTypeKey = "Type";

    Action? _onSuccess, _onError;

    public GameBackendUploadProcess(GSInstance instance, RoutineRunner routineRunner, Dictionary<string, object> metaData, string uploadData, string fileName, Action onSuccess, Action onError)
        : base(routineRunner)
    {
        (_onSuccess, _onError) = (onSuccess, onError);
        GSData details = new();
        foreach ((string key, object value) in metaData) details.Add(key, value);
        instance.Send(new GSData().Add("request", "uploadAddress").Add("uploadData", details), answer =>
        {
            // Released while the request was out: the answer is dropped and no upload starts.
            if (IsReleased) return;
            // An answer without errors but also without a url counts as a failure too.
            if (!new GSResponse(answer).HasErrors && answer.Get<string>("url") is { } url) Begin(Upload(url, fileName, uploadData));
            else Fail();
        });
    }

    protected override void Fail() => _onError?.Invoke();
    protected override void Forget() => _onSuccess = _onError = null;

    IEnumerator Upload(string url, string fileName, string uploadData)
    {
        // The text goes out as UTF-8 bytes in the form field named file, with no other fields.
        HttpCall call = Http.PostForm(url, new Dictionary<string, string>(), ("file", fileName, Encoding.UTF8.GetBytes(uploadData)), fileType: "string");
        yield return call;
        if (call.IsOk) _onSuccess?.Invoke();
        else Fail();
    }
}

/// <summary>Fetches what was once uploaded.</summary>
public sealed class GameBackendDownloadProcess : TransferProcess
{
    Action<byte[]>? _onSuccess;
    Action? _onError;

    public GameBackendDownloadProcess(RoutineRunner routineRunner, string url, Action<byte[]> onSuccess, Action onError) : base(routineRunner)
    {
        (_onSuccess, _onError) = (onSuccess, onError);
        Begin(Download(url));
    }

    protected override void Fail() => _onError?.Invoke();
    protected override void Forget() => (_onSuccess, _onError) = (null, null);

    IEnumerator Download(string url)
    {
        HttpCall call = Http.Get(url);
        yield return call;
        if (call.IsOk)
        {
            _onSuccess?.Invoke(call.Bytes);
            // Leaves here so that a success doesn't run on into the failure below.
            yield break;
        }
        Log.Error("Failed to download data: " + call.Error);
        Fail();
    }
}
