namespace Lanting;

/// <summary>Pulls the line in the moment it is touched, and rests until the float has turned.</summary>
public sealed class FishingReelButton : Widget
{
    FishingMinigame? _fishingMinigame;

    public FishingReelButton(SceneObject box) => Interactable = false;

    public void Initialize(FishingMinigame fishingMinigame)
    {
        Deinitialize();
        _fishingMinigame = fishingMinigame;
        fishingMinigame.CanCatchChangedEvent += OnCanCatchChanged;
        OnCanCatchChanged(fishingMinigame.CanCatch);
    }

    public void Deinitialize()
    {
        if (_fishingMinigame != null) _fishingMinigame.CanCatchChangedEvent -= OnCanCatchChanged;
        _fishingMinigame = null;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Pull();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Input.WasPressed(Keys.Space) || AnswerKeys.IsYes) Pull();
    }

    void Pull()
    {
        if (_fishingMinigame is { CanCatch: true }) _fishingMinigame.CatchFish();
    }

    void OnCanCatchChanged(bool canCatch) => Interactable = canCatch;
}
