using System.Collections.Concurrent;
using Lanting.Art;

namespace Lanting;

public sealed class TownPicturesTests : IDisposable
{
    readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_building_has_a_picture()
    {
        Assert.Equal(306, BuildingLook.All.Count);
        foreach (BuildingLook look in BuildingLook.All)
            foreach (bool mirrored in new[] { false, true })
            {
                Assert.True(TownPictures.Building(look.Key, 0, mirrored).Size.X > 100);
                Assert.All(TownPictures.Moving(look.Key, 10, mirrored), frames => Assert.Equal(TownPainter.Phases, frames.Length));
            }
    }

    /// <summary>A look is a few words in a table, and a plan has to do with every size and level; what it can't do would only show as a pink house.</summary>
    [Fact]
    public void Every_building_can_be_painted_at_every_level()
    {
        ConcurrentBag<string> faults = [];
        Parallel.ForEach(BuildingLook.All, look =>
        {
            foreach (Recipe recipe in new[] { 0, 3, 5, 10 }.SelectMany(level => new[] { look.At(level, false), look.At(level, true) }))
                try
                {
                    TownPainter.Building(recipe);
                    for (int i = TownPainter.CountMoving(recipe); --i >= 0;) TownPainter.Moving(recipe, i, 0);
                }
                catch (Exception fault)
                {
                    faults.Add($"{recipe}: {fault.Message}");
                }
        });
        Assert.Empty(faults);
    }

    /// <summary>Nobody buys the same house under two names.</summary>
    [Fact]
    public void No_two_kinds_on_the_same_land_share_a_look() =>
        Assert.Empty(BuildingLook.All.GroupBy(look => (look.Look, look.Land, look.Size)).Where(same => same.Count() > 1).Select(same => string.Join(" = ", same.Select(look => look.Key))));

    [Fact]
    public void Every_tile_of_the_balance_has_a_picture()
    {
        foreach (string name in new[] { "Road", "Path", "River", "RoadOverPath", "RoadOverWater", "PathOverWater" })
            for (int joins = 0; joins < 16; joins++) Assert.NotNull(TownPictures.Road(name, joins));
        Assert.All(new Properties(new Dictionary<string, string>()).AllScenery, scenery => Assert.Contains(scenery.BaseKey, TownPainter.SceneryNames));
    }
}
