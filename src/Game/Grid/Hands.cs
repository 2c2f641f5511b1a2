namespace Lanting;

/// <summary>
/// Whether the player is at work. What comes by itself, a lesson, news, a new day's gift, waits until his hands rest:
/// nobody wants a letter while he holds a house.
/// </summary>
public sealed class Hands : Component
{
    const double SecondsOfWelcome = 4;

    static double _busyAt;

    static Hands() => Statics.OnReset(() => (_busyAt, HaveJustCome) = (0, true));

    /// <summary>He carries a building or draws a road.</summary>
    public static bool AreFull => IsometricIsland.Current is { Builder.IsBuilding: true } or { RoadBuilder.IsBuildingRoad: true };

    /// <summary>For so many seconds the town lay there and nothing was pressed, dragged, turned or carried.</summary>
    public static double Rest => AreFull ? 0 : Time.UnscaledNow - _busyAt;

    /// <summary>The first moment of a sitting, until he touches anything or a window has greeted him. It doesn't come again after a visit.</summary>
    public static bool HaveJustCome { get; private set; } = true;

    /// <summary>Behind clouds and curtains nobody can do anything yet.</summary>
    static bool IsCovered => Loader.IsLoading || CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing;

    /// <summary>Who reads a window hasn't come back to his town.</summary>
    static bool AreBusy => AreFull || Input.Touches.Count > 0 || Input.Wheel != 0 || Input.IsPanning || Input.IsAnyKeyDown ||
        PopupManagerView.IsAvailable && PopupManagerView.Instance.IsShowingPopup;

    protected override void OnUpdate()
    {
        bool isCovered = IsCovered;
        if (isCovered || AreBusy) _busyAt = Time.UnscaledNow;
        if (!isCovered && Rest is 0 or > SecondsOfWelcome) HaveJustCome = false;
    }
}
