namespace Lanting;

/// <summary>
/// How prizes appear: their cards come up face down, light gathers in the colour of the best one, and at frame 180 they turn over.
/// One tap skips to the end, the next one takes what was won.
/// </summary>
public sealed class LotteryFilm : Component
{
    const int Frames = 240, Turn = 180, TurnLength = 14, Arrival = 34;

    /// <summary>What was won can be seen before a second hasty tap puts it away.</summary>
    const double SecondsToSee = 0.8;

    const float FramesPerSecond = 60, SingleScale = 1.5f, TenScale = 0.98f;

    static readonly Dictionary<string, Color> Lights = new()
    {
        ["common"] = new(255, 240, 205), ["rare"] = new(110, 180, 255), ["epic"] = new(196, 120, 255), ["legend"] = new(255, 176, 50), ["limited"] = new(255, 92, 84)
    };
    static readonly ILocalizedString Take = Localization.Key("lottery.take"), TurnOver = Localization.Key("lottery.turn");
    static readonly string[] Order = ["common", "rare", "epic", "legend", "limited"];

    sealed record Card(SceneObject Place, SceneObject Back, LotteryBuilding Face, Image Halo)
    {
        public Vector2 Home { get; set; }
        public Color Light { get; set; }
        public bool IsGreat { get; set; }
    }

    readonly Film _film;
    readonly Image _dusk, _glow, _rays, _flash;
    readonly LocalizedText _words;
    readonly List<Card> _cards = [];
    readonly Action _taken;
    Color _light;
    int _count, _heard;
    double _openSince;

    public LotteryFilm(SceneObject box, Action taken)
    {
        _taken = taken;
        _film = box.Add(new Film(Frames, FramesPerSecond, _ => Sprite.White) { SkipsOnDrop = true });
        _dusk = Ui.Image(box, "Dusk", Place.Fill(-400, -400, -400, -400));
        _dusk.Owner.Add(new ClickArea(OnClick));
        _glow = Pieces.Passive(Ui.Image(box, "Glow", Place.Center(1300, 1000), "ui/glow"));
        _rays = Pieces.Passive(Ui.Image(box, "Rays", Place.Center(1700, 1700), "scene/rays"));
        _glow.Material = _rays.Material = Material.Additive;
        for (int i = 0; i < LotteryManager.Ten; i++)
        {
            SceneObject place = Ui.Box(box, "Card" + i, Place.Center(LotteryBuilding.Width, LotteryBuilding.Height));
            place.Add(new CanvasGroup { TakesPointer = false });
            Image halo = Ui.Image(place, "Halo", Place.Center(LotteryBuilding.Width * 1.7f, LotteryBuilding.Height * 1.7f), "ui/glow");
            SceneObject back = Ui.Image(place, "Back", Place.Center(146, 215), "scene/card back").Owner;
            SceneObject face = Ui.Box(place, "Face", Place.Fill());
            _cards.Add(new Card(place, back, face.Add(new LotteryBuilding(face)), halo));
        }
        _flash = Pieces.Passive(Ui.Image(box, "Flash", Place.Fill(-400, -400, -400, -400)));
        _words = GameText.Create(box, "Words", Place.BottomStrip(34, 34), 22, Palette.PaperLight);
        _words.Owner.Add(new Outline { Color = Palette.Edge, Width = 2 });
    }

    public bool IsOver => _film.Frame >= Frames - 2;

    /// <summary>Shows one card or ten of them, from the best to the least where they lie.</summary>
    public void Play(PopupManager popupManager, IReadOnlyList<BuildingProperties> won)
    {
        (_count, _heard) = (won.Count, -1);
        int best = 0;
        for (int i = 0; i < _cards.Count; i++)
        {
            Card card = _cards[i];
            card.Place.Active = i < _count;
            if (i >= _count) continue;
            card.Face.Initialize(popupManager, won[i]);
            card.Face.SharpenFor(_count == 1 ? SingleScale : 1);
            string rarity = BuildingImage.RarityOf(won[i]) ?? "common";
            (card.Light, card.IsGreat) = (Lights[rarity], Array.IndexOf(Order, rarity) >= 2);
            best = Math.Max(best, Array.IndexOf(Order, rarity));
            card.Home = _count == 1 ? new Vector2(0, 10) : new Vector2((i % 5 - 2) * 208, i < 5 ? 122 : -106);
        }
        _light = Lights[Order[best]];
        Owner.Active = true;
        _film.Stop();
        _film.Play();
        Pose(0);
    }

