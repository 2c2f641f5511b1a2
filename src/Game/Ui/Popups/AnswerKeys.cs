namespace Lanting;

/// <summary>The keyboard answers for the pointer: what a key presses is always a button that the player sees and could click.</summary>
public static class AnswerKeys
{
    /// <summary>Enter was pressed. With Alt it would change to the full screen.</summary>
    public static bool IsYes => Input.WasPressed(Keys.Enter) && !Input.IsDown(Keys.LeftAlt) && !Input.IsDown(Keys.RightAlt);

    /// <summary>Presses the first of these buttons that nothing covers: what a guide or another sheet hides stays as it is.</summary>
    public static bool Press(params IReadOnlyList<Button> ways)
    {
        List<PointerHit> hits = [];
        foreach (Button way in ways)
        {
            if (!way.IsActive || EventSystem.IsTooNewForKeys(way.Owner)) continue;
            EventSystem.Current!.HitAll(way.Rect.WorldArea.Center, hits);
            if (hits.Count == 0 || hits[0].Object?.GetInParents<Button>() != way) continue;
            EventSystem.Press(way.Owner);
            return true;
        }
        return false;
    }
}
