namespace Lanting;

/// <summary>A server has refused somebody who may know it from another address. Enter and Escape give no key away.</summary>
public sealed class KeyQuestion : Panel
{
    const float Width = 600, AboveBody = 50, BelowBody = 110;

    static KeyQuestion? _instance;

    readonly Text _body;
    Action _give = null!, _keep = null!;

    KeyQuestion(SceneObject box) : base(box, Place.Center(Width, 0), "login.failed", isSmall: true)
    {
        _body = Ui.Text(View, "Body", Place.Fill(36, AboveBody, 36, BelowBody), "", 21);
        _body.Color = Palette.Ink;
        _body.Rich = false;
        Button(View, "Give", Place.BottomLeft(240, 64, 40, 24), "login.give_key", Give, "ui/button clay");
        WaysOn = [Button(View, "Keep", Place.BottomRight(240, 64, 40, 24), "login.keep_key", OnCloseClicked)];
    }

    /// <param name="reason">The server's words.</param>
    /// <param name="other">Whose key the player has; empty for the game's own server.</param>
    public static void Ask(string reason, string other, Action give, Action keep)
    {
        KeyQuestion question = MessagePanel.ForAllScenes(ref _instance, box => new KeyQuestion(box));
        (question._give, question._keep) = (give, keep);
        question._body.Value = Localization.Format(Localization.Key("login.known_body"), Localization.Literal(MessagePanel.Look(reason)),
            other == "" ? Localization.Key("login.this_computer") : Localization.Literal(other)).Translate();
        question.View.Rect.Size = new Vector2(Width, AboveBody + question._body.PreferredSize.Y + BelowBody);
        question.Show();
    }

    void Give()
    {
        Hide();
        _give();
    }

    protected override void OnCloseClicked()
    {
        base.OnCloseClicked();
        _keep();
    }
}
