namespace Lanting;

/// <summary>Keeps the view at a spot where the water bubbles.</summary>
public sealed class FishingEventTutorialView : TutorialView
{
    const float LowestSpot = 0.33f;

    IslandCameraOperator? _heldCamera;

    new FishingEventTutorial? Tutorial => (FishingEventTutorial?)base.Tutorial;

    protected override bool CanShow => base.CanShow && CanShowOnIsland && TopPopup == null && Tutorial!.FishingLocation != null;

    public override void Deinitialize()
    {
        Hold(null);
        base.Deinitialize();
    }

    protected override void Show()
    {
        if (Tutorial is not { State: FishingEventTutorial.TutorialState.Dialog, FishingLocation: { } location }) return;
        Tools.Pointer.ShowOnIsland(this, location.Water, location.Sprite, 0, true);
        // At the lower end of the sea her sheet would lie over the spot.
        Say("fishing_tutorial_text", AdvisorPositionType.Left, null, raised: Camera.Main!.ToScreen(location.Water.Transform.Position).Y < Screen.Height * LowestSpot);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Nothing else can be tapped.
        if (Tutorial is { CanGoOn: false } tutorial) tutorial.Stop();
    }

    protected override void OnIslandChanged(IsometricIsland? island)
    {
        Hold(island?.CameraOperator);
        base.OnIslandChanged(island);
        Tutorial?.OnIslandChanged(island);
    }

    /// <summary>The view stays where it was led until the line is cast.</summary>
    void Hold(IslandCameraOperator? camera)
    {
        if (_heldCamera.Exists()) _heldCamera.PopDisableInputRequest(this);
        _heldCamera = camera;
        camera?.PushDisableInputRequest(this);
    }
}
