using System.Collections.Concurrent;
using System.Reflection;

namespace Lanting.Art;

/// <summary>
/// Reads a look: a trade, then in any order what sets one kind apart from the others of its trade, as in
/// "teaHouse 3 gable jade red ~rose +Umbrella +TeaTable @Teapot ^Oven". A digit is the rank, ~ the cloth, + goods, @ the sign over
/// the door, ^ the large gear beside the house; plain words choose plan, roof, wall, posts, floor or number of storeys.
/// </summary>
static class Looks
{
    static readonly ConcurrentDictionary<string, Trade> Known = [];

    static readonly Dictionary<string, Prop> Props = Members<Prop>(typeof(Prop).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: true, IsSealed: true }).SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static)), field => (Prop)field.GetValue(null)!);

    static readonly Dictionary<string, Action<Stage>> Signs = typeof(Emblems).GetMethods(BindingFlags.Public | BindingFlags.Static)
        .ToDictionary(method => method.Name, method => method.CreateDelegate<Action<Stage>>());

    static readonly Dictionary<string, SKColor> Colours = new()
    {
        ["slate"] = Palette.SlateRoof, ["ink"] = Palette.InkRoof, ["jade"] = Palette.JadeRoof, ["rust"] = Palette.RustRoof, ["gold"] = Palette.GoldRoof, ["plum"] = Palette.PlumRoof,
        ["straw"] = Palette.Straw, ["moss"] = new(0x7C, 0x93, 0x55), ["coal"] = new(0x5B, 0x64, 0x74), ["turquoise"] = new(0x36, 0xA6, 0xA8), ["rose"] = new(0xD8, 0x6E, 0x86),
        ["amber"] = new(0xE9, 0x95, 0x25), ["sky"] = new(0x4C, 0x9C, 0xD0), ["vermilion"] = Palette.Vermilion, ["indigo"] = Palette.Indigo, ["leaf"] = new(0x5D, 0x9A, 0x3C),
        ["clay"] = new(0xC8, 0x86, 0x54), ["white"] = new(0xF4, 0xEC, 0xDC), ["night"] = new(0x3E, 0x42, 0x5C), ["copper"] = new(0xA9, 0x6A, 0x3B),
    };

    static readonly Dictionary<string, Func<Trade, Trade>> Words = new()
    {
        ["plaster"] = t => t with { OwnWall = Skin.Plaster }, ["brick"] = t => t with { OwnWall = Skin.Brick }, ["wood"] = t => t with { OwnWall = Skin.Planks },
        ["adobe"] = t => t with { OwnWall = Skin.Adobe }, ["stone"] = t => t with { OwnWall = Skin.Stone }, ["bamboo"] = t => t with { OwnWall = Skin.Bamboo },
        ["red"] = t => t with { Post = Palette.Vermilion }, ["tiles"] = t => t with { OwnCover = Cover.Tiles }, ["thatch"] = t => t with { OwnCover = Cover.Thatch }, ["flat"] = t => t with { OwnCover = Cover.Flat },
        ["gabled"] = t => t with { Hip = 0 }, ["half"] = t => t with { Hip = 0.55f }, ["hipped"] = t => t with { Hip = 1 },
        ["low"] = t => t with { Storeys = 1 }, ["two"] = t => t with { Storeys = 2 }, ["three"] = t => t with { Storeys = 3 },
        ["dirt"] = t => t with { OwnFloor = Floor.Dirt }, ["lawn"] = t => t with { OwnFloor = Floor.Lawn }, ["slabs"] = t => t with { OwnFloor = Floor.Slabs },
        ["boards"] = t => t with { OwnFloor = Floor.Boards }, ["sand"] = t => t with { OwnFloor = Floor.Sand },
        ["fenced"] = t => t with { Fence = Fence.Bamboo }, ["walled"] = t => t with { Fence = Fence.Wall }, ["railed"] = t => t with { Fence = Fence.Railing }, ["unfenced"] = t => t with { Fence = Fence.None },
    };

    public static Trade Of(string look) => Known.GetOrAdd(look, Read);

    static Trade Read(string look)
    {
        string[] words = look.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Trade trade = Find(Trades.All, words[0], look);
        var goods = new List<Prop>();
        foreach (string word in words.AsSpan(1))
            switch (word[0])
            {
                case >= '1' and <= '5': trade = trade with { Rank = word[0] - '0' }; break;
                case '~': trade = trade with { Cloth = Find(Colours, word[1..], look) }; break;
                case '+': goods.Add(Find(Props, word[1..], look)); break;
                case '@': trade = trade with { Emblem = Find(Signs, word[1..], look) }; break;
                case '^': trade = trade with { Gear = Find(Props, word[1..], look) }; break;
                default:
                    if (Words.TryGetValue(word, out var change)) trade = change(trade);
                    else if (Colours.TryGetValue(word, out SKColor roof)) trade = trade with { OwnRoof = roof };
                    else trade = trade with { Plan = Find(Plans.All, word, look) };
                    break;
            }
        return goods.Count > 0 ? trade with { Goods = [.. goods] } : trade;
    }

    static T Find<T>(IReadOnlyDictionary<string, T> table, string word, string look) =>
        table.TryGetValue(word, out T? found) ? found : throw new ArgumentException($"the look \"{look}\" asks for \"{word}\", which nobody paints");

    static Dictionary<string, T> Members<T>(IEnumerable<FieldInfo> fields, Func<FieldInfo, T> read) =>
        fields.Where(field => field.FieldType == typeof(T)).ToDictionary(field => field.Name, read);
}
