/*
 * Builds a row of tabs and keeps at most one of them active. A click plays its sound, finds the
 * tab's index and goes through SetActiveTab, the same way a popup opens a tab from code. That
 * method repaints the old and the new tab, stores the index and then raises the event, by which
 * the popup can change its page.
 */
namespace Lanting;

/// <summary>The row of tabs of a popup. None is active until the popup opens one.</summary>
public sealed class TabView : Component
{
    /// <summary>
    /// The caption size below which the pictures are hidden.
    /// </summary>
    const float SmallestWithIcon = 15;

    readonly TabButtonView[] _orderedTabButtonViews;

    public TabView(SceneObject box, float tabWidth, params ILocalizedString[] captions)
    {
        box.Add(new Row { Spacing = 4, ChildAlign = Align.BottomLeft });
        _orderedTabButtonViews = [.. captions.Select((caption, i) => AddTab(Ui.Box(box, $"Tab{i}", Place.BottomLeft(tabWidth, box.Rect.Size.Y)), caption))];
    }

    public TabButtonView this[int index] => _orderedTabButtonViews[index];

    public int? ActiveTabIndex { get; private set; }

    /// <summary>The earlier tab, none at first, and the new one.</summary>
    public event Action<int?, int>? TabIndexChangedEvent;

    public void SetActiveTab(int newIndex)
    {
        // This also stops the -1 that Array.IndexOf gives for a tab of another row.
        if (newIndex < 0 || newIndex >= _orderedTabButtonViews.Length)
        {
            Log.Warn($"Cannot change ActiveTabIndex to {newIndex} because it is out of bounds[0~{_orderedTabButtonViews.Length - 1}]");
            return;
        }
        // A click on the active tab ends here, so listeners hear only of real changes.
        if (newIndex == ActiveTabIndex) return;
        int? oldIndex = ActiveTabIndex;
        if (oldIndex is { } old) _orderedTabButtonViews[old].IsActiveTab = false;
        _orderedTabButtonViews[newIndex].IsActiveTab = true;
        ActiveTabIndex = newIndex;
        // Raised last, so a listener that reads ActiveTabIndex or opens another tab starts from
        // the new state.
        TabIndexChangedEvent?.Invoke(oldIndex, newIndex);
    }

    public void OnTabButtonClicked(TabButtonView tabButtonView)
    {
        AudioManager.Play(Clip.ButtonClick);
        SetActiveTab(Array.IndexOf(_orderedTabButtonViews, tabButtonView));
    }

    /// <summary>The first tab always stays.</summary>
    public void SetTabVisible(int tabIndex, bool visible)
    {
        if (tabIndex > 0 && tabIndex < _orderedTabButtonViews.Length) _orderedTabButtonViews[tabIndex].IsVisible = visible;
    }

    /// <summary>All captions have the size of the tightest. Where words are long, pictures make room for them.</summary>
    public void SetTabWidth(float width)
    {
        // Hidden tabs are neither measured nor resized, so a tab shown later needs another call.
        // Min throws on an empty array, so at least one tab must be visible.
        TabButtonView[] tabs = Array.FindAll(_orderedTabButtonViews, tab => tab.IsVisible);
        // One tight tab decides for the row: if two tabs could have 18 and 14 beside their
        // pictures, 14 is under 15 and both lose them. The size is then measured again with the
        // room gained.
        bool withIcons = tabs.Min(tab => tab.FittingSize(width, true)) >= SmallestWithIcon;
        float size = tabs.Min(tab => tab.FittingSize(width, withIcons));
        foreach (TabButtonView tab in tabs) tab.Resize(width, size, withIcons);
    }

    TabButtonView AddTab(SceneObject box, ILocalizedString caption)
    {
        TabButtonView tab = box.Add(new TabButtonView(box, caption));
        tab.Button.Clicked += () => OnTabButtonClicked(tab);
        return tab;
    }
}
