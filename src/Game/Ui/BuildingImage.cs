namespace Lanting;

/// <summary>
/// A building in a window: itself on its ground, what moves on it, its rarity in the upper corner, and rays behind a landmark.
/// It fills its room and shows plain pictures too.
/// </summary>
public sealed class BuildingImage : Component
{
    public const float DefaultMaxImageWidth = 200;

    const float MostUpscale = 3.5f, TagMargin = 9, BeadMargin = 15;

    /// <summary>The floor reaches so much of the building's width below its yard.</summary>
    const float FloorBelow = 0.06f;
    const int FirstBeaded = 3;

    static readonly string[] Rarities = ["pt", "xy", "ss", "cs", "cswy"];
    static readonly string[] Tags = ["common", "rare", "epic", "legend", "limited"];

    /// <summary>Whether the island has the kind, could have it, or not yet.</summary>
    static readonly (string Icon, string Key)[] Standings = [("icon/tick", "building.owned"), ("icon/build", "building.unlocked"), ("icon/lock", "building.locked")];

    Image _rays = null!, _floor = null!, _background = null!, _mainImage = null!, _portrait = null!, _surfaceIcon = null!, _tag = null!;
    SceneObject _room = null!;
    LocalizedText _tagText = null!;
    SceneObject? _standing;
    readonly List<AnimatedSpriteImage> _parts = [];
    float _maxImageWidth;
    RectF _fitted;

    /// <summary>Small pictures are never drawn larger than they are, unless asked.</summary>
    public bool AllowUpscale { get; init; }

    /// <summary>Where the building itself may stand; its signs keep to the corners of the whole rectangle.</summary>
    public Place Room { get; init; } = Place.Fill();

    /// <summary>It stands on the lower edge of its room instead of in the middle.</summary>
    public bool IsGrounded { get; init; }

    /// <summary>Tells below the rarity whether the island has the kind.</summary>
    public bool ShowsStanding { get; init; }

    /// <summary>A small picture has room for the sign of it, but not for the word.</summary>
    public bool IsSmall { get; init; }

    /// <summary>Without its signs, as one stands among others.</summary>
    public bool IsPlain { get; init; }

    /// <summary>1 for a locked kind, 2 for one that stands on the island, else 0.</summary>
    public int Type { get; private set; }

    /// <summary>The kind that is shown, none for a plain picture.</summary>
    public BuildingProperties? Bdp { get; private set; }

    /// <summary>"common" to "limited", as pictures are named; none for kinds without one.</summary>
    public static string? RarityOf(BuildingProperties building) => Array.IndexOf(Rarities, building.BuildingType) is >= 0 and var rarity ? Tags[rarity] : null;

    /// <summary>What a kind yields besides money: a "material" or a piece of "equipment", counted from 1.</summary>
    public static void ShowYield(Image image, string family, int sign)
    {
        image.Owner.Active = sign > 0;
        if (sign > 0) image.Sprite = Pictures.Get($"{family}/{sign - 1}");
    }

    /// <summary>The scenery behind a kind. What can stand anywhere stands on a lawn.</summary>
    public static Sprite BackdropOf(BuildingProperties building) =>
        Pictures.Get($"surface/{(building.SurfaceType == SurfaceType.AnyTypeOfLand ? SurfaceType.Grass : building.SurfaceType)} Background");

    public static Sprite? SpriteOf(BuildingProperties building) => TileOf(building)?.SpriteRenderer.Sprite;

    public void Initialize(BuildingProperties building, float maxImageWidth = DefaultMaxImageWidth, Material material = Material.Normal)
    {
        Bdp = building;
        Show(SpriteOf(building), maxImageWidth, material);
        Set(_rays, building.Type == "landmark" ? "scene/rays" : null);
        Set(_floor, $"surface/{building.SurfaceType} Floor");
        Set(_surfaceIcon, $"surface/{building.SurfaceType} Icon");
        ShowZXDImg(Array.IndexOf(Rarities, building.BuildingType));
        SelectTag(building);
        if (IsPlain) _tag.Owner.Active = _surfaceIcon.Owner.Active = false;
        _floor.Material = _surfaceIcon.Material = material;
        if (TileOf(building) is { } tile) ShowParts(tile, material);
    }

