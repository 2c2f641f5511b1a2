namespace Lanting;

/// <summary>The shop of the town: buildings, and money for those who are short of it.</summary>
public sealed class ShopPopup : Popup
{
    public static readonly Template Template = Ui.View("ShopPopup", Place.Fill(), box => new ShopPopup(box));

    ShopPopup(SceneObject box) : base(box, Place.Center(1130, 572, 0, -26)) => new PopupFrame(View, OnCloseClicked).Title = Localization.Key("treasures");

    public override string AnalyticsScreenName => "shop";
}
