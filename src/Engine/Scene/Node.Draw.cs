using SkiaSharp;

namespace Engine;

/// <summary>Drawing. Inside <see cref="Draw"/> the canvas has its origin at the object's pivot, and y points down.</summary>
public partial class Node
{
    /// <summary>
    /// After a change of its scale an object counts as scaling for so many frames. With more than 1, an animation can rest for a frame without having its
    /// pictures redrawn.
    /// </summary>
    const int ScalingFrames = 3;

    /// <summary>The last frame in which the scale changed. A new object isn't scaling.</summary>
    long scaledInFrame = -ScalingFrames;
    bool hasLoggedFailure;

    /// <summary>The camera that shows the object. Its picture has to be redrawn when the object changes.</summary>
    internal Camera? viewer;

    /// <summary>Whether this object or one below it has changed since it was last drawn.</summary>
    protected internal bool IsStale { get; private set; } = true;

    /// <summary>Opacity of the object and all below it, 0 to 1.</summary>
    public float Alpha
    {
        get;
        set
        {
            if (SetIfChanged(ref field, value))
                RedrawAround();
        }
    } = 1;

    /// <summary>Whether only a <see cref="Camera"/> draws the object, and not its parent.</summary>
    public bool OnlyByCamera { get; init; }

    /// <summary>The object's rectangle on its canvas, where y grows downwards. In positions it grows upwards.</summary>
    public SKRect Box => SKRect.Create(-Width * Pivot.X, -Height * (1 - Pivot.Y), Width, Height);

    /// <summary>Marks the object as changed, so that cached pictures of it are drawn again.</summary>
    public void Redraw()
    {
        IsStale = true;
        RedrawAround();
    }

    /// <summary>Marks only the parents as changed: the object looks as before, but its place or opacity is another.</summary>
    internal void RedrawAround()
    {
        viewer?.Redraw();
        // Ends at a parent that is marked already: those above it are marked too, or don't show it because it is hidden. This object's own mark says
        // nothing about its parents, because a hidden object keeps its mark while they are drawn without it.
        for (var node = Parent; node is { IsStale: false }; node = node.Parent)
        {
            node.IsStale = true;
            node.viewer?.Redraw();
        }
    }

    /// <summary>Sets a field that the drawing depends on. An equal value changes nothing.</summary>
    protected void SetAndRedraw<T>(ref T old, T value)
    {
        if (SetIfChanged(ref old, value))
            Redraw();
    }

    /// <summary>Sets a field that the layout depends on. An equal value changes nothing.</summary>
    protected void SetAndRelayout<T>(ref T old, T value)
    {
        if (SetIfChanged(ref old, value))
            Relayout();
    }

    protected static bool SetIfChanged<T>(ref T old, T value)
    {
        if (EqualityComparer<T>.Default.Equals(old, value))
            return false;
        old = value;
        return true;
    }

    /// <summary>
    /// Whether a translucent object is drawn into a layer first, so that its parts don't shine through each other. A leaf that applies the alpha by itself is
    /// faster without.
    /// </summary>
    protected virtual bool FadesWhole => children.Count > 0;

    /// <summary>Default colours of texts in here, taken from the nearest parent that sets them.</summary>
    internal virtual Hue? TextHue => Parent?.TextHue;

    /// <summary>Draws the object itself, below its children. <paramref name="alpha"/> is 1 if a layer applies it (<see cref="FadesWhole"/>).</summary>
    protected virtual void Draw(SKCanvas canvas, float alpha) { }

    /// <summary>Draws on top of the children.</summary>
    protected virtual void DrawOver(SKCanvas canvas, float alpha) { }

    protected virtual void DrawChildren(SKCanvas canvas, float alpha)
    {
        for (var i = 0; i < children.Count; i++)
            children[i].Render(canvas, alpha);
    }

    /// <summary>Draws a child, for objects that draw their children in an order of their own.</summary>
    protected static void DrawChild(Node child, SKCanvas canvas, float alpha) => child.Render(canvas, alpha);

