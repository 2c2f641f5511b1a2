namespace Lanting.Art;

/// <summary>Doors, lattice windows and open shop fronts.</summary>
static class Openings
{
    static readonly SKColor Dark = new(0x4A, 0x22, 0x1E);

    public static void Paint(Face face, Bay bay, float x, float y, float width, float height, SKColor post)
    {
        switch (bay)
        {
            case Bay.Lattice: Lattice(face, x + width * 0.17f, y + height * 0.16f, width * 0.66f, height * 0.46f, post); break;
            case Bay.Door: Door(face, x + width * 0.08f, y + height * 0.06f, width * 0.84f, height * 0.92f, post); break;
            case Bay.Open: Open(face, x, y, width, height - 1); break;
            case Bay.Moon: Moon(face, x + width / 2, y + height * 0.42f, Math.Min(width, height) * 0.36f, post); break;
            case Bay.Stage: Stage(face, x, y, width, height); break;
            case Bay.Shutter: Shutter(face, x + width * 0.14f, y + height * 0.16f, width * 0.72f, height * 0.44f, post); break;
        }
    }

    /// <summary>Lamp-lit paper behind a wooden grid.</summary>
    static void Lattice(Face face, float x, float y, float width, float height, SKColor post)
    {
        face.Rect(post.Towards(Palette.Outline, 0.3f), x - 1.4f, y - 1.4f, width + 2.8f, height + 2.8f, 0.6f);
        face.Rect(Palette.Window, x, y, width, height);
        face.Veil(new SKColor(0xFF, 0x9A, 0x3C), x, y, width, height, 0, 0.5f);
        int columns = Math.Max(2, (int)(width / 3.4f)), rows = Math.Max(2, (int)(height / 4.2f));
        for (int i = 1; i < columns; i++) face.Line(post, 0.75f, x + width * i / columns, y, x + width * i / columns, y + height);
        for (int i = 1; i < rows; i++) face.Line(post, 0.75f, x, y + height * i / rows, x + width, y + height * i / rows);
        face.Rect(post.Towards(SKColors.White, 0.12f), x - 2.2f, y + height + 1, width + 4.4f, 1.7f);
    }

    static void Door(Face face, float x, float y, float width, float height, SKColor post)
    {
        face.Rect(Palette.Lacquer, x - 1, y - 1, width + 2, height + 1);
        float leaf = width / 2 - 0.4f;
        for (int i = 0; i < 2; i++)
        {
            float left = x + i * (leaf + 0.8f);
            face.Rect(post.Towards(Palette.Vermilion, 0.5f), left, y, leaf, height);
            face.Rect(Palette.Glow, left + leaf * 0.18f, y + height * 0.08f, leaf * 0.64f, height * 0.36f);
            for (int k = 1; k < 4; k++) face.Line(post, 0.6f, left + leaf * 0.18f, y + height * (0.08f + 0.09f * k), left + leaf * 0.82f, y + height * (0.08f + 0.09f * k));
            face.Line(post, 0.6f, left + leaf * 0.5f, y + height * 0.08f, left + leaf * 0.5f, y + height * 0.44f);
            face.Rect(post.Towards(Palette.Outline, 0.2f), left + leaf * 0.18f, y + height * 0.55f, leaf * 0.64f, height * 0.34f, 0.5f);
            face.Disc(Palette.Gold, i == 0 ? left + leaf - 1.2f : left + 1.2f, y + height * 0.52f, 0.95f);
        }
    }

    /// <summary>A shop without a front wall: shelves in lamp light, a counter below.</summary>
    static void Open(Face face, float x, float y, float width, float height)
    {
        face.Rect(Dark, x, y, width, height);
        face.Veil(Palette.Hearth, x, y, width, height, 0.25f, 0.75f);
        float shelf = height * 0.26f;
        for (int row = 0; row < 2; row++)
        {
            float top = y + height * 0.1f + row * shelf;
            for (float left = x + 1.5f; left < x + width - 3; left += 3.6f)
            {
                SKColor ware = face.Luck.Pick(Palette.Clay, Palette.Porcelain, Palette.Vermilion, Palette.Jade, Palette.Straw, Palette.Indigo);
                float h = face.Luck.Between(2.5f, shelf - 2);
                face.Rect(ware.Towards(Dark, 0.25f), left, top + shelf - 1.2f - h, 2.7f, h, 0.9f);
            }
            face.Rect(Palette.Plank.Towards(Dark, 0.3f), x, top + shelf - 1.2f, width, 1.1f);
        }
        float counter = height * 0.27f;
        face.Rect(Palette.Timber, x, y + height - counter, width, counter);
        face.Rect(Palette.Plank.Towards(SKColors.White, 0.25f), x - 0.6f, y + height - counter, width + 1.2f, 1.7f);
        for (float left = x + 4; left < x + width; left += 6) face.Line(Palette.TimberDark, 0.5f, left, y + height - counter + 2, left, y + height);
    }

    /// <summary>Red curtains drawn aside from a lit backcloth.</summary>
    static void Stage(Face face, float x, float y, float width, float height)
    {
        face.Rect(Palette.Glow, x, y, width, height);
        face.Veil(new SKColor(0xD8, 0x50, 0x28), x, y, width, height, 0.15f, 0.6f);
        face.Disc(Palette.Paper, x + width / 2, y + height * 0.42f, Math.Min(width, height) * 0.22f);
        for (int side = 0; side < 2; side++)
            for (int fold = 0; fold < 3; fold++)
            {
                float w = width * 0.09f, left = side == 0 ? x + fold * w : x + width - (fold + 1) * w;
                face.Rect(fold == 1 ? Palette.Vermilion : Palette.Vermilion.Lit(0.55f), left, y, w, height * (1 - fold * 0.1f));
            }
        face.Rect(Palette.Vermilion, x, y, width, height * 0.14f);
        face.Rect(Palette.Gold, x, y + height * 0.14f, width, 1.1f);
    }

    static void Moon(Face face, float x, float y, float radius, SKColor post)
    {
        face.Disc(post.Towards(Palette.Outline, 0.2f), x, y, radius + 1.6f);
        face.Disc(Palette.Glow, x, y, radius);
        for (int i = -1; i <= 1; i++)
        {
            float offset = i * radius * 0.5f, half = MathF.Sqrt(radius * radius - offset * offset);
            face.Line(post, 0.8f, x + offset, y - half, x + offset, y + half);
            face.Line(post, 0.8f, x - half, y + offset, x + half, y + offset);
        }
    }

    static void Shutter(Face face, float x, float y, float width, float height, SKColor post)
    {
        face.Rect(Dark, x, y, width, height);
        face.Veil(Palette.Hearth, x, y, width, height, 0.1f, 0.6f);
        float leaf = width * 0.3f;
        face.Rect(post.Towards(Palette.Jade, 0.4f), x - leaf * 0.7f, y - 0.5f, leaf, height + 1);
        face.Rect(post.Towards(Palette.Jade, 0.4f), x + width - leaf * 0.3f, y - 0.5f, leaf, height + 1);
        face.Line(post, 0.7f, x + width / 2, y, x + width / 2, y + height);
        face.Rect(Palette.Plank, x - 1, y + height, width + 2, 1.6f);
    }
}
