namespace Lanting;

/// <summary>Sound, reminders, language, version and gift codes.</summary>
public sealed class SettingsPopup : Popup
{
    public static readonly Template Template = Ui.View("SettingsPopup", Place.Fill(), box => new SettingsPopup(box));

    readonly PopupFrame _frame;
    SceneLoader _sceneLoader = null!;
    Model _model = null!;

    SettingsPopup(SceneObject box) : base(box, Place.Center(860, 560)) => _frame = new PopupFrame(View, OnCloseClicked);

    public override string AnalyticsScreenName => "settings";

    public void Initialize(SceneLoader sceneLoader) => _sceneLoader = sceneLoader;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _model = model;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _frame.Title.LocalizedString = Localization.Key("settings_title");
    }
}
