namespace Lanting;

/// <summary>What a task of the story counts.</summary>
public enum StoryMeasure
{
    /// <summary>Nothing: the tale only goes on.</summary>
    Story,
    Residential, Commercial, Community, Population, Happiness, Employees, Conversions, Upgrades, Expansions, Collections, Stored, Level,

    /// <summary>Nothing follows.</summary>
    End
}

/// <summary>One task of the story.</summary>
public sealed class StoryQuestProperties : BaseProperties
{
    public StoryQuestProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        Measure = Enum.TryParse(GetProperty("measure", ""), true, out StoryMeasure measure) ? measure : StoryMeasure.Story;
        Target = GetProperty("target", 0);
        Reward = new Currencies();
        foreach ((string column, string currency) in new[] { ("cash", GameState.CashCurrency), ("gold", GameState.GoldCurrency) })
            if (GetProperty(column, 0) is > 0 and int amount) Reward.SetValue(currency, amount);
        Episode = HasProperty("episode") ? GetProperty("episode", 0) : null;
        string text = "quest." + baseKey["story".Length..];
        (Label, Description) = (Localization.Key(text + ".label"), Localization.Key(text + ".text"));
    }

    public StoryMeasure Measure { get; }
    public int Target { get; }

    /// <summary>Shared by all who ask: read, never change.</summary>
    public Currencies Reward { get; }

    /// <summary>Told when the task's turn comes.</summary>
    public int? Episode { get; }
    public ILocalizedString Label { get; }
    public ILocalizedString Description { get; }
}

public sealed partial class Properties
{
    /// <summary>In the order of the tale.</summary>
    public List<StoryQuestProperties> StoryQuests => All("storyQuest", (file, key) => new StoryQuestProperties(file, key));
}
