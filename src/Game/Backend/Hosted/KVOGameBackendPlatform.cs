using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Lanting;

/// <summary>This machine and this game, as the client of a hosted backend sees them.</summary>
public sealed class KVOGameBackendPlatform : IGSPlatform
{
    const string Desktop = "Desktop";

    readonly List<Action?> _pending = [], _current = [];

    public string? DeviceId { get; set; }
    public string DeviceOS { get; } = RuntimeInformation.OSDescription;
    public string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";
    public string SDK { get; } = GSInstance.Version;
    public string ApiKey => BuildSetting("BackendApiKey");
    public string ApiSecret => BuildSetting("BackendApiSecret");
    public string ApiCredential => "device";
    public string ApiStage => "live";
    public string? ApiDomain => null;
    public string? AuthToken { get; set; }
    public string? UserId { get; set; }
    public int RequestTimeoutSeconds { get; set; } = 30;
    public string PersistentDataPath { get; } = Files.DataFolder;
    public string DeviceType { get; } = Desktop;
    public bool ExtraDebug => false;

    public GSData DeviceStats => field ??= new GSData()
        .Add("model", $"{Desktop} {RuntimeInformation.OSArchitecture}")
        .Add("memory", $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB")
        .Add("os.name", RuntimeInformation.OSDescription)
        .Add("os.version", RuntimeInformation.OSDescription)
        .Add("cpu.cores", Environment.ProcessorCount)
        .Add("cpu.vendor", RuntimeInformation.ProcessArchitecture.ToString())
        .Add("resolution", $"{Screen.Width} x {Screen.Height}")
        .Add("gssdk", GSInstance.Version);

    public void DebugMsg(string message) { }

    public void ExecuteOnMainThread(Action? action)
    {
        lock (_pending) _pending.Add(action);
    }

    /// <summary>Once a frame. What is added meanwhile waits for the next one; an exception ends only the call it happened in.</summary>
    public void UpdateFromMainThread()
    {
        lock (_pending)
        {
            if (_pending.Count == 0) return;
            _current.AddRange(_pending);
            _pending.Clear();
        }
        foreach (Action? action in _current)
            try
            {
                action?.Invoke();
            }
            catch (Exception error)
            {
                Log.Exception(error, "a call of the hosted backend");
            }
        _current.Clear();
    }

    public IGSTimer GetTimer() => new GSTimer(this);

    public string MakeHmac(string text, string secret) => Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text)));

    public IGSSocket GetSocket(string url, Action<string> messageReceived, Action closed, Action opened, Action<string> error) => new NoSocket(this, closed, error);

    /// <summary>Keys come with the build, never with the source.</summary>
    static string BuildSetting(string name) =>
        typeof(KVOGameBackendPlatform).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(setting => setting.Key == name)?.Value ?? "";
}

public sealed class KVOGameBackendInstance() : GSInstance("KVO GameBackend Instance")
{
    public void Release(Action done)
    {
        Disconnect();
        ShutDown(done);
    }
}
