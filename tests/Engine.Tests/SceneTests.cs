/*
 * Follows scenes from Register through Load to Unload, then checks that a new host starts clean
 * and how the clocks treat odd steps. Build puts a Probe on the root of each scene, and its lines
 * in _told show when the scene comes to life or goes. Loading runs over several frames, so the
 * tests step the host before they look.
 */
using static Lanting.Engine.Tests.Trees;

namespace Lanting.Engine.Tests;

public class SceneTests
{
    readonly List<string> _told = [];

    [Fact]
    public void A_held_scene_waits_and_then_replaces_the_others()
    {
        using HeadlessHost host = new();
        Register("Harbour");
        Register("Isle");
        Scenes.Load("Harbour");
        host.Step(5);
        _told.Clear();
        SceneLoad load = Scenes.Load("Isle", hold: true);
        Assert.Equal(0.225f, load.Progress, 3);
        // More steps than Build needs, so only the hold keeps progress at 0.9. Until it is lifted
        // the old scene stays active and the new one's hooks stay silent.
        host.Step(5);
        Assert.Equal((0.9f, "Harbour"), (load.Progress, Scenes.Active.Name));
        Assert.Empty(_told);
        load.Hold = false;
        host.Step(2);
        Assert.True(load.IsDone);
        // The old scene is gone completely before the new one is created.
        Assert.Equal(["Harbour disable", "Harbour destroy", "Isle create", "Isle enable", "Isle start"], _told);
        Assert.Equal("Isle", Assert.Single(Scenes.Loaded).Name);
        Assert.True(Time.SinceSceneLoad < 0.1f);
    }

    [Fact]
    public void Additive_scenes_come_and_go_beside_the_others()
    {
        using HeadlessHost host = new();
        Register("Harbour");
        Register("Map");
        Scenes.Load("Harbour");
        host.Step(5);
        // The scene can be had before it is built.
        Scene map = Scenes.Load("Map", additive: true).Scene;
        host.Step(5);
        Assert.Equal(["Harbour", "Map"], Scenes.Loaded.Select(scene => scene.Name));
        Assert.Equal(2, Scenes.FindAll<Probe>().Count);
        Assert.Same(map, Scenes.Active);
        IWait unload = Scenes.Unload(map);
        // Unloading waits for the next step.
        Assert.True(unload.KeepWaiting);
        host.Step();
        Assert.False(unload.KeepWaiting);
        Assert.Equal("Harbour", Scenes.Active.Name);

        // changed its mind before it was built
        Scenes.Unload(Scenes.Load("Map").Scene);
        // This load was not additive and would have replaced Harbour. Unloaded in time, it leaves
        // Harbour alone even after enough steps to finish.
        host.Step(5);
        Assert.Equal("Harbour", Assert.Single(Scenes.Loaded).Name);
    }

    [Fact]
    public void Two_games_in_one_process_do_not_see_each_other()
    {
        // Made outside both hosts and used in both, to show that its sample is made anew for each
        // game.
        Template lamp = new("Lamp", () => new SceneObject("any"));
        SceneObject sample;
        string folder;
        using (HeadlessHost first = new())
        {
            Register("Harbour");
            Scenes.Load("Harbour");
            first.Step(5);
            sample = lamp.Sample;
            folder = Files.DataFolder;
            // From here on things are left behind in static state: a listener, a posted call that
            // no step runs, a stored value and a stopped clock. The second host must meet none of
            // them.
            Input.Typed += letter => _told.Add("typed");
            MainThread.Post(() => _told.Add("posted"));
            DeviceStore.Set("lamp", 1);
            Time.Scale = 0;
            _told.Clear();
        }
        // Disposing the host says quit before it tears the scene down, and drops the posted call.
        Assert.Equal(["Harbour quit", "Harbour disable", "Harbour destroy"], _told);
        Assert.False(Directory.Exists(folder));
        _told.Clear();
        using HeadlessHost second = new();
        second.Type("x");
        Assert.Empty(_told);
        Assert.Empty(Scenes.Loaded);
        Assert.Throws<InvalidOperationException>(() => Scenes.Load("Harbour"));
        Assert.NotSame(sample, lamp.Sample);
        Assert.False(DeviceStore.Has("lamp"));
        Assert.Equal((1, 2), (Time.Scale, (int)Time.Frame));
    }

    [Fact]
    public void Minimised_time_arrives_in_one_frame()
    {
        using HeadlessHost host = new();
        Child(Root, "House").Add(new Probe("house", _told));
        host.Step();
        _told.Clear();
        DateTime before = Time.UtcNow;
        host.Minimise(25);
        Assert.Equal(["house pause", "house resume"], _told);
        // The full 25 s reach the unscaled delta and the date, but the scaled delta is held to 0.1
        // s, so the game does not leap ahead.
        Assert.Equal((25f, 0.1f, 25d), (Time.UnscaledDelta, Time.Delta, (Time.UtcNow - before).TotalSeconds));
    }

    [Fact]
    public void Clocks_stand_while_the_machine_steps_back()
    {
        using HeadlessHost host = new();
        host.Step(3);
        (double now, double unscaled) = (Time.Now, Time.UnscaledNow);
        // A negative step counts as no time: both clocks keep their value and the deltas are 0,
        // not -5.
        host.Step(seconds: -5);
        Assert.Equal((now, unscaled, 0f, 0f), (Time.Now, Time.UnscaledNow, Time.Delta, Time.UnscaledDelta));
    }

    void Register(string name) => Scenes.Register(name, root => Build(root, name));

    IEnumerator Build(SceneObject root, string name)
    {
        // Added before the first yield, so the probe exists while the scene is still being built.
        // The two yields stretch the building over frames, which the held and the unloaded load
        // depend on.
        root.Add(new Probe(name, _told));
        yield return null;
        yield return null;
    }
}
