using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The picture of a popup that was just closed, as it fades out. It takes no touches, and the game goes on below it.</summary>
sealed class FadingPopup : Node
{
    readonly SKPicture picture;
    readonly SKMatrix toUnits;

    FadingPopup(Node popup)
    {
        using SKPictureRecorder recorder = new();
        // PERF: recorded at the scale of the screen, for which DrawCached still has all pictures of the popup. At another scale it would paint them anew.
        var (width, height) = (World.Width * World.Detail, World.Height * World.Detail);
        var canvas = recorder.BeginRecording(SKRect.Create(-width / 2, -height / 2, width, height));
        canvas.Scale(World.Detail);
        DrawChild(popup, canvas, alpha: 1);
        picture = recorder.EndRecording();
        toUnits = SKMatrix.CreateScale(1 / World.Detail, 1 / World.Detail);
        Attach(new TweenAlpha { To = 0, Duration = 0.14f, PlaysWhenShown = true, OnEnd = Remove });
    }

    /// <summary>
    /// Lets a popup fade out. To be called before it is closed. Its picture lies below those of popups that have closed just before, as these lay above it.
    /// </summary>
    public static void FadeOut(Node popup)
    {
        if (popup.IsLive)
            GameUIMgr.curMgr?.ClosingPopups.Add(new FadingPopup(popup), index: 0);
    }

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawPicture(picture, toUnits);

    protected override void OnRemoved() => picture.Dispose();
}
