namespace Lanting;

/// <summary>A page of the settings: a gift code goes to the server, and what it brings goes to the player.</summary>
public sealed class GiftCodePage
{
    public static readonly Vector2 Size = new(600, 290);

    const int LongestCode = 40;

    readonly SceneObject _root;
    readonly InputField _inputField;
    readonly Button _redeem;
    readonly Action _close;
    Town _town = null!;

    public GiftCodePage(SceneObject view, Action close)
    {
        _close = close;
        _root = Ui.Box(view, "GiftCode", Place.Fill(64, 74, 64, 40));
        _inputField = Ui.Input(_root, "Code", Place.TopStrip(60), Localization.Key("gift_code.hint").Translate());
        _inputField.MaxLength = LongestCode;
        _inputField.Confirmed += Redeem;
        _redeem = Ui.IconButton(_root, "Redeem", Place.Top(220, 66, 88), "ui/button gold", Redeem);
        GameText.Caption(_redeem, "gift_code.redeem");
    }

    public bool Active
    {
        get => _root.Active;
        set
        {
            _root.Active = value;
            if (!value) return;
            _inputField.Value = "";
            _redeem.Interactable = true;
            _inputField.Focus();
        }
    }

    public void Initialize(Town town) => _town = town;

    void Redeem()
    {
        string code = _inputField.Value.Trim();
        if (code == "" || !_redeem.Interactable) return;
        if (_town is not Game)
        {
            // The gift would be put into the friend's town, which isn't saved.
            Const.ShowDescPanel("", "gift_code.at_home", null);
            return;
        }
        if (!code.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-'))
        {
            // Left out silently, a wrong letter would make another code.
            Const.ShowDescPanel("", "gift_code.letters", null);
            return;
        }
        _redeem.Interactable = false;
        ClaimLedger.Take(Claim.Code(code), outcome =>
        {
            if (_root.Exists()) _redeem.Interactable = true;
            if (outcome == ClaimOutcome.Refused) Const.ShowDescPanel("", MyGameServer.errorMsg, null);
            else if (outcome == ClaimOutcome.Later) Const.ShowDescPanel("", "claim.later", null);
            else if (_root.Exists() && Active) _close();
        });
    }
}
