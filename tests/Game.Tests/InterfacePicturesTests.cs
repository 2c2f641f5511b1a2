using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Lanting;

public sealed class InterfacePicturesTests
{
    static readonly string[] Kinds = ["ui/", "menu/", "icon/", "currency/", "tile/", "sign/", "quest/", "surface/", "avatar/", "portrait/", "scene/", "wheel/", "fishing/", "pack/"];

    /// <summary>Names are plain words in the code, so a wrong one would only show as a pink square.</summary>
    [Fact]
    public void Every_name_in_the_game_has_a_picture()
    {
        using HeadlessHost host = new(new HostOptions());
        InterfacePictures.Register();
        string[] unknown = [.. Words(typeof(InterfacePictures).Assembly.Location)
            .Where(word => Array.Exists(Kinds, kind => word.StartsWith(kind) && word.Length > kind.Length) && !Pictures.Has(word) && !Pictures.Names.Any(name => name.StartsWith(word)))];
        Assert.Empty(unknown);
    }

    [Fact]
    public void Enumerations_find_their_pictures()
    {
        using HeadlessHost host = new(new HostOptions());
        InterfacePictures.Register();
        IEnumerable<string> names =
        [
            .. from type in Enum.GetNames<CurrencyType>() where type != "Unknown" from size in new[] { "Smallest", "Medium", "Large", "Special" } select $"currency/{type} {size}",
            .. from type in Enum.GetNames<GridTileIconType>() select "tile/" + type,
            .. from type in Enum.GetNames<UISpriteType>() select "sign/" + type,
            .. from type in Enum.GetNames<SurfaceType>() where type != "None" from part in new[] { "Icon", "Background", "Floor" } select $"surface/{type} {part}",
        ];
        Assert.All(names, name => Assert.True(Pictures.Has(name), name));
    }

    /// <summary>Every text constant of an assembly. A name that is put together counts by its beginning.</summary>
    static IEnumerable<string> Words(string assembly)
    {
        using PEReader file = new(File.OpenRead(assembly));
        MetadataReader reader = file.GetMetadataReader();
        List<string> words = [];
        for (UserStringHandle word = MetadataTokens.UserStringHandle(1); !word.IsNil; word = reader.GetNextHandle(word)) words.Add(reader.GetUserString(word));
        return words;
    }

    [Theory]
    [InlineData(-1, "avatar/0")]
    [InlineData(3, "avatar/3")]
    [InlineData(99, "avatar/0")]
    public void A_face_nobody_has_shows_the_first(int face, string picture)
    {
        using HeadlessHost host = new();
        InterfacePictures.Register();
        Assert.Equal(picture, PeoplePictures.Avatar(face).Name);
    }
}
