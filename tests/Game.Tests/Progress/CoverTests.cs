using Engine;
using SkiaSharp;

namespace Game.Tests.Progress;

public class CoverTests
{
    /// <summary>Under it the whole game is made anew; its own paths and pictures must not add to that.</summary>
    [Test]
    public void The_sky_of_a_rebirth_turns_without_new_memory()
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
            Frame(); // it has fallen, and all lamps are lit
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
