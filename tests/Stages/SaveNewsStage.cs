namespace Lanting;

/// <summary>What a player reads whose town was restored.</summary>
public sealed class SaveNewsStage : Stage
{
    public override void Prepare() => StorageController.Tell(SaveNews.Elsewhere(new DateTime(2026, 12, 24, 12, 5, 0, DateTimeKind.Utc)));

    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => Panel.IsAnyShown);
    }
}
