namespace Lanting;

/// <summary>The window of a pack that each player can buy once: what is in it, and its price. It closes when the pack is there.</summary>
public abstract class OncePackPopup : IAPPopup
{
    const float Cell = 118, CellHeight = 120, Gap = 12;

    readonly PopupFrame _frame;
    readonly SceneObject _contents;
    readonly ParticleSystem _sparks;
    readonly PricePlate _price;
    GiftPackManager _gifts = null!;

    /// <param name="picture">The pack.</param>
    /// <param name="words">What the shopkeeper says about it.</param>
    protected OncePackPopup(SceneObject box, string picture, string words) : base(box, Place.Center(900, 500, 0, -14))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        SceneObject scene = Ui.Image(View, "Scene", Place.TopLeft(320, 380, 40, 60), "ui/slot gold").Owner;
        SceneObject air = Ui.Box(scene, "Air", Place.Fill(6, 6, 6, 6));
        air.Add(new ClipArea());
        Pieces.Passive(Ui.Image(air, "Warmth", Place.Center(460, 460), "ui/glow")).Color = new Color(255, 196, 96, 210);
        Pieces.Passive(Ui.Image(air, "Rays", Place.Center(760, 760), "scene/rays")).Owner.Add<Turning>();
        _sparks = Ui.Box(air, "Sparks", Place.Center(0, 0)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "ui/light", Rate = 14, Loops = true, Life = (1, 2), Speed = (20, 60), Angle = (60, 120), Size = (0.2f, 0.6f), Area = new Vector2(260, 240),
            InWorld = false, Material = Material.Additive, Colors = [new Color(255, 233, 163, 0), Palette.Gilded, new Color(242, 185, 63, 0)]
        }));
        Pieces.Passive(Ui.Image(scene, "Pack", Place.Center(240, 240), picture)).Owner.Add<Swaying>();

        GameText.Create(View, "Words", Place.TopStrip(52, 58, 384, 44), words, 19, Palette.Ink);
        _contents = Ui.Box(View, "Contents", Place.TopStrip(2 * CellHeight + Gap, 112, 378, 36));
        _contents.Add(new Grid { CellSize = new Vector2(Cell, CellHeight), Spacing = new Vector2(Gap, 6), Columns = 3, ChildAlign = Align.Center });
        Button buy = Ui.IconButton(View, "Buy", Place.Bottom(240, 64, 62, 175), "ui/button gold", OnClick);
        _price = new PricePlate(buy.Owner, Place.Center(130, 36, 0, 3));
        SavingsBox.Line(View, Place.BottomStrip(20, 40, 378, 36));
    }

    protected abstract GiftPackProperties PackOf(GiftPackManager gifts);
    protected abstract bool IsOffered { get; }

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gifts = game.GiftPackManager;
        GiftPackProperties pack = PackOf(_gifts);
        _frame.Title = Localization.Key($"goods.{pack.BaseKey}.name");
        _price.Show(pack.Price);
        foreach (var (picture, amount, name) in pack.Show(CurrencySpriteSize.Special)) Show(picture, amount, name);
        _gifts.OfferUsedUpEvent += OnOfferUsedUp;
    }

    protected override bool IsLively => true;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        AudioManager.StepBackFor(Clip.PopupOpen);
        _sparks.Play();
    }

    protected override void Closed()
    {
        _sparks.Stop(clear: true);
        base.Closed();
    }

    protected override void OnDestroy()
    {
        if (_gifts != null) _gifts.OfferUsedUpEvent -= OnOfferUsedUp;
        base.OnDestroy();
    }

    void OnClick()
    {
        AudioManager.Play(Clip.ButtonClick);
        PurchaseHandler.Pay(PackOf(_gifts).BaseKey);
    }

    void OnOfferUsedUp()
    {
        if (!IsOffered) OnCloseClicked();
    }

    void Show(string picture, int amount, ILocalizedString name)
    {
        SceneObject cell = Ui.Box(_contents, "Content", Place.Center(Cell, CellHeight));
        Pieces.Prize(cell, "Slot", Place.Top(96, 96), 96, Pictures.Get(picture), " gold").LocalizedString = Localization.Integer(amount);
        LocalizedText caption = GameText.Create(cell, "Name", Place.BottomStrip(22), 15, Palette.Ink);
        (caption.TextField.Fit, caption.LocalizedString) = (TextFit.Shrink, name);
    }

    /// <summary>Like something that hangs from a beam.</summary>
    sealed class Swaying : Component
    {
        protected override void OnUpdate() => Transform.LocalAngles = new Vector3(0, 0, 3 * MathF.Sin((float)Time.UnscaledNow * 1.7f));
    }
}

/// <summary>The present for the first top-up.</summary>
public sealed class HuoDongPopup : OncePackPopup
{
    public static readonly Template Template = Ui.View("HuoDongPopup", Place.Fill(), box => new HuoDongPopup(box));

    HuoDongPopup(SceneObject box) : base(box, "pack/libao1", "gift.first.words") { }

    public override string AnalyticsScreenName => "huodongpop";

    protected override GiftPackProperties PackOf(GiftPackManager gifts) => gifts.FirstPack;
    protected override bool IsOffered => GiftPackManager.HasFirstPack;
}

/// <summary>Offers the present for the first top-up.</summary>
public sealed class HuoDongPopupRequest() : PopupRequest(typeof(HuoDongPopup));

/// <summary>The bag that is offered once.</summary>
public sealed class XianShiBagPoPup : OncePackPopup
{
    public static readonly Template Template = Ui.View("XianShiBagPoPup", Place.Fill(), box => new XianShiBagPoPup(box));

    XianShiBagPoPup(SceneObject box) : base(box, "pack/libao3", "gift.bag.words") { }

    public override string AnalyticsScreenName => "xianshilibao";

    protected override GiftPackProperties PackOf(GiftPackManager gifts) => gifts.LimitedBag;
    protected override bool IsOffered => GiftPackManager.HasLimitedBag;
}

/// <summary>Offers the bag that can be bought once.</summary>
public sealed class XianShiBagPoPupRequest() : PopupRequest(typeof(XianShiBagPoPup));
