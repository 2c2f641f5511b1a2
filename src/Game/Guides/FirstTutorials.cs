namespace Lanting;

// A newcomer's first minutes: a welcome, a home, a road, a shop, a place to enjoy, and the ribbon before the first door.
// All but the welcome are for the first level only.

public sealed class StartTutorial(StorageDictionary storage, TutorialManager manager) : StepTutorial(storage, manager)
{
    const int LastText = 5;

    public override TutorialType TutorialType => TutorialType.Start;
    public override bool CanBegin => base.CanBegin && GameInfo.IsTutorialHide == 1;

    public override void TextShown()
    {
        if (State == LastText) Finish();
        else base.TextShown();
    }
}

/// <summary>After four texts a road has to reach a home.</summary>
public sealed class BuildRoadTutorial(StorageDictionary storage, TutorialManager manager) : StepTutorial(storage, manager)
{
    public override TutorialType TutorialType => TutorialType.BuildRoad;
    public override bool CanBegin => base.CanBegin && Manager.IsTutorialFinished(TutorialType.BuildResidential) && UserInfo.level < 2;
}

/// <summary>The first home is finished and waits for the player's tap. Its end is the end of the opening guide.</summary>
public sealed class JianCaiTutorial(StorageDictionary storage, TutorialManager manager) : StepTutorial(storage, manager)
{
    public const int Ribbon = 4, Farewell = 5;

    public override TutorialType TutorialType => TutorialType.JianCai;
    public override bool CanBegin => base.CanBegin && Manager.IsTutorialFinished(TutorialType.BuildCommunity) && UserInfo.level < 2;

    public override void TextShown()
    {
        if (State == Farewell) Finish();
        else base.TextShown();
    }

    protected override bool Suits(KVOBuilding building) => building is KVOResidentialBuilding { State: BuildingState.WaitingForConstructionFinish, IsUpgrading: false };
}
