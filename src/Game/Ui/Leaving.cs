using Engine;
using SkiaSharp;

namespace Game;

/// <summary>What has just closed, as it fades. Nobody touches it any more, and the game goes on below it.</summary>
sealed class Leaving : Node
{
    readonly SKPicture picture;
    readonly SKMatrix toUnits;

    Leaving(Node popup)
    {
        using SKPictureRecorder recorder = new();
        // PERF: in pixels of the screen, or all that is kept of the popup would be painted anew for another size.
        var (wide, high) = (World.Width * World.Detail, World.Height * World.Detail);
        var canvas = recorder.BeginRecording(SKRect.Create(-wide / 2, -high / 2, wide, high));
        canvas.Scale(World.Detail);
        DrawChild(popup, canvas, 1);
        picture = recorder.EndRecording();
        toUnits = SKMatrix.CreateScale(1 / World.Detail, 1 / World.Detail);
        Attach(new TweenScale { To = new(0.97f, 0.97f), Duration = 0.14f, Curve = Ease.Out, WhenShown = true });
        Attach(new TweenAlpha { To = 0, Duration = 0.14f, WhenShown = true, OnEnd = Remove });
    }

    /// <summary>To be called while it is still open.</summary>
    public static void Follow(Node popup)
    {
        if (popup.IsLive)
            GameUIMgr.curMgr?.Closed.Add(new Leaving(popup));
    }

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawPicture(picture, toUnits);

    protected override void OnRemoved() => picture.Dispose();
}
