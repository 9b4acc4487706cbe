namespace Engine.Tests.Motion;

public class TweenTests : Fresh
{
    TweenPosition Make(float delay = 0, bool gameTime = false)
    {
        var tween = new TweenPosition { To = new(100, 0, 0), Delay = delay, Duration = 1, Curve = share => share, GameTime = gameTime, OnEnd = () => Log.Add("end") };
        World.Root.Add(new Node { Components = [tween] });
        return tween;
    }

    /// <summary>Returns the node's X after some tenths of a second.</summary>
    static float After(Tween tween, int tenths)
    {
        World.RunFrames(tenths, 0.1);
        return MathF.Round(tween.Node.X);
    }

    [Test]
    public void PlayBack_continues_from_the_current_value_and_each_end_is_reported_once()
    {
        var tween = Make();
        tween.Play();
        Assert.That((After(tween, 6), NewLog), Is.EqualTo((60f, "")));
        tween.PlayBack();
        Assert.That((After(tween, 2), NewLog), Is.EqualTo((40f, "")));
        Assert.That((After(tween, 9), NewLog), Is.EqualTo((0f, "end")));
        tween.Play();
        Assert.That((After(tween, 10), After(tween, 5), NewLog), Is.EqualTo((100f, 100f, "end")));
    }

    [Test]
    public void Reset_starts_over_without_reporting_an_end()
    {
        var tween = Make(delay: 0.5f);
        tween.Play();
        Assert.That((After(tween, 5), After(tween, 9)), Is.EqualTo((0f, 90f)));
        tween.Reset();
        Assert.That(tween.Node.X, Is.Zero, "at once");
        Assert.That((After(tween, 20), NewLog), Is.EqualTo((0f, "")), "and waits");
        tween.Play();
        Assert.That((After(tween, 14), NewLog), Is.EqualTo((90f, "")));
        Assert.That((After(tween, 1), NewLog), Is.EqualTo((100f, "end")));
    }

    [TestCase(true, 0, TestName = "A tween on game time stops with the game")]
    [TestCase(false, 50, TestName = "A tween on real time goes on")]
    public void Uses_game_time_or_real_time(bool gameTime, float place)
    {
        var tween = Make(gameTime: gameTime);
        Clock.Scale = 0;
        tween.Play();
        Assert.That(After(tween, 5), Is.EqualTo(place));
    }

    [Test]
    public void Plays_anew_each_time_it_is_shown()
    {
        var tween = Make();
        tween.WhenShown = true;
        for (var i = 0; i < 2; i++)
        {
            tween.Node.Active = false;
            tween.Node.Active = true;
            Assert.That(After(tween, 4), Is.EqualTo(40));
        }
    }
}
