namespace Lanting.Engine;

/// <summary>Why a game can't have its data folder.</summary>
public enum FolderTrouble
{
    /// <summary>Another game of this player has it and doesn't answer.</summary>
    Taken,

    /// <summary>The disk has no room.</summary>
    Full,

    /// <summary>Nothing may be written there.</summary>
    Closed
}
