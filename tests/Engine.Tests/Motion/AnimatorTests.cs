using System.Numerics;

namespace Engine.Tests.Motion;

/// <summary>A node that adds the cues that it receives to a list.</summary>
class CueLogger(List<string> log) : Node
{
    public Action<string>? On { get; init; }

    public override bool HandleCue(string name, int value)
    {
        log.Add(value == 0 ? name : $"{name}({value})");
        On?.Invoke(name);
        return true;
    }
}

public class AnimatorTests : Fresh
{
    static readonly Clip Idle = new("Idle", 1, true), Hit = new("Hit", 0.2f), Die = new("Die", 1),
        Attack = new("Attack", 0.5f) { Cues = [new(0.5f, "end"), new(0, "start"), new(0.3f, "hit", 2)] };

    Animator animator = null!;
    CueLogger node = null!;

    Animator Add(Action<string>? on = null)
    {
        node = new(Log) { On = on };
        animator = node.Attach(new Animator
        {
            Controller = new(
                new("Idle", Idle) { Number = ("iState", 0), Trigger = "trgIdle" },
                new("Attack", Attack) { Number = ("iState", 2), Trigger = "again", Then = "Idle" },
                new("Damage", Hit) { Number = ("iState", 3), Then = "Idle" },
                new("Die", Die) { Number = ("iState", 4) }),
        });
        World.Root.Add(node);
        return animator;
    }

    /// <summary>The entered states as game code sees them when it asks once a frame, before the animators move.</summary>
    string Seen(int frames, Action<int>? then = null)
    {
        List<string> seen = [];
        for (var i = 0; i < frames; i++)
        {
            seen.Add(animator.Entering is "" ? "-" : animator.Entering);
            then?.Invoke(i);
            World.Frame(0.1);
        }
        return string.Join(" ", seen);
    }

    [Test]
    public void An_attack_returns_to_Idle_and_sets_Entering_for_one_frame()
    {
        Add().Set("iState", 2);
        Assert.That(Seen(9), Is.EqualTo("- Attack - - - - Idle - -"));
        Assert.That(animator.State, Is.EqualTo("Idle"), "an unchanged parameter doesn't start the attack again");
        Assert.That(NewLog, Is.EqualTo("start hit(2) end"));
    }

    [Test]
    public void A_new_number_cancels_the_state_change_in_progress()
    {
        Add().Set("iState", 2);
        Seen(6);
        Assert.That(animator.Entering, Is.EqualTo("Idle"));
        // The unit returns to standing and strikes again within one frame.
        animator.Set("iState", 0);
        animator.Set("iState", 2);
        Assert.That(Seen(3), Is.EqualTo("- Attack -"));
        Assert.That(NewLog, Is.EqualTo("start hit(2) end start"));
    }

    [TestCase(0.1f, 1.5f, TestName = "small steps")]
    [TestCase(0.4f, 1.5f, TestName = "steps across a seam")]
    [TestCase(1.5f, 1.5f, TestName = "three rounds in one step")]
    public void Every_cue_fires_once_and_in_order_for_any_step_length(float step, float seconds)
    {
        // A node that the first cue hides must still receive the others.
        node = new(Log) { On = name => node.Active = false };
        World.Root.Add(node);
        var timeline = new Timeline(node);
        timeline.Start(Attack, again: true);
        for (var left = seconds; left > 0.001f; left -= step)
            timeline.Advance(Math.Min(left, step));
        Assert.That(NewLog, Is.EqualTo("start hit(2) end start hit(2) end start hit(2) end start"));
    }

    [Test]
    public void An_exception_in_a_cue_doesnt_stop_the_others()
    {
        Add(name => { if (name == "hit") throw new InvalidOperationException("broken"); }).Trigger("again");
        Seen(7);
        Assert.That(NewLog, Does.StartWith("start hit").And.Contain("broken").And.EndsWith(" end"));
    }

    [Test]
    public void A_hidden_animator_keeps_numbers_and_drops_triggers()
    {
        Add().Set("iState", 4);
        Seen(4);
        node.Active = false;
        animator.Trigger("again");
        animator.Set("iState", 3);
        node.Active = true;
        Assert.That((animator.State, animator.Entering), Is.EqualTo(("Damage", "")));
        Seen(5);
        Assert.That((animator.State, NewLog), Is.EqualTo(("Idle", "")));
    }

    [Test]
    public void A_trigger_restarts_the_playing_clip()
    {
        Add().Set("iState", 2);
        Seen(4, frame =>
        {
            if (frame == 2)
                animator.Trigger("again");
        });
        Assert.That(NewLog, Is.EqualTo("start start"));
    }
}

public class StepTests
{
    [TestCase(0f, 0f), TestCase(-1f, 0f), TestCase(2f, 2f), TestCase(9f, 5f)]
    public void A_step_never_passes_its_goal(float most, float reached)
        => Assert.That(Vector3.Zero.Towards(new(3, 4, 0), most).Length(), Is.EqualTo(reached).Within(1e-5));
}
