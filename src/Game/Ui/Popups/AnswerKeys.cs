namespace Lanting;

/// <summary>The keyboard answers for the pointer: what a key presses is always a button that the player sees and could click.</summary>
public static class AnswerKeys
{
    /// <summary>With Alt it changes to the full screen.</summary>
    public static bool IsYes => Input.WasPressed(Keys.Enter) && !Input.IsDown(Keys.LeftAlt) && !Input.IsDown(Keys.RightAlt);

    /// <summary>Presses the first of these buttons that nothing covers: what a guide or another sheet hides stays as it is.</summary>
    public static bool Press(SceneObject view, params string[] names)
    {
        List<Button> buttons = [];
        List<PointerHit> hits = [];
        view.Collect(buttons);
        foreach (string name in names)
            foreach (Button button in buttons)
            {
                if (button.Owner.Name != name || !button.IsActive || EventSystem.IsTooNewForKeys(button.Owner)) continue;
                EventSystem.Current!.HitAll(button.Rect.WorldArea.Center, hits);
                if (hits.Count == 0 || hits[0].Object?.GetInParents<Button>() != button) continue;
                EventSystem.Press(button.Owner);
                return true;
            }
        return false;
    }
}
