/*
 * Checks the Animator, the Timeline that fires a clip's cues, and steps towards a goal.
 * AddAnimator puts a CueLogger with a four-state animator into the world; a test then sets states,
 * runs frames of 0.1 seconds and compares the states seen in Entering or the cues in the log. A
 * state set between frames is entered during the next one, so EnteredStates shows it one place
 * later.
 */
using System.Numerics;

namespace Engine.Tests.Motion;

class CueLogger(List<string> log) : Node
{
    /// <summary>Is called with the name of each cue.</summary>
    public Action<string>? OnCue { get; init; }

    public override bool HandleCue(string name, int value)
    {
        // Logged before OnCue runs, so a cue whose handler throws or hides the node is still in
        // the list.
        log.Add(value == 0 ? name : $"{name}({value})");
        OnCue?.Invoke(name);
        return true;
    }
}

public class AnimatorTests : EmptyWorld
{
    /// <summary>Its cues aren't given in the order of time: the clip sorts them.</summary>
    static readonly Clip AttackClip = new("Attack", 0.5f) { Cues = [new(0.5f, "end"), new(0, "start"), new(0.3f, "hit", 2)] };

    /// <summary>
    /// These are the indexes into States in AddAnimator and into Names, so the three must keep one
    /// order. Damage plays the clip called Hit.
    /// </summary>
    const int Idle = 0, Attack = 1, Damage = 2, Die = 3;

    /// <summary>The names of these states.</summary>
    static readonly string[] Names = [nameof(Idle), nameof(Attack), nameof(Damage), nameof(Die)];

    Animator animator = null!;
    CueLogger node = null!;

    Animator AddAnimator(Action<string>? onCue = null)
    {
        node = new(Log) { OnCue = onCue };
        animator = node.Attach(new Animator
        {
            States =
            [
                new(new("Idle", 1, loops: true)),
                new(AttackClip, EndsWithClip: true),
                new(new("Hit", 0.2f), EndsWithClip: true),
                new(new("Die", 1)),
            ],
        });
        World.Root.Add(node);
        return animator;
    }

    /// <summary>Runs frames of 0.1 seconds and returns the entered states as game code sees them when it asks once a frame, before the animators move.</summary>
    string EnteredStates(int frames)
    {
        List<string> states = [];
        for (var i = 0; i < frames; i++)
        {
            states.Add(animator.Entering is { } state ? Names[state] : "-");
            World.Frame(0.1);
        }
        return string.Join(" ", states);
    }

    [Test]
    public void An_attack_returns_to_Idle_and_sets_Entering_for_one_frame()
    {
        AddAnimator().SetState(Attack);
        // Attack shows at the second place and Idle five places later: five frames of 0.1 make the
        // 0.5 seconds of the clip.
        Assert.That(EnteredStates(9), Is.EqualTo("- Attack - - - - Idle - -"));
        animator.SetState(Attack);
        Assert.That(EnteredStates(3), Is.EqualTo("- - -"), "an unchanged state doesn't start the attack again");
        Assert.That(TakeLog(), Is.EqualTo("start hit(2) end"));
    }

    [Test]
    public void A_new_state_cancels_the_state_change_in_progress()
    {
        AddAnimator().SetState(Attack);
        World.RunFrames(6, 0.1);
        Assert.That(animator.Entering, Is.EqualTo(Idle));
        // The unit returns to standing and strikes again within one frame.
        animator.SetState(Idle);
        // Idle had to be set first: the state set last was Attack, and setting that again would
        // change nothing. The first "-" below shows that Entering no longer reports the Idle of
        // before.
        animator.SetState(Attack);
        Assert.That(EnteredStates(3), Is.EqualTo("- Attack -"));
        Assert.That(TakeLog(), Is.EqualTo("start hit(2) end start"));
    }

    [TestCase(0.1f, TestName = "small steps")]
    [TestCase(0.4f, TestName = "steps from one round into the next")]
    [TestCase(1.5f, TestName = "three rounds in one step")]
    public void Every_cue_fires_once_and_in_order_for_any_step_length(float step)
    {
        // A node that the first cue hides must still receive the others.
        node = new(Log) { OnCue = _ => node.Active = false };
        World.Root.Add(node);
        var timeline = new Timeline(node);
        timeline.Start(new("Attack", AttackClip.Seconds, loops: true) { Cues = AttackClip.Cues });
        // The last step is cut to what is left, so each case ends at 1.5 seconds; there a fourth
        // round begins, hence the final start. A rest below 0.001 is only rounding.
        for (var left = 1.5f; left > 0.001f; left -= step) // three rounds of half a second
            timeline.Advance(Math.Min(left, step));
        Assert.That(TakeLog(), Is.EqualTo("start hit(2) end start hit(2) end start hit(2) end start"));
    }

    [Test]
    public void An_exception_in_a_cue_doesnt_stop_the_others()
    {
        AddAnimator(cue =>
        {
            if (cue == "hit")
                throw new InvalidOperationException("broken");
        });
        animator.SetState(Attack);
        World.RunFrames(7, 0.1); // longer than the attack
        // The exception gets into the log through Engine.Log.Sink, which adds to the same list as
        // the cues.
        Assert.That(TakeLog(), Does.StartWith("start hit").And.Contain("broken").And.EndsWith(" end"));
    }

    [Test]
    public void A_shown_animator_begins_with_the_last_state_that_was_set()
    {
        AddAnimator().SetState(Die);
        World.RunFrames(4, 0.1);
        node.Active = false;
        animator.SetState(Attack);
        animator.SetState(Damage);
        node.Active = true;
        // Damage isn't reported as entered, because a shown animator begins in it. Its clip lasts
        // two frames, so Idle is seen at the third place.
        Assert.That(EnteredStates(5), Is.EqualTo("- - Idle - -"), "the clip of Damage takes 0.2 seconds");
        Assert.That(TakeLog(), Is.Empty, "there was no attack");
    }

    [Test]
    public void The_playing_clip_can_be_restarted()
    {
        AddAnimator().SetState(Attack);
        World.RunFrames(2, 0.1);
        animator.SetState(Attack, restarts: true);
        World.RunFrames(2, 0.1);
        Assert.That(TakeLog(), Is.EqualTo("start start"));
    }
}

public class TowardsTests
{
    /// <summary>
    /// A negative step stays at the start, and a step of 9 ends on the goal, 5 away.
    /// </summary>
    [TestCase(0f, 0f), TestCase(-1f, 0f), TestCase(2f, 2f), TestCase(9f, 5f)]
    public void A_step_never_passes_its_goal(float step, float distance)
    {
        Vector3 goal = new(3, 4, 0); // 5 from the start
        Assert.That(Vector3.Zero.Towards(goal, step).Length(), Is.EqualTo(distance).Within(1e-5));
    }
}
