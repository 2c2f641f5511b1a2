namespace Lanting;

public static class Parser
{
    /// <summary>Reads lines of "key = value"; lines that begin with "#" are comments. A repeated key keeps its place and takes the later value.</summary>
    public static Dictionary<string, string> ParsePropertyFileFormat(string text)
    {
        Dictionary<string, string> lines = [];
        foreach (Range range in text.AsSpan().Split('\n'))
        {
            ReadOnlySpan<char> line = text.AsSpan(range);
            int equals = line.IndexOf('=');
            if (equals < 0 || line[0] == '#') continue;
            string key = line[..equals].Trim().ToString(), value = line[(equals + 1)..].Trim().ToString();
            if (lines.TryAdd(key, value)) continue;
            Log.Warn($"The key '{key}' stands twice. The later value counts.");
            lines[key] = value;
        }
        return lines;
    }
}
