namespace Lanting;

/// <summary>
/// Something worth looking at. A stage brings a running game into the wanted state and opens the feature there; it is found
/// by its class name without "Stage". The same stage is shown in a window, photographed, and played by the tests.
/// </summary>
public abstract class Stage
{
    public string Name => GetType().Name.Replace("Stage", "");

    /// <summary>The scene in which <see cref="Show"/> begins.</summary>
    public virtual string Scene => "Game";

    /// <summary>The stage of a newcomer, whom the advisor leads.</summary>
    public virtual bool IsGuided => false;

    /// <summary>Runs before the game starts: writes a save, replaces a service.</summary>
    public virtual void Prepare() { }

    /// <summary>Opens the feature. The game runs on between the steps.</summary>
    public abstract IEnumerator Show(Model model);

    /// <summary>Seconds from the end of <see cref="Show"/> until everything has come to rest.</summary>
    public virtual float SecondsToSettle => 1;

    public static IReadOnlyList<Stage> All { get; } =
        [.. typeof(Stage).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Stage)) && !type.IsAbstract).OrderBy(type => type.Name).Select(type => (Stage)Activator.CreateInstance(type)!)];

    public static Stage? Find(string name) => All.FirstOrDefault(stage => stage.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whatever lies over the button.</summary>
    protected static void Press(string path) => EventSystem.Press(Scenes.FindObject(path) ?? throw new InvalidOperationException($"There is no {path}."));
}
