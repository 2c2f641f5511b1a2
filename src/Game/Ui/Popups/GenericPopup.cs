namespace Lanting;

/// <summary>The one message box of the game: it asks, warns and advises.</summary>
public sealed class GenericPopup : Popup
{
    public static readonly Template Template = Ui.View("GenericPopup", Place.Fill(), box => new GenericPopup(box));

    const float Width = 540, LowestContent = 60, FrameHeight = 172, IconHeight = 180, SubtitleHeight = 44;

    readonly PopupFrame _frame;
    readonly SceneObject _texts;
    readonly LocalizedText _subtitle, _body;
    readonly MessageButton _green, _red;
    readonly SceneObject _iconRoot;
    readonly BuildingImage _buildingImage;
    readonly Image _smallIcon;
    Action? _greenButtonAction, _redButtonAction, _closeAction;

    GenericPopup(SceneObject box) : base(box, Place.Center(Width, FrameHeight + LowestContent))
    {
        _frame = new PopupFrame(View, OnCloseClicked, isSmall: true);
        SceneObject content = Ui.Box(View, "Content", Place.Fill(36, 58, 36, 114));
        _iconRoot = Ui.Box(content, "Icon", Place.Left(200, IconHeight));
        _buildingImage = Ui.Box(_iconRoot, "Building", Place.Center(IconHeight, IconHeight)).Add<BuildingImage>();
        _smallIcon = Ui.Image(_iconRoot, "Small", Place.BottomRight(64, 64, -12, -14));
        _texts = Ui.Box(content, "Texts", Place.Fill());
        _subtitle = GameText.Create(_texts, "Subtitle", Place.TopStrip(SubtitleHeight), 22, Palette.Lacquer);
        _body = GameText.Create(_texts, "Body", Place.Fill(), 22, Palette.Ink);
        SceneObject buttons = Ui.Box(View, "Buttons", Place.BottomStrip(72, 24, 30, 30));
        buttons.Add(new Row { Spacing = 28, ChildAlign = Align.Center });
        _red = new MessageButton(buttons, "Red", "ui/button clay", OnRedButtonClicked);
        _green = new MessageButton(buttons, "Green", "ui/button", OnGreenButtonClicked);
        (WaysOn, WaysBack) = ([_green.Button], [_frame.CloseButton, _red.Button]);
    }

    public override string AnalyticsScreenName => GetRequest<GenericPopupRequest>().AnalyticsScreenName;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        GenericPopupRequest message = GetRequest<GenericPopupRequest>();
        _closeAction = message.CloseAction;
        _greenButtonAction = _green.Show(message.GreenButton);
        _redButtonAction = _red.Show(message.RedButton);
        _frame.Title = message.Title;
        _frame.CloseButton.Owner.Active = message.Dismissable;
        ShowIcons(message.IconSettings);
        ShowTexts(message);
        PlayAdvisorVoice(message.Complaint);
    }

    public override void OnCloseClicked() => CloseAndRun(ref _closeAction);

    /// <summary>Where there is nothing to decline, to have read it is the way back.</summary>
    public override bool GoBack()
    {
        if (GetRequest<GenericPopupRequest>() is not { Dismissable: false, RedButton: null }) return base.GoBack();
        if (!IsMoving) OnGreenButtonClicked();
        return true;
    }

    public override void GoOn()
    {
        if (!GetRequest<GenericPopupRequest>().WantsClick) base.GoOn();
    }

    public void OnGreenButtonClicked() => CloseAndRun(ref _greenButtonAction);
    public void OnRedButtonClicked() => CloseAndRun(ref _redButtonAction);

    /// <summary>The action comes last: a popup it asks for opens as if this one were already gone.</summary>
    void CloseAndRun(ref Action? kept)
    {
        if (!IsOpen) return;
        Action? action = kept;
        kept = null;
        base.OnCloseClicked();
        action?.Invoke();
    }

    void ShowTexts(GenericPopupRequest message)
    {
        _subtitle.Owner.Active = message.Subtitle != null;
        _subtitle.LocalizedString = message.Subtitle;
        _body.Owner.Active = message.Body != null;
        _body.LocalizedString = message.Body;
        float subtitle = message.Subtitle == null ? 0 : SubtitleHeight, body = message.Body == null ? 0 : _body.TextField.PreferredSize.Y;
        float content = MathF.Max(subtitle + body, _iconRoot.Active ? IconHeight : LowestContent), top = (content - subtitle - body) / 2;
        _subtitle.Owner.Rect.Set(Place.TopStrip(SubtitleHeight, top));
        _body.Owner.Rect.Set(Place.TopStrip(body, top + subtitle));
        View.Rect.Size = new Vector2(Width, FrameHeight + content);
    }

    void ShowIcons(IconSettings? icons)
    {
        bool shown = icons?.ApplyTo(_buildingImage, _smallIcon) == true;
        _iconRoot.Active = shown;
        _texts.Rect.Set(Place.Fill(left: shown ? 220 : 0));
        _subtitle.TextField.Align = _body.TextField.Align = shown ? Align.Left : Align.Center;
    }

    static void PlayAdvisorVoice(Complaint complaint)
    {
        Clip? first = complaint switch
        {
            Complaint.Happiness => Clip.qy_noHappy1,
            Complaint.Jobs => Clip.qy_noJob1,
            Complaint.Housing => Clip.qy_noHouse1,
            _ => null
        };
        if (first is { } clip) AudioManager.Play(clip + Dice.Range(0, 3));
    }
}
