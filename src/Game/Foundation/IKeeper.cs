namespace Lanting;

/// <summary>Has state that it writes into its node of the save whenever a save is made.</summary>
public interface IKeeper
{
    void Serialize();
}

/// <summary>Listens to what outlives the game, or runs by itself, and stops when the game is over.</summary>
public interface IReleasable
{
    void Release();
}
