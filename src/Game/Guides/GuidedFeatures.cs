namespace Lanting;

/// <summary>The windows that guides lead into. The parts they point at there are found by the names of their objects.</summary>
public static class GuidedFeatures
{
    /// <summary>Parts: Practise, Backpack, Outfit. Sets <see cref="Const.jilu1"/>.</summary>
    public const string CultivationWindow = "XiuLianPopup";

    /// <summary>Parts: Nearby, Visit. Sets <see cref="Const.jilu2"/>.</summary>
    public const string FriendsWindow = "FriendsPopup";

    /// <summary>Part: Bonds.</summary>
    public const string FettersWindow = "FetterPopup";
}
