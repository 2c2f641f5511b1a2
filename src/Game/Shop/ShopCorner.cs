namespace Lanting;

/// <summary>Beside a short list: some of its buildings together on their ground, and somebody with a word on them.</summary>
public sealed class ShopCorner
{
    const float Narrowest = 300, Gap = 10, Head = 92;

    /// <summary>Where they stand in the scene, and how large, in shares of it. The last one is in front.</summary>
    static readonly (float X, float Y, float Size)[] Spots = [(0.24f, 0.3f, 0.34f), (0.77f, 0.27f, 0.38f), (0.5f, 0.03f, 0.5f)];

    readonly SceneObject _box, _scene;
    readonly Image _backdrop, _face;
    readonly LocalizedText _words;
    readonly BuildingImage[] _buildings;

    public ShopCorner(SceneObject list)
    {
        _box = Ui.Image(list, "Corner", Place.Fill(), "ui/card").Owner;
        _scene = Ui.Box(_box, "Scene", Place.Fill(12, 12, 12, 14));
        _scene.Add<ClipArea>();
        _backdrop = Ui.Image(_scene, "Backdrop", Place.Fill());
        _buildings = [.. Spots.Select((_, i) => Ui.Box(_scene, $"Building{i}", Place.Fill()).Add(new BuildingImage { AllowUpscale = true, IsGrounded = true, IsPlain = true }))];
        _face = Ui.Image(_box, "Face", Place.TopLeft(76, 76, 24, 24));
        SceneObject bubble = Ui.Image(_box, "Bubble", Place.TopStrip(Head - 16, 24, 118, 26), "ui/bubble").Owner;
        Pieces.TailOnLeft(bubble);
        _words = GameText.Create(bubble, "Words", Place.Fill(16, 5, 16, 9), 16, Palette.Ink, Align.Left);
        _box.Active = false;
    }

    /// <param name="left">Where the list ends.</param>
    public void Show(IReadOnlyList<BuildingProperties> kinds, bool areDecorations, float left)
    {
        float room = _box.Parent!.Rect.Size.X - left - Gap;
        _box.Active = kinds.Count > 0 && room >= Narrowest;
        if (!_box.Active) return;
        _box.Rect.Set(Place.RightStrip(room));
        _backdrop.Sprite = BuildingImage.BackdropOf(kinds[0]);
        _face.Sprite = PeoplePictures.Neighbour(kinds[^1].Teller);
        _words.LocalizedString = Localization.Key(areDecorations ? "shop.corner.decorations" : "shop.corner.few");
        Vector2 size = _scene.Rect.Size;
        for (int i = 0; i < Spots.Length; i++)
        {
            (float x, float y, float share) = Spots[i];
            // The largest of them stands in front.
            int kind = kinds.Count - Spots.Length + i;
            _buildings[i].Owner.Active = kind >= 0;
            if (kind < 0) continue;
            float width = Math.Min(size.X, size.Y * 1.4f) * share;
            _buildings[i].Rect.Set(Place.BottomLeft(width, width, size.X * x - width / 2, size.Y * y));
            _buildings[i].Initialize(kinds[kind], width);
        }
    }

    public void Hide() => _box.Active = false;
}
