namespace Lanting;

/// <summary>
/// Features whose guides lead into a window of their own. A guide to a window that doesn't exist would lock the screen, so each
/// waits until its feature is named in <see cref="Ready"/>. The parts it points at are found by the names of their objects.
/// </summary>
public static class GuidedFeatures
{
    /// <summary>Add a guide together with the feature's window.</summary>
    public static readonly HashSet<TutorialType> Ready = [TutorialType.XiuLian, TutorialType.TianGongLu, TutorialType.HaoYou];

    /// <summary>Parts: Practise, Backpack, Outfit. Sets <see cref="Const.jilu1"/>.</summary>
    public const string CultivationWindow = "XiuLianPopup";

    /// <summary>Parts: Nearby, Visit. Sets <see cref="Const.jilu2"/>.</summary>
    public const string FriendsWindow = "FriendsPopup";

    /// <summary>Part: Bonds.</summary>
    public const string FettersWindow = "FetterPopup";
}
