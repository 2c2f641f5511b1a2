namespace Lanting;

public sealed class WelcomeStage : Stage
{
    public override string Scene => "Welcome";
    public override IEnumerator Show(Model model) { yield break; }
}
