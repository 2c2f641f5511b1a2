/*
 * Holds the scripts of the feature guides: each class returns a list of steps, and
 * StepTutorialView plays it. State counts the steps from 1, so an inserted step shifts the numbers
 * of those behind it. A text goes on when the player continues, unless it is a task; a silent step
 * goes on when its IsDone turns true, and without one it waits until the tutorial changes State.
 * An empty last step finishes the guide as soon as it can be shown.
 */
namespace Lanting;

using static AdvisorPositionType;

// What the guides to single features say and point at, step by step.

public sealed class MoveTutorialView : StepTutorialView
{
    /// <summary>
    /// Compared with the type name of the top popup, so it must match exactly. A step without
    /// Window shows only while no popup is open.
    /// </summary>
    const string Window = nameof(BuildingPopup);
    const float LastLookSeconds = 2;

    KVOBuilding? _deaf;

    /// <summary>
    /// The second step is a task, so continuing cannot pass it. The last one has a Frame and a
    /// Shown and is therefore no IsEnd step: EndGuide finishes the guide after LastLookSeconds.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_move1", Left),
        new("tutorial_move_hold", Left) { Shade = false, IsTask = true, PointsAtBuilding = true },
        new("tutorial_move2", Left),
        new() { PointsAtBuilding = true },
        new("tutorial_move3", Left) { Shade = false, Window = Window, Frame = () => Part("Head") },
        new("tutorial_move4", Left) { Shade = false, Window = Window, Frame = FirstFact },
        new("tutorial_move5", Left) { Shade = false, Window = Window, Frame = () => Part("Upgrade") },
        new("tutorial_move6", Left) { Shade = false, Window = Window, Frame = () => Part("Functions") },
        new("tutorial_move7", Left) { Shade = false, Window = Window, Frame = () => Part("Functions/Move") },
        new("tutorial_move8", Left) { Shade = false, Window = Window, Frame = () => Part("Functions/Demolish") },
        new("tutorial_move9", Right) { Window = Window },
        new("tutorial_move10", Left) { Window = Window },
        new("tutorial_move11", Right) { Window = Window },
        new("tutorial_move12", Left) { Window = Window },
        new() { Window = Window, Frame = () => Part("Functions/Recycle"), Shown = () => After(LastLookSeconds, EndGuide) }
    ];

    public override void Deinitialize()
    {
        // Otherwise the delayed call could still come after the view has been put away.
        Cancel(EndGuide);
        base.Deinitialize();
    }

    /// <summary>
    /// Carry is compared with the step number, so it has to follow when steps are inserted before
    /// it.
    /// </summary>
    protected override bool IsHeld => Tutorial!.State == MoveTutorial.Carry;

    /// <summary>A tap would open its window; here it is to be carried.</summary>
    protected override void PointAt(KVOBuilding building)
    {
        base.PointAt(building);
        // The later step that points at the building leaves it alone, because there a tap has to
        // open the window.
        if (!IsHeld) return;
        _deaf = building;
        building.move = true;
    }

    protected override void LetGo()
    {
        // Show and Hide both come through here, so the flag is gone before the next step begins.
        if (_deaf != null) _deaf.move = false;
        _deaf = null;
        base.LetGo();
    }

    void EndGuide() => Tutorial?.Finish();
}

/// <summary>The warehouse.</summary>
public sealed class CangKuTutorialView : StepTutorialView
{
    const string Window = nameof(BuildingWarehousePopup);

    /// <summary>
    /// Every step needs the warehouse window; if it is closed, the guide rests at the same step.
    /// The second step scrolls to an empty slot each time it is shown and has no frame if it gets
    /// none.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_cangku1", Left) { Window = Window },
        new("tutorial_cangku2", Left) { Window = Window, Shade = false, Frame = () => (TopPopup as BuildingWarehousePopup)?.ScrollToAndGetEmptySlot() },
        new("tutorial_cangku3", Right) { Window = Window },
        new("tutorial_cangku4", Left) { Window = Window },
        new("tutorial_cangku5", Right) { Window = Window },
        new("tutorial_cangku6", Left) { Window = Window },
        new() { Window = Window }
    ];
}

