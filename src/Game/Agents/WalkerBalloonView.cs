namespace Lanting;

/// <summary>
/// The balloon over its carrier. It trails behind him, is easy to hit, and bursts under the finger: everything that follows
/// begins in the same frame.
/// </summary>
public sealed class WalkerBalloonView : GridTileIcon
{
    const float LeanPerSpeed = 0.42f, MostLean = 16, LeanSeconds = 0.5f, Sway = 2.5f, SwaySeconds = 2.3f, StringLength = 36, HandWidth = 112, HandHeight = 124;

    /// <summary>Over the carrier's head; the string reaches down to him.</summary>
    public const float Height = 20;

    static readonly ParticleLook Scraps = new()
    {
        Picture = "sparkle", Burst = 16, Duration = 0.1f, Life = (0.25f, 0.6f), Speed = (90, 330), Size = (0.5f, 1.3f), Spin = (-240, 240), Drag = 0.85f,
        Gravity = new Vector2(0, -160), Colors = [Color.White, new Color(255, 214, 120), new Color(255, 214, 120, 0)]
    };

    readonly Button _button;
    readonly Image _hand;
    readonly CurrencyAnimationSource _currencyAnimationSource;
    readonly ImagePlingManager _plingManager;
    WalkerBalloon? _walkerBalloon;
    Timing _timing = null!;
    Action? _expireCallback;
    float _lastX = float.NaN, _lean;

    public WalkerBalloonView(SceneObject box) : base(box, "sign/CashBalloonIcon")
    {
        Image line = Pieces.Passive(Ui.Image(Picture!.Owner, "String", Place.Bottom(2.4f, StringLength, 2 - StringLength)));
        line.Color = Palette.Ink;
        // More than the picture: its carrier walks on while the player aims.
        _hand = Ui.Image(box, "Hand", Place.Center(HandWidth, HandHeight));
        _hand.Color = new Color(255, 255, 255, 0);
        _button = box.Add<Button>();
        _button.Clicked += OnIconClicked;
        _currencyAnimationSource = Picture.Owner.Add(new CurrencyAnimationSource());
        _plingManager = box.Add(new ImagePlingManager(Picture));
    }

    public void Initialize(WalkerBalloon walkerBalloon, Timing timing, OverlayManager overlayManager, Action? expireCallback)
    {
        (_walkerBalloon, _timing, _expireCallback) = (walkerBalloon, timing, expireCallback);
        walkerBalloon.ExpiredEvent += OnWalkerBalloonExpired;
        walkerBalloon.CurrenciesCollectedEvent += OnCurrencyCollected;
        _currencyAnimationSource.Initialize(walkerBalloon);
        _plingManager.Initialize(overlayManager);
        Picture!.Sprite = UISpriteAssetCollection.GetWalkerBalloonSprite(walkerBalloon.WalkerBalloonType);
        _hand.Owner.Active = !walkerBalloon.IsPatient;
        walkerBalloon.Shown();
    }

    public void OnIconClicked()
    {
        if (_walkerBalloon is not { } balloon || !_button.Interactable) return;
        _button.Interactable = false;
        ParticlesAssetCollection.Spawn(Scraps, IsometricIsland.Current!.Owner, Picture!.Transform.Position);
        balloon.Collect();
        Picture.Owner.Active = false;
    }

    protected override void OnUpdate()
    {
        // Adrift before the house that a guide points at, it would catch the tap.
        _hand.TakesPointer = Picture!.TakesPointer = Const.yindaofinish;
        float x = Transform.Position.X, passed = Time.Delta;
        if (passed <= 0) return;
        float speed = float.IsNaN(_lastX) ? 0 : (x - _lastX) / passed;
        _lastX = x;
        _lean += (Math.Clamp(speed * LeanPerSpeed, -MostLean, MostLean) - _lean) * MathF.Min(1, passed / LeanSeconds);
        Transform.LocalAngles = new Vector3(0, 0, _lean + Sway * MathF.Sin((float)(Time.Now % SwaySeconds) / SwaySeconds * MathF.Tau));
    }

    protected override void OnDestroy()
    {
        if (_walkerBalloon == null) return;
        _walkerBalloon.ExpiredEvent -= OnWalkerBalloonExpired;
        _walkerBalloon.CurrenciesCollectedEvent -= OnCurrencyCollected;
        // Its carrier may have lost his road. A present had its turn all the same until its time is over.
        if (_walkerBalloon.IsPatient) _walkerBalloon.Expire();
        _walkerBalloon = null;
    }

    void OnCurrencyCollected(Currency currency, Clip sound) => _plingManager.ShowCurrencyPlings(_timing, currency, sound);

    void OnWalkerBalloonExpired(WalkerBalloon balloon)
    {
        if (_expireCallback != null) _expireCallback();
        else Remove();
    }
}
