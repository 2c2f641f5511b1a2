namespace Lanting;

/// <summary>Flags that the whole game shares. Statics, so that they answer at any moment, also while the game closes.</summary>
public static class Const
{
    static Const() => Statics.OnReset(() =>
    {
        isVisting = isEnterGame = false;
        curLandId = IslandId.None;
        judge = 0;
    });

    /// <summary>A friend's town is open: nothing of the own player changes.</summary>
    public static bool isVisting { get; set; }

    /// <summary>The player has logged in and entered the own town.</summary>
    public static bool isEnterGame { get; set; }

    /// <summary>The open island, none on the world map.</summary>
    public static IslandId curLandId { get; set; } = IslandId.None;

    /// <summary>What the advisor complains about in the next message: 1 happiness, 2 jobs, 3 housing.</summary>
    public static int judge { get; set; }

    /// <summary>A popup or a dialogue is open: random events wait.</summary>
    public static bool suijishijian => SingletonBehaviour<PopupManagerView>.IsAvailable && PopupManagerView.Instance.IsShowingPopup;
}
