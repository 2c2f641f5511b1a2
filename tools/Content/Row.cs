using System.Globalization;

namespace Lanting.Content;

/// <summary>One row of a table, read by column name. It knows where it stands, so that every complaint can say so.</summary>
public sealed class Row(string file, int line, Dictionary<string, string> cells)
{
    public string File => file;
    public int Line => line;

    /// <summary>What the row is about.</summary>
    public string Name => Has("name") ? $"{this["key"]}.{this["name"]}" : Has("key") ? this["key"] : cells.Values.First();

    public string this[string column] => cells.GetValueOrDefault(column, "");

    public bool Has(string column) => this[column] != "";

    public double Number(string column) => Has(column) ? ParseNumber(column, this[column]) : 0;
    public int Int(string column) => (int)Number(column);

    /// <summary>Whole numbers between blanks; "4x60" stands for sixty fours.</summary>
    public int[] Ints(string column)
    {
        List<int> numbers = [];
        foreach (string word in Words(column))
        {
            string[] pair = word.Split('x');
            int value = (int)ParseNumber(column, pair[0]), times = pair.Length > 1 ? (int)ParseNumber(column, pair[1]) : 1;
            numbers.AddRange(Enumerable.Repeat(value, times));
        }
        return [.. numbers];
    }

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public override string ToString() => $"{file}({line})";

    double ParseNumber(string column, string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new TableException(this, $"column {column} holds \"{text}\" where a number belongs");
}

public sealed class TableException(Row row, string message) : Exception(message)
{
    public Row Row => row;
}
