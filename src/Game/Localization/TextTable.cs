using System.Text;

namespace Lanting;

/// <summary>The texts of one language by key, read from lines of "key=text".</summary>
sealed class TextTable
{
    const string Prefix = "Localization: ";

    readonly Dictionary<string, string> _texts = [];

    public static TextTable Load(string file)
    {
        TextTable table = new();
        if (Files.Text(file) is { } text) table.Read(file, text);
        else Log.Warn($"{Prefix}Could not find translations at \"{file}\"");
        return table;
    }

    public bool TryGet(string key, out string text) => _texts.TryGetValue(key, out text!);

    internal void Read(string file, string text)
    {
        int number = 0;
        foreach (ReadOnlySpan<char> line in text.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsEmpty) continue;
            int equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Warn($"{Prefix}No equals character found in translation ({file} at line {number})");
                continue;
            }
            string key = line[..equals].Trim().ToString();
            if (_texts.ContainsKey(key)) Log.Warn($"{Prefix}Duplicate translation found for '{key}' ({file} at line {number})");
            _texts[key] = Unescape(line[(equals + 1)..].Trim().ToString(), file, number);
        }
    }

    /// <summary>Besides line breaks and tabs a blank can be escaped, for texts that begin or end with one.</summary>
    static string Unescape(string value, string file, int number)
    {
        if (!value.Contains('\\')) return value;
        StringBuilder text = new(value.Length);
        for (int i = 0; i < value.Length; i++)
        {
            char next = value[i] == '\\' && i + 1 < value.Length ? value[++i] : '\0';
            switch (next)
            {
                case '\0': text.Append(value[i]); break;
                case '\\': text.Append('\\'); break;
                case 'n': text.Append('\n'); break;
                case 't': text.Append('\t'); break;
                case 's': text.Append(' '); break;
                default:
                    text.Append('\\').Append(next);
                    Log.Warn($@"{Prefix}Found unknown escape sequence \{next} ({file} at line {number})");
                    break;
            }
        }
        return text.ToString();
    }
}
