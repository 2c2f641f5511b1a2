/*
 * Holds a loading screen in view: CoverStage hands the loader a HalfWay request for the chosen
 * screen, and that request does not bring its progress to the end.
 */
namespace Lanting;

/// <summary>A switch of scenes that stays half-way, to look at its screen.</summary>
sealed class HalfWay(string screen, bool fails = false) : SceneRequest
{
    public override string SceneName => "Welcome";
    public override string LoaderSceneName => screen;
    public override float LoadingWeight => 1;

    public override IEnumerator LoadDuringSceneSwitch()
    {
        Progress = 0.6f;
        // The condition stays true, so this wait never ends. With fails, the routine ends after a
        // single null, with Progress still at 0.6.
        yield return fails ? null : Wait.While(() => true);
    }
}

public abstract class CoverStage(string screen, bool fails = false) : Stage
{
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        Loader.LoadScene(new HalfWay(screen, fails));
        yield break;
    }
}

public sealed class SplashStage() : CoverStage("SplashMirvane");
public sealed class LoadingStage() : CoverStage("Loading");

/// <summary>Not even an earlier copy is good.</summary>
public sealed class BeginAnewStage() : CoverStage("SplashMirvane", fails: true);
public sealed class StartFailedStage() : CoverStage("SplashMirvane", fails: true)
{
    /// <summary>
    /// Puts a copy under "player", stamped with the present time, into the store, which
    /// BeginAnewStage does not do.
    /// </summary>
    public override void Prepare() => new SaveCopies(StorageController.StoragePath).Add("player", Time.UtcNow, new SaveWriter().Write([]).Span);
}
