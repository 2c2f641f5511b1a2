using System.Text.Json;

namespace Lanting.Engine;

/// <summary>Small settings that belong to the machine, in one file. Changes are written a second later, at once on pause and quit.</summary>
public static class DeviceStore
{
    const string FileName = "device.json";
    const double SecondsUntilWritten = 1, SecondsUntilNextTry = 10;

    static Dictionary<string, string>? _values;
    static double? _due;
    static Task _writing = Task.CompletedTask;

    static DeviceStore() => Statics.OnReset(static () =>
    {
        _writing.Wait();
        (_values, _due) = (null, null);
    });

    static Dictionary<string, string> Values => _values ??= Read();

    public static int GetInt(string key, int otherwise = 0) => Values.TryGetValue(key, out string? text) && int.TryParse(text, out int value) ? value : otherwise;
    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);
    public static bool Has(string key) => Values.ContainsKey(key);
    public static void Set(string key, int value) => Set(key, value.ToString());

    public static void Set(string key, string value)
    {
        if (Values.GetValueOrDefault(key) == value) return;
        Values[key] = value;
        MarkChanged();
    }

    public static void Remove(string key)
    {
        if (Values.Remove(key)) MarkChanged();
    }

    public static void Clear(Func<string, bool>? keep = null)
    {
        foreach (string key in Values.Keys.ToArray())
            if (keep?.Invoke(key) != true) Values.Remove(key);
        MarkChanged();
    }

    /// <summary>Returns once the file stands.</summary>
    public static void Flush()
    {
        if (_due != null) Write();
        _writing.Wait();
    }

    internal static void WriteIfDue()
    {
        if (Time.UnscaledNow >= _due) Write();
    }

    static void MarkChanged() => _due ??= Time.UnscaledNow + SecondsUntilWritten;

    /// <summary>On another thread: a disk may take longer than a frame.</summary>
    static void Write()
    {
        _due = null;
        byte[] content = JsonSerializer.SerializeToUtf8Bytes(Values);
        _writing = _writing.ContinueWith(_ =>
        {
            try
            {
                Files.Replace(FileName, content);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Exception(error, FileName);
                MainThread.Post(static () => _due ??= Time.UnscaledNow + SecondsUntilNextTry);
            }
        }, TaskScheduler.Default);
    }

    static Dictionary<string, string> Read()
    {
        try
        {
            if (Files.Read(FileName) is { } content) return JsonSerializer.Deserialize<Dictionary<string, string>>(content) ?? [];
        }
        catch (JsonException error)
        {
            Log.Exception(error, FileName);
        }
        return [];
    }
}
