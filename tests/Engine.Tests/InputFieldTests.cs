/*
 * Drives text fields as a player would, with typed text, keys, clicks and the clipboard, then
 * reads their values and focus. Ui.Input builds the fields on a canvas below the root, so the host
 * is made first. Text comes in through host.Type or Input.SeenText, and Press below adds keys held
 * together.
 */
using Microsoft.Xna.Framework.Input;

namespace Lanting.Engine.Tests;

public class InputFieldTests
{
    [Fact]
    public void Typing_moving_selecting_and_pasting()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);
        InputField field = Ui.Input(canvas, "Name", Place.Center(300, 44), "镇名");
        List<string> submitted = [];
        field.Submitted += submitted.Add;
        field.MaxLength = 6;

        // Without focus typed text is lost; the click gives focus.
        host.Type("无人听见");
        Assert.Equal("", field.Value);
        host.Click("Name");
        host.Type("澜汀x");
        host.Type("\b镇");
        host.Press(Keys.Home);
        host.Press(Keys.Delete);
        host.Type("大");
        Assert.Equal("大汀镇", field.Value);

        // Three characters are there and six are allowed, so only 一二三 fit in at the caret, and the
        // line break is dropped.
        Desktop.Clipboard = "一二\n三四五";
        Press(host, Keys.LeftControl, Keys.V);
        Assert.Equal("大一二三汀镇", field.Value);
        Press(host, Keys.LeftControl, Keys.A);
        Press(host, Keys.LeftControl, Keys.X);
        Assert.Equal(("", "大一二三汀镇"), (field.Value, Desktop.Clipboard));

        // the last character takes two places and there is only one
        host.Type("𠮷野家茶𠮷");
        Assert.Equal("𠮷野家茶", field.Value);
        Press(host, Keys.LeftControl, Keys.A);

        // Control with the right Alt types a character: ć replaces the selection and nothing is
        // copied.
        Input.SeenText.Add('ć');
        Press(host, Keys.LeftControl, Keys.RightAlt, Keys.C);
        Assert.Equal(("ć", "大一二三汀镇"), (field.Value, Desktop.Clipboard));

        host.Type("\b茶馆");
        host.Click(new Vector2(10, 10));
        host.Step();
        Assert.False(field.IsFocused);
        Assert.Equal(["茶馆"], submitted);
    }

    [Fact]
    public void A_long_text_shows_the_part_around_the_caret()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);
        InputField field = Ui.Input(canvas, "Name", Place.Center(132, 44), "");
        host.Click("Name");
        host.Type("一二三四五六七八九十");
        string Shown() => canvas.Find("Text")!.Need<Text>().Value;
        // Only five characters fit: the last five while the caret is at the end, the first five
        // after Home.
        Assert.Equal("六七八九十", Shown());
        host.Press(Keys.Home);
        Assert.Equal("一二三四五", Shown());
    }

    [Fact]
    public void Tab_leads_through_the_fields_of_a_form()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);
        InputField[] fields = [.. new[] { "Name", "Password", "Again" }.Select((name, i) => Ui.Input(canvas, name, Place.Top(300, 44, 60 * i), ""))];
        fields[2].Interactable = false;
        host.Click("Name");
        // The second tab passes over the disabled field back to the first, where 阿 replaces all of
        // 小满.
        host.Type("小满\t12\t阿");
        Assert.Equal(["阿", "12", ""], fields.Select(field => field.Value));
        Input.SeenText.Add('\t');
        Press(host, Keys.LeftShift);
        Assert.Equal([false, true, false], fields.Select(field => field.IsFocused));
    }

    /// <summary>
    /// Holds the keys together for one step and releases them in another, so that the next press
    /// counts as new.
    /// </summary>
    static void Press(HeadlessHost host, params Keys[] keys)
    {
        Input.SeenKeys = new KeyboardState(keys);
        host.Step();
        Input.SeenKeys = default;
        host.Step();
    }
}
