/*
 * Checks how a position tween plays, reverses, resets and chooses its clock. AddTween puts a node
 * with a linear one-second tween into the world, and XAfter runs frames of 0.1 seconds, so that a
 * moving node advances by 10 per frame. The tween's end callback writes to the log that TakeLog
 * reads. In the compared tuples XAfter must stand before TakeLog, since the frames have to run
 * before the log is read.
 */
namespace Engine.Tests.Motion;

public class TweenTests : EmptyWorld
{
    /// <summary>Adds a node that a tween moves from 0 to 100 in a second.</summary>
    TweenPosition AddTween(float delay = 0, bool gameTime = false)
    {
        var tween = new TweenPosition
        {
            To = new(100, 0, 0),
            Delay = delay,
            Duration = 1,
            Curve = share => share,
            UsesGameTime = gameTime,
            OnEnd = () => Log.Add("end"),
        };
        World.Root.Add(new Node { Components = [tween] });
        return tween;
    }

    /// <summary>Runs some tenths of a second and returns where the node is then.</summary>
    static float XAfter(int tenths, Tween tween)
    {
        World.RunFrames(tenths, 0.1);
        // Rounding removes the small errors that add up over steps of 0.1.
        return MathF.Round(tween.Node.X);
    }

    [Test]
    public void PlayBack_continues_from_the_current_value_and_each_end_is_reported_once()
    {
        var tween = AddTween();
        tween.Play();
        Assert.That((XAfter(6, tween), TakeLog()), Is.EqualTo((60f, "")));
        tween.PlayBack();
        Assert.That((XAfter(2, tween), TakeLog()), Is.EqualTo((40f, "")));
        // Four frames lead from 40 to 0; the other five would reveal a second report.
        Assert.That((XAfter(9, tween), TakeLog()), Is.EqualTo((0f, "end")));
        tween.Play();
        Assert.That(XAfter(10, tween), Is.EqualTo(100));
        Assert.That((XAfter(5, tween), TakeLog()), Is.EqualTo((100f, "end")));
    }

    [Test]
    public void Reset_starts_over_without_reporting_an_end()
    {
        var tween = AddTween(delay: 0.5f);
        tween.Play();
        Assert.That(XAfter(5, tween), Is.Zero, "nothing moves during the delay");
        Assert.That(XAfter(9, tween), Is.EqualTo(90));
        tween.Reset();
        Assert.That(tween.Node.X, Is.Zero, "Reset moves the node back at once");
        // These 20 frames would cover the delay and the whole movement, 1.5 seconds, if the tween
        // still played.
        Assert.That((XAfter(20, tween), TakeLog()), Is.EqualTo((0f, "")), "after Reset the node stands still");
        tween.Play();
        Assert.That((XAfter(5 + 9, tween), TakeLog()), Is.EqualTo((90f, "")), "the delay begins anew");
        Assert.That((XAfter(1, tween), TakeLog()), Is.EqualTo((100f, "end")));
    }

    [TestCase(true, 0, TestName = "A tween on game time stops with the game")]
    [TestCase(false, 50, TestName = "A tween on real time goes on")]
    public void Uses_game_time_or_real_time(bool gameTime, float x)
    {
        var tween = AddTween(gameTime: gameTime);
        Clock.Scale = 0;
        tween.Play();
        Assert.That(XAfter(5, tween), Is.EqualTo(x));
    }

    [Test]
    public void Plays_anew_each_time_it_is_shown()
    {
        var tween = AddTween();
        tween.PlaysWhenShown = true;
        for (var i = 0; i < 2; i++)
        {
            // No frame runs between hiding and showing. The second round would end at 80 if the
            // tween went on instead of starting over.
            tween.Node.Active = false;
            tween.Node.Active = true;
            Assert.That(XAfter(4, tween), Is.EqualTo(40));
        }
    }
}
