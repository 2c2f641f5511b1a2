using System.Globalization;

namespace Lanting.Content;

static class Amounts
{
    /// <summary>The number after a name in "[Cash,5,Gold,1]"; 0 when it isn't there.</summary>
    public static double Of(string bundle, string name)
    {
        string[] pieces = bundle.Trim('[', ']').Split(',');
        int index = Array.IndexOf(pieces, name);
        return index < 0 ? 0 : double.Parse(pieces[index + 1], CultureInfo.InvariantCulture);
    }
}
