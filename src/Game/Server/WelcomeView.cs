namespace Lanting;

/// <summary>The welcome screen: one button to enter until the log-in is built.</summary>
public sealed class WelcomeView : Component
{
    Model _model = null!;
    SceneLoader _sceneLoader = null!;

    public WelcomeView(SceneObject canvas)
    {
        _ = new TitleScenery(canvas);
        SceneObject enter = Ui.Button(canvas, "Enter", Place.Bottom(280, 74, 128), "", Enter, "ui/button red").Owner;
        GameText.Create(enter, "Caption", Place.Fill(bottom: 6), "enter_town", 32, Palette.PaperLight);
    }

    public void Initialize(Model model, SceneLoader sceneLoader) => (_model, _sceneLoader) = (model, sceneLoader);

    void Enter() => _sceneLoader.LoadScene(new GameSceneRequest(_model));
}
