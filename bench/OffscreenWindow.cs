using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>The time of a frame in milliseconds.</summary>
/// <param name="Elapsed">The time that the player waits.</param>
/// <param name="AllCores">Processor time of all cores together. Other programs on the machine change it only a little.</param>
readonly record struct FrameTime(double Elapsed, double AllCores);

/// <summary>Draws frames into memory, in parallel strips as the real window does without a graphics card.</summary>
sealed class OffscreenWindow : IDisposable
{
    readonly SKBitmap bitmap;
    readonly ParallelCanvas canvas;

    public OffscreenWindow(int width, int height)
    {
        bitmap = new(width, height);
        canvas = new(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
    }

    public OffscreenWindow() : this(World.Width, World.Height) { }

    /// <summary>Runs and draws a frame.</summary>
    /// <param name="press">What the player does at its beginning. Its time counts too.</param>
    public FrameTime Frame(Action? press = null)
    {
        var (begun, processorTime) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        press?.Invoke();
        World.Frame();
        Draw();
        World.EndFrame();
        return new(Stopwatch.GetElapsedTime(begun).TotalMilliseconds, (Environment.CpuUsage.TotalTime - processorTime).TotalMilliseconds);
    }

    public void Draw()
    {
        World.Draw(canvas.Begin(), bitmap.Width, bitmap.Height);
        canvas.End();
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }
}
