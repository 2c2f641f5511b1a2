namespace Lanting;

/// <summary>Names the chapter that begins, once nobody talks and no window is open.</summary>
public sealed class ChapterRibbon : Component
{
    const float SecondsBefore = 0.5f, SecondsToRead = 2.8f;

    readonly LocalizedText _title;
    readonly Tweener _tweener;

    public ChapterRibbon(SceneObject display)
    {
        SceneObject ribbon = Pieces.Passive(Ui.Image(display, "NewChapter", Place.Top(660, 127, 118), "scene/ribbon")).Owner;
        _title = GameText.Create(ribbon, "Title", Place.Fill(182, 0, 182, 28), 36, new Color(255, 246, 207));
        (_title.TextField.Typeface, _title.TextField.LowerColor, _title.TextField.Fit) = (Typeface.Title, Palette.Gold, TextFit.Shrink);
        _title.Owner.Add(new Outline { Color = new Color(78, 36, 24), Width = 2.6f });
        CanvasGroup group = ribbon.Add<CanvasGroup>();
        group.Alpha = 0;
        _tweener = ribbon.Add(new Tweener(
            Scaling.Pop(ribbon.Transform, 0.5f, 0.35f),
            new CanvasGroupAlphaTweenerTrack(group) { From = 0, To = 1, Duration = 0.2f }));
    }

    public void Announce(ILocalizedString chapter)
    {
        StopRoutines();
        Run(Show(chapter));
    }

    IEnumerator Show(ILocalizedString chapter)
    {
        yield return Wait.RealSeconds(SecondsBefore);
        yield return Wait.Until(() => !TalkView.Instance.IsTalking && PopupManagerView.Instance.TopPopup == null);
        _title.LocalizedString = chapter;
        AudioManager.Play(Clip.ChapterComplete);
        _tweener.Restart();
        yield return Wait.RealSeconds(SecondsToRead);
        _tweener.StopIfPlaying();
        _tweener.PlayReverse();
    }
}
