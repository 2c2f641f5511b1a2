namespace Lanting.Content;

/// <summary>Turns the tables below "content" into the files that the game reads: tool CONTENT OUTPUT.</summary>
static class Program
{
    static int Main(string[] args)
    {
        if (args is not [var content, var output])
        {
            Console.Error.WriteLine("usage: Lanting.Content CONTENT OUTPUT");
            return 2;
        }
        try
        {
            Balance balance = new(Path.Combine(content, "balance"));
            Texts texts = new(Path.Combine(content, "texts"), balance);
            BalanceFiles.Write(balance, output);
            Looks.Write(balance, output);
            texts.Write(output);
            Talks.Write(texts, output);
            return 0;
        }
        catch (TableException error)
        {
            Console.Error.WriteLine($"{error.Row} : error CONTENT: {error.Message}");
            return 1;
        }
    }
}
