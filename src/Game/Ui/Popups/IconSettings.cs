namespace Lanting;

/// <summary>The picture of a message: a building or a large icon, and a small one beside it, each kept within limits.</summary>
public sealed record IconSettings(BuildingProperties? Building, Sprite? LargeIcon, Sprite? SmallIcon = null, Sprite? Background = null)
{
    public (float Min, float Max) LargeSize { get; init; } = (88, 240);
    public (float Min, float Max) SmallSize { get; init; } = (48, 128);

    /// <summary>False when there is nothing to show.</summary>
    public bool ApplyTo(BuildingImage buildingImage, Image smallImage)
    {
        if (Building != null) buildingImage.Initialize(Building, LargeSize.Max);
        else if (LargeIcon != null) buildingImage.Initialize(LargeIcon, Background ?? Pictures.Get("sign/GenericPopupDefaultIconBackground"));
        else return false;
        smallImage.Owner.Active = SmallIcon != null;
        smallImage.Sprite = SmallIcon;
        if (SmallIcon != null) smallImage.Rect.Size = Vector2.Clamp(SmallIcon.Size, new Vector2(SmallSize.Min), new Vector2(SmallSize.Max));
        return true;
    }
}
