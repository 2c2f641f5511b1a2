namespace Lanting;

/// <summary>Shows on the ground how far a landmark reaches.</summary>
public sealed class BoostUnderlay : Component
{
    public static BoostUnderlay Create(SceneObject parent)
    {
        SceneObject reach = parent.AddChild("Reach");
        reach.Add(new SpriteRenderer { Sprite = TownPictures.BoostedCell(), SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue });
        return reach.Add(new BoostUnderlay());
    }

    public void SetData(int widthInTiles, int buildingHeightInTiles)
    {
        Transform.LocalScale = new Vector3(widthInTiles, widthInTiles, widthInTiles);
        // The picture hangs from its lower corner; its middle belongs below the building's.
        Transform.LocalPosition = new Vector3(0, (buildingHeightInTiles - widthInTiles) * 0.5f * IsometricGrid.ElementSize.Y, 0);
    }
}
