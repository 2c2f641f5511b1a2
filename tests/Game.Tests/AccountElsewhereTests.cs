namespace Lanting;

public class AccountElsewhereTests
{
    static string Message => PopupManagerView.Instance.TopPopup is GenericPopup popup ? popup.View.Find("Content/Texts/Body")!.Need<Text>().Value : "";

    static void Connect(TestGame game, string answer) =>
        game.Model.GameServer.GameBackendServer.GameBackendInstance.Connect(new ReadyLine(GSData.Parse(answer)!));

    [Fact]
    public void The_settings_lead_to_the_other_games() => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        game.Host.RunFor(0.5f);
        game.Host.Click("SettingsPopup/View/Settings/OtherGames");
        game.Host.RunFor(0.5f);
        Assert.Equal("vrp_OtherGames", ScreenView.CurrentScreenView);
        Assert.True(Scenes.FindObject("VRPMenuPopup")!.Find("View/OtherGames/None")!.IsActive);
    });

    [Fact]
    public void Every_answer_frees_the_log_in() => InTown.Play(game =>
    {
        Settings settings = game.Model.Device.Settings;
        game.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        game.Host.RunFor(0.5f);
        Button login = Scenes.FindObject("SettingsPopup")!.Find("View/Settings/SocialLogin")!.Need<Button>();

        game.Host.Click("SettingsPopup/View/Settings/SocialLogin");
        game.Host.RunFor(0.5f);
        Assert.Contains("Lanting ID", Message);
        Assert.Equal((true, false), (login.Interactable, settings.SocialAuthenticationAllowed));
        game.Host.Click("GenericPopup/View/Buttons/Green");
        game.Host.RunFor(0.5f);

        Connect(game, "{}");
        game.Host.Click("SettingsPopup/View/Settings/SocialLogin");
        game.Host.RunFor(0.5f);
        Assert.Equal((true, true), (login.Interactable, settings.SocialAuthenticationAllowed));

        game.Host.Click("SettingsPopup/View/Settings/SocialLogin");
        game.Host.RunFor(0.8f);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        game.Host.RunFor(0.8f);
        Assert.True(login.Interactable);

        foreach ((string button, bool isIn) in new[] { ("Red", true), ("Green", false) })
        {
            game.Host.Click("SettingsPopup/View/Settings/SocialLogin");
            game.Host.RunFor(0.8f);
            Assert.False(login.Interactable);
            game.Host.Click("GenericPopup/View/Buttons/" + button);
            game.Host.RunFor(0.8f);
            Assert.Equal((true, isIn), (login.Interactable, settings.SocialAuthenticationAllowed));
        }
    });

    [Theory]
    [InlineData("""{"error":{"Result":"AlreadyLinkedToSameUser"}}""", "already_linked")]
    [InlineData("""{"error":{"Result":"InvalidCode"}}""", "social_code_unknown")]
    [InlineData("""{"error":{"error":"timeout"}}""", "social_code_error")]
    [InlineData("{}", "link_account_success")]
    public void Linking_always_ends_with_a_message(string answer, string message) => InTown.Play(game =>
    {
        Connect(game, answer);
        game.Game.PopupManager.RequestPopup(new LinkConfirmPopupRequest("GOOSE-7", "Xiaoman", 12));
        game.Host.RunFor(0.5f);
        game.Host.Click("LinkConfirmPopup/View/Confirm");
        game.Host.RunFor(0.5f);
        Assert.Equal(Localization.Key(message).Translate(), Message);
        game.Host.Click("GenericPopup/View/Buttons/Green");
        game.Host.RunFor(0.5f);
        if (answer == "{}") game.WaitForTown();
        else Assert.True(PopupManagerView.Instance.GetPopup<LinkConfirmPopup>()!.Interactable);
    });

    [Fact]
    public void The_gazette_says_what_is_wrong() => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new VRPMenuPopupRequest(VRPMenuTab.NewsLetter));
        game.Host.RunFor(0.5f);
        VRPNewsLetterContentView gazette = Scenes.FindFirst<VRPNewsLetterContentView>()!;
        foreach ((string name, string email, string message) in new[] { ("", "a@b", "register_enter_name"), ("A", "b", "register_enter_emailaddress"), ("A", "a@b", "newsletter.closed") })
        {
            gazette.Submit(name, email);
            game.Host.RunFor(0.5f);
            Assert.Equal(Localization.Key(message).Translate(), Message);
            game.Host.Click("GenericPopup/View/Buttons/Green");
            game.Host.RunFor(0.5f);
        }
    });

    sealed class Dialog : INativeDialog
    {
        public Action<string> Press { get; private set; } = null!;
        public int TimesShown { get; private set; }
        public void Show(string title, string message, string[] buttons, int defaultIndex, int cancelIndex, Action<string> pressed) => (Press, TimesShown) = (pressed, TimesShown + 1);
    }

    sealed class Listener : Component, IConsentListener
    {
        public string Heard { get; private set; } = "";
        public void ReceiveMessage(string methodName, string text) => Heard = $"{methodName}: {text}";
    }

    [Fact]
    public void A_consent_is_asked_for_until_it_is_given_and_then_remembered()
    {
        using HeadlessHost host = new();
        SceneObject owner = new("Gate");
        Listener listener = owner.Add<Listener>();
        owner.SetParent(Scenes.Always.Root);
        Dialog dialog = new();
        WSAConsentRequester consent = new(dialog);
        Assert.Equal((false, false, 0), (consent.HasConsent, consent.HasRequestedConsent, consent.ConsentRequestTimeStamp));

        consent.ShowConsentDialog("title", "message", "terms", "accept", "quit", "Gate", "OnConsent");
        long first = consent.ConsentRequestTimeStamp;
        host.RunFor(5);
        dialog.Press("terms");
        Assert.Equal((2, false, true, true), (dialog.TimesShown, consent.HasConsent, consent.HasRequestedConsent, consent.IsShowingConsentDialog));
        Assert.InRange(consent.ConsentRequestTimeStamp - first, 4900, 5100);
        dialog.Press("accept");
        Assert.Equal((true, false, "OnConsent: Consent Given"), (new WSAConsentRequester(dialog).HasConsent, consent.IsShowingConsentDialog, listener.Heard));

        consent.ResetConsent();
        Assert.Equal((false, false, 0), (consent.HasConsent, consent.HasRequestedConsent, consent.ConsentRequestTimeStamp));
    }
}
