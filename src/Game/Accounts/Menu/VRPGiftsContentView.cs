namespace Lanting;

/// <summary>Gifts among friends by code. Its tab is hidden: gift codes have their page in the settings.</summary>
public sealed class VRPGiftsContentView : VRPMenuContentView
{
    readonly LocalizedText _friendCodeLabel;
    readonly InputField _codeField;
    readonly Button _redeemButton, _closeButton;

    public VRPGiftsContentView(SceneObject box)
    {
        _friendCodeLabel = GameText.Create(box, "FriendCode", Place.TopStrip(40, 40), 22, Palette.Ink);
        _codeField = Ui.Input(box, "Code", Place.TopStrip(56, 110, 140, 140), "");
        _redeemButton = Panel.Button(box, "Redeem", Place.Top(220, 66, 200, -120), "gift_code.redeem", OnRedeemClicked, "ui/button gold");
        _closeButton = Panel.Button(box, "Close", Place.Top(220, 66, 200, 120), "ok", () => Popup.OnCloseClicked(), "ui/button paper");
    }

    public override VRPMenuTab Tab => VRPMenuTab.Gifts;
    public override ILocalizedString HeaderText => Localization.Key("VRP_MENU_GIFTS");

    public override void Initialize(VRPMenuPopup popup, Town town)
    {
        base.Initialize(popup, town);
        SetFriendCode("");
    }

    public void OnRedeemClicked() { }

    public void SetFriendCode(string code) => _friendCodeLabel.LocalizedString =
        Localization.Format(Localization.Key("loading_screen.social_your_friendcode"), code == "" ? Localization.Key("social_loading") : Localization.Literal(code));

    public void DisableInput()
    {
        SpinnerManager.PushSpinnerRequest(this);
        _codeField.Interactable = _redeemButton.Interactable = _closeButton.Interactable = false;
    }

    public void EnableInput()
    {
        _codeField.Interactable = _redeemButton.Interactable = _closeButton.Interactable = true;
        SpinnerManager.PopSpinnerRequest(this);
    }

    public void ShowErrorPopup(ILocalizedString text) => PopupManager.RequestPopup(new GenericPopupRequest("gift_error", enqueue: false)
        .SetTexts(Localization.Key("error"), text)
        .SetGreenOkButton());
}
