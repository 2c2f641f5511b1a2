namespace Lanting;

/// <summary>Balance numbers of everything that stands on a grid: footprint, mirroring and the ground it needs.</summary>
public class GridTileProperties : BaseProperties
{
    public GridTileProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        Size = new GridSize(GetProperty("blocksX", 0), GetProperty("blocksY", 0));
        CanMirror = GetProperty("mirrorable", true);
        SurfaceType = ParseSurface(GetProperty("surface", UnknownString));
    }

    public GridSize Size { get; }
    public bool CanMirror { get; }
    public SurfaceType SurfaceType { get; }

    SurfaceType ParseSurface(string text)
    {
        if (text == "all") return SurfaceType.None;
        if (Enum.TryParse(text, true, out SurfaceType surface)) return surface;
        Log.Warn($"Cannot parse '{BaseKey}.{text}' to {nameof(Lanting.SurfaceType)}");
        return SurfaceType.None;
    }
}
