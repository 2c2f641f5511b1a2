namespace Lanting;

/// <summary>Another player on a card of a list: his face, his name and what is known of him. What can be done stands at the right.</summary>
public abstract class PersonCard : Component
{
    public const float Width = 516, Height = 144;

    const float ActionWidth = 124, ActionHeight = 54, LineHeight = 27, FirstColumn = 0.55f;

    protected PersonCard(SceneObject box, FriendInfo person, int id, params ReadOnlySpan<ILocalizedString> facts)
    {
        (Id, Person) = (id, person);
        box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        new FacePlate(box, "Player", Place.Left(98, 98, 16, 6)).Show(person.iconIndex, person.level);
        SceneObject words = Ui.Box(box, "Words", Place.Fill(128, 20, ActionWidth + 18, 14));
        Name = GameText.Verbatim(words, "Name", Place.TopStrip(32), id == UserInfo.userID ? NewcomerName.AtHome(person.niCheng) : person.niCheng, 23, Palette.Ink, Align.Left);
        Fact(words, 0, FriendText.Of("friends.id", id));
        Facts = new LocalizedText[facts.Length];
        for (int i = 0; i < facts.Length; i++) Facts[i] = Fact(words, i + 1, facts[i]);
    }

    /// <summary>As the server shows it, and as the player may type it into the search.</summary>
    public int Id { get; }
    public FriendInfo Person { get; }
    protected Text Name { get; }
    protected LocalizedText[] Facts { get; }

    /// <param name="line">0 the upper, 1 the lower.</param>
    protected static Button Action(SceneObject box, string name, int line, string caption, Action clicked, string picture = "ui/button") =>
        Panel.Button(box, name, ActionPlace(line), caption, clicked, picture, 18);

    /// <summary>A word in place of the button whose action is done.</summary>
    protected static SceneObject Mark(SceneObject box, string name, int line, string word)
    {
        SceneObject mark = Ui.Box(box, name, ActionPlace(line));
        Pieces.Passive(Ui.Image(mark, "Tick", Place.Left(24, 24, 8, 2), "icon/tick"));
        GameText.Create(mark, "Word", Place.Fill(36, 0, 4, 4), word, 16, Palette.Jade, Align.Left).TextField.Fit = TextFit.Shrink;
        return mark;
    }

    static Place ActionPlace(int line) => Place.TopRight(ActionWidth, ActionHeight, 14, 15 + line * (ActionHeight + 6));

    /// <summary>Two by two below the name; ranks have the longer words.</summary>
    static LocalizedText Fact(SceneObject words, int place, ILocalizedString text)
    {
        (float left, float right) = place % 2 == 0 ? (0f, FirstColumn) : (FirstColumn, 1f);
        LocalizedText fact = GameText.Create(words, "Fact" + place, new Place(new Vector2(left, 1), new Vector2(right, 1), new Vector2(0, 1),
            new Vector2(0, -40 - place / 2 * LineHeight), new Vector2(-10, LineHeight)), 16, Palette.InkSoft, Align.Left);
        (fact.TextField.Fit, fact.LocalizedString) = (TextFit.Shrink, text);
        return fact;
    }
}

/// <summary>Texts of the friends' window with a value in them.</summary>
public static class FriendText
{
    public static ILocalizedString Of(string key, ILocalizedString value) => Localization.Format(Localization.Key(key), value);

    /// <summary>For a line that takes no markup: nobody's name may bring its own.</summary>
    public static string Named(string key, string name) => Of(key, Localization.Literal(name)).Translate();

    /// <summary>A number that is a name: without marks between its digits.</summary>
    public static ILocalizedString Of(string key, int number) => Of(key, Localization.Literal(Profile.Text(number)));
    public static ILocalizedString Rank(FriendInfo person) => Of("friends.rank", Const.XiuLian(person.Level_xl));
    public static ILocalizedString Likes(FriendInfo person) => Of("friends.likes", Localization.Integer(person.likeCount));
    public static ILocalizedString Ingots(FriendInfo person) => Of("friends.ingots", Localization.Integer(person.yuanBaoCount));
}