/// <summary>Shops.</summary>
public sealed class ShangYeTutorialView : StepTutorialView
{
    const string Window = nameof(BuildingPopup);

    /// <summary>
    /// The third step waits for the window of a building that the tutorial explains; the window of
    /// another building shows nothing.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_shangye1", Left),
        new() { PointsAtBuilding = true },
        new("tutorial_shangye3", Left) { Window = Window },
        new() { Window = Window }
    ];
}

/// <summary>Community buildings.</summary>
public sealed class SheShiTutorialView : StepTutorialView
{
    const string Window = nameof(BuildingPopup);

    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_sheshi1", Left),
        new() { PointsAtBuilding = true },
        new("tutorial_sheshi2", Left) { Window = Window, Shade = false, Frame = FirstFact },
        new("tutorial_sheshi3", Right) { Window = Window },
        new("tutorial_sheshi4", Left) { Window = Window },
        new("tutorial_sheshi5", Left) { Window = Window },
        new() { Window = Window }
    ];
}

public sealed class WatchTutorialView : StepTutorialView
{
    /// <summary>
    /// Const.jilu ends the second step at 1 and the sixth at 2. It is read only while no popup is
    /// open, so a window opened by the tap has to be closed first.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_watch1", Left),
        new() { Target = () => tools.HUDView.Reveal("Levels"), IsDone = () => Const.jilu == 1 },
        new("tutorial_watch2", Left),
        new("tutorial_watch3", Right),
        new("tutorial_watch4", Left),
        new() { Target = () => tools.HUDView.Reveal("MagnifyingGlass"), IsDone = () => Const.jilu == 2 },
        new("tutorial_watch5", Right),
        new("tutorial_watch6", Left),
        new("tutorial_watch7", Right),
        new()
    ];
}

/// <summary>Cultivation.</summary>
public sealed class XiuLianTutorialView : StepTutorialView
{
    const string Window = GuidedFeatures.CultivationWindow;

    /// <summary>
    /// Const.jilu1 has to be exactly 1 to end the Practise step and exactly 2 to end the Outfit
    /// step, both while the window is open.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_xiulian1", Left),
        new() { Target = () => tools.HUDView.Reveal("Cultivation") },
        new("tutorial_xiulian2", Left) { Window = Window },
        new() { Window = Window, Target = () => Part("Practise"), IsDone = () => Const.jilu1 == 1 },
        new("tutorial_xiulian3", Left) { Window = Window, Frame = () => Part("Backpack") },
        new("tutorial_xiulian4", Left) { Window = Window },
        new() { Window = Window, Target = () => Part("Outfit"), IsDone = () => Const.jilu1 == 2 },
        new("tutorial_xiulian5", Left) { Window = Window, Shade = false },
        new() { Window = Window }
    ];
}

/// <summary>The Book of Bonds.</summary>
public sealed class TianGongLuTutorialView : StepTutorialView
{
    const string Window = GuidedFeatures.FettersWindow;

    /// <summary>
    /// The third step needs an island without popups and the fourth the open window, so State has
    /// to move on between them.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_jieshao1", Right),
        new("tutorial_jieshao2", Left),
        new() { Target = () => tools.HUDView.Reveal("Fetters") },
        new("tutorial_jieshao3", Left) { Window = Window, Frame = () => Part("Bonds") },
        new("tutorial_jieshao4", Left) { Window = Window },
        new("tutorial_jieshao5", Left) { Window = Window },
        new() { Window = Window }
    ];
}

/// <summary>Friends.</summary>
public sealed class HaoYouTutorialView : StepTutorialView
{
    const string Window = GuidedFeatures.FriendsWindow;

    /// <summary>
    /// Const.jilu2 runs the other way round: 2 ends the Nearby step and 1 the Visit step. The last
    /// step names no window, so the guide finishes only once no popup is open.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_haoyou1", Left),
        new() { Target = () => tools.HUDView.Reveal("Friends") },
        new("tutorial_haoyou2", Left) { Window = Window },
        new() { Window = Window, Target = () => Part("Nearby"), IsDone = () => Const.jilu2 == 2 },
        new("tutorial_haoyou3", Left) { Window = Window },
        new() { Window = Window, Target = () => Part("Visit"), IsDone = () => Const.jilu2 == 1 },
        new()
    ];
}
