namespace Lanting.Engine;

/// <summary>Why a game can't open.</summary>
public enum StartTrouble
{
    /// <summary>Another game of this player has the data folder and doesn't answer.</summary>
    Taken,

    /// <summary>The disk of the data folder has no room.</summary>
    Full,

    /// <summary>Nothing may be written in the data folder.</summary>
    Closed,

    /// <summary>There is no screen to show a window on.</summary>
    NoDisplay,

    /// <summary>The system's graphics can't draw the game.</summary>
    NoGraphics
}
