namespace Lanting;

/// <summary>The way to the wheel; its bead says that today's spin is free, until the player has looked.</summary>
public sealed class HUDMinigamesButton(Button disc) : HUDCurrencyButton(disc, () => new WheelOfFortunePopupRequest(), CurrencyType.Token)
{
    const string LookedKey = "WheelSeen";
    const float SecondsBetweenLooks = 60;

    WheelOfFortune? _wheel;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _wheel = model.Game!.ArcadeManager.WheelOfFortune;
        _wheel.FreeSpinChangedEvent += UpdateBadge;
        model.Game.OwnTown.WhenStanding(() => model.Game.GameRoutineRunner.StartRoutine(AskEachDay()));
        UpdateBadge();
    }

    public void UpdateBadge() => ShowNews(_wheel!.IsFree && Progress.GetInt(LookedKey) != AntiCheatDateTime.DayNumber);

    protected override void OnClicked()
    {
        Progress.Set(LookedKey, AntiCheatDateTime.DayNumber);
        UpdateBadge();
        base.OnClicked();
    }

    protected override void OnDestroy()
    {
        if (_wheel != null) _wheel.FreeSpinChangedEvent -= UpdateBadge;
        base.OnDestroy();
    }

    /// <summary>A game may stay open over midnight.</summary>
    IEnumerator AskEachDay()
    {
        for (DateTime asked = default; this.Exists();)
        {
            if (asked != AntiCheatDateTime.Today) _wheel!.AskForFreeSpin();
            asked = AntiCheatDateTime.Today;
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }
}
