namespace Lanting;

/// <summary>The first island as a new player finds it.</summary>
public sealed class IslandStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => IsometricIsland.Current != null);
    }
}
