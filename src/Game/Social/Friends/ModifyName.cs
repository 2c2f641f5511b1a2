/*
 * Takes a new name for the player, checks it locally and stores it in UserInfo once the server
 * answers 1. The button and the input's Confirmed event both run Modifyname, and the disabled
 * button marks a request under way. Settle ends the wait, called by the Patience callback or by
 * the answer.
 */
using System.Text.RegularExpressions;

namespace Lanting;

/// <summary>Asks for another name and has the server agree to it.</summary>
public sealed partial class ModifyName : Panel
{
    /// <summary>
    /// One Chinese sign lowers the limit for the whole name: twelve Latin letters pass, but five
    /// letters and one Chinese sign make 6 and fail against 5.
    /// </summary>
    const int MostSigns = 5, MostLetters = 12;

    readonly InputField _wantName;
    readonly SceneObject _rule, _emptyHint;
    readonly Button _confirm;

    public ModifyName(SceneObject box) : base(box, Place.Center(440, 232), "card.rename", isSmall: true)
    {
        _wantName = Ui.Input(View, "WantName", Place.TopStrip(56, 58, 40, 40), "");
        _wantName.Confirmed += Modifyname;
        _rule = GameText.Create(View, "Rule", Place.TopStrip(24, 116, 40, 40), "profile.name_rule", 16, Palette.InkSoft).Owner;
        _emptyHint = GameText.Create(View, "EmptyHint", Place.TopStrip(24, 116, 40, 40), "profile.name_empty", 16, Palette.Lacquer).Owner;
        _confirm = Button(View, "Confirm", Place.Bottom(200, 64, 22), "ok", Modifyname);
    }

    public event Action? Renamed;

    protected override void Opened()
    {
        _wantName.Value = NewcomerName.IsOne(UserInfo.niCheng) ? "" : UserInfo.niCheng;
        _wantName.Focus();
        _confirm.Interactable = true;
        ShowHint(isEmpty: false);
    }

    [GeneratedRegex("^[\u4E00-\u9FA5A-Za-z0-9]+$")]
    private static partial Regex Pattern();

    /// <summary>A Chinese sign takes the room of two letters and a half.</summary>
    static bool Fits(string name) => name.Length <= (name.All(char.IsAscii) ? MostLetters : MostSigns);

    void Modifyname()
    {
        // Confirming in the input field bypasses the button, so its state is tested here to stop a
        // second request.
        if (!_confirm.Interactable) return;
        string name = _wantName.Value.Trim();
        ShowHint(name == "");
        if (name == "") return;
        // The first fault found wins. Pattern runs before Fits, so a name that isn't ASCII there
        // contains Chinese signs.
        string? fault = name == UserInfo.niCheng ? "profile.name_same" : !Pattern().IsMatch(name) ? "profile.name_signs" : !Fits(name) ? "profile.name_long"
            : ShieldedWordCheck.Instance.WordsCheck(name) ? "server.name_words" : null;
        if (fault != null)
        {
            Const.ShowDescPanel("", fault, _wantName.Focus);
            return;
        }
        _confirm.Interactable = false;
        Patience patience = new(() => Settle("network.retry_name"));
        MyGameServer.SetUserName(name, outcome =>
        {
            if (outcome == 1)
            {
                // Stored before the Exists test, because the server has already agreed even if the
                // panel is gone.
                UserInfo.niCheng = name;
                if (this.Exists())
                {
                    Hide();
                    Renamed?.Invoke();
                }
            }
            if (patience.End()) Settle(outcome switch { 1 => "profile.name_changed", 2 => MyGameServer.errorMsg, _ => "network.retry_name" });
        });
    }

    /// <summary>
    /// Both texts occupy the same strip, so exactly one is active.
    /// </summary>
    void ShowHint(bool isEmpty) => (_rule.Active, _emptyHint.Active) = (!isEmpty, isEmpty);

    void Settle(string message)
    {
        if (this.Exists()) _confirm.Interactable = true;
        Const.ShowDescPanel("", message, null);
    }
}
