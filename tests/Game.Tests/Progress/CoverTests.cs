using Engine;
using SkiaSharp;

namespace Game.Tests.Progress;

public class CoverTests
{
    /// <summary>Below this cover the whole game is created anew. The cover must not allocate memory on top of that.</summary>
    [Test]
    public void The_rebirth_animation_allocates_nothing()
    {
        World.Reset();
        World.Root.Add(new CoverRein()).PlayCover();
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        void Frame()
        {
            World.Frame();
            World.Draw(surface.Canvas, World.Width, World.Height);
            World.EndFrame();
        }
        for (var i = 0; i < 60; i++)
            Frame(); // until the cover has come down and all lamps are lit
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        Frame();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - allocatedBefore, Is.Zero);
    }
}
