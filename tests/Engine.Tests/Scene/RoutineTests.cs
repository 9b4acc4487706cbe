/*
 * Checks routines, which are iterators that a node runs step by step, and the delayed calls made
 * with Later. Run takes the first step at once, and World.Frame continues a routine when the wait
 * it has yielded is over. Tests put their steps into the shared Log and compare it after a known
 * number of frames. The waits are given in seconds but counted here in frames, at 30 a second.
 * Routines end with StopRoutines or when their node is hidden, while delayed calls outlast both.
 */
using System.Collections;

namespace Engine.Tests.Scene;

public class RoutineTests : EmptyWorld
{
    /// <summary>
    /// NUnit uses one instance of this class for its tests, so AddNode replaces the node before
    /// each of them.
    /// </summary>
    Node node = null!;

    [SetUp]
    public void AddNode() => node = World.Root.Add(new Node());

    [Test]
    public void A_routine_runs_at_once_up_to_its_first_wait()
    {
        node.Run(Steps());
        Assert.That(TakeLog(), Is.EqualTo("1"));
        World.Frame();
        // A nested routine also runs up to its first wait at once, hence "inner" in the same frame
        // as "2".
        Assert.That(TakeLog(), Is.EqualTo("2 inner"));
        World.Frame();
        // When the inner routine ends, the outer one goes on in the same frame, without losing
        // one.
        Assert.That(TakeLog(), Is.EqualTo("3"));

        IEnumerator Steps()
        {
            Log.Add("1");
            yield return null;
            Log.Add("2");
            yield return Inner();
            Log.Add("3");
        }

        IEnumerator Inner()
        {
            Log.Add("inner");
            yield return null;
        }
    }

    /// <summary>
    /// The second number is the wait in frames: 0.2 s × 30 = 6. Zero, negative and very short waits
    /// still last one frame.
    /// </summary>
    [TestCase(0f, 1)]
    [TestCase(-1f, 1)]
    [TestCase(0.01f, 1)]
    [TestCase(0.2f, 6)]
    [TestCase(1f, 30)]
    public void One_wait_object_serves_many_routines(float seconds, int frames)
    {
        // The object is shared by two routines that begin a frame apart, so it must not hold the
        // progress of either.
        var wait = new WaitForSeconds(seconds);
        var first = node.Run(LogAfter(wait));
        World.Frame();
        var second = node.Run(LogAfter(wait));
        // For 6 frames, the first routine has now had 1 + 5 and is done, and the second has had 5
        // and needs one more. For 1 frame, this runs none.
        World.RunFrames(frames - 1);
        Assert.That((first.IsDone, second.IsDone), Is.EqualTo((true, false)));
        World.Frame();
        Assert.That(second.IsDone);
    }

    [Test]
    public void Game_time_stands_still_at_scale_0_and_real_time_runs_on()
    {
        Clock.Scale = 0;
        var game = node.Run(LogAfter(new WaitForSeconds(0.1f)));
        var real = node.Run(LogAfter(new WaitForRealSeconds(0.1f)));
        // 0.1 s is 3 frames, so five are enough for the wait in real time.
        World.RunFrames(5);
        Assert.That((game.IsDone, real.IsDone), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_routine_that_waits_for_a_stopped_one_continues()
    {
        var waitsForEver = node.Run(LogAfter(new WaitUntil(() => false)));
        // The waiting routine needs a node of its own, or StopRoutines would end it together with
        // the one it waits for.
        var other = World.Root.Add(new Node());
        var waiting = other.Run(LogAfter(waitsForEver));
        node.StopRoutines();
        World.Frame();
        Assert.That(waiting.IsDone);
    }

    /// <summary>
    /// Hiding drops a routine where it stands: showing the node again doesn't continue it, and
    /// "clean-up" isn't logged. Code that must undo something can't rely on finally here.
    /// </summary>
    [Test]
    public void Hiding_an_object_stops_its_routines_without_their_finally_blocks()
    {
        node.Run(Guarded());
        node.Active = false;
        node.Active = true;
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.Empty);
        node.Active = false;
        node.Run(LogAfter(null));
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.EqualTo("done"), "a hidden object can run new ones");
        node.Remove();
        // On a removed node, Run returns a routine that is already done, so callers that wait for
        // it don't hang.
        Assert.That(node.Run(Guarded()).IsDone);
        Assert.That(node.Run(LogAfter(null)).IsDone);
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.Empty, "no routine starts on a removed node");

