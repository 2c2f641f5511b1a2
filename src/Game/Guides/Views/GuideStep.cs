namespace Lanting;

/// <summary>One step of a guide as the player sees it: a text of the advisor, something that the hand points at, or both.</summary>
public sealed record GuideStep
{
    public GuideStep() { }

    public GuideStep(string text, AdvisorPositionType side) => (Text, Side) = (text, side);

    public string? Text { get; init; }
    public AdvisorPositionType Side { get; init; }

    /// <summary>Everything is dimmed behind the text.</summary>
    public bool Shade { get; init; } = true;

    /// <summary>The class of the window in which the step happens. None: while no window is open.</summary>
    public string? Window { get; init; }

    /// <summary>Framed, because the text speaks of it.</summary>
    public Func<RectTransform?>? Frame { get; init; }

    /// <summary>To be tapped.</summary>
    public Func<RectTransform?>? Target { get; init; }

    /// <summary>To be tapped, too: the building that the guide looks for.</summary>
    public bool PointsAtBuilding { get; init; }

    /// <summary>Ends a step without a text. Asked in every frame.</summary>
    public Func<bool>? IsDone { get; init; }

    /// <summary>Runs whenever the step is shown.</summary>
    public Action? Shown { get; init; }

    /// <summary>The text stays until the player has done what the hand asks for.</summary>
    public bool IsTask { get; init; }

    /// <summary>Nothing is left to be said or done.</summary>
    public bool IsEnd => Text == null && Frame == null && Target == null && !PointsAtBuilding && Shown == null;
}
