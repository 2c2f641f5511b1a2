namespace Lanting;

/// <summary>A component of which each scene holds one, registered while it lives. Subclasses that override the two hooks call these first.</summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    static T? _instance;

    public static bool IsAvailable => _instance.Exists();

    /// <summary>The registered one. Asking too early or in the wrong scene is logged and answers none.</summary>
    public static T Instance
    {
        get
        {
            if (_instance.Exists()) return _instance;
            if (Scenes.FindFirst<T>() == null) Log.Warn($"Make sure there is one instance of '{typeof(T).Name}' in the current scene.");
            else Log.Error($"The instance of {typeof(T).Name} must not be asked for during creation.");
            return null!;
        }
    }

    protected override void OnCreate()
    {
        if (!_instance.Exists())
        {
            _instance = (T)this;
        }
        else if (_instance != this)
        {
            Log.Error($"Another instance of '{typeof(T).Name}' already exists! This object will be destroyed");
            Owner.Destroy();
        }
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
