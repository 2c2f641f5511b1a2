namespace Lanting;

/// <summary>The citizens' ticker: every minute somebody has something to say. A tap opens the last thirty lines, another closes them.</summary>
public sealed class BoBao : Component
{
    const float SecondsBetweenLines = 60, LetterSize = 17, BeforeLine = 46, AfterLine = 40;
    const int MostLines = 30;

    readonly SceneObject _smallBG, _bigBG;
    readonly LocalizedText _newest;
    readonly ScrollView _list;
    readonly ParticleSystem _sparks;
    bool _isDue;

    public BoBao(SceneObject box)
    {
        _smallBG = Ui.IconButton(box, "Small", Place.Fill(), "ui/news", Small_OnClicked).Owner;
        Ui.Image(_smallBG, "Horn", Place.Left(26, 26, 14), "icon/horn").TakesPointer = false;
        _newest = GameText.Create(_smallBG, "Newest", Place.Fill(BeforeLine, 0, AfterLine, 2), LetterSize, Palette.PaperLight, Align.Left);
        _newest.TextField.Fit = TextFit.OneLine;
        _newest.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.4f });

        _bigBG = Ui.IconButton(box, "Big", Place.BottomLeft(480, 340), "ui/notice head", Big_OnClicked).Owner;
        GameText.Create(_bigBG, "Title", Place.TopStrip(32, 6), "ticker.title", 20, Palette.Gilded).TextField.Typeface = Typeface.Title;
        _list = Ui.List(_bigBG, "Lines", Place.Fill(20, 46, 20, 18), 8).WithEnds();
        _bigBG.Active = false;
        _sparks = Ui.Box(box, "Sparks", Place.BottomLeft(0, 0, 60, 20)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "sparkle", Burst = 9, Duration = 0.1f, Life = (0.3f, 0.7f), Speed = (60, 190), Angle = (10, 170), Size = (0.4f, 1), Spin = (-180, 180), Drag = 0.8f,
            InWorld = false, Colors = [Color.White, new Color(255, 255, 255, 0)]
        }));
    }

    public int LineCount => _list.Content.Owner.ChildCount;

    /// <summary>The way back from the open list. False when it isn't.</summary>
    public static bool FoldIn()
    {
        if (Scenes.FindFirst<BoBao>() is not { _bigBG.Active: true } open) return false;
        open.Big_OnClicked();
        return true;
    }

    public void Small_OnClicked() => Open(true);
    public void Big_OnClicked() => Open(false);

    /// <summary>Nobody talks to a hidden ticker; what is due comes when it can be read.</summary>
    public void Add_BoBao()
    {
        _isDue = !Owner.IsActive || TutorialDialog.IsInFront;
        if (_isDue) return;
        SceneObject lines = _list.Content.Owner;
        if (LineCount == MostLines) lines.Child(0).DestroyNow();

        bool isResident = Dice.Range(0, 2) == 0;
        ILocalizedString speaker = Localization.Format(Localization.Key("ticker.speaker"), Voices.Pick("surname"), Voices.Pick("title")), words = Voices.Pick(isResident ? "resident" : "person");
        LocalizedText line = GameText.Create(lines, "Line", Place.TopStrip(0), LetterSize, Palette.Ink, Align.TopLeft);
        line.Owner.Add(new FitToContent { Height = true });
        line.LocalizedString = Said(speaker, isResident ? "2e7d64" : "b5452c", words);
        _newest.LocalizedString = Said(speaker, "ffe9a3", words);
        _smallBG.Rect.Set(Place.LeftStrip(BeforeLine + _newest.TextField.PreferredSize.X + AfterLine));
    }

    protected override void OnStart() => Every(0, SecondsBetweenLines, Add_BoBao);

    /// <summary>Another island, or a window over the town: the list doesn't lie in the way afterwards.</summary>
    protected override void OnDisable()
    {
        if (_bigBG.Active) Open(false);
    }

    protected override void OnEnable()
    {
        if (_isDue) Add_BoBao();
    }

    /// <summary>Behind the advisor only scraps of a line could be read.</summary>
    protected override void OnUpdate()
    {
        bool canBeRead = !TutorialDialog.IsInFront && !_bigBG.Active;
        if (_smallBG.Active == canBeRead) return;
        _smallBG.Active = canBeRead;
        if (canBeRead && _isDue) Add_BoBao();
    }

    static ILocalizedString Said(ILocalizedString speaker, string colour, ILocalizedString words) =>
        Localization.Concat(Localization.Literal($"<color=#{colour}>"), speaker, Localization.Literal("</color>"), words);

    /// <summary>The newest line stands last, and is the first to be seen.</summary>
    void Open(bool open)
    {
        _sparks.Play();
        _bigBG.Active = open;
        _smallBG.Active = !open;
        LayoutGroup.RebuildNow(_bigBG);
        _list.NormalizedPosition = Vector2.Zero;
    }
}
