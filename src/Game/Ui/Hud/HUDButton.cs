namespace Lanting;

/// <summary>
/// A feature's way in: a click opens its window, a bead counts what waits there, and it is absent while there is nothing to offer.
/// Buttons that icons fly to are counters instead and bring their own region element.
/// </summary>
public abstract class HUDButton : HUDRegionElement, IHUDButton
{
    const float SecondsBetweenLooks = 60;

    readonly HUDBead _bead;
    bool _isOffered = true;
    int _counted, _waiting;

    protected HUDButton(Button disc)
    {
        disc.Clicked += () =>
        {
            Seen = _waiting;
            ShowBead();
            OnClicked();
        };
        _bead = HUDBead.Create(disc.Owner);
    }

    protected PopupManager PopupManager { get; private set; } = null!;

    /// <summary>How much of what waits the player has seen. It stays seen, whatever becomes of it.</summary>
    int Seen
    {
        get => Progress.GetInt("Seen" + Owner.Name);
        set
        {
            if (value != Seen) Progress.Set("Seen" + Owner.Name, value);
        }
    }

    /// <summary>False takes the button away until there is something behind it again.</summary>
    protected bool IsOffered
    {
        get => _isOffered;
        set
        {
            _isOffered = value;
            UpdateVisibility();
        }
    }

    /// <summary>What was seen still waits to be taken. Things that the player owns don't.</summary>
    protected virtual bool StaysWhenSeen => true;

    public virtual void Initialize(Game game) => PopupManager = game.PopupManager;

    public override void UpdateVisibility() => Owner.Active = RegionShowing && _isOffered;

    protected abstract void OnClicked();

    /// <summary>Now and each minute, also while the button is hidden: a game may stay open for days.</summary>
    protected void Watch(Game game, Action look)
    {
        game.GameRoutineRunner.StartRoutine(LookAgain());

        IEnumerator LookAgain()
        {
            while (this.Exists())
            {
                look();
                yield return Wait.RealSeconds(SecondsBetweenLooks);
            }
        }
    }

    /// <summary>How much waits behind the button.</summary>
    /// <param name="isMore">So does something that isn't counted: alone it has a bead without a number.</param>
    /// <param name="isSeen">The player has looked at all of it, and the feature remembers that itself.</param>
    protected void ShowNews(int count, bool isMore = false, bool isSeen = false)
    {
        (_counted, _waiting) = (count, count + (isMore ? 1 : 0));
        Seen = isSeen ? _waiting : Math.Min(Seen, _waiting);
        ShowBead();
    }

    void ShowBead()
    {
        int news = _waiting - Seen;
        if (StaysWhenSeen) _bead.Show(_waiting > 0, news > 0, _counted);
        else _bead.Show(news > 0, true, Math.Min(news, _counted));
    }
}

/// <summary>Stands under lock and key until the player has reached a level; it wears the shield of that level, as he does.</summary>
public abstract class HUDLockedButton : HUDButton
{
    readonly Button _disc;
    readonly SceneObject _cover;
    readonly int _level;
    GameState? _gameState;

    protected HUDLockedButton(Button disc, int level) : base(disc)
    {
        (_disc, _level) = (disc, level);
        _cover = Pieces.Passive(Ui.Image(disc.Owner, "Lock", Place.Center(40, 36, 0, 6), "ui/shield")).Owner;
        GameText.Create(_cover, "Level", Place.Fill(0, 2, 0, 6), 17, Palette.Ink).LocalizedString = Localization.Integer(level);
        Pieces.Passive(Ui.Image(_cover, "Key", Place.Center(24, 24, 20, 15), "icon/lock"));
    }

    protected virtual bool IsLocked => UserInfo.level < _level;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gameState = game.GameState;
        _gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
        UpdateLock();
    }

    protected override void OnDestroy()
    {
        if (_gameState != null) _gameState.VisuallyLevelledUpEvent -= OnVisuallyLevelledUp;
    }

    void OnVisuallyLevelledUp(int level) => UpdateLock();

    protected void UpdateLock() => (_cover.Active, _disc.Interactable) = (IsLocked, !IsLocked);
}

/// <summary>The plain case: a click asks for a window.</summary>
public sealed class HUDPopupButton(Button disc, Func<PopupRequest> request) : HUDButton(disc)
{
    protected override void OnClicked() => PopupManager.RequestPopup(request());
}
