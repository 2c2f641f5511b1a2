namespace Lanting.Art;

enum Skin { Plaster, Brick, Planks, Adobe, Stone, Bamboo }

/// <summary>What a bay between two posts is filled with.</summary>
enum Bay { Plain, Lattice, Door, Open, Moon, Shutter, Stage }

/// <summary>A wall with its texture, timber frame and bays, painted flat.</summary>
static class Wall
{
    public static void Paint(Face face, Skin skin, SKColor post, params ReadOnlySpan<Bay> bays)
    {
        Cover(face, skin, 0, 0, face.Width, face.Height);
        float beam = Math.Min(4, face.Height * 0.12f), step = face.Width / Math.Max(1, bays.Length);
        for (int i = 0; i < bays.Length; i++)
            Openings.Paint(face, bays[i], i * step + 2.2f, beam + 2, step - 4.4f, face.Height - beam - 2, post);

        face.Rect(post, 0, 0, face.Width, beam);
        face.Rect(Palette.Gold.Towards(post, 0.35f), 0, beam, face.Width, 0.9f);
        face.Rect(Palette.StoneDark, 0, face.Height - 2.4f, face.Width, 2.4f);
        for (int i = 0; i <= bays.Length; i++)
        {
            float x = Math.Clamp(i * step - 1.6f, 0, face.Width - 3.2f);
            face.Rect(post.Towards(Palette.Outline, 0.35f), x, 0, 3.2f, face.Height - 1);
            face.Rect(post.Towards(SKColors.White, 0.14f), x, 0, 1.9f, face.Height - 1);
            face.Rect(Palette.Stone, x - 0.6f, face.Height - 3.4f, 4.4f, 3.4f, 0.8f);
        }
        face.Veil(new SKColor(0x2B, 0x14, 0x30), 0, 0, face.Width, Math.Min(17, face.Height * 0.6f), 0.62f, 0);
        face.Veil(new SKColor(0x50, 0x30, 0x28), 0, face.Height - 8, face.Width, 8, 0, 0.28f);
    }

    public static void Cover(Face face, Skin skin, float x, float y, float width, float height)
    {
        switch (skin)
        {
            case Skin.Plaster: Plaster(face, Palette.Plaster, x, y, width, height); break;
            case Skin.Adobe: Plaster(face, Palette.Adobe, x, y, width, height); break;
            case Skin.Brick: Blocks(face, Palette.Brick, 7, 3.2f, x, y, width, height); break;
            case Skin.Stone: Blocks(face, Palette.Stone, 9, 5.5f, x, y, width, height); break;
            case Skin.Planks: Boards(face, Palette.Plank, 4.4f, x, y, width, height); break;
            case Skin.Bamboo: Boards(face, Palette.Bamboo, 2.6f, x, y, width, height); break;
        }
    }

    static void Plaster(Face face, SKColor colour, float x, float y, float width, float height)
    {
        face.Rect(colour, x, y, width, height);
        for (int i = 0; i < width * height / 160; i++)
        {
            float w = face.Luck.Between(3, 12), h = face.Luck.Between(1.5f, 4);
            face.Rect(colour.Vary(face.Luck, 0.13f).Fade(0.5f), x + face.Luck.Next() * (width - w), y + face.Luck.Next() * (height - h), w, h, 1.5f);
        }
        if (height < 22) return;
        float foot = y + height - 7;
        Blocks(face, Palette.Brick, 6, 2.4f, x, foot, width, 7);
    }

    static void Blocks(Face face, SKColor colour, float length, float course, float x, float y, float width, float height)
    {
        face.Rect(colour.Towards(SKColors.White, 0.3f), x, y, width, height);
        int row = 0;
        for (float top = y; top < y + height - 0.3f; top += course, row++)
            for (float left = x - (row % 2) * length / 2; left < x + width; left += length)
            {
                float from = Math.Max(x, left), to = Math.Min(x + width, left + length - 0.5f);
                if (to - from > 0.6f)
                    face.Rect(colour.Vary(face.Luck, 0.13f), from, top, to - from, Math.Min(course - 0.5f, y + height - top), 0.5f);
            }
    }

    static void Boards(Face face, SKColor colour, float board, float x, float y, float width, float height)
    {
        face.Rect(colour.Towards(Palette.Outline, 0.55f), x, y, width, height);
        for (float left = x; left < x + width - 0.4f; left += board)
        {
            float w = Math.Min(board - 0.5f, x + width - left);
            face.Rect(colour.Vary(face.Luck, 0.14f), left, y, w, height);
            face.Rect(SKColors.White.Fade(0.2f), left, y, 0.7f, height);
        }
    }
}
