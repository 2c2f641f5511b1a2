namespace Lanting;

/// <summary>Shows in two lines and a float that plays by itself how fish are caught.</summary>
public sealed class FishingStartContent : Component
{
    const float SweepSeconds = 1.6f;

    readonly FishingBar _bar;

    public FishingStartContent(SceneObject box, Action start)
    {
        SceneObject water = FishingWater.Create(box, "Water", Place.TopStrip(190, 56, 40, 40));
        for (int i = 0; i < 3; i++) Pieces.Passive(Ui.Image(water, $"Fish{i}", Place.Center(58, 58, -272 + i * 270, i == 1 ? -54 : 50), $"fishing/fish {i}"));
        _bar = new FishingBar(water, "Bar", Place.Center(460, 44));
        _bar.ShowArea(new FishingMinigameArea(30, 8, 35, 1));
        LocalizedText words = GameText.Create(box, "Words", Place.TopStrip(84, 262, 50, 50), "fishing.intro", 22, Palette.Ink);
        words.TextField.LineSpacing = 1.1f;
        GameText.Caption(Ui.Button(box, "Start", Place.Bottom(230, 66, 44), "", start, "ui/button"), "fishing.cast", 26);
    }

    protected override void OnUpdate() => _bar.ShowMarker(50 - 50 * MathF.Cos((float)(Time.UnscaledNow % (2 * SweepSeconds)) / SweepSeconds * MathF.PI));
}

/// <summary>A window onto the water in which the fish are.</summary>
public static class FishingWater
{
    public static SceneObject Create(SceneObject parent, string name, in Place place)
    {
        SceneObject water = Ui.Box(parent, name, place);
        SceneObject view = Ui.Box(water, "View", Place.Fill(7, 6, 7, 7));
        view.Add(new ClipArea());
        Pieces.Passive(Ui.Image(view, "Picture", Place.Center(900, 420, 0, -20), "fishing/water"));
        Pieces.Passive(Ui.Image(water, "Rim", Place.Fill(), "ui/window"));
        return water;
    }
}
