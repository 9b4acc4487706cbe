/*
 * Checks the events of an ad and the pause that goes with it, using LocalAds in place of an ad
 * network. ShowAd takes the part of the ad's screen: it receives the callback that ends the ad,
 * and a test calls that when it likes. PauseLogger writes "paused" and "resumed" to the same Log
 * as the ad's events, so their order can be compared.
 */
namespace Engine.Tests;

public class AdTests : EmptyWorld
{
    /// <summary>
    /// ShowAd is static, and A_shown_ad_must_be_loaded_again needs it to be null.
    /// </summary>
    [TearDown]
    public void RemoveScreen() => LocalAds.ShowAd = null;

    [TestCase(AdEnd.Watched, "Opening Rewarded Closed")]
    [TestCase(AdEnd.ClosedEarly, "Opening Closed")]
    [TestCase(AdEnd.Failed, "FailedToShow")]
    public void The_outcome_of_an_ad_is_reported_before_the_game_resumes(AdEnd outcome, string events)
    {
        Action<AdEnd> endAd = null!;
        LocalAds.ShowAd = end => endAd = end;
        World.Root.Add(new PauseLogger(Log));
        var ad = new LocalAds().Create("unit");
        ad.Happened += (what, _) => Log.Add($"{what}");
        ad.Load();
        Assert.That(ad.IsLoaded, Is.False);
        World.RunFrames(1);
        Assert.That(ad.IsLoaded);

        ad.Show();
        Assert.That(ad.IsLoaded, Is.False);
        Assert.That(World.IsPaused, Is.False);
        World.RunFrames(5);
        World.Pause();
        // This pair has no owner, so it must not lift the pause that the ad holds.
        World.Resume(); // as after the window was minimised
        World.RunFrames(5);
        Assert.That(World.IsPaused, "the ad still pauses the game");
        // "Opening" is missing although the ad is on the screen: it is reported with the outcome,
        // since a failed ad has no such event.
        Assert.That(TakeLog(), Is.EqualTo("Loaded paused"));

        endAd(outcome);
        // If this one counted, "Rewarded" would appear in the two cases without a reward.
        endAd(AdEnd.Watched); // only the first end counts
        World.RunFrames(25); // less than a second
        Assert.That(TakeLog(), Is.EqualTo(events));
        World.RunFrames(10);
        Assert.That(TakeLog(), Is.EqualTo("resumed"), "the game resumes a second after the end of the ad");
    }

    [Test]
    public void A_pause_right_after_an_ad_is_still_reported()
    {
        World.Root.Add(new PauseLogger(Log));
        World.Pause(this);
        World.Resume(this, delay: 1);
        World.RunFrames(World.FrameRate / 2);
        // Comes 15 frames into the second's delay, before "resumed" was reported, and must be
        // logged all the same.
        World.Pause();
        Assert.That(TakeLog(), Is.EqualTo("paused paused"));
        World.Resume(delay: 1);
        World.RunFrames(25); // less than a second, but more than was left of the first one
        Assert.That(TakeLog(), Is.Empty, "the second until the report begins anew");
        World.RunFrames(World.FrameRate);
        Assert.That(TakeLog(), Is.EqualTo("resumed"));
    }

    [Test]
    public void A_shown_ad_must_be_loaded_again()
    {
        List<AdEvent> events = [];
        var ad = new LocalAds().Create("unit");
        ad.Happened += (what, _) => events.Add(what);
        ad.Load();
        World.RunFrames(1);
        ad.Show(); // counts as watched at once, as there is no screen to show it
        // The first call has used up the loaded ad, so this one ends in FailedToShow.
        ad.Show();
        World.RunFrames(1);
        Assert.That(events, Is.EqualTo(new[] { AdEvent.Loaded, AdEvent.Opening, AdEvent.Rewarded, AdEvent.Closed, AdEvent.FailedToShow }));
        Assert.That(World.IsPaused, Is.False);
    }
}
