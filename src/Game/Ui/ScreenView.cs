/*
 * Works out one current screen name from a list of pushed names and a single bottom name. The last
 * pushed name wins, then the bottom one, then "none". A callback given to Statics.OnReset puts all
 * of this back to the start.
 */
namespace Lanting;

/// <summary>The record of which screen the player looks at: popups on top of each other, an island or the map below them.</summary>
public static class ScreenView
{
    static readonly List<string> ScreenViews = [];
    static string _bottomScreenView = "";

    static ScreenView() => Statics.OnReset(() =>
    {
        ScreenViews.Clear();
        _bottomScreenView = "";
        CurrentScreenView = "none";
    });

    public static string CurrentScreenView { get; private set; } = "none";

    public static void SetBottomScreenView(string screenView)
    {
        _bottomScreenView = screenView;
        Recompute();
    }

    public static void RemoveBottomScreenView(string screenView)
    {
        if (_bottomScreenView == screenView) _bottomScreenView = "";
    }

    public static void PushScreenView(string screenName)
    {
        ScreenViews.Add(screenName);
        Recompute();
    }

    public static void PopScreenView(string screenName)
    {
        // Takes out one entry, wherever it lies, so a name pushed twice needs two pops. An unknown
        // name changes nothing.
        if (ScreenViews.Remove(screenName)) Recompute();
    }

    /// <summary>
    /// The new name goes on top, not into the old one's place: a, b with a replaced by c becomes b,
    /// c.
    /// </summary>
    public static void UpdateScreenView(string oldScreenName, string newScreenName)
    {
        ScreenViews.Remove(oldScreenName);
        PushScreenView(newScreenName);
    }

    static void Recompute() => CurrentScreenView = ScreenViews.Count > 0 ? ScreenViews[^1] : _bottomScreenView != "" ? _bottomScreenView : "none";
}
