/*
 * Shows one letter at a time beside the list, or a hint when none is chosen. Show takes a row,
 * marks it open and fills the sheet; Close undoes that, and ShowState picks the button that fits
 * the letter: take while something is unclaimed, delete afterwards. A click locks its button and
 * starts a request, and the next ShowState unlocks it. The owner removes rows and refreshes the
 * list through the two callbacks.
 */
namespace Lanting;

/// <summary>The letter that lies open: its words, what came with it, and what can be done.</summary>
public sealed class EmailOpenBuilding
{
    const float Item = 74;

    readonly SceneObject _sheet, _hint, _rewardObj;
    readonly Text _name, _content;
    readonly ScrollView _words;
    readonly Button _receive, _delete;
    readonly Action<EmailBuilding> _deleted;
    readonly Action<EmailEntity> _settled;

    /// <param name="deleted">The player has had enough of it.</param>
    /// <param name="settled">Its present was taken, or is no longer there.</param>
    public EmailOpenBuilding(SceneObject box, Action<EmailBuilding> deleted, Action<EmailEntity> settled)
    {
        (_deleted, _settled) = (deleted, settled);
        Pieces.Passive(Ui.Image(box, "Band", Place.Fill(), "ui/band"));
        _hint = GameText.Create(box, "Hint", Place.Fill(60, 0, 60, 0), "mail.choose", 20, Palette.InkSoft).Owner;
        _sheet = Ui.Box(box, "Letter", Place.Fill());
        _name = GameText.Verbatim(_sheet, "Title", Place.TopStrip(36, 18, 26, 26), "", 25, Palette.Lacquer);
        Ui.Image(_sheet, "Divider", Place.TopStrip(12, 58, 90, 90), "ui/divider").TakesPointer = false;
        _words = Ui.List(_sheet, "Words", Place.Fill(34, 80, 22, 84)).WithEnds();
        _content = Ui.Text(_words.Content.Owner, "Text", Place.TopStrip(0), "", 18, Align.TopLeft);
        (_content.Color, _content.LineSpacing, _content.Rich) = (Palette.Ink, 1.2f, false);
        _content.Owner.Add(new FitToContent { Height = true });
        _rewardObj = Ui.Box(_sheet, "Reward", Place.BottomStrip(Item, 86, 26, 26));
        _rewardObj.Add(new Row { Spacing = 10, ChildAlign = Align.Center });
        _receive = Panel.Button(_sheet, "Receive", Place.Bottom(220, 58, 16), "mail.take", LingQubtn, "ui/button gold", 21);
        _delete = Panel.Button(_sheet, "Delete", Place.Bottom(180, 50, 18), "mail.delete", Destory_email, "ui/button paper", 18);
        // Sets the starting state, with the hint visible and the sheet hidden. Row is still null
        // at this point, so Close has to cope with that.
        Close();
    }

    /// <summary>The row of the letter that is open, if one is.</summary>
    public EmailBuilding? Row { get; private set; }

    public void Show(EmailBuilding row)
    {
        // Must run before Row is overwritten, or the former row would stay drawn as open.
        Close();
        Row = row;
        row.IsOpen = true;
        (_sheet.Active, _hint.Active) = (true, false);
        EmailEntity letter = row.EmailEntity;
        (_name.Value, _content.Value) = (letter.email_tittle, letter.email_content);
        _rewardObj.DestroyChildren();
        foreach (var (picture, amount) in RewardStrip.Things(letter.Reward))
            Pieces.Prize(_rewardObj, "Thing", Place.Center(Item, Item), Item, Pictures.Get(picture), "").LocalizedString = Localization.Literal(Profile.Text(amount));
        // The strip of things begins 86 from the bottom and is 74 high, so it ends at 160; the
        // words then stop at 94 + 74 = 168, just above it. Without a reward they reach down to 84.
        _words.Rect.Set(Place.Fill(34, 80, 22, letter.Reward.IsEmpty ? 84 : 94 + Item));
        _words.NormalizedPosition = Vector2.One;
        ShowState();
    }

    public void Close()
    {
        if (Row.Exists()) Row.IsOpen = false;
        Row = null;
        (_sheet.Active, _hint.Active) = (false, true);
    }

    /// <summary>What can be done with the letter as it is now.</summary>
    public void ShowState()
    {
        // The popup calls this after each refresh, whether or not a letter is open.
        if (Row == null) return;
        bool isReceived = Row.EmailEntity.isLingQu;
        (_receive.Owner.Active, _delete.Owner.Active) = (!isReceived, isReceived);
        _receive.Interactable = _delete.Interactable = true;
    }

    void LingQubtn()
    {
        // Held for the answer, since the player may have opened another letter by then and Row
        // would name the wrong one.
        EmailBuilding row = Row!;
        EmailEntity letter = row.EmailEntity;
        if (letter.GoodsId != "" && ThirdManager.GetGoodName(letter.GoodsId) == "")
        {
            // Claimed now it would be gone; a later game may know it.
            Const.ShowDescPanel("", "mail.unknown", null);
            return;
        }
        _receive.Interactable = false;
        ClaimLedger.Take(Claim.Letter(letter), outcome =>
        {
            if (outcome != ClaimOutcome.Given) Const.ShowDescPanel("", outcome == ClaimOutcome.Refused ? MyGameServer.errorMsg : "claim.later", null);
            // Given and Refused both settle the letter, and the owner's refresh then swaps the
            // buttons. Later leaves it unclaimed, so only the lock has to go, and only if this row
            // is still open: Show has already reset the buttons for another one.
            if (outcome != ClaimOutcome.Later) letter.Settle(outcome, () => _settled(letter));
            else if (Row == row) ShowState();
        });
    }

    void Destory_email()
    {
        _delete.Interactable = false;
        _deleted(Row!);
    }
}
