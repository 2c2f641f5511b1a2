/*
 * Checks the life of scene objects and their components, and how transforms and siblings behave
 * when the tree changes. Probes write the hooks they receive to _told, and the tests compare that
 * list after stepping the host; Taken empties it between two phases. Hooks run during steps, so a
 * test that expects them needs a host, while the tests of transforms and order work on trees
 * without one.
 */
using static Lanting.Engine.Tests.Trees;

namespace Lanting.Engine.Tests;

public class ObjectTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty.
    /// </summary>
    readonly List<string> _told = [];

    [Fact]
    public void A_tree_wakes_together_and_leaves_in_two_steps()
    {
        using HeadlessHost host = new();
        SceneObject house = new("House"), door = Child(house, "Door"), cellar = Child(house, "Cellar");
        cellar.Active = false;
        house.Add(new Probe("house", _told));
        door.Add(new Probe("door", _told));
        cellar.Add(new Probe("cellar", _told));
        // Outside the root's tree a step calls no hook.
        host.Step();
        Assert.Empty(_told);

        house.SetParent(Root);
        host.Step(2);
        // Each hook reaches the whole tree, parents first, before the next hook begins. The
        // inactive cellar gets none of them.
        Assert.Equal(["house create", "door create", "house enable", "door enable", "house start", "door start"], Taken());

        house.Destroy();
        // Destroy ends Exists at once, for children too, but the house can still be found and no
        // hook runs before the next step.
        Assert.False(door.Exists());
        Assert.Same(house, Root.Find("House"));
        Assert.Empty(_told);
        host.Step();
        // The cellar is told of its end although it was never created or enabled.
        Assert.Equal(["house disable", "door disable", "house destroy", "door destroy", "cellar destroy"], Taken());
        Assert.Null(Root.Find("House"));
    }

    [Fact]
    public void A_hook_may_switch_off_or_destroy_its_own_object()
    {
        using HeadlessHost host = new();
        SceneObject hidden = new("Hidden"), gone = new("Gone");
        hidden.Add(new Probe("hidden", _told) { React = what => hidden.Active = false });
        gone.Add(new Probe("gone", _told) { React = what => gone.Destroy() });
        hidden.SetParent(Root);
        gone.SetParent(Root);
        host.Step(2);
        // Being off after its create, hidden gets neither enable nor start. gone calls Destroy
        // again from its destroy hook, which still comes only once.
        Assert.Equal(["hidden create", "gone create", "gone destroy"], Taken());
    }

    [Fact]
    public void A_faulty_hook_ends_only_its_own_call()
    {
        using HeadlessHost host = new();
        SceneObject house = new("House");
        house.Add(new Probe("faulty", _told) { React = what => throw new InvalidOperationException($"{what} fails (expected)") });
        house.Add(new Probe("sound", _told));
        house.SetParent(Root);
        host.Step();
        house.Destroy();
        host.Step();
        Assert.Equal(["create", "enable", "start", "disable", "destroy"], _told.Where(line => line.StartsWith("sound")).Select(line => line[6..]));
        // A probe notes the hook before React throws, so the five faulty calls are counted as
        // well.
        Assert.Equal(5, _told.Count(line => line.StartsWith("faulty")));
    }

    [Fact]
    public void A_component_leaves_alone_and_only_once()
    {
        using HeadlessHost host = new();
        SceneObject house = Child(Root, "House");
        Probe first = house.Add(new Probe("first", _told));
        house.Add(new Probe("second", _told));
        first.Destroy();
        Assert.NotSame(first, house.Get<Probe>());
        // The first probe is already hidden from Get, but no step has passed. Destroying its owner
        // now must not end it twice.
        house.Destroy();
        host.Step();
        Assert.Equal(1, _told.Count(line => line == "first destroy"));
        Assert.Equal(1, _told.Count(line => line == "second destroy"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(2, -3)]
    public void Changing_the_parent_can_keep_the_place_in_the_world(float scaleX, float scaleY)
    {
        SceneObject from = new("From", new Vector2(30, -40)), to = new("To", new Vector2(-500, 7)), kite = Child(from, "Kite", new Vector2(5, 6));
        from.Transform.LocalAngles = new Vector3(0, 0, 30);
        // Mirrored, but equally large both ways. An uneven scale here would shear the turned kite,
        // which position, angles and scale can't express.
        to.Transform.LocalScale = new Vector3(-2, 2, 1);
        kite.Transform.LocalScale = new Vector3(scaleX, scaleY, 1);
        kite.Transform.LocalAngles = new Vector3(0, 0, 70);
        Vector3[] before = Corners(kite);
        kite.SetParent(to, keepWorld: true);
        Assert.All(before.Zip(Corners(kite)), pair => Assert.True(Vector3.Distance(pair.First, pair.Second) < 0.001f));
    }

    [Fact]
    public void A_reader_of_changes_hears_of_parents_too()
    {
        SceneObject island = new("Island"), house = Child(island, "House");
        house.Transform.Changed = false;
        Assert.False(house.Transform.Changed);
        // Only the parent moves; the flag of the house must rise all the same.
        island.Transform.LocalPosition = Vector3.One;
        Assert.True(house.Transform.Changed);
    }

    [Fact]
    public void Siblings_keep_their_order()
    {
        SceneObject row = new("Row");
        for (int i = 0; i < 4; i++) Child(row, $"{i}");
        // 0123 becomes 0312; then 0 is sent to 99, which is cut to the last place: 3120.
        row.Child(3).SiblingIndex = 1;
        row.Child(0).SiblingIndex = 99;
        Assert.Equal("3120", string.Concat(Enumerable.Range(0, 4).Select(i => row.Child(i).Name)));
    }

    /// <summary>
    /// Three points fix position, angle, size and mirroring in the plane.
    /// </summary>
    static Vector3[] Corners(SceneObject item) => [item.Transform.ToWorld(Vector3.Zero), item.Transform.ToWorld(Vector3.UnitX), item.Transform.ToWorld(Vector3.UnitY)];

    List<string> Taken()
    {
        List<string> taken = [.. _told];
        _told.Clear();
        return taken;
    }
}
