namespace Lanting;

/// <summary>Numbers of the player who is logged in, each remembered on this machine under its own key.</summary>
public sealed class PlayerNumbers(params string[] keys)
{
    public int this[int index]
    {
        get => PlayerStore.GetInt(keys[index]);
        set => PlayerStore.Set(keys[index], value);
    }
}
