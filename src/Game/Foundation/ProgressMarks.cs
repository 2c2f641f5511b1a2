namespace Lanting;

/// <summary>A row of <see cref="Progress"/>, each mark under its own key.</summary>
public sealed class ProgressMarks(params string[] keys)
{
    public int this[int index]
    {
        get => Progress.GetInt(keys[index]);
        set => Progress.Set(keys[index], value);
    }
}
