namespace Lanting;

/// <summary>The first island as a new player finds it.</summary>
public sealed class IslandStage : Stage
{
    public override float SecondsToSettle => 1;

    public override IEnumerator Show(Model model)
    {
        yield break;
    }
}
