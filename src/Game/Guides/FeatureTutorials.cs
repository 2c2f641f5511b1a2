namespace Lanting;

// Each explains one thing when the player first meets it. The numbers are those of the steps in its view.

/// <summary>Five buildings stand: how to move one, and what its window tells.</summary>
public sealed class MoveTutorial(StorageDictionary storage, TutorialManager manager) : FeatureTutorial(storage, manager, 0)
{
    public const int Carry = 2, OpenWindow = 4, Last = 15, Buildings = 5;

    public override TutorialType TutorialType => TutorialType.Move;
    public override bool CanBegin => base.CanBegin && Count<Building>() == Buildings;
    public override bool IsOutdated => Count<Building>() > Buildings;

    protected override bool Suits(KVOBuilding building) => building is KVOResidentialBuilding && IsAtRest(building);

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (request is BuildingPopupRequest && State == OpenWindow) GoTo(OpenWindow + 1);
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is BuildConfirmPopupRequest && State == Carry) GoTo(Carry + 1);
        else if (request is BuildingPopupRequest && State == Last) Finish();
    }
}

/// <summary>How the warehouse works.</summary>
public sealed class CangKuTutorial(StorageDictionary storage, TutorialManager manager) : FeatureTutorial(storage, manager, 1)
{
    public override TutorialType TutorialType => TutorialType.CangKu;
}

/// <summary>Opens the window of a building of the sort it explains.</summary>
public abstract class BuildingFeatureTutorial<TBuilding>(StorageDictionary storage, TutorialManager manager, int flag) : FeatureTutorial(storage, manager, flag) where TBuilding : KVOBuilding
{
    const int OpenWindow = 2, Buildings = 5;

    public override bool IsOutdated => base.IsOutdated || Count<TBuilding>() > Buildings;

    public override bool Explains(KVOBuilding building) => building is TBuilding;

    protected override bool Suits(KVOBuilding building) => building is TBuilding && IsAtRest(building) && building is not KVOCommercialBuilding { CurrencyConversionProcess: not null };

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (request is BuildingPopupRequest { Building: TBuilding } && State == OpenWindow) GoTo(OpenWindow + 1);
    }
}

/// <summary>What the window of a shop tells.</summary>
public sealed class ShangyeTutorial(StorageDictionary storage, TutorialManager manager) : BuildingFeatureTutorial<KVOCommercialBuilding>(storage, manager, 2)
{
    public override TutorialType TutorialType => TutorialType.ShangYe;
}

/// <summary>What the window of a community building tells.</summary>
public sealed class SheShiTutorial(StorageDictionary storage, TutorialManager manager) : BuildingFeatureTutorial<KVOCommunityBuilding>(storage, manager, 3)
{
    public override TutorialType TutorialType => TutorialType.SheShi;
}

/// <summary>The two ways to look at a full town.</summary>
public sealed class WatchTutorial(StorageDictionary storage, TutorialManager manager) : FeatureTutorial(storage, manager, 4)
{
    const int Buildings = 14;

    public override TutorialType TutorialType => TutorialType.Watch;
    public override bool IsOutdated => base.IsOutdated || Count<Building>() > Buildings;
}

/// <summary>Leads into a window of the display, whose opening ends the step.</summary>
public abstract class WindowTutorial(StorageDictionary storage, TutorialManager manager, int flag, int openStep, string window) : FeatureTutorial(storage, manager, flag)
{
    protected override void OnPopupOpened(PopupRequest request)
    {
        if (State == openStep && request.PopupType.Name == window) GoTo(openStep + 1);
    }
}

/// <summary>Cultivation: practice, herbs and clothes.</summary>
public sealed class XiuLianTutorial(StorageDictionary storage, TutorialManager manager) : WindowTutorial(storage, manager, 6, 2, GuidedFeatures.CultivationWindow)
{
    public const int Level = 13;

    public override TutorialType TutorialType => TutorialType.XiuLian;
    public override bool CanBegin => base.CanBegin && UserInfo.level == Level;
}

/// <summary>The Book of Bonds.</summary>
public sealed class TianGongLuTutorial(StorageDictionary storage, TutorialManager manager) : WindowTutorial(storage, manager, 5, 3, GuidedFeatures.FettersWindow)
{
    public const int Level = 17, Buildings = 20;

    public override TutorialType TutorialType => TutorialType.TianGongLu;
    public override bool CanBegin => base.CanBegin && UserInfo.level == Level && Count<Building>() >= Buildings;
    public override bool IsOutdated => base.IsOutdated || Count<KVOCommercialBuilding>() > Buildings && UserInfo.level > Level;
}

/// <summary>Friends: to find some, and to visit one.</summary>
public sealed class HaoYouTutorial(StorageDictionary storage, TutorialManager manager) : WindowTutorial(storage, manager, 7, 2, GuidedFeatures.FriendsWindow)
{
    public const int Level = 15;

    public override TutorialType TutorialType => TutorialType.HaoYou;
    public override bool CanBegin => !IsCompleted && !Const.isVisting && !Manager.WorldMap.IsVisible && Const.dianji && UserInfo.level == Level;
}