    public void Initialize(Sprite? sprite, Sprite? background, float maxImageWidth = DefaultMaxImageWidth, Material material = Material.Normal)
    {
        Bdp = null;
        Show(sprite, maxImageWidth, material);
        foreach (Image part in new[] { _rays, _floor, _surfaceIcon, _tag }) Set(part, null);
        ShowJBImg(-1);
        _background.Owner.Active = background != null;
        _background.Sprite = background;
    }

    /// <summary>The badge of a rarity, from 0 for common; none for any other number.</summary>
    public void ShowZXDImg(int n)
    {
        bool isKnown = (uint)n < (uint)Tags.Length;
        Set(_tag, isKnown ? "ui/tag " + Tags[n] : null);
        if (!isKnown) return;
        _tagText.LocalizedString = Localization.Key("kind." + Rarities[n]);
        float margin = n >= FirstBeaded ? BeadMargin : TagMargin;
        _tag.Rect.Set(Place.TopLeft(_tag.Sprite!.Size.X, _tag.Sprite.Size.Y));
        _tagText.Rect.Set(Place.TopStrip(25, 2, margin, margin));
    }

    /// <summary>0 stands on the island, 1 can be built, 2 is locked; none for any other number.</summary>
    public void ShowJBImg(int n)
    {
        if (_standing != null) _standing.Active = false;
        if (!ShowsStanding || (uint)n >= (uint)Standings.Length) return;
        _standing ??= CreateStanding();
        _standing.Active = true;
        _standing.Find("Icon")!.Need<Image>().Sprite = Pictures.Get(Standings[n].Icon);
        if (_standing.GetInChildren<LocalizedText>() is { } word) word.LocalizedString = Localization.Key(Standings[n].Key);
    }

    /// <summary>What the collection knows of a kind; what stands on the island counts most.</summary>
    public void SelectTag(BuildingProperties building)
    {
        bool isLocked = Const.LockedBuildings.Contains(building);
        bool stands = Const.HaveBuildings.Any(other => other.BuildingProperties.BaseKey == building.BaseKey);
        Type = stands ? 2 : isLocked ? 1 : 0;
        ShowJBImg(stands ? 0 : isLocked ? 2 : Const.UnLockedBuildings.Contains(building) ? 1 : -1);
    }

    static GridTile? TileOf(BuildingProperties building) => BuildingsAssetCollection.GetAsset(building.BaseKey)?.Sample.Get<GridTile>();

    static void Set(Image image, string? picture)
    {
        image.Owner.Active = picture != null && Pictures.Has(picture);
        if (image.Owner.Active) image.Sprite = Pictures.Get(picture!);
    }

    /// <summary>How much of a picture is painted shows only once it has been.</summary>
    protected override void OnLateUpdate()
    {
        if (_mainImage is { IsActive: true, Sprite: { } sprite } && sprite.Painted != _fitted) Fit(sprite);
    }

    void Show(Sprite? sprite, float maxImageWidth, Material material)
    {
        if (_mainImage == null) Build();
        foreach (AnimatedSpriteImage part in _parts) part.Owner.Destroy();
        _parts.Clear();
        _background.Owner.Active = false;
        _mainImage!.Owner.Active = sprite != null;
        ReleasePortrait();
        _maxImageWidth = maxImageWidth;
        if (sprite == null) return;
        (_mainImage.Sprite, _mainImage.Material, _mainImage.Rect.Size) = (sprite, material, sprite.Size);
        Fit(sprite);
    }

    /// <summary>As wide as allowed and as high as there is room, with the floor below the building's yard.</summary>
    void Fit(Sprite sprite)
    {
        _fitted = sprite.Painted;
        Vector2 room = _room.Rect.Size;
        float below = Bdp != null && !IsGrounded ? _fitted.Width * FloorBelow : 0;
        float scale = Math.Min(Math.Min(_maxImageWidth, room.X) / _fitted.Width, room.Y / (_fitted.Height + below));
        scale = Math.Min(scale, AllowUpscale ? MostUpscale : 1);
        _mainImage.Transform.LocalScale = new Vector3(scale, scale, 1);
        Vector2 middle = new(0, IsGrounded ? (_fitted.Height * scale - room.Y) / 2 : below * scale / 2);
        _mainImage.Rect.AnchoredPosition = middle + (sprite.Size * (new Vector2(0.5f) - sprite.Pivot) - _fitted.Center) * scale;

        float width = _fitted.Width * scale;
        _floor.Rect.Size = new Vector2(width * 1.15f, width * (0.5f + 2 * FloorBelow));
        _floor.Rect.AnchoredPosition = middle + new Vector2(0, width / 4 - _fitted.Height * scale / 2);
        if (AllowUpscale && Bdp != null && !_portrait.Owner.Active) ShowPortrait(Bdp.BaseKey, scale);
    }

