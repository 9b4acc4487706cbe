using Engine;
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
        public (float At, string Name)[] Sounds => [];
        public void Draw(SKCanvas canvas, float t) { }
        public void Release() => Releases++;
    }
}
