using Engine;
using Game.Tests.Stage;
using SkiaSharp;

namespace Game.Tests.Ui;

public class MomentPlayerTests
{
    [TearDown]
    public void Reset() => World.Reset();

    /// <summary>Otherwise the pictures and bundles of all moments would stay in memory until the program ends.</summary>
    [Test]
    public void Each_moment_is_released_once([Values] bool isSecondReady)
    {
        World.Reset();
        Moment first = new(), second = new();
        var player = World.Root.Add(new MomentPlayer(close: () => { }));
        player.Play(first);
        FinishPreparing();
        player.ContinueWith(second);
        if (isSecondReady)
            FinishPreparing();
        player.Remove();
        FinishPreparing();
        Assert.That((first.Releases, second.Releases), Is.EqualTo((1, 1)));
    }

    /// <summary>The entrance of a boss, for example: his stage can be won before he comes.</summary>
    [Test]
    public void A_moment_that_was_only_prepared_is_released_with_its_screen()
    {
        World.Reset();
        Moment moment = new();
        var player = World.Root.Add(new MomentPlayer(close: () => { }) { Active = false });
        player.Preload(moment);
        player.Remove();
        FinishPreparing();
        Assert.That(moment.Releases, Is.EqualTo(1));
    }

    /// <summary>Screens without a moment draw them too, and one that is freed meanwhile crashes the program.</summary>
    [Test]
    public void Pictures_are_freed_between_two_frames()
    {
        Moment moment = new();
        SharedPictures.Prepare(moment);
        var picture = SharedPictures.Get("test", SKRect.Create(1, 1), detail: 1, static (_, _) => { });
        SharedPictures.End(moment);
        BackgroundJob.Finish();
        Assert.That(picture.Handle, Is.Not.EqualTo(nint.Zero), "a frame may be drawing it");
        World.RunFrames(1);
        Assert.That(picture.Handle, Is.EqualTo(nint.Zero));
    }

    /// <summary>The end of a fanfare would be heard over the next screen. The roar of a boss who has entered belongs to the fight that follows.</summary>
    [Test]
    public void The_sound_goes_on_only_if_the_moment_closes_itself([Values] bool closesItself)
    {
        World.Reset();
        Resources.Add("Sounds", () => Bundle.Pack([MusicTests.TrackItem("fanfare")]));
        var player = World.Root.Add(new MomentPlayer(close: () => { }) { ClosesItself = closesItself });
        player.Play(new Moment { Sounds = [(0, "fanfare")] });
        FinishPreparing();
        Assert.That(IsHeard());
        player.Active = false;
        Assert.That(IsHeard(), Is.EqualTo(closesItself));

        bool IsHeard() => player.Components.OfType<SoundPlayer>().Any(speaker => speaker.IsPlaying);
    }

    static void FinishPreparing()
    {
        BackgroundJob.Finish();
        World.RunFrames(2);
    }

    sealed class Moment : IMoment
    {
        public int Releases { get; private set; }
        public float End => float.PositiveInfinity;
        public float[] PreparedTimes => [];
        public (float At, string Name)[] Sounds { get; init; } = [];
        public void Draw(SKCanvas canvas, float t) { }
        public void Release() => Releases++;
    }
}
