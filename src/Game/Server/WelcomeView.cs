namespace Lanting;

/// <summary>The welcome screen: one button to enter until the log-in is built.</summary>
public sealed class WelcomeView : Component
{
    Model _model = null!;
    SceneLoader _sceneLoader = null!;

    public WelcomeView(SceneObject canvas)
    {
        _ = new TitleScenery(canvas);
        GameText.Caption(Ui.IconButton(canvas, "Enter", Place.Bottom(280, 74, 128), "ui/button red", Enter), "enter_town", 32);
    }

    public void Initialize(Model model, SceneLoader sceneLoader) => (_model, _sceneLoader) = (model, sceneLoader);

    void Enter() => _sceneLoader.LoadScene(new GameSceneRequest(_model));
}