    /// <summary>All cards lie open at once.</summary>
    public void Skip()
    {
        if (IsOver) return;
        _openSince = Time.UnscaledNow;
        _film.Seek(Frames - 1);
        _film.Pause();
        _heard = Frames;
        AudioManager.Play(_light == Lights["common"] ? Clip.ShowReward : Clip.TreasureChestBurstOpen2);
        Pose(Frames - 1);
    }

    public void OnClick()
    {
        if (!IsOver) Skip();
        else if (Time.UnscaledNow - _openSince >= SecondsToSee) _taken();
    }

    protected override void OnUpdate()
    {
        if (!IsOver) _openSince = Time.UnscaledNow;
        Pose(_film.Frame);
        _rays.Transform.LocalAngles += new Vector3(0, 0, 8 * Time.UnscaledDelta);
        Hear(_film.Frame);
    }

    void Pose(int frame)
    {
        float gathered = Math.Clamp((frame - 50f) / (Turn - 50), 0, 1), since = frame - Turn;
        _dusk.Color = new Color(24, 20, 66) * Math.Min(0.98f, frame / 20f);
        _glow.Color = Shade(_light, 0.1f + 0.35f * gathered);
        _rays.Color = Shade(_light, 0.3f * gathered);
        _flash.Color = new Color(255, 250, 230) * (since < 0 ? 0 : Math.Max(0, 0.75f - since / 26f));
        _words.Owner.Active = frame > Arrival;
        _words.LocalizedString = IsOver ? Take : TurnOver;
        for (int i = 0; i < _count; i++) Pose(_cards[i], frame, _count == 1 ? 0 : i * 7, Turn + (_count == 1 ? 0 : i * 4));
    }

    void Pose(Card card, int frame, int begin, int turn)
    {
        float come = Ease(Math.Clamp((frame - begin) / (float)Arrival, 0, 1)), turned = Math.Clamp((frame - turn) / (float)TurnLength, 0, 1);
        float tremble = frame >= turn ? 0 : Math.Clamp((frame - Turn + 60f) / 60, 0, 1);
        card.Place.Rect.AnchoredPosition = Vector2.Lerp(new Vector2(0, -620), card.Home, come) + new Vector2(0, MathF.Sin((frame + begin * 3) * 0.06f) * 5 * (1 - turned));
        float scale = (_count == 1 ? SingleScale : TenScale) * (1 + 0.12f * MathF.Sin(turned * MathF.PI));
        card.Place.Transform.LocalScale = new Vector3(scale * Math.Max(0.02f, Math.Abs(MathF.Cos(turned * MathF.PI))), scale, 1);
        card.Place.Transform.LocalAngles = new Vector3(0, 0, (1 - come) * 40 + MathF.Sin(frame * 0.9f) * 3.5f * tremble * tremble);
        (card.Back.Active, card.Face.Owner.Active) = (turned < 0.5f, turned >= 0.5f);
        card.Halo.Color = Shade(card.Light, turned * (card.IsGreat ? 1 : 0.55f));
    }

    static Color Shade(Color light, float strength) => new(light.R, light.G, light.B, (byte)(255 * Math.Clamp(strength, 0, 1)));

    static float Ease(float part) => 1 - (1 - part) * (1 - part) * (1 - part);

    /// <summary>Sounds belong to frames; skipped ones stay silent.</summary>
    void Hear(int frame)
    {
        for (int at = Math.Max(_heard + 1, frame - 8); at <= frame; at++)
        {
            if (at == 0) AudioManager.Play(Clip.Woosh);
            if (at == Turn - 56) AudioManager.Play(Clip.TreasureChestShake);
            if (at == Turn) AudioManager.Play(_light == Lights["common"] ? Clip.ShowReward : Clip.TreasureChestBurstOpen2);
            if (at > Turn && (at - Turn) % 4 == 0 && (at - Turn) / 4 < _count) AudioManager.Play(Clip.ShowReward);
        }
        _heard = Math.Max(_heard, frame);
    }
}
