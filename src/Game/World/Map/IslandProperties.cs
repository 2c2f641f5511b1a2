using System.Globalization;

namespace Lanting;

/// <summary>A kind of ground and its share of an island, 0.6 for 60 %.</summary>
public readonly record struct SurfaceTypeInfo(SurfaceType SurfaceType, float Percentage)
{
    public static bool TryParse(string key, string value, out SurfaceTypeInfo info)
    {
        info = default;
        if (!Enum.TryParse(key, out SurfaceType surface) || !Enum.IsDefined(surface)) return Refuse(key, nameof(Lanting.SurfaceType));
        if (!float.TryParse(value, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out float share)) return Refuse(value, nameof(Single));
        info = new SurfaceTypeInfo(surface, share);
        return true;

        static bool Refuse(string text, string type)
        {
            Log.Warn($"Parse error: Cannot parse {text} to {type}");
            return false;
        }
    }
}

/// <summary>What an island asks for and costs, and what grounds it has.</summary>
public sealed class IslandProperties : BaseProperties
{
    public IslandProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        IslandId = (IslandId)GetProperty("id", -1);
        CashCost = Currency.CashCurrency(GetProperty("unlockCostCash", 0m));
        GoldCost = Currency.GoldCurrency(GetProperty("unlockCostGold", 0m));
        SurfaceTypes = ParseSurfaceTypes(GetProperty("surfaceTypes", new List<string>()));
        if (GetProperty("level", 0) is > 0 and var level)
            Conditions = new(level, GetProperty("buildings", 0), GetProperty("people", 0), GetProperty("employees", 0), GetProperty("happiness", 0));
    }

    public IslandId IslandId { get; }
    public Currency CashCost { get; }
    public Currency GoldCost { get; }
    public IReadOnlyList<SurfaceTypeInfo> SurfaceTypes { get; }

    /// <summary>None for the first island.</summary>
    public IslandConditions? Conditions { get; }

    /// <summary>Names and shares in turn. What can't be read is left out.</summary>
    public static List<SurfaceTypeInfo> ParseSurfaceTypes(List<string> list)
    {
        List<SurfaceTypeInfo> surfaces = [];
        if (list.Count % 2 != 0)
        {
            Log.Warn($"Cannot parse string '{string.Join(",", list)}' to '{nameof(SurfaceTypeInfo)}', does not contains an even amount of entries.");
            return surfaces;
        }
        for (int i = 0; i < list.Count; i += 2)
            if (SurfaceTypeInfo.TryParse(list[i], list[i + 1], out SurfaceTypeInfo info)) surfaces.Add(info);
        return surfaces;
    }
}

/// <summary>A route of the airship.</summary>
public sealed class IslandConnectionProperties : BaseProperties
{
    public IslandConnectionProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey) =>
        (From, To, TravelDuration) = ((IslandId)GetProperty("from", -1), (IslandId)GetProperty("to", -1), GetProperty("travelDurationSeconds", 0));

    public IslandId From { get; }
    public IslandId To { get; }
    public int TravelDuration { get; }
}

public sealed partial class Properties
{
    public IReadOnlyList<IslandProperties> Islands => All("island", (file, key) => new IslandProperties(file, key));
    public IReadOnlyList<IslandConnectionProperties> IslandConnections => All("islandConnection", (file, key) => new IslandConnectionProperties(file, key));
}
