namespace Lanting;

/// <summary>Tells, after a new level, of a feature that the player can use from now on. Its guide follows, or its window for who wants no guides.</summary>
public sealed class Gongnengjiesuo : Panel
{
    public const int Friends = 0, Cultivation = 1, FriendsLevel = TownServer.TownServerHost.FriendsLevel, CultivationLevel = 13;

    static readonly (string Word, string Icon, TutorialType Guide, Func<PopupRequest> Window)[] Features =
    [
        ("friends", "menu/friends", TutorialType.HaoYou, () => new FriendsPopupRequest(FriendsPopup.AddFriend)),
        ("cultivation", "menu/cultivation", TutorialType.XiuLian, () => new XiuLianPopupRequest())
    ];

    readonly Image _icon;
    readonly LocalizedText _name, _text;
    TutorialType _guide;
    Func<PopupRequest> _window = null!;

    public Gongnengjiesuo(SceneObject box) : base(box, Place.Center(620, 430), "unlock.title")
    {
        SceneObject glow = Pieces.Passive(Ui.Image(View, "Glow", Place.Top(240, 240, 10), "ui/glow")).Owner;
        _icon = Pieces.Passive(Ui.Image(glow, "Icon", Place.Center(120, 120)));
        _icon.Owner.Add(new Tweener(Scaling.Swell(_icon.Transform, 1.08f, 1.4f)) { Loop = true, PlayOnStart = true });
        _name = GameText.Create(View, "Name", Place.TopStrip(34, 194, 40, 40), 26, Palette.Lacquer);
        _name.TextField.Typeface = Typeface.Title;
        _text = GameText.Create(View, "Text", Place.TopStrip(88, 230, 60, 60), 20, Palette.Ink);
        WaysOn = [Button(View, "Go", Place.Bottom(220, 62, 34), "unlock.go", () => Leave(_window()))];
    }

    /// <summary>With the guide that follows, and the window that the player wants to see, if he does.</summary>
    public event Action<TutorialType, PopupRequest?>? Closed;

    public void Show(int feature)
    {
        (string word, string icon, _guide, _window) = Features[feature];
        _icon.Sprite = Pictures.Get(icon);
        _name.LocalizedString = Localization.Key("unlock." + word);
        _text.LocalizedString = Localization.Key($"unlock.{word}.text");
        Show();
    }

    protected override void OnCloseClicked() => Leave(null);

    void Leave(PopupRequest? wanted)
    {
        base.OnCloseClicked();
        Closed?.Invoke(_guide, wanted);
    }
}
