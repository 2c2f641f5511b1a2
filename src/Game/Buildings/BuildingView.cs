namespace Lanting;

/// <summary>Shows a building's picture in a tile's looks, with banners, wheels and sails that move over it and smoke from its chimney.</summary>
static class BuildingView
{
    const float MovingFramesPerSecond = 8;

    public static void Show(GridTileSpriteRenderer looks, string key, int level, bool mirrored)
    {
        looks.SpriteRenderer.Sprite = TownPictures.Building(key, level, mirrored);
        Sprite[][] moving = TownPictures.Moving(key, level, mirrored);
        List<ChildSpriteRenderer> parts = looks.ChildSpriteRenderers;
        while (parts.Count > moving.Length)
        {
            parts[^1].Owner.Destroy();
            parts.RemoveAt(parts.Count - 1);
        }
        for (int i = 0; i < moving.Length; i++)
        {
            // Each banner has a wind of its own.
            int first = Dice.Range(0, moving[i].Length);
            Sprite[] frames = [.. moving[i][first..], .. moving[i][..first]];
            if (i < parts.Count)
            {
                parts[i].SetSprites(frames);
                continue;
            }
            ChildSpriteRenderer part = ChildSpriteRenderer.Create(looks.Owner, "Moving", Vector2.Zero, frames[0], 1, null, frames);
            part.AnimatedSprite!.FPS = MovingFramesPerSecond;
            part.SpriteRenderer.Enabled = looks.SpriteRenderer.Enabled;
            parts.Add(part);
        }
        looks.SetSortingOrder(looks.SpriteRenderer.SortingOrder);
        if (TownPictures.Chimney(key, level, mirrored) is { } chimney) (looks.Owner.Get<ChimneySmoke>() ?? looks.Owner.Add(new ChimneySmoke(looks.SpriteRenderer))).Place = chimney;
    }
}