    /// <summary>Draws the area of the object's rectangle, with all below it, into an image.</summary>
    /// <param name="detail">Pixels per unit.</param>
    public SKImage TakePhoto(float detail = 1)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(Width * detail), (int)MathF.Ceiling(Height * detail)));
        surface.Canvas.Scale(detail);
        surface.Canvas.Translate(-Box.Left, -Box.Top);
        surface.Canvas.Concat(CanvasMatrix.Invert()); // cancels the object's own place and scale, which the drawing applies
        RenderAnyway(surface.Canvas, alpha: 1);
        return surface.Snapshot();
    }

    internal virtual void Render(SKCanvas canvas, float alpha)
    {
        if (!Active || OnlyByCamera)
            return;
        RenderAnyway(canvas, alpha);
    }

    /// <summary>Draws the object with all below it, also if only a camera shows it.</summary>
    internal void RenderAnyway(SKCanvas canvas, float alpha)
    {
        const float invisible = 0.002f; // about half of the smallest step of a colour
        alpha *= Alpha;
        if (alpha <= invisible || Scale.X == 0 || Scale.Y == 0)
            return;
        var matrix = CanvasMatrix;
        var saveCount = canvas.SaveCount;
        var detailBefore = PictureCache.FixedDetail;
        var reusesOldPictures = ResizeStretching.TryPostponeRedraw();
        if (reusesOldPictures)
            PictureCache.FixedDetail = ResizeStretching.OldDetail; // the object is drawn with the pictures that were cached before the window changed its size
        if (Slide != default)
        {
            canvas.Save();
            canvas.Translate(Slide.X, -Slide.Y);
        }
        if (!matrix.IsIdentity)
        {
            if (IsScaling)
                PictureCache.FixedDetail = canvas.Detail(); // cached pictures keep the size that they have without the changing scale, and are stretched
            canvas.Save();
            canvas.Concat(in matrix);
        }
        if (alpha < 1 && FadesWhole)
        {
            canvas.SaveLayer(Paints.Picture(alpha));
            alpha = 1; // the layer applies it
        }
        try { DrawWhole(canvas, alpha); }
        catch (Exception error) { LogFailure(error); }
        canvas.RestoreToCount(saveCount);
        PictureCache.FixedDetail = detailBefore;
        if (IsScaling)
            RedrawAround(); // the next frame draws it again, until its scale has stopped changing and its pictures are drawn in their final size
    }

    /// <summary>Logs a failed drawing once, because it would fail again in each frame.</summary>
    void LogFailure(Exception error)
    {
        if (!hasLoggedFailure)
            World.LogFailure(this, error);
        hasLoggedFailure = true;
    }

    internal virtual void DrawWhole(SKCanvas canvas, float alpha)
    {
        IsStale = false;
        if (Clips)
        {
            canvas.Save();
            ClipTo(canvas);
        }
        Draw(canvas, alpha);
        DrawChildren(canvas, alpha);
        DrawOver(canvas, alpha);
        if (Clips)
            canvas.Restore();
    }

    internal virtual void ClipTo(SKCanvas canvas) => canvas.ClipRect(Box);

    /// <summary>Converts from the object's canvas to its parent's.</summary>
    internal SKMatrix CanvasMatrix
    {
        get
        {
            if (Turn == 0)
                return new(Scale.X, 0, position.X, 0, Scale.Y, -position.Y, 0, 0, 1);
            var (sin, cos) = MathF.SinCos(-Turn * MathF.PI / 180); // negative, as is the y position, because y points down on the canvas
            return new(
                cos * Scale.X, -sin * Scale.Y, position.X,
                sin * Scale.X, cos * Scale.Y, -position.Y,
                0, 0, 1);
        }
    }

    /// <summary>Whether the scale changes from frame to frame. Cached pictures are stretched meanwhile, instead of drawn again for each size.</summary>
    bool IsScaling => Clock.Frame - scaledInFrame < ScalingFrames;

    void MarkScaling()
    {
        if (live)
            scaledInFrame = Clock.Frame;
        RedrawAround();
    }
}
