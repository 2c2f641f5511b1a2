/*
 * Builds each island's template on first request and hands out the same one afterwards, until a
 * reset of the statics empties the table.
 */
namespace Lanting;

/// <summary>The islands' templates, made from one data file each.</summary>
public static class IslandsAssetCollection
{
    static readonly Dictionary<IslandId, Template> Templates = [];

    static IslandsAssetCollection() => Statics.OnReset(Templates.Clear);

    public static Template GetAsset(IslandId id)
    {
        if (!Templates.TryGetValue(id, out Template? template))
        {
            IslandSetup setup = IslandFile.Read(id);
            // The setup is captured here, so later creations don't read the file again.
            Templates[id] = template = new Template(id.ToString(), () => IslandBootstrapper.Build(setup));
        }
        return template;
    }
}
