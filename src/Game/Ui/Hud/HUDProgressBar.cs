namespace Lanting;

/// <summary>One value of the city: a number on lacquer over a thin line that fills. Some explain themselves when clicked.</summary>
public sealed class HUDProgressBar : HUDRegionElement
{
    static HUDProgressBar? _explained;

    readonly Image _progressBar;
    readonly LocalizedText _label;
    readonly SceneObject? _explanation;
    readonly LocalizedText? _words;
    readonly string _text;

    static HUDProgressBar() => Statics.OnReset(() => _explained = null);

    public HUDProgressBar(SceneObject box, string icon, string filling, string explanation = "")
    {
        _text = explanation;
        _label = Pieces.Counter(box, "Counter", Place.Fill(), icon);
        SceneObject pill = box.Find("Counter")!;
        _label.TextField.Rect.Set(Place.Fill(30, 0, 14, 7));
        SceneObject groove = Ui.Image(pill, "Groove", Place.BottomStrip(4, 8, 32, 15)).Owner;
        groove.Need<Image>().Color = new Color(255, 240, 210, 50);
        _progressBar = Ui.Image(groove, "Filling", Place.Fill(), "ui/bar fill" + filling);
        _progressBar.Kind = ImageKind.FillLeft;
        if (explanation == "") return;

        SceneObject bubble = Ui.Image(box, "Explanation", Place.Top(380, 96, 50), "ui/notice").Owner;
        _words = GameText.Create(bubble, "Words", Place.Fill(18, 10, 18, 14), 16, Palette.Ink, Align.Left);
        bubble.Add(new ClickArea(HappyClick));
        bubble.Active = false;
        _explanation = bubble;
        pill.Add(new ClickArea(HappyClick));
    }

    public bool IsExplained => _explanation is { Active: true };

    /// <summary>Asked many times a frame.</summary>
    public static bool IsAnyExplained => _explained.Exists() && _explained.IsExplained;

    /// <summary>Something else is explained.</summary>
    public void Hush()
    {
        if (_explanation != null) _explanation.Active = false;
    }

    public void UpdateProgress(float progress, ILocalizedString label)
    {
        _label.LocalizedString = Localization.Format("<b>{0}", label);
        _progressBar.Fill = Math.Clamp(progress, 0, 1);
    }

    /// <summary>Adds to the explanation how far it is.</summary>
    public void Explain(ILocalizedString share)
    {
        if (_words != null) _words.LocalizedString = Localization.Format(Localization.Key("hud.share"), Localization.Key(_text), share);
    }

    /// <summary>A press anywhere else puts the words away.</summary>
    protected override void OnUpdate()
    {
        if (_explanation is not { Active: true }) return;
        foreach (Touch touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && !_explanation.Rect.WorldArea.Contains(touch.Position) && !Rect.WorldArea.Contains(touch.Position)) _explanation.Active = false;
    }

    void HappyClick()
    {
        _explanation!.Active = !_explanation.Active;
        _explained = this;
        AudioManager.Play(Clip.ButtonClick);
        Owner.MoveToFront();
    }
}
