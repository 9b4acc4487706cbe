using Engine;
using SkiaSharp;

namespace Game;

/// <summary>What has just closed, as it fades. Nobody touches it any more, and the game goes on below it.</summary>
sealed class Leaving : Node
{
    readonly SKPicture picture;

    Leaving(Node popup)
    {
        using SKPictureRecorder recorder = new();
        DrawChild(popup, recorder.BeginRecording(new(-World.Width / 2f, -World.Height / 2f, World.Width / 2f, World.Height / 2f)), 1);
        picture = recorder.EndRecording();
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

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawPicture(picture);

    protected override void OnRemoved() => picture.Dispose();
}
