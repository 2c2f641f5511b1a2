namespace Lanting;

/// <summary>What all guides show themselves with.</summary>
public sealed record GuideTools(
    TutorialDialog Dialog, TutorialPointer Pointer, PopupManagerView PopupManagerView, WorldMap WorldMap, IslandsManagerView IslandsManagerView, HUDView HUDView)
{
    /// <summary>The view whose text is shown. Nobody else takes it away.</summary>
    public object? Speaker { get; set; }
}