    /// <summary>Fades in over the island's picture as soon as it is painted.</summary>
    void ShowPortrait(string key, float scale)
    {
        if (Owner.GetInParents<Canvas>() is not { } canvas || TownPictures.Portrait(key, scale * canvas.ScaleFactor) is not { } sprite) return;
        _portrait.Owner.Active = true;
        _portrait.Sprite = sprite;
        Pictures.Load(sprite.Name);
    }

    void ReleasePortrait()
    {
        if (_portrait is not { IsActive: true, Sprite: { } sprite }) return;
        _portrait.Owner.Active = false;
        Pictures.Release(sprite.Name);
    }

    /// <summary>A window that comes back without being filled anew fits its picture again and asks for the fine one.</summary>
    protected override void OnDisable()
    {
        ReleasePortrait();
        _fitted = default;
    }

    /// <summary>Smoke, flags and wheels, where they sit on the building.</summary>
    void ShowParts(GridTile tile, Material material)
    {
        Sprite main = tile.SpriteRenderer.Sprite!;
        foreach (ChildSpriteRenderer child in tile.ChildSpriteRenderers)
        {
            if (child.SpriteRenderer.Sprite is not { } sprite) continue;
            Vector3 at = child.SpriteRenderer.Transform.LocalPosition;
            Vector2 corner = main.Size * main.Pivot + new Vector2(at.X, at.Y) - sprite.Size * sprite.Pivot;
            Image image = Ui.Image(_mainImage.Owner, child.Owner.Name, Place.BottomLeft(sprite.Size.X, sprite.Size.Y, corner.X, corner.Y));
            (image.Sprite, image.Material, image.TakesPointer) = (sprite, material, false);
            AnimatedSpriteImage part = image.Owner.Add(new AnimatedSpriteImage(image, child.AnimatedSprite?.Sprites ?? [sprite]));
            if (child.AnimatedSprite is { } animation) part.CopyFrom(animation);
            _parts.Add(part);
        }
    }

    void Build()
    {
        _room = Ui.Box(Owner, "Room", Room);
        _rays = Picture(_room, "Rays", Place.Center(DefaultMaxImageWidth, DefaultMaxImageWidth));
        _background = Picture(_room, "Background", Place.Fill());
        _floor = Picture(_room, "Floor", Place.Center(0, 0));
        _mainImage = Picture(_room, "Building", Place.Center(0, 0));
        _portrait = Picture(_mainImage.Owner, "Portrait", Place.Fill());
        _portrait.Owner.Active = false;
        _surfaceIcon = Picture(Owner, "Surface", Place.BottomRight(32, 32));
        _tag = Picture(Owner, "Rarity", Place.TopLeft(68, 38));
        _tagText = GameText.Create(_tag.Owner, "Text", Place.TopStrip(25, 2), 14, Palette.PaperLight);
        _tagText.TextField.Fit = TextFit.Shrink;
    }

    SceneObject CreateStanding()
    {
        SceneObject plate = Ui.Image(Owner, "Standing", IsSmall ? Place.TopRight(36, 28) : Place.TopLeft(110, 28, -2, 42), "ui/pill").Owner;
        Ui.Image(plate, "Icon", IsSmall ? Place.Center(22, 22, 0, 1) : Place.Left(22, 22, 6, 1));
        if (IsSmall) return plate;
        GameText.Create(plate, "Text", Place.Fill(28, 0, 10, 3), 15, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
        return plate;
    }

    static Image Picture(SceneObject parent, string name, in Place place)
    {
        Image image = Ui.Image(parent, name, place);
        (image.KeepAspect, image.TakesPointer) = (true, false);
        return image;
    }
}
