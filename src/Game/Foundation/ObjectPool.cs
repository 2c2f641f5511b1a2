namespace Lanting;

/// <summary>Hands out copies of a template and takes them back, so that many short-lived objects cost nothing.</summary>
public sealed class ObjectPool(Template template, int initialPoolCount) : Component
{
    readonly List<SceneObject> _availablePool = [], _claimedPool = [];

    public int AvailableInstances => _availablePool.Count;

    public SceneObject Pop(SceneObject parent)
    {
        if (_availablePool.Count == 0)
        {
            Log.Warn("Failed to pop an instance from the Pool, no more instances available. - Instantiating a new one !");
            _availablePool.Add(template.Create(Owner));
        }
        SceneObject instance = _availablePool[0];
        _availablePool.RemoveAt(0);
        _claimedPool.Add(instance);
        instance.Active = true;
        instance.SetParent(parent);
        return instance;
    }

    public void Push(SceneObject instance)
    {
        if (!_claimedPool.Remove(instance))
        {
            string reason = _availablePool.Contains(instance) ? "it was never popped!" : "it doesn't belong to this ObjectPool!";
            Log.Warn($"Failed to push '{instance.Name}' back to the pool, {reason}");
            return;
        }
        instance.SetParent(Owner);
        instance.Active = false;
        _availablePool.Add(instance);
    }

    public void Push(List<SceneObject> instances) => instances.ForEach(Push);

    protected override void OnCreate()
    {
        for (int i = 0; i < initialPoolCount; i++)
        {
            SceneObject instance = template.Create(Owner);
            instance.Active = false;
            _availablePool.Add(instance);
        }
    }
}
