using System.Globalization;
using System.Text;

namespace Lanting;

/// <summary>Fetches something from the web, or from this machine where it was fetched a few days ago. A routine waits for it.</summary>
public abstract class CachedWebRequestBase : IWait, IDisposable
{
    public const string CacheFolderName = "Cache", ExpirationDateKey = "EXPIRATION_DATE_KEY_{0}";
    public const int URLKeyIDSizeA = 6, URLKeyIDSizeB = 3;

    readonly int _expiresInDays;
    readonly HttpCall? _call;
    readonly Task<byte[]>? _reading;
    readonly IWait _fetched;
    Task<bool>? _saving;
    IWait? _saved;
    bool _isDisposed;

    protected CachedWebRequestBase(string url, int expiresInDays)
    {
        (Url, _expiresInDays) = (url, expiresInDays);
        if (File.Exists(FileOf(url)) && !IsExpired(url)) _fetched = Wait.For(_reading = Task.Run(() => File.ReadAllBytes(FileOf(url))));
        else _fetched = _call = Http.Get(url);
    }

    public string Url { get; }
    public bool IsDone => _call?.IsDone ?? _reading!.IsCompleted;

    /// <summary>None when all went well.</summary>
    public string? Error => !IsDone ? null : _call != null ? _call.IsOk ? null : _call.Error : _reading!.Exception?.InnerException?.Message;

    /// <summary>What came from the web is kept before the wait ends.</summary>
    public bool KeepWaiting
    {
        get
        {
            if (_fetched.KeepWaiting) return true;
            if (_call is not { IsOk: true } || _isDisposed) return false;
            _saved ??= Wait.For(_saving = Task.Run(() => Write(Url, _call.Bytes)));
            if (_saved.KeepWaiting) return true;
            if (_saving!.Result) DeviceStore.Set(KeyOf(Url), AntiCheatDateTime.UtcNow.AddDays(_expiresInDays).ToString(CultureInfo.InvariantCulture));
            return false;
        }
    }

    protected byte[] Bytes => Error != null || !IsDone ? [] : _call?.Bytes ?? _reading!.Result;

    public void Dispose() => _isDisposed = true;

    internal static string NameOf(string url)
    {
        string hash = Convert.ToHexStringLower(Sha256.HashToBytes(Encoding.ASCII.GetBytes(url)));
        return hash[..URLKeyIDSizeA] + hash[^URLKeyIDSizeB..];
    }

    /// <summary>It lasts to the end of its last day.</summary>
    internal static bool IsExpired(string url) =>
        !DateTime.TryParse(DeviceStore.GetText(KeyOf(url)), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime end)
        || (end - AntiCheatDateTime.UtcNow).Days < 0;

    internal static string KeyOf(string url) => string.Format(ExpirationDateKey, NameOf(url));
    internal static string FileOf(string url) => Path.Combine(Files.MadeFolder, CacheFolderName, NameOf(url));

    static bool Write(string url, byte[] bytes)
    {
        string path = FileOf(url);
        try
        {
            Files.Replace(path, bytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot save {url} to: {path}\n{error}");
            return false;
        }
    }
}

public sealed class CachedWebRequest(string url, int expiresInDays) : CachedWebRequestBase(url, expiresInDays)
{
    public string Text => Encoding.UTF8.GetString(Bytes);
}

public sealed class CachedWebRequestTexture(string url, int expiresInDays) : CachedWebRequestBase(url, expiresInDays)
{
    /// <summary>None after an error, or when a page of text came in its place.</summary>
    public Sprite? Texture => Bytes is [0x89, (byte)'P', (byte)'N', (byte)'G', ..] or [0xFF, 0xD8, ..] ? Sprite.FromImage(Url, Bytes) : null;
}
