using Lanting.Art;

namespace Lanting;

/// <summary>Everyone with a face, and what the player's own figure wears and practises with.</summary>
static class PeoplePictures
{
    /// <summary>What lies in bags and chests.</summary>
    public const string Goods = "goods";

    static readonly string[] Moods = ["calm", "happy", "laughing", "surprised", "sad", "scared", "angry", "smug"];

    /// <summary>How many faces a player can choose from.</summary>
    public static int Avatars => Cast.Avatars.Length;

    /// <summary>The number may come from the server: one that no face has shows the first.</summary>
    public static Sprite Avatar(int face) => Pictures.Get($"avatar/{(face >= 0 && face < Cast.Avatars.Length ? face : 0)}");

    /// <summary>Somebody of the town: never with the face that the player wears.</summary>
    public static Sprite Neighbour(int face) => Avatar(face == UserInfo.iconIndex ? (face + 1) % Avatars : face);

    public static void Register()
    {
        for (int i = 0; i < 27; i++) InterfacePictures.AddIcon("material/" + i, 96, Icons.MaterialOf(i), Goods);          // herbs of four tiers, then pills of five
        for (int i = 0; i < 45; i++) InterfacePictures.AddIcon("equipment/" + i, 96, Icons.Piece(i), Goods);             // set by set: hat, clothes, ornament
        for (int i = 0; i < Cast.Avatars.Length; i++)
        {
            int face = i;
            InterfacePictures.Add("avatar/" + i, 96, 96, a => a.At(0, 0, .96f, 0, ring => Cast.Avatar(ring, face)), default, InterfacePictures.Icons, isEnlarged: true);
        }
        PlayerFigure.RegisterPictures();
        // portrait/2 happy: a speaker of the story, half-length, at the size of a dialogue. They are large: each speaker is a
        // group of his own ("portrait 2"), to be loaded before a talk and released after it.
        for (int i = 0; i < Cast.Speakers.Length; i++)
            for (int m = 0; m < Moods.Length; m++)
            {
                (Person person, Mood mood) = (Cast.Speakers[i], (Mood)m);
                InterfacePictures.Add($"portrait/{i} {Moods[m]}", 480, 540, a => a.At(30, 32, 4.2f, 0, p => Portraits.Paint(p.Inked(.55f), person, mood)), default, "portrait " + i);
            }
    }
}
