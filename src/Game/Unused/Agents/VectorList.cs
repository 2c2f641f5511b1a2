/*
 * Keeps a list of containers and lets subclasses say how a vector is read, written, snapped and
 * moved. Access by index goes through GetVectorContainer and SetVectorContainer, which clamp the
 * index. In the plain variant the container is the vector itself; in the named one it is an object
 * with a name, changed in place and found by a search from the front.
 */
namespace Lanting;

/// <summary>Places that belong to a thing in the world, each in a container of its own.</summary>
public abstract class VectorList<TVector, TContainer>(IEnumerable<TContainer> vectors) : Component
{
    /// <summary>
    /// A list of its own, so later changes to the given collection do not reach it; containers that
    /// are objects are still shared.
    /// </summary>
    readonly List<TContainer> _vectors = [.. vectors];

    public int VectorCount => _vectors.Count;

    public abstract TVector GetVector(int index);
    public abstract void SetVector(int index, TVector vector);
    public abstract Vector3 ConvertVectorToVector3(TVector vector);
    public abstract TVector ConvertVector3ToVector(Vector3 vector);

    public void SnapVectors(int snapPrecision)
    {
        // The result is put back, so a container may be changed in place or replaced by a new one.
        for (int i = 0; i < _vectors.Count; i++) _vectors[i] = SnapVector(_vectors[i], snapPrecision);
    }

    public void MoveVectors(TVector delta)
    {
        for (int i = 0; i < _vectors.Count; i++) _vectors[i] = MoveVector(_vectors[i], delta);
    }

    /// <summary>The nearest one there is.</summary>
    public TContainer GetVectorContainer(int index) => _vectors[Math.Clamp(index, 0, VectorCount - 1)];
    public void SetVectorContainer(int index, TContainer container) => _vectors[Math.Clamp(index, 0, VectorCount - 1)] = container;
    /// <summary>
    /// The first match, or the default of the type when there is none.
    /// </summary>
    public TContainer? GetVectorContainer(Predicate<TContainer> predicate) => _vectors.Find(predicate);

    protected abstract TContainer SnapVector(TContainer container, int precision);
    protected abstract TContainer MoveVector(TContainer container, TVector delta);
}

/// <summary>Plain places.</summary>
public abstract class VectorList<TVector>(IEnumerable<TVector> vectors) : VectorList<TVector, TVector>(vectors)
{
    public override TVector GetVector(int index) => GetVectorContainer(index);
    public override void SetVector(int index, TVector vector) => SetVectorContainer(index, vector);
}

public abstract class NamedVector<TVector>
{
    public string Name { get; set; } = "";
    public TVector Vector { get; set; } = default!;

    /// <summary>
    /// Returns nothing, so an implementation has to change Vector itself.
    /// </summary>
    public abstract void SnapVector(int precision);
}

/// <summary>Places that are asked for by name.</summary>
public abstract class NamedVectorList<TVector, TNamed>(IEnumerable<TNamed> vectors) : VectorList<TVector, TNamed>(vectors) where TNamed : NamedVector<TVector>
{
    public override TVector GetVector(int index) => GetVectorContainer(index).Vector;
    /// <summary>
    /// Changes the object in the list, so whoever else holds it sees the new place.
    /// </summary>
    public override void SetVector(int index, TVector vector) => GetVectorContainer(index).Vector = vector;

    /// <summary>
    /// An unknown name gives the default, which for a struct looks like a real value; VectorExists
    /// tells them apart.
    /// </summary>
    public TVector? GetVector(string name) => Find(name) is { } found ? found.Vector : default;
    public string GetVectorName(int index) => GetVectorContainer(index).Name;
    public bool VectorExists(string name) => Find(name) != null;

    /// <summary>
    /// Renames the entry as well, without looking whether another has that name.
    /// </summary>
    public void SetVector(int index, string name, TVector vector) => (GetVectorContainer(index).Name, GetVectorContainer(index).Vector) = (name, vector);

    public void SetVector(string name, TVector vector)
    {
        if (Find(name) is { } found) found.Vector = vector;
        else Log.Error($"Named Vector '{name}' does not exist.");
    }

    /// <summary>
    /// Names are compared exactly, and of several equal ones the first counts.
    /// </summary>
    TNamed? Find(string name) => GetVectorContainer(one => one.Name == name);
}
