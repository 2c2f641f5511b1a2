using System.IO.Compression;
using System.Text;

namespace Lanting.TownServer;

/// <summary>The tables that writers and designers keep below "content", as they were when the server was built.</summary>
static class Resources
{
    public static string Text(string name)
    {
        using Stream stream = Open(name);
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>One of the files that were packed one behind the other, each with its length before it.</summary>
    public static byte[] Unpack(string name, int place)
    {
        using BinaryReader packed = new(new BrotliStream(Open(name), CompressionMode.Decompress));
        while (place-- > 0) packed.ReadBytes(packed.ReadInt32());
        return packed.ReadBytes(packed.ReadInt32());
    }

    /// <summary>The rows below the header, each by the names of its columns.</summary>
    public static IEnumerable<Dictionary<string, string>> Table(string name)
    {
        char separator = name.EndsWith(".csv") ? ',' : '\t';
        string[] lines = Text(name).Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);
        List<string> header = Cells(lines[0], separator);
        return lines.Skip(1).Select(line => header.Zip(Cells(line, separator)).ToDictionary(cell => cell.First, cell => cell.Second));
    }

    static Stream Open(string name) => typeof(Resources).Assembly.GetManifestResourceStream(name)
        ?? throw new FileNotFoundException($"The server was built without {name}.");

    static List<string> Cells(string line, char separator)
    {
        if (separator == '\t') return [.. line.Split(separator)];
        List<string> cells = [];
        StringBuilder cell = new();
        bool quoted = false;
        foreach (char letter in line)
        {
            if (letter == '"') quoted = !quoted;
            else if (letter != separator || quoted) cell.Append(letter);
            else
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
        }
        cells.Add(cell.ToString());
        return cells;
    }
}
