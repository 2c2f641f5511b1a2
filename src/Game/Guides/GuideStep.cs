namespace Lanting;

/// <summary>
/// One step of a guide: a text of the advisor, something that the hand points at, or both. A text ends when it has been read; the
/// hand's step ends with the click it asks for, or with the opening of the window in which the next step happens. What can't be
/// pointed at holds nobody up.
/// </summary>
public sealed record GuideStep
{
    public GuideStep() { }

    public GuideStep(string text, AdvisorPositionType side) => (Text, Side) = (text, side);

    public string? Text { get; init; }
    public AdvisorPositionType Side { get; init; }

    /// <summary>The class of the window in which the step happens. None: while no window is open.</summary>
    public string? Window { get; init; }

    /// <summary>A part of the window, framed because the text speaks of it.</summary>
    public Func<Popup, SceneObject?>? Frame { get; init; }

    /// <summary>To be clicked: a part of the window, by its name.</summary>
    public string? Press { get; init; }

    /// <summary>To be clicked: a button of the display, by its name.</summary>
    public string? Button { get; init; }

    /// <summary>To be clicked: a building of the guide's sort that is in this state.</summary>
    public BuildingState? PointsAt { get; init; }

    /// <summary>The building is to be held until it can be carried. A click would open its window.</summary>
    public bool IsHeld { get; init; }

    /// <summary>Whoever has found out by himself what comes from here on isn't told.</summary>
    public Func<bool>? IsRestKnown { get; init; }

    /// <summary>Ends a step for which no click does. Asked in every frame.</summary>
    public Predicate<Guide>? IsDone { get; init; }

    /// <summary>What the text speaks of can be pressed while it stands there. Whoever does that, or closes the window, needs no more words.</summary>
    public bool MayPress { get; init; }

    /// <summary>Said when that window closes and the goal still isn't there: the hand alone wouldn't tell what was wrong.</summary>
    public (string Window, string Text)? Missed { get; init; }

    /// <summary>Ends the step when a window of this class closes.</summary>
    public string? Closes { get; init; }

    /// <summary>Seconds of silence before the step: there is something to look at.</summary>
    public float Pause { get; init; }

    /// <summary>Runs whenever the step is shown.</summary>
    public Action? Shown { get; init; }

    /// <summary>A part that the open window ought to have was renamed or left out. The player gets on without it, but somebody has to hear of it.</summary>
    public static void Miss(Popup window, string part) => Log.Error($"A guide speaks of {part}, and {window.GetType().Name} has none.");

    /// <summary>The hand asks for something.</summary>
    public bool Points => Press != null || Button != null || PointsAt != null;

    /// <summary>The player has something to do: a text stays until it is done.</summary>
    public bool IsTask => Points || Closes != null;
}
