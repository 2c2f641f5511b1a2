namespace Lanting;

/// <summary>Fits itself to the screen when it is first seen and again whenever the window changes its size.</summary>
public abstract class ScreenFitter : Component
{
    protected override void OnStart()
    {
        Fit();
        Screen.Resized += Fit;
    }

    protected override void OnDestroy() => Screen.Resized -= Fit;

    protected abstract void Fit();
}
