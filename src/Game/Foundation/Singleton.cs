namespace Lanting;

/// <summary>A component of which the process has one, made on first use and kept across scenes.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    static T? _instance;

    /// <summary>Once the game closes nothing is made any more; what exists still answers.</summary>
    public static T Instance => _instance.Exists() || Singletons.AreClosed ? _instance! : _instance = FindOrMake();

    static T FindOrMake()
    {
        List<T> found = Scenes.FindAll<T>();
        if (found.Count > 1) Log.Error($"There is more than one {typeof(T).Name} in the scene.");
        if (found.Count > 0) return found[0];

        SceneObject? owner = Scenes.FindObject(typeof(T).Name);
        if (owner == null)
        {
            owner = new SceneObject(typeof(T).Name);
            owner.SetParent(Scenes.Always.Root);
        }
        return owner.Add<T>();
    }
}

/// <summary>Closed after the last save, so that the save still finds everybody.</summary>
public static class Singletons
{
    static Singletons() => Statics.OnReset(() => AreClosed = false);

    public static bool AreClosed { get; private set; }
    public static void Close() => AreClosed = true;
}
