namespace Lanting.Engine.Tests;

public class TextTests
{
    /// Letters are 10 units wide, lines 14 high; the rectangle holds five letters.
    [Theory]
    [InlineData("一二三四五六七八", 5, 2)]
    [InlineData("一二三四五六", 3, 2)]              // nothing is left alone in the last line
    [InlineData("一二三四五，六", 4, 2)]            // no line begins with a comma
    [InlineData("一二三四（五）", 4, 2)]            // or ends with an opening bracket
    [InlineData("一二三四五……六", 4, 2)]
    [InlineData("一二三，四五六七", 4, 2)]          // lines end where a speaker pauses
    [InlineData("一，二三四五六七八", 5, 2)]        // unless that leaves half of one empty
    [InlineData("一\n二三\n", 2, 3)]
    [InlineData("<color=#ff0000>一二</color><b>三</b>", 3, 1)]
    [InlineData("", 0, 1)]
    public void LinesBreakLikeChinese(string value, int widest, int lines)
    {
        Text text = Write(value, new Vector2(50, 100));
        Assert.Equal(new Vector2(widest * 10, lines * 14), Rounded(text.PreferredSize));
    }

    [Theory]
    [InlineData("，“一", 25)]
    [InlineData("一”，", 25)]
    [InlineData("《“一", 25)]
    [InlineData("一，二", 30)]
    public void MarksInARowShareTheirRoom(string value, int width) => Assert.Equal(width, Write(value, new Vector2(50, 100)).PreferredSize.X, 0.1f);

    [Fact]
    public void LatinWordsStayWholeUnlessTheyFillTheLine()
    {
        float word = Fonts.Measure("bridge", 10).X;
        Assert.Equal(28, Write("old bridge", new Vector2(word + 1, 100)).PreferredSize.Y, 0.1f);
        Assert.Equal(word, Write("old bridge", new Vector2(word + 1, 100)).PreferredSize.X, 0.1f);
        Assert.Equal(Fonts.Measure("Daydream", 10).X, Write("Daydream Sea", new Vector2(Fonts.Measure("Daydream", 10).X + 1, 100)).PreferredSize.X, 0.1f);       // nor cut to fill the last line
        Assert.True(Write("bridgebridgebridge", new Vector2(word + 1, 100)).PreferredSize.Y > 28);
    }

    [Theory]
    [InlineData(TextFit.OneLine, 80)]
    [InlineData(TextFit.Shrink, 50)]
    public void OneLineStaysOne(TextFit fit, int width)
    {
        Text text = Write("一二三四五六七八", new Vector2(50, 100));
        text.Fit = fit;
        Assert.Equal(width, text.PreferredSize.X, 0.1f);
    }

    [Theory]
    [InlineData("a<u>b", true, 5)]
    [InlineData("<b>ab</b>", false, 9)]
    [InlineData("<size=20>a</size>b<size=x>", true, 10)]
    [InlineData("<b><color=#00ff00>a</b>b</color>", true, 2)]
    [InlineData("𠮷a<", true, 3)]
    public void UnknownTagsAreText(string value, bool rich, int letters)
    {
        List<Letter> read = [];
        RichText.Read(value, rich, 10, read);
        Assert.Equal(letters, read.Count);
    }

    /// A unit is 0.8 pixels in this window. Nothing is so small that it would have to be smaller than in one that shows it as it was made.
    [Theory]
    [InlineData(10, 100, 20, 62.5f)]
    [InlineData(10, 55, 20, 50)]    // no room
    [InlineData(10, 100, 12, 50)]
    [InlineData(16, 200, 40, 87.5f)]
    [InlineData(24, 200, 40, 120)]  // large enough
    public void SmallPrintStaysReadableInASmallWindow(float size, float width, float height, float wide)
    {
        using HeadlessHost host = new();
        Screen.Resize(1024, 768);
        SceneObject canvas = new("Canvas");
        canvas.Add(new Canvas());
        Text text = Ui.Text(canvas, "Text", Place.Center(width, height), "一二三四五", size);
        text.Fit = TextFit.OneLine;
        Assert.Equal(wide, text.PreferredSize.X, 0.1f);
        Screen.Resize(1280, 720);
        Assert.Equal(size * 5, text.PreferredSize.X, 0.1f);
    }

    static Text Write(string value, Vector2 size) => new SceneObject("Text", Place.Center(size.X, size.Y)).Add(new Text { Value = value, Size = 10 });

    static Vector2 Rounded(Vector2 size) => new(MathF.Round(size.X), MathF.Round(size.Y));
}
