using System.Numerics;

namespace Engine.Tests.Motion;

class CueLogger(List<string> log) : Node
{
    /// <summary>Is called with the name of each cue.</summary>
    public Action<string>? OnCue { get; init; }

    public override bool HandleCue(string name, int value)
    {
        log.Add(value == 0 ? name : $"{name}({value})");
        OnCue?.Invoke(name);
        return true;
    }
}

public class AnimatorTests : EmptyWorld
{
    /// <summary>Its cues aren't given in the order of time: the clip sorts them.</summary>
    static readonly Clip AttackClip = new("Attack", 0.5f) { Cues = [new(0.5f, "end"), new(0, "start"), new(0.3f, "hit", 2)] };

    /// <summary>Values of "iState".</summary>
    const int Idle = 0, Attack = 2, Damage = 3, Die = 4;

    Animator animator = null!;
    CueLogger node = null!;

    Animator AddAnimator(Action<string>? onCue = null)
    {
        node = new(Log) { OnCue = onCue };
        animator = node.Attach(new Animator
        {
            Controller = new(
                new("Idle", new("Idle", 1, loops: true)) { Number = ("iState", Idle), Trigger = "trgIdle" },
                new("Attack", AttackClip) { Number = ("iState", Attack), Trigger = "again", Then = "Idle" },
                new("Damage", new("Hit", 0.2f)) { Number = ("iState", Damage), Then = "Idle" },
                new("Die", new("Die", 1)) { Number = ("iState", Die) }),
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
            states.Add(animator.Entering is "" ? "-" : animator.Entering);
            World.Frame(0.1);
        }
        return string.Join(" ", states);
    }

    [Test]
    public void An_attack_returns_to_Idle_and_sets_Entering_for_one_frame()
    {
        AddAnimator().Set("iState", Attack);
        Assert.That(EnteredStates(9), Is.EqualTo("- Attack - - - - Idle - -"));
        Assert.That(animator.State, Is.EqualTo("Idle"), "an unchanged parameter doesn't start the attack again");
        Assert.That(TakeLog(), Is.EqualTo("start hit(2) end"));
    }

    [Test]
    public void A_new_number_cancels_the_state_change_in_progress()
    {
        AddAnimator().Set("iState", Attack);
        World.RunFrames(6, 0.1);
        Assert.That(animator.Entering, Is.EqualTo("Idle"));
        // The unit returns to standing and strikes again within one frame.
        animator.Set("iState", Idle);
        animator.Set("iState", Attack);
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
        animator.Trigger("again");
        World.RunFrames(7, 0.1); // longer than the attack
        Assert.That(TakeLog(), Does.StartWith("start hit").And.Contain("broken").And.EndsWith(" end"));
    }

    [Test]
    public void A_hidden_animator_keeps_numbers_and_drops_triggers()
    {
        AddAnimator().Set("iState", Die);
        World.RunFrames(4, 0.1);
        node.Active = false;
        animator.Trigger("again");
        animator.Set("iState", Damage);
        node.Active = true;
        Assert.That((animator.State, animator.Entering), Is.EqualTo(("Damage", "")));
        World.RunFrames(5, 0.1); // longer than the clip of "Damage"
        Assert.That(animator.State, Is.EqualTo("Idle"));
        Assert.That(TakeLog(), Is.Empty, "there was no attack");
    }

    [Test]
    public void A_trigger_restarts_the_playing_clip()
    {
        AddAnimator().Set("iState", Attack);
        World.RunFrames(2, 0.1);
        animator.Trigger("again");
        World.RunFrames(2, 0.1);
        Assert.That(TakeLog(), Is.EqualTo("start start"));
    }
}

public class TowardsTests
{
    [TestCase(0f, 0f), TestCase(-1f, 0f), TestCase(2f, 2f), TestCase(9f, 5f)]
    public void A_step_never_passes_its_goal(float step, float distance)
    {
        Vector3 goal = new(3, 4, 0); // 5 from the start
        Assert.That(Vector3.Zero.Towards(goal, step).Length(), Is.EqualTo(distance).Within(1e-5));
    }
}
