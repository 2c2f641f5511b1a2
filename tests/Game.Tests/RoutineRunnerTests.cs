/*
 * Checks when RoutineRunner advances its iterators and when ActionInvoker calls its actions.
 * Frames pass only when a test steps the HeadlessHost or runs it for some seconds, and whatever
 * has run leaves a word in `_told`, whose length is then compared.
 */
namespace Lanting;

public sealed class RoutineRunnerTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly RoutineRunner _runner = new("Runner");
    readonly List<string> _told = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Waits_that_are_over_cost_no_frame_but_never_hang_the_game()
    {
        // A wait of zero seconds is over at once, so the runner goes on in the same frame. As
        // `Repeat` never ends, it has to stop at 100 steps a frame: 100 on starting, 200 after the
        // next frame.
        _runner.StartRoutine(Repeat(Wait.Seconds(0)));
        Assert.Equal(100, _told.Count);
        _host.Step();
        Assert.Equal(200, _told.Count);
    }

    [Fact]
    public void Routines_from_other_threads_begin_next_frame_in_order()
    {
        Thread worker = new(() =>
        {
            _runner.StartRoutine(Say("first"));
            _runner.StartRoutine(Say("second"));
        });
        worker.Start();
        worker.Join();
        Assert.Empty(_told);
        _host.Step();
        Assert.Equal(["first", "second"], _told);
    }

    [Fact]
    public void A_routine_runs_once_and_can_be_started_again_after_its_end()
    {
        IEnumerator routine = Repeat(null);
        _runner.StartRoutine(routine);
        // The second start must be ignored: one step on starting and one in each of two frames
        // make 3, where a doubled routine would make more.
        _runner.StartRoutine(routine);
        _host.Step(2);
        Assert.Equal(3, _told.Count);

        _runner.StopRoutine(routine);
        _host.Step();
        Assert.Equal(3, _told.Count);

        // The stopped iterator goes on from where it was and adds the fourth step. `Release` then
        // ends it and refuses later starts, so the count stays at 4.
        _runner.StartRoutine(routine);
        _runner.Release();
        _runner.StartRoutine(Say("too late"));
        _host.Step(2);
        Assert.Equal(4, _told.Count);
    }

    [Fact]
    public void An_action_asked_for_twice_runs_once_at_the_earlier_time()
    {
        Component owner = Scenes.Always.Root.Add<AutoSaver>();
        ActionInvoker.Invoke(owner, Tell, 1);
        ActionInvoker.Invoke(owner, Tell, 0.5f);
        _host.RunFor(0.6f);
        Assert.Single(_told);
        Assert.False(ActionInvoker.IsInvoking(owner, Tell));
        _host.RunFor(1);
        Assert.Single(_told);

        ActionInvoker.InvokeRepeating(owner, Tell, 0.1f, 0.1f, realtime: true);
        // Game time stands still, so only the real-time flag keeps the repetition going.
        Time.Scale = 0;
        _host.RunFor(0.55f);
        ActionInvoker.CancelInvoke(owner, Tell);
        int count = _told.Count;
        // One entry is left from before, and 0.55 seconds hold about five calls 0.1 apart, which
        // makes 6; one more or less allows for frame lengths.
        Assert.InRange(count, 5, 7);
        _host.RunFor(1);
        Assert.Equal(count, _told.Count);
    }

    void Tell() => _told.Add("told");

    IEnumerator Say(string word)
    {
        _told.Add(word);
        yield break;
    }

    IEnumerator Repeat(object? wait)
    {
        while (true)
        {
            _told.Add("step");
            yield return wait;
        }
    }
}
