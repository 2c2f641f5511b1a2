using System.Text;

namespace Lanting.Content;

/// <summary>Reads tables with a header line: ".csv" as spreadsheets write it, ".tsv" with plain tabs.</summary>
public static class Table
{
    public static List<Row> Read(string path)
    {
        string text = File.ReadAllText(path);
        List<(int Line, List<string> Cells)> lines = path.EndsWith(".tsv") ? SplitTabs(text) : SplitCommas(text);
        List<string> header = lines[0].Cells;
        List<Row> rows = [];
        foreach ((int number, List<string> cells) in lines.Skip(1))
        {
            Row row = new(path, number, header.Zip(cells).ToDictionary(pair => pair.First, pair => pair.Second));
            if (cells.Count > header.Count) throw new TableException(row, $"the row has {cells.Count} cells, its table {header.Count} columns");
            rows.Add(row);
        }
        return rows;
    }

    static List<(int, List<string>)> SplitTabs(string text)
    {
        List<(int, List<string>)> lines = [];
        int number = 0;
        foreach (string line in text.Split('\n').Select(line => line.TrimEnd('\r')))
        {
            number++;
            if (line != "") lines.Add((number, [.. line.Split('\t')]));
        }
        return lines;
    }

    /// <summary>Cells in quotes may hold commas, line breaks and doubled quotes.</summary>
    static List<(int, List<string>)> SplitCommas(string text)
    {
        List<(int, List<string>)> lines = [];
        List<string> cells = [];
        StringBuilder cell = new();
        bool quoted = false;
        char previous = '\n';
        int number = 1, begun = 1;
        foreach (char letter in text.EndsWith('\n') ? text : text + '\n')
        {
            if (letter == '\n') number++;
            if (letter == '"')
            {
                // A quote right after a closing one belongs to the cell.
                if (!quoted && previous == '"') cell.Append('"');
                quoted = !quoted;
            }
            else if (quoted)
            {
                cell.Append(letter);
            }
            else if (letter is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == '\n')
                {
                    if (cells is not [""]) lines.Add((begun, cells));
                    (cells, begun) = ([], number);
                }
            }
            else if (letter != '\r')
            {
                cell.Append(letter);
            }
            previous = letter;
        }
        return lines;
    }
}