        IEnumerator Guarded()
        {
            try
            {
                yield return null;
                Log.Add("went on");
            }
            finally { Log.Add("clean-up"); }
        }
    }

    /// <summary>
    /// Unlike hiding, an exception does lead to clean-up. The inner finally runs as the exception
    /// leaves it, then the error is logged. The outer routine is suspended at its yield, so its
    /// finally runs when its iterator is disposed.
    /// </summary>
    [Test]
    public void A_routine_that_throws_runs_its_finally_blocks()
    {
        var routine = node.Run(Outer());
        World.Frame();
        Assert.That(routine.IsDone);
        Assert.That(TakeLog(), Does.StartWith("inner clean-up").And.Contain("broken").And.EndsWith("outer clean-up"));

        IEnumerator Outer()
        {
            try { yield return Inner(); }
            finally { Log.Add("outer clean-up"); }
        }

        IEnumerator Inner()
        {
            try
            {
                yield return null;
                throw new InvalidOperationException("broken");
            }
            finally { Log.Add("inner clean-up"); }
        }
    }

    /// <summary>
    /// StopRoutines can't interrupt the running step, so "last words" is still logged. The yield
    /// after it is never continued, and the second frame would show it if it were.
    /// </summary>
    [Test]
    public void A_routine_that_stops_itself_finishes_only_its_current_step()
    {
        node.Run(Steps());
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.EqualTo("last words"));

        IEnumerator Steps()
        {
            yield return null;
            node.StopRoutines();
            Log.Add("last words");
            yield return null;
            Log.Add("never");
        }
    }

    [Test]
    public void Delayed_calls_run_in_order_of_time_and_then_of_request()
    {
        // 0.05 s is one and a half frames, so this call is due in the second one.
        node.Later(() => Log.Add("late"), 0.05f);
        node.Later(() => Log.Add("first"));
        node.Later(() =>
        {
            Log.Add("second");
            node.Later(() => Log.Add("next frame"));
        });
        node.Active = false;
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("first second"), "delayed calls also run while their node is hidden");
        World.Frame();
        // The call requested during the first frame is due before 0.05 s, so it precedes "late",
        // which was requested earlier.
        Assert.That(TakeLog(), Is.EqualTo("next frame late"));
    }

    [Test]
    public void A_repeated_call_runs_until_it_is_cancelled()
    {
        node.Later(Tick, 0, every: 0.001f);
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.EqualTo("tick tick"), "however short the interval is, the call runs once a frame");
        node.StopRoutines();
        Assert.That(node.IsScheduled(Tick), "a repeated call is no routine");
        // Each mention of Tick makes a new delegate that equals the others, so calls are found by
        // equality. Two separate lambdas with the same body wouldn't match.
        node.CancelLater(Tick);
        World.Frame();
        Assert.That(TakeLog(), Is.Empty);
    }

    [Test]
    public void Later_can_be_called_from_any_thread()
    {
        // The threads make just the requests. Tick itself runs in World.Frame, so no request may
        // be lost for the count to be 2000.
        Parallel.For(0, 2000, _ => node.Later(Tick));
        World.Frame();
        Assert.That(Log, Has.Count.EqualTo(2000));
    }

    [Test]
    public void Waits_for_the_end_of_a_frame_dont_end_during_a_pause()
    {
        // The wait begins before the pause and must survive it: paused frames don't end it, and
        // the first frame after Resume does.
        node.Run(LogAfter(Wait.EndOfFrame));
        MainThread.Post(() => World.Pause()); // in the middle of the next frame
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.Empty);
        World.Resume();
        World.RunFrames(1);
        Assert.That(TakeLog(), Is.EqualTo("done"));
    }

    void Tick() => Log.Add("tick");

    /// <summary>Logs "done" after a wait; null stands for one frame.</summary>
    IEnumerator LogAfter(object? wait)
    {
        yield return wait;
        Log.Add("done");
    }
}
