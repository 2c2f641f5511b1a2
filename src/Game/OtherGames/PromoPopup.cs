/*
 * Shows the game that a PromoPopupRequest carries, in a popup cut to the size of its picture.
 * Initialize has to run before Open, because Open reports to the scheduler taken there. A tap on
 * the picture opens the game's page, and Closed takes the picture from both the image and the
 * game.
 */
namespace Lanting;

public sealed class PromoPopupRequest(MirvostGame game) : PopupRequest(typeof(PromoPopup))
{
    public MirvostGame Game => game;
}

/// <summary>One of our other games, as large as its picture allows. A tap leads to its page.</summary>
public sealed class PromoPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("PromoPopup", Place.Fill(), box => new PromoPopup(box));
    public static readonly Vector2 MaxImageSize = new(750, 500);

    /// <summary>
    /// What the frame adds around the picture: 52 + 52 across and 66 + 66 down, the same margins
    /// that _image gets in the constructor. Change them together, or the picture no longer fits its
    /// room.
    /// </summary>
    static readonly Vector2 Frame = new(104, 132);

    readonly PopupFrame _frame;
    readonly Image _image;
    CrossPromoPopupScheduler _scheduler = null!;

    PromoPopup(SceneObject box) : base(box, Place.Center(MaxImageSize.X + Frame.X, MaxImageSize.Y + Frame.Y, 0, -16))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _image = Ui.Image(View, "Promo", Place.Fill(52, 66, 52, 66));
        _image.Owner.Add<Button>().Clicked += OnPromoClicked;
    }

    public override string AnalyticsScreenName => "cross_promo";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _scheduler = game.CrossPromoPopupScheduler;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        MirvostGame game = GetRequest<PromoPopupRequest>().Game;
        // The promo counts as shown on opening, so even one closed at once restarts the two-day
        // wait.
        _scheduler.ShowedPromo();
        _frame.Title = Localization.Literal(game.DisplayName);
        _image.Sprite = game.PromoImage;
        Vector2 size = game.PromoImage is { } image ? SizeOf(image.Size) : MaxImageSize;
        View.Rect.Size = size + Frame;
    }

    public void OnPromoClicked() => GetRequest<PromoPopupRequest>().Game.OpenInAppStore();

    /// <summary>The picture may be large, and won't be seen again soon.</summary>
    protected override void Closed()
    {
        _image.Sprite = null;
        GetRequest<PromoPopupRequest>().Game.PromoImage = null;
        base.Closed();
    }

    /// <summary>
    /// Keeps the proportions and only ever shrinks: 1500 by 500 gives the factor 0.5 and so 750 by
    /// 250, while 300 by 200 stays as it is.
    /// </summary>
    internal static Vector2 SizeOf(Vector2 picture) => picture * MathF.Min(1, MathF.Min(MaxImageSize.X / picture.X, MaxImageSize.Y / picture.Y));
}
