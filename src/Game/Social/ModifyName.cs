/*
 * Lets the player type a new name, checks it here and then asks the server. Enter and the button
 * both run Modifyname, which stops at an empty name or a forbidden character before any request is
 * sent.
 */
using System.Text.RegularExpressions;

namespace Lanting;

/// <summary>Asks for another name and has the server agree to it.</summary>
public sealed partial class ModifyName : Panel
{
    readonly InputField _wantName;
    readonly SceneObject _emptyHint;

    public ModifyName(SceneObject box) : base(box, Place.Center(520, 300), "card.rename")
    {
        _wantName = Ui.Input(View, "WantName", Place.TopStrip(56, 76, 60, 60), "");
        _wantName.Confirmed += Modifyname;
        _emptyHint = GameText.Create(View, "EmptyHint", Place.TopStrip(26, 138, 60, 60), "昵称为空，请重新输入！", 16, Palette.Lacquer).Owner;
        Button(View, "Confirm", Place.Bottom(200, 64, 46), "ok", Modifyname);
    }

    public event Action? Renamed;

    protected override void Opened()
    {
        _wantName.Value = UserInfo.niCheng;
        _emptyHint.Active = false;
    }

    /// <summary>
    /// Chinese characters from 4E00 to 9FA5, Latin letters and digits, at least one. "Li7" passes;
    /// "Li 7" fails, as Trim takes away only the outer spaces.
    /// </summary>
    [GeneratedRegex("^[\u4E00-\u9FA5A-Za-z0-9]+$")]
    private static partial Regex Pattern();

    void Modifyname()
    {
        string name = _wantName.Value.Trim();
        _emptyHint.Active = name == "";
        if (name == "") return;
        if (!Pattern().IsMatch(name))
        {
            Const.ShowDescPanel("", "昵称包含特殊字符，请重新输入！", null);
            return;
        }
        MyGameServer.SetUserName(name, outcome =>
        {
            if (outcome == 1)
            {
                // Changed only after the server agrees, and before Renamed, so that listeners
                // already read the new name.
                UserInfo.niCheng = name;
                Hide();
                Renamed?.Invoke();
            }
            Const.ShowDescPanel("", outcome switch { 1 => "昵称修改成功！", 2 => MyGameServer.errorMsg, _ => "您的网络不稳定，请稍后再试!" }, null);
        });
    }
}
