/*
 * Checks when routines, waits and timed calls go on, and what ends them. Each test starts routines
 * on components from Runner, moves the clock with Step or RunFor, and then looks at IsRunning, at
 * recorded frames or at words told. The routines are local functions, so they share the counters
 * and lists of their test.
 */
using static Lanting.Engine.Tests.Trees;

namespace Lanting.Engine.Tests;

public class RoutineTests
{
    [Fact]
    public void The_first_step_is_at_once_and_every_wait_costs_a_frame()
    {
        using HeadlessHost host = new();
        List<long> frames = [];
        long start = Time.Frame;
        Runner().Run(Steps());
        // Runs up to the first yield inside this call, before any step.
        Assert.Equal([start], frames);
        host.Step(9);
        // A wait that is already fulfilled still costs a frame (1 to 2). The inner routine starts
        // at once, ends in frame 3, and its caller goes on in that same frame, as it does after
        // EndOfFrame. Only the last null leads to 4.
        Assert.Equal([0, 1, 2, 3, 3, 3, 4], frames.Select(frame => frame - start));

        IEnumerator Steps()
        {
            frames.Add(Time.Frame);
            yield return null;
            frames.Add(Time.Frame);
            yield return Wait.Until(() => true);
            frames.Add(Time.Frame);
            yield return Inner();
            frames.Add(Time.Frame);
            yield return Wait.EndOfFrame;
            frames.Add(Time.Frame);
            yield return null;
            frames.Add(Time.Frame);
        }

        IEnumerator Inner()
        {
            yield return null;
            frames.Add(Time.Frame);
        }
    }

    [Fact]
    public void A_fault_or_a_wrong_wait_ends_only_its_routine()
    {
        using HeadlessHost host = new();
        Component runner = Runner();
        Routine faulty = runner.Run(Faulty()), wrong = runner.Run(Wrong()), sound = runner.Run(Sound());
        host.Step(3);
        Assert.Equal((false, false, true), (faulty.IsRunning, wrong.IsRunning, sound.IsRunning));

        static IEnumerator Faulty() { yield return null; throw new InvalidOperationException("the bridge is out (expected)"); }
        // A number is nothing to wait for, so the routine ends there.
        static IEnumerator Wrong() { yield return null; yield return 3; }
        static IEnumerator Sound() { while (true) yield return null; }
    }

    [Fact]
    public void Switching_off_ends_routines_and_keeps_timed_calls()
    {
        using HeadlessHost host = new();
        Component runner = Runner();
        int calls = 0;
        runner.Every(0.1f, 0.1f, Count);
        Routine routine = runner.Run(Forever());
        // Switching off the component alone leaves the routine running; only the inactive owner
        // below ends it.
        runner.Enabled = false;
        host.Step();
        Assert.True(routine.IsRunning);
        runner.Owner.Active = false;
        host.RunFor(1.05f);
        Assert.False(routine.IsRunning);
        // Ten intervals of 0.1 s fit into 1.05 s. The range leaves room for calls that fall to the
        // next frame.
        Assert.InRange(calls, 8, 10);
        // The timed call is found by the method it was given, which is also how Cancel picks it.
        Assert.True(runner.IsPending(Count));
        runner.Cancel(Count);
        calls = 0;
        host.RunFor(0.5f);
        Assert.Equal(0, calls);

        void Count() => calls++;
        static IEnumerator Forever() { while (true) yield return null; }
    }

    [Fact]
    public void Whoever_waits_for_a_routine_goes_on_when_its_owner_is_destroyed()
    {
        using HeadlessHost host = new();
        Component view = Runner();
        // The two routines have different owners, so destroying the view ends only the first
        // directly. The second notices in the next step.
        Routine showing = view.Run(Forever()), closing = Runner().Run(Close());
        host.Step();
        view.Owner.Destroy();
        Assert.False(showing.IsRunning);
        host.Step();
        Assert.False(closing.IsRunning);

        static IEnumerator Forever() { while (true) yield return null; }
        IEnumerator Close() { yield return showing; }
    }

    [Fact]
    public void Scaled_waits_stand_still_while_real_ones_go_on()
    {
        using HeadlessHost host = new();
        Component runner = Runner();
        List<string> told = [];
        runner.After(0.5f, () => told.Add("call"));
        // No delay still means scaled time: it is not called while the scale is 0, and comes first
        // once time runs again.
        runner.After(0, () => told.Add("at once"));
        runner.Run(Say("scaled", Wait.Seconds(0.5f)));
        runner.Run(Say("real", Wait.RealSeconds(0.5f)));
        Time.Scale = 0;
        // One second passes both limits of 0.5 s, but only on the real clock.
        host.RunFor(1);
        Assert.Equal(["real"], told);
        Time.Scale = 1;
        host.RunFor(0.6f);
        Assert.Equal(["real", "at once", "scaled", "call"], told);

        IEnumerator Say(string word, IWait after)
        {
            yield return after;
            told.Add(word);
        }
    }

    [Fact]
    public void Workers_hand_their_results_over()
    {
        using HeadlessHost host = new();
        int sum = 0;
        Runner().Run(Add());
        host.Step(3);
        Assert.Equal(42, sum);

        IEnumerator Add()
        {
            Task<int> work = Task.Run(() =>
            {
                MainThread.Post(() => throw new InvalidOperationException("ends only this call (expected)"));
                // Adds 2 only when run on the main thread, and only if the fault posted before it
                // did not stop the queue. With the 40 returned this makes 42.
                MainThread.Post(() => sum += MainThread.IsCurrent ? 2 : 0);
                return 40;
            });
            yield return Wait.For(work);
            sum += work.Result;
        }
    }

    /// <summary>
    /// The probe serves only as a component to run things on, and its lines go to a list nobody
    /// reads. Each call makes a new owner.
    /// </summary>
    static Component Runner() => Child(Root, "Runner").Add(new Probe("runner", []));
}
