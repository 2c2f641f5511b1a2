/*
 * Draws one row of the letter list and keeps its look in step with the letter behind it. The
 * constructor lays out seal, title and date once and holds on to the parts that change; ShowState
 * derives those from the letter's isYiDu and isLingQu and from IsOpen. Setting IsOpen redraws by
 * itself, but the two flags live in EmailEntity, which tells no row about a change, so whoever
 * sets them has to call ShowState afterwards.
 */
namespace Lanting;

/// <summary>A letter in the list: title, day and what has become of it.</summary>
public sealed class EmailBuilding : Component
{
    public const float Height = 68;

    readonly Image _paper;
    readonly SceneObject _gift, _bead;
    readonly LocalizedText _style;
    readonly CanvasGroup _ink;
    bool _isOpen;

    public EmailBuilding(SceneObject box, EmailEntity letter, Action<EmailBuilding> show)
    {
        EmailEntity = letter;
        _paper = box.Add(new Image());
        box.Add<Button>().Clicked += () => show(this);
        SceneObject content = Ui.Box(box, "Content", Place.Fill());
        _ink = content.Add(new CanvasGroup());
        Image seal = Pieces.Passive(Ui.Image(content, "Seal", Place.Left(44, 44, 16, 2), "icon/mail"));
        if (letter.Icon > 0) seal.Sprite = PeoplePictures.Avatar(letter.Icon);
        _bead = Pieces.Passive(Ui.Image(content, "Unread", Place.TopLeft(20, 20, 48, 8), "ui/badge")).Owner;
        GameText.Verbatim(content, "Title", Place.TopStrip(28, 8, 72, 108), letter.email_tittle, 18, Palette.Ink, Align.Left);
        Text date = Ui.Text(content, "Date", Place.BottomStrip(20, 12, 72, 108), letter.email_time, 14, Align.Left);
        (date.Color, date.Rich) = (Palette.InkSoft, false);
        _style = GameText.Create(content, "State", Place.Right(92, 30, 16, 2), 16, Palette.Jade, Align.Right);
        _style.TextField.Fit = TextFit.Shrink;
        _gift = Pieces.Passive(Ui.Image(box, "Gift", Place.Right(40, 40, 18, 3), "icon/gift")).Owner;
        // Comes last because it writes to _paper, _gift, _bead, _ink and _style, which must exist
        // by then.
        ShowState();
    }

    public EmailEntity EmailEntity { get; }

    /// <summary>It lies open beside the list.</summary>
    public bool IsOpen
    {
        get => _isOpen;
        set
        {
            _isOpen = value;
            ShowState();
        }
    }

    public void ShowState()
    {
        EmailEntity letter = EmailEntity;
        _paper.Sprite = Pictures.Get(_isOpen ? "ui/card jade" : letter.isLingQu ? "ui/card" : "ui/card gold");
        _gift.Active = !letter.isLingQu;
        _bead.Active = !letter.isYiDu;
        _ink.Alpha = letter.isYiDu && letter.isLingQu && !_isOpen ? 0.72f : 1;
        // The first test wins, so a claimed present says received even while unread. A message has
        // isLingQu from the start and is kept out by its Type: it shows nothing until it is read.
        _style.LocalizedString = letter.isLingQu && letter.Type != EmailEntity.Message ? Localization.Key("mail.received")
            : letter.isYiDu && letter.isLingQu ? Localization.Key("mail.read") : Localization.EmptyLocalizedString;
    }
}
