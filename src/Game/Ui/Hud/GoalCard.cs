namespace Lanting;

/// <summary>A goal on the display: whose it is, what is to be done and how far that is. A reached one has a button instead of the bar.</summary>
public sealed class GoalCard
{
    readonly SceneObject _bar, _done;
    readonly LocalizedText _head, _label, _progress;
    readonly Image _filling;
    readonly Tweener _doneTweener;
    readonly float _amountWidth;

    /// <param name="caption">Of the button.</param>
    public GoalCard(SceneObject box, string name, string caption, float amountWidth, Action onClicked)
    {
        _amountWidth = amountWidth;
        Owner = Ui.IconButton(box, name, Place.Fill(), "ui/card", onClicked).Owner;
        _head = GameText.Create(Owner, "Chapter", Place.TopStrip(22, 10, 18, 18), 15, Palette.Lacquer, Align.Left);
        _head.TextField.Typeface = Typeface.Title;
        _label = GameText.Create(Owner, "Label", Place.TopStrip(26, 32, 18, 18), 18, Palette.Ink, Align.Left);
        _progress = GameText.Create(Owner, "Progress", Place.TopRight(amountWidth, 26, 16, 32), 16, Palette.Lacquer, Align.Right);
        foreach (LocalizedText text in new[] { _head, _label, _progress }) text.TextField.Fit = TextFit.Shrink;
        _bar = Pieces.Passive(Ui.Image(Owner, "Bar", Place.BottomStrip(14, 15, 16, 16), "ui/bar")).Owner;
        _filling = Pieces.Passive(Ui.Image(_bar, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill"));
        _filling.Kind = ImageKind.FillLeft;
        _done = Pieces.Passive(Ui.Image(Owner, "Done", Place.Right(82, 42, 12, -6), "ui/button gold")).Owner;
        LocalizedText done = GameText.Create(_done, "Caption", Place.Fill(8, 2, 8, 8), caption, 17, Palette.PaperLight);
        done.TextField.Fit = TextFit.Shrink;
        done.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
        _doneTweener = Owner.Add(new Tweener(Scaling.Swell(_done.Transform, 1.1f, 1.2f)) { Loop = true });
        Owner.Active = false;
    }

    /// <summary>The amount stands beside the head, where nothing else does, and long words below have the whole width.</summary>
    public bool IsAmountAbove { get; init; }

    public SceneObject Owner { get; }
    public bool IsDone => _done.Active;

    public void Show(ILocalizedString head, ILocalizedString label, ILocalizedString progress, float part)
    {
        bool isDone = part >= 1;
        _head.LocalizedString = head;
        _label.LocalizedString = label;
        _progress.LocalizedString = progress;
        _filling.Fill = part;
        _bar.Active = _progress.Owner.Active = !isDone;
        if (isDone && !_done.Active) AudioManager.Play(Clip.RewardPling);
        _done.Active = isDone;
        // Beside the button there are two lines for it, else the bar lies below.
        (_label.TextField.Fit, _label.TextField.Size) = (TextFit.Wrap, 16);
        if (isDone) _label.TextField.Rect.Set(Place.TopStrip(46, 30, 18, 108));
        else FitBeside(MathF.Min(_amountWidth, _progress.TextField.PreferredSize.X));
        if (isDone) _doneTweener.PlayIfStopped();
        else _doneTweener.StopIfPlaying();
    }

    /// <summary>A long one takes two lines of small letters.</summary>
    void FitBeside(float amount)
    {
        if (IsAmountAbove)
        {
            _progress.TextField.Rect.Set(Place.TopRight(amount, 22, 16, 10));
            _head.TextField.Rect.Set(Place.TopStrip(22, 10, 18, amount + 22));
            amount = 0;
        }
        _label.TextField.Rect.Set(Place.TopStrip(26, 32, 18, amount + 22));
        Pieces.FitInto(_label.TextField, 18);
        if (IsAmountAbove || _label.TextField.Fit != TextFit.Shrink) return;
        _label.TextField.Rect.Set(Place.TopStrip(38, 27, 18, amount + 24));
        Pieces.FitInto(_label.TextField, 13);
    }
}
