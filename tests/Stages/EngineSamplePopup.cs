/*
 * A window that tries out the engine's widgets: texts, a scrolling list, an input, a slider, a
 * dropdown, toggles, a ring and buttons. The constructor builds them and keeps the three that
 * change later. After that the slider fills the ring, the Ok button runs Greet, and OnStart lets
 * the window pop open.
 */
namespace Lanting;

/// <summary>Every widget of the engine in one window.</summary>
sealed class EngineSamplePopup : Component
{
    public static readonly Template Template = Ui.View("SamplePopup", Place.Right(640, 600, right: 24), box => new EngineSamplePopup(box));

    readonly Text _greeting;
    readonly Button _ok;
    readonly Image _ring;
    int _taps;

    public EngineSamplePopup(SceneObject box)
    {
        Ui.Image(box, "Panel", Place.Fill(), "ui/panel");
        Ui.Text(box, "Heading", Place.TopStrip(40, top: 44), "街坊们的茶会", 28).Typeface = Typeface.Title;
        _greeting = Ui.Text(box, "Greeting", Place.TopStrip(60, 88, 48, 48), "水边的老镇，正等一位新镇长。", 20);

        ScrollView guests = Ui.List(box, "Guests", Place.TopLeft(250, 300, 44, 156), 6);
        for (int i = 1; i <= 30; i++) AddGuest(guests.Content.Owner, i);

        SceneObject form = Ui.Box(box, "Form", Place.TopRight(270, 300, 44, 156));
        form.Add(new Column { Spacing = 14, StretchItems = true });
        Ui.Input(form, "Name", Place.Center(0, 44), "镇名");
        // _ring is still null here; it is read when the slider calls back, not now.
        Slider volume = Ui.Slider(form, "Volume", Place.Center(0, 20), value => _ring!.Fill = value);
        SceneObject dropdown = Ui.Image(form, "Language", Place.Center(0, 44), "ui/field").Owner;
        dropdown.Add(new Dropdown(Ui.Text(dropdown, "Caption", Place.Fill(16, 0, 16, 0), "", 20, Align.Left)) { Options = ["中文", "English"] });

        SceneObject row = Ui.Box(form, "Row", Place.Center(0, 96));
        row.Add(new Row { Spacing = 16, ChildAlign = Align.Left });
        Ui.Toggle(row, "Music", Place.Center(36, 36), _ => { }).IsOn = true;
        Ui.Toggle(row, "Sound", Place.Center(36, 36), _ => { });
        SceneObject ring = Ui.Image(row, "Ring", Place.Center(96, 96), "ui/ring").Owner;
        _ring = Ui.Image(ring, "Fill", Place.Fill(), "ui/ring fill jade");
        _ring.Kind = ImageKind.FillRadial;
        // Comes after _ring is made, since the slider's callback writes to it.
        volume.Value = 0.65f;

        _ok = Ui.Button(box, "Ok", Place.Bottom(200, 64, bottom: 44, x: -110), "进镇看看", Greet);
        Ui.Button(box, "Locked", Place.Bottom(200, 64, bottom: 44, x: 110), "还没开门", () => { }).Interactable = false;
    }

    static void AddGuest(SceneObject list, int number)
    {
        SceneObject row = Ui.Button(list, $"Guest{number}", Place.TopStrip(48), "", () => { }, "ui/card").Owner;
        // Without this the icon would catch taps meant for the row's button.
        Ui.Image(row, "Icon", Place.Left(28, 28, 16), "icon/smile").TakesPointer = false;
        Ui.Text(row, "Who", Place.Fill(56, 0, 12, 4), $"第 {number} 位街坊", 18, Align.Left);
    }

    protected override void OnStart() => Run(Open());

    void Greet()
    {
        _taps++;
        _greeting.Value = $"第 <color=#b5452c><b>{_taps}</b></color> 位街坊向你招手。";
        // The third tap locks the button; after one or two it stays open.
        _ok.Interactable = _taps < 3;
    }

    IEnumerator Open()
    {
        // Grows from 0.86 to full size in a quarter of a second, by the unscaled clock. The last
        // turn lies before the end of the curve, so the scale is set to exactly one afterwards.
        for (float time = 0; time < 0.25f; time += Time.UnscaledDelta)
        {
            Transform.LocalScale = Vector3.One * MathHelper.Lerp(0.86f, 1, Curves.Pop.At(time / 0.25f));
            yield return null;
        }
        Transform.LocalScale = Vector3.One;
    }
}
