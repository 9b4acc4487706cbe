using Engine;
using SkiaSharp;

namespace Game;

/// <summary>What every reveal shows, in the light of a grade. Read beside the game: it takes longer than a frame.</summary>
public sealed class StagePictures(OpenBundle open, int stars) : IDisposable
{
    readonly string grade = $"{Math.Clamp(stars, 3, 5)}";

    public static StagePictures? Read(int stars) => DataMgr.OpenBuiltIn("Reveal/stage") is { } open ? new StagePictures(open, stars).Ready() : null;

    /// <summary>The sea at night, and the same sea in the light of the grade; both fill the screen.</summary>
    public SKImage Night => field ??= Find("night");
    public SKImage Lit => field ??= Find("lit" + grade);

    /// <summary>The sealed card, 300 by 450.</summary>
    public SKImage Card => field ??= Find("card" + grade);

    /// <summary>The player's lantern, 200 by 240, dark and burning; and the small ones that count the stars, 90 by 108. They burn warm until the grade is known.</summary>
    public SKImage Lantern => field ??= Find("lantern");
    public SKImage LanternLit => field ??= Find("lanternlit");
    public SKImage Lamp => field ??= Find("lamp");
    public SKImage LampWarm => field ??= Find("lampwarm");
    public SKImage LampLit => field ??= Find("lamp" + grade);

    /// <summary>A golden star, 100 by 100.</summary>
    public SKImage Star => field ??= Find("star");

    SKImage Find(string name) => open.Picture(name)!.Page;

    StagePictures Ready()
    {
        _ = (Night, Lit, Card, Lantern, LanternLit, Lamp, LampWarm, LampLit, Star);
        return this;
    }

    public void Dispose() => open.Dispose();
}

/// <summary>All that the reveal of one hero shows.</summary>
public sealed record RevealPictures(StagePictures Stage, HeroPictures Hero) : IDisposable
{
    /// <summary>Nothing while the pictures are still being made, in the first minutes of the game.</summary>
    /// <param name="stars">Those that choose the light.</param>
    public static Func<RevealPictures?> Reader(sCharData who, int stars)
    {
        var (bundle, name) = (HeroPictures.FileOf(who.Path), LocalizationText.GetText(who.Name));
        var portrait = bundle == null ? DataMgr.Instance.GetCharImg(who.Path) : null;
        return () => HeroPictures.Read(bundle, portrait, name, who.BaseStar) is { } hero && StagePictures.Read(stars) is { } stage ? new(stage, hero) : null;
    }

    public void Dispose()
    {
        Stage.Dispose();
        Hero.Dispose();
    }
}

/// <summary>Who comes, and from where.</summary>
public sealed class HeroPictures : IDisposable
{
    /// <summary>Pixels for a unit of the name.</summary>
    const float Detail = 1.5f;

    readonly OpenBundle? open;

    HeroPictures(OpenBundle? open, Image hero, string name, int stars)
    {
        this.open = open;
        var light = RevealLight.Of(stars);
        Place = SKRect.Create(hero.Offset.X - hero.Anchor!.Value.X, hero.Offset.Y - hero.Anchor.Value.Y, hero.Source.Width / hero.Detail, hero.Source.Height / hero.Detail);
        Lit = Tinted(hero, null);
        Dark = Tinted(hero, light.Deep.Darker(0.6f));
        Bright = Tinted(hero, light.Core);
        Name = Struck(name, 84, light.Metal);
    }

    /// <summary>Null when it isn't on this device.</summary>
    public static string? FileOf(string path) => Downloads.IsPresent("reveal/" + path) ? Downloads.PathOf("reveal/" + path) : null;

    /// <summary>A hero whose pictures aren't here yet comes as a card.</summary>
    public static HeroPictures? Read(string? bundle, Image? portrait, string name, int stars)
    {
        var open = bundle != null && Bundle.Open(bundle) is { } file ? new OpenBundle(file) : null;
        if (open?.Atlas("hero")?["hero"] is { } hero)
            return new(open, hero, name, stars) { Land = open.Picture("land")?.Page, Eyes = open.Picture("eyes")?.Page };
        return portrait == null ? null : new(open, Carded(portrait), name, stars);
    }

    /// <summary>The land that the hero comes from. For five stars it fills the screen, else it is a window, 720 by 800.</summary>
    public SKImage? Land { get; private init; }

    /// <summary>The eyes alone, as wide as the screen.</summary>
    public SKImage? Eyes { get; private init; }

    /// <summary>The hero, lit by the grade, and the shape of it in dark and in light.</summary>
    public SKImage Lit { get; }
    public SKImage Dark { get; }
    public SKImage Bright { get; }

    /// <summary>Where it lies when a grown hero's feet stand at (0, 0); those of children stand higher, as faces are at one height.</summary>
    public SKRect Place { get; }
    public float Feet => MathF.Min(0, Place.Bottom);

    /// <summary>The name, struck from metal, 720 by 130.</summary>
    public SKImage Name { get; }

    /// <summary>A line of metal, 720 by 130.</summary>
    internal static SKImage Struck(string text, float size, Stuff stuff)
    {
        var picture = Draw(720 * Detail, 130 * Detail, canvas =>
        {
            canvas.Scale(Detail);
            canvas.Struck(text, 360, 65, size * MathF.Min(1, 660 / Lettering.Measure(text, new TextStyle(size))), stuff);
        });
        Kept.Forget(); // this thread draws it only once
        return picture;
    }

    static Image Carded(Image portrait)
    {
        const float wide = 480, high = 720;
        var page = Draw(wide, high, canvas =>
        {
            using var shape = Form.Cut(new(8, 8, wide - 8, high - 8), 36, 6);
            canvas.Inside(shape, () => canvas.Draw(portrait, SKRect.Create(wide, high)));
            canvas.Line(shape, 12, Tone.Gold);
        });
        return new("hero", page, page.Info.Rect) { Anchor = new(wide / 2, high + 440) };
    }

    /// <param name="color">Null for the picture as it is.</param>
    static SKImage Tinted(Image picture, SKColor? color) => Draw(picture.Source.Width, picture.Source.Height, canvas =>
    {
        using var cover = color is { } tone ? SKColorFilter.CreateBlendMode(tone, SKBlendMode.SrcIn) : null;
        using var paint = new SKPaint { ColorFilter = cover };
        canvas.DrawImage(picture.Page, picture.Source, SKRect.Create(picture.Source.Width, picture.Source.Height), new SKSamplingOptions(SKFilterMode.Nearest), paint);
    });

    static SKImage Draw(float width, float height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    public void Dispose()
    {
        foreach (var picture in new[] { Lit, Dark, Bright, Name })
            picture.Dispose();
        open?.Dispose();
    }
}
