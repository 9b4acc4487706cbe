using SkiaSharp;

namespace Engine;

public enum Side { Left, Right, Top, Bottom }

/// <summary>
/// A picture: from an atlas, from a file, or drawn by code. Without a size it has that of its picture. If one side is set, the other follows. If both are, the
/// picture is stretched, except for its border.
/// </summary>
public class Sprite : Node
{
    /// <summary>The name that stands for no picture.</summary>
    const string NoPicture = "trans";

    /// <summary>Counts the changes of <see cref="DefaultAtlas"/>. After each, the pictures are looked up again.</summary>
    static int atlasVersion;

    Image? ownImage;

    Image? foundImage;

    /// <summary>The <see cref="atlasVersion"/> in which that image was found; -1 if it has to be looked up again.</summary>
    int foundVersion = -1;

    Snapshot? artPicture;
    SKColorFilter? tint;

    /// <summary>The atlas of all sprites that set none.</summary>
    public static Atlas? DefaultAtlas
    {
        get;
        set
        {
            field = value;
            atlasVersion++;
            foreach (var node in World.Root.Tree())
                (node as Sprite)?.Relayout();
        }
    }

    /// <summary>The atlas in which the picture is looked up. Another atlas keeps the picture's name.</summary>
    public Atlas? Atlas { get => field ?? DefaultAtlas; set => SetAndSearch(ref field, value); }

    /// <summary>The picture's name in the atlas. With an empty or unknown name nothing is shown.</summary>
    public string Picture
    {
        get;
        set
        {
            if (ownImage != null)
                SetAndRelayout(ref ownImage, null);
            SetAndSearch(ref field, value ?? ""); // an entry of a new array can be null without a warning of the compiler
        }
    } = "";

    /// <summary>The image that is shown: found in the atlas or set directly, for instance from a file.</summary>
    public Image? Image
    {
        get
        {
            if (foundVersion != atlasVersion)
            {
                foundImage = Picture is "" or NoPicture ? null : Atlas?[Picture];
                foundVersion = atlasVersion;
            }
            return ownImage ?? foundImage;
        }
        set
        {
            Picture = "";
            SetAndRelayout(ref ownImage, value);
        }
    }

    /// <summary>Draws the picture into the given rectangle. The result is cached until the size changes or <see cref="RedrawArt"/> is called.</summary>
    public Action<SKCanvas, SKRect>? Art
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RedrawArt();
        }
    }

    /// <summary>The colour that the picture is multiplied by; white leaves it unchanged.</summary>
    public SKColor Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            tint?.Dispose();
            var opaque = value.WithAlpha(255);
            tint = opaque == SKColors.White ? null : SKColorFilter.CreateBlendMode(opaque, SKBlendMode.Modulate);
            Redraw();
        }
    } = SKColors.White;

    public float VisibleShare { get; set => SetAndRedraw(ref field, value); } = 1;

    public Side VisibleFrom { get; set => SetAndRedraw(ref field, value); }

    public bool FlipX { get; set => SetAndRedraw(ref field, value); }

    public void RedrawArt()
    {
        artPicture?.Dispose();
        artPicture = null;
        Redraw();
    }

    /// <summary>Sets a field that decides which picture is found in the atlas.</summary>
    void SetAndSearch<T>(ref T old, T value)
    {
        if (!SetIfChanged(ref old, value))
            return;
        foundVersion = -1;
        if (HasWidth && HasHeight)
            Redraw();
        else
            Relayout();
    }

    protected override void Arrange()
    {
        var image = Image;
        if (image == null)
            return;
        var width = image.Size.Width;
        var height = image.Size.Height;
        if (HasWidth && !HasHeight)
            Measure(Width, Width * height / width);
        else if (HasHeight && !HasWidth)
            Measure(Height * width / height, Height);
        else
            Measure(width, height);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        // The bundle that a picture came from may be closed by now.
        var image = Image is { IsDisposed: false } usable ? usable : null;
        var hasPicture = image != null || Art != null;
        if (!hasPicture || VisibleShare <= 0)
            return;
        var box = Box;
        var needsSave = FlipX || VisibleShare < 1;
        if (needsSave)
            canvas.Save();
        if (VisibleShare < 1)
            canvas.ClipRect(SeenPart(box));
        if (FlipX)
            canvas.Scale(-1, 1, box.MidX, 0);
        if (image == null)
        {
            artPicture ??= new();
            if (artPicture.BeginIfOutdated(canvas, box, isStale: false) is { } pictureCanvas)
                Art!(pictureCanvas, box);
        }
        var paint = Paints.Picture(alpha * Color.Alpha / 255);
        paint.ColorFilter = tint;
        paint.IsAntialias = Turn != 0; // only slanted edges need smoothing
        if (image != null)
            canvas.Draw(image, box, paint);
        else
            artPicture!.Draw(canvas, paint);
        paint.ColorFilter = null;
        if (needsSave)
            canvas.Restore();
    }

    SKRect SeenPart(SKRect box) => VisibleFrom switch
    {
        Side.Left => box with { Right = box.Left + box.Width * VisibleShare },
        Side.Right => box with { Left = box.Right - box.Width * VisibleShare },
        Side.Top => box with { Bottom = box.Top + box.Height * VisibleShare },
        _ => box with { Top = box.Bottom - box.Height * VisibleShare },
    };

    protected override void OnRemoved()
    {
        artPicture?.Dispose();
        tint?.Dispose();
        artPicture = null;
        tint = null;
    }
}
