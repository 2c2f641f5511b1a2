namespace Lanting.Content;

/// <summary>A slip in the tables, in words for the person who edits them.</summary>
public sealed record Finding(Row? Row, string Problem)
{
    public override string ToString() => Row == null ? Problem : $"{Path.GetFileName(Row.File)}, line {Row.Line} ({Row.Name}): {Problem}";
}

/// <summary>Everything the tables have to keep so that the game can be played through. No finding means they are sound.</summary>
public static class ContentCheck
{
    /// <summary>What a quest may ask for.</summary>
    public static IReadOnlyList<string> QuestTypes => FeatureCheck.QuestTypes;

    public static List<Finding> Run(string folder)
    {
        Balance balance;
        Texts texts;
        try
        {
            balance = new Balance(Path.Combine(folder, "balance"));
            texts = new Texts(Path.Combine(folder, "texts"), balance);
            Talks.Lines(texts);
        }
        catch (TableException error)
        {
            return [new Finding(error.Row, error.Message)];
        }
        return
        [
            .. ValueCheck.Run(balance),
            .. BuildingCheck.Run(balance),
            .. CollectionCheck.Run(balance),
            .. FeatureCheck.Run(balance),
            .. WorthCheck.Run(balance),
            .. TextCheck.Run(texts, balance)
        ];
    }
}

/// <summary>Collects findings: <c>Must(what has to hold, where, what is wrong)</c>.</summary>
sealed class Findings : List<Finding>
{
    public void Must(bool holds, Row? row, string problem)
    {
        if (!holds) Add(new Finding(row, problem));
    }
}
