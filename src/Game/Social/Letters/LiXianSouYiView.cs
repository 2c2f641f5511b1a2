/*
 * Builds one line of the news from a LiXianInfoEntity: face, text, time and a button that begins a
 * visit to that player. Everything is set in the constructor, and nothing is updated later.
 */
namespace Lanting;

/// <summary>One visitor or friend in need. His button leads to his town.</summary>
public sealed class LiXianSouYiView : Component
{
    public const float Height = 92;

    const int Courtesy = 1;

    public LiXianSouYiView(SceneObject box, LiXianInfoEntity news)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        new FacePlate(box, "Player", Place.Left(66, 66, 16, 4)).Show(news.lx_icon, news.lx_level);
        Text title = Ui.Text(box, "Title", Place.TopStrip(48, 9, 98, 192), news.lx__name + news.lx__content, 17, Align.Left);
        (title.Color, title.Rich) = (Palette.Ink, false);
        Text time = Ui.Text(box, "Time", Place.BottomStrip(20, 13, 98, 180), news.lx__time, 14, Align.Left);
        (time.Color, time.Rich) = (Palette.InkSoft, false);
        // Only type 1 is a courtesy; any other number gets the help button. Name, wording and
        // picture differ, but both lead to the same visit.
        bool isCourtesy = news.lx_type == Courtesy;
        Panel.Button(box, isCourtesy ? "Return" : "Help", Place.Right(158, 52, 14, 2), isCourtesy ? "feed.button.return" : "feed.button.help",
            () => Visit.Begin(news.lx_id), isCourtesy ? "ui/button paper" : "ui/button", 18);
    }
}
