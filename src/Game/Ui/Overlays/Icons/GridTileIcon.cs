namespace Lanting;

/// <summary>A sign over a tile. Of all signs of one tile only the most urgent shows.</summary>
public class GridTileIcon : Overlay
{
    bool _isShowing = true;

    /// <summary>A sign that is a picture, floating gently.</summary>
    public GridTileIcon(SceneObject box, string picture)
    {
        SceneObject bob = Ui.Box(box, "Bob", Place.Fill());
        Picture = Ui.Image(bob, "Picture", Place.Fill(), picture);
        Picture.TakesPointer = false;
        bob.Add(new Bobbing());
        Tweener = PopIn(box);
    }

    protected GridTileIcon() { }

    protected Image? Picture { get; }

    /// <summary>A higher one wins.</summary>
    public int Priority { get; init; }
    public virtual bool ShowWhileTilesHidden => false;

    /// <summary>Seconds of its leaving in which no other sign may cover the tile.</summary>
    public virtual float FarewellSeconds => 0;

    public override void Show()
    {
        if (_isShowing) return;
        base.Show();
        _isShowing = true;
    }

    public virtual void Hide()
    {
        if (!_isShowing) return;
        TryStopTweener();
        _isShowing = false;
        if (Tweener == null || !Owner.IsActive)
        {
            OnIconHidden();
            return;
        }
        Tweener.FinishedPlaying += OnHideFinished;
        Tweener.PlayReverse();
    }

    public void HideInstant()
    {
        if (!_isShowing) return;
        _isShowing = false;
        OnIconHidden();
    }

    public override void TryStopTweener()
    {
        if (Tweener != null) Tweener.FinishedPlaying -= OnHideFinished;
        base.TryStopTweener();
    }

    protected virtual void OnIconHidden() => Owner.Active = false;

    void OnHideFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnHideFinished;
        OnIconHidden();
    }
}
