using Lanting.Sound;

namespace Lanting;

/// <summary>What is heard of an island from where the camera is: its water, and the people of the houses in view.</summary>
public sealed class Earshot(Camera camera, IsometricGrid grid) : Component
{
    const float SecondsBetweenLooks = 0.5f;
    const int Columns = 8, Rows = 5;

    /// <summary>So many houses in view are a crowd.</summary>
    const float Crowd = 30;

    /// <summary>Who has a roof goes in when it rains, and when it gets dark.</summary>
    const float LeftOutside = 0.5f;

    float _sinceLook = SecondsBetweenLooks;

    protected override void OnUpdate()
    {
        _sinceLook += Time.UnscaledDelta;
        if (_sinceLook < SecondsBetweenLooks) return;
        _sinceLook = 0;
        RectF view = camera.View;
        Ambience.Hear(PlaceSound.Water, MathF.Sqrt(ShareOfWater(view)));
        float people = MathF.Sqrt(MathF.Min(1, HousesIn(view) / Crowd)) * MathF.Min(1, IslandCameraOperator.DefaultZoomSize / camera.OrthographicSize);
        if (TownPictures.Folk.IsWet) people *= LeftOutside;
        Ambience.Hear(PlaceSound.Market, people * MathHelper.Lerp(1, LeftOutside, TownPictures.Folk.Dusk));
    }

    /// <summary>Beyond the grid there is only the sea.</summary>
    float ShareOfWater(RectF view)
    {
        int water = 0;
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 place = new(view.X + view.Width * (i % Columns + 0.5f) / Columns, view.Y + view.Height * (i / Columns + 0.5f) / Rows);
            GridIndex cell = new(grid.GetGridPointForWorldPosition(new Vector3(place, 0)));
            if (!grid.IsWithinBounds(cell) || !grid[cell].Type.IsLand()) water++;
        }
        return water / (float)(Columns * Rows);
    }

    int HousesIn(RectF view)
    {
        int count = 0;
        foreach (GridTile tile in grid.Tiles)
            if (tile.IsHouse && view.Contains(new Vector2(tile.Transform.Position.X, tile.Transform.Position.Y))) count++;
        return count;
    }
}
