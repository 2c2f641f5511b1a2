namespace Lanting;

/// <summary>The advisor speaks over the dimmed town.</summary>
public sealed class GuideTalkStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>().Show(Localization.Key("tutorial.build_city_and_flourish"), AdvisorPositionType.Left, true, true, () => { });
        yield return Pictures.Load("portrait 2");
    }
}

/// <summary>The same from the other side, while the hand points at a button in the corner.</summary>
public sealed class GuideHandStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>().Show(Localization.Key("tutorial.treasure_chest_openable"), AdvisorPositionType.Left, false, false, null);
        Scenes.FindObject("TutorialPointer")!.Need<TutorialPointer>().Show(this, Scenes.FindFirst<HUDView>()!.ShopButton.MaskTransform, 0, true);
        yield return Pictures.Load("portrait 2");
    }
}
