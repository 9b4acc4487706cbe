/*
 * Runs each sample widget until it has settled, then checks that one more update leaves nothing
 * stale and that a whole frame allocates no memory.
 */
using SkiaSharp;

namespace Engine.Tests.Widgets;

public class IdleFrameTests : EmptyWorld
{
    static IEnumerable<TestCaseData> Samples => WidgetShots.All.Select(shot => new TestCaseData(shot).SetArgDisplayNames(shot.Name));

    [TestCaseSource(nameof(Samples))]
    public void An_idle_frame_needs_no_layout_drawing_or_memory(Shot shot)
    {
        World.Root.Add(shot.Make());
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        void Frame()
        {
            World.Frame();
            World.Draw(surface.Canvas, World.Width, World.Height);
            World.EndFrame();
        }
        for (var i = 0; i < 20; i++) // until caches are filled and animations have ended
            Frame();
        World.Frame();
        Assert.That(World.Root.IsStale, Is.False);
        // The counter covers only this thread and never falls, so the difference is what the one
        // frame allocated. The surface was made before.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        Frame();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - allocated, Is.Zero);
    }
}
