using SkiaSharp;

namespace Engine;

/// <summary>Drawing. Inside <see cref="Draw"/> the canvas has the object's pivot at (0, 0) and y pointing down.</summary>
public partial class Node
{
    long swelledIn = -9;
    bool isBroken;

    /// <summary>The camera that shows the object: its picture changes with it.</summary>
    internal Camera? viewer;

    /// <summary>Whether anything here or below changed since it was last drawn.</summary>
    protected internal bool IsStale { get; private set; } = true;

    /// <summary>How much of the object and all below it is seen, 0 to 1.</summary>
    public float Alpha
    {
        get;
        set
        {
            if (Changes(ref field, value))
                RedrawAround();
        }
    } = 1;

    /// <summary>Drawn only by a <see cref="Camera"/> that looks at it, not where it stands in the tree.</summary>
    public bool OnlyByCamera { get; init; }

    /// <summary>The object's rectangle on its canvas.</summary>
    public SKRect Box => SKRect.Create(-Width * Pivot.X, -Height * (1 - Pivot.Y), Width, Height);

    /// <summary>Says that the object looks different now; whoever keeps a picture of it makes a new one.</summary>
    public void Redraw()
    {
        IsStale = true;
        RedrawAround();
    }

    /// <summary>The object looks as before, but stands or shows differently among the others.</summary>
    internal void RedrawAround()
    {
        viewer?.Redraw();
        // What is hidden stays stale while its parents are drawn, so the way up always begins at the parent.
        for (var node = Parent; node is { IsStale: false }; node = node.Parent)
        {
            node.IsStale = true;
            node.viewer?.Redraw();
        }
    }

    /// <summary>Stores a value that is seen; an equal one changes nothing.</summary>
    protected void Redraw<T>(ref T old, T value)
    {
        if (Changes(ref old, value))
            Redraw();
    }

    /// <summary>Stores a value that the layout counts on.</summary>
    protected void Relayout<T>(ref T old, T value)
    {
        if (Changes(ref old, value))
            Relayout();
    }

    protected static bool Changes<T>(ref T old, T value)
    {
        if (EqualityComparer<T>.Default.Equals(old, value))
            return false;
        old = value;
        return true;
    }

    /// <summary>
    /// Whether the object fades as one picture, so that nothing shines through what lies on it. A leaf that heeds the
    /// alpha it is drawn with is faster without.
    /// </summary>
    protected virtual bool FadesWhole => children.Count > 0;

    /// <summary>The colours that texts take on here as long as they have none of their own.</summary>
    internal virtual Hue? TextHue => Parent?.TextHue;

    /// <summary>Draws the object itself, below its children. <paramref name="alpha"/> is 1 where it fades whole.</summary>
    protected virtual void Draw(SKCanvas canvas, float alpha) { }

    /// <summary>Draws what lies over the children.</summary>
    protected virtual void DrawOver(SKCanvas canvas, float alpha) { }

    protected virtual void DrawChildren(SKCanvas canvas, float alpha)
    {
        for (var i = 0; i < children.Count; i++)
            children[i].Render(canvas, alpha);
    }

    /// <summary>For an object that has an order of its own for its children.</summary>
    protected static void DrawChild(Node child, SKCanvas canvas, float alpha) => child.Render(canvas, alpha);

    /// <summary>A picture of what lies inside the object's rectangle, of itself and all below it.</summary>
    /// <param name="detail">Pixels for one unit.</param>
    public SKImage Photo(float detail = 1)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(Width * detail), (int)MathF.Ceiling(Height * detail)));
        surface.Canvas.Scale(detail);
        surface.Canvas.Translate(-Box.Left, -Box.Top);
        surface.Canvas.Concat(CanvasMatrix.Invert());
        RenderAnyway(surface.Canvas, 1);
        return surface.Snapshot();
    }

    /// <summary>Draws the object with all below it, if it is shown.</summary>
    internal virtual void Render(SKCanvas canvas, float alpha)
    {
        if (!Active || OnlyByCamera)
            return;
        RenderAnyway(canvas, alpha);
    }

    internal void RenderAnyway(SKCanvas canvas, float alpha)
    {
        alpha *= Alpha;
        if (alpha <= 0.002f || Scale.X == 0 || Scale.Y == 0)
            return;
        var (matrix, rest) = (CanvasMatrix, Kept.Rest);
        if (Stretching.Detail is > 0 and var detail)
            Kept.Rest = detail;
        var before = canvas.SaveCount;
        if (Slide != default)
        {
            canvas.Save();
            canvas.Translate(Slide.X, -Slide.Y);
        }
        if (!matrix.IsIdentity)
        {
            if (IsSwelling)
                Kept.Rest = canvas.Pixels();
            canvas.Save();
            canvas.Concat(in matrix);
        }
        var layer = alpha < 1 && FadesWhole;
        if (layer)
            canvas.SaveLayer(Ink.Picture(alpha));
        try { DrawWhole(canvas, layer ? 1 : alpha); }
        catch (Exception error) { TellBroken(error); }
        canvas.RestoreToCount(before);
        Kept.Rest = rest;
        if (IsSwelling)
            RedrawAround(); // until it is drawn sharply in the size where it stopped
    }

    /// <summary>Once: it would fail again in each frame.</summary>
    void TellBroken(Exception error)
    {
        if (!isBroken)
            World.Failed(this, error);
        isBroken = true;
    }

    /// <summary>Draws the object, its children and what lies over them.</summary>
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

    /// <summary>From the object's canvas to its parent's.</summary>
    internal SKMatrix CanvasMatrix
    {
        get
        {
            if (Turn == 0)
                return new(Scale.X, 0, position.X, 0, Scale.Y, -position.Y, 0, 0, 1);
            var (sin, cos) = MathF.SinCos(-Turn * MathF.PI / 180);
            return new(cos * Scale.X, -sin * Scale.Y, position.X, sin * Scale.X, cos * Scale.Y, -position.Y, 0, 0, 1);
        }
    }

    /// <summary>Its scale changes from frame to frame: kept pictures are stretched meanwhile, not drawn anew for each size.</summary>
    bool IsSwelling => Clock.Frame - swelledIn < 3;

    void Swell()
    {
        if (live)
            swelledIn = Clock.Frame;
        RedrawAround();
    }
}
