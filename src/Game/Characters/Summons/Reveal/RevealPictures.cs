using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Pictures that all reveals show, in the colours of a grade. They are read in another thread, as that takes longer than a frame.</summary>
public sealed class StagePictures(OpenBundle bundle, int stars) : IDisposable
{
    readonly string grade = $"{Math.Clamp(stars, 3, 5)}";

    public static StagePictures? Read(int stars)
        => DataMgr.OpenBuiltIn("Reveal/stage") is { } bundle ? new StagePictures(bundle, stars).LoadAll() : null;

    public SKImage NightSea => field ??= Find("night");

    /// <summary>The same sea in the light of the grade.</summary>
    public SKImage LitSea => field ??= Find("lit" + grade);

    /// <summary>The sealed card, 300 by 450.</summary>
    public SKImage Card => field ??= Find("card" + grade);

    /// <summary>The player's lantern, 200 by 240, dark and burning.</summary>
    public SKImage Lantern => field ??= Find("lantern");
    public SKImage LanternLit => field ??= Find("lanternlit");

    /// <summary>One of the small lamps that count the stars, 90 by 108, while it is dark.</summary>
    public SKImage Lamp => field ??= Find("lamp");

    /// <summary>The lamp as it burns until the grade is known.</summary>
    public SKImage LampWarm => field ??= Find("lampwarm");

    public SKImage LampLit => field ??= Find("lamp" + grade);

    /// <summary>A golden star, 100 by 100.</summary>
    public SKImage Star => field ??= Find("star");

    SKImage Find(string name) => bundle.Picture(name)!.Pixels;

    /// <summary>Reads all pictures now. Otherwise each would be read by the first frame that shows it.</summary>
    StagePictures LoadAll()
    {
        _ = (NightSea, LitSea, Card, Lantern, LanternLit, Lamp, LampWarm, LampLit, Star);
        return this;
    }

    public void Dispose() => bundle.Dispose();
}

public sealed record RevealPictures(StagePictures Stage, HeroPictures Hero) : IDisposable
{
    /// <param name="File">Path of his bundle; null if it isn't on this device. Then the portrait is shown.</param>
    public readonly record struct HeroContent(string? File, Image? Portrait, string Name, int BaseStar);

    /// <summary>Looks up what the film shows, for <see cref="Read"/>. Texts and portraits belong to the main thread.</summary>
    public static HeroContent ContentOf(sCharData character)
    {
        var file = HeroPictures.FileOf(character.Path);
        var portrait = file == null ? DataMgr.Instance.GetCharImg(character.Path) : null;
        return new(file, portrait, LocalizationText.GetText(character.Name), character.BaseStar);
    }

    /// <summary>Reads the pictures, on any thread.</summary>
    /// <param name="stars">The stars that decide the colours, except those of the hero's silhouettes and name: they follow from his <c>BaseStar</c>.</param>
    /// <returns>Null while they are still being made, in the first minutes of the game.</returns>
    public static RevealPictures? Read(HeroContent content, int stars)
    {
        var hero = HeroPictures.Read(content.File, content.Portrait, content.Name, content.BaseStar);
        if (hero == null)
            return null;
        return StagePictures.Read(stars) is { } stage ? new(stage, hero) : null;
    }

    public void Dispose()
    {
        Stage.Dispose();
        Hero.Dispose();
    }
}

public sealed class HeroPictures : IDisposable
{
    /// <summary>Pixels per unit in the picture of the name.</summary>
    const float NameDetail = 1.5f;

    readonly OpenBundle? bundle;

    HeroPictures(OpenBundle? bundle, Image hero, string name, int stars)
    {
        this.bundle = bundle;
        var light = RevealLight.Of(stars);
        var feet = hero.Anchor!.Value; // those of an adult
        var corner = hero.Offset - feet;
        Place = SKRect.Create(corner.X, corner.Y, hero.Source.Width / hero.Detail, hero.Source.Height / hero.Detail);
        InColour = Tinted(hero, null);
        DarkSilhouette = Tinted(hero, light.Deep.Darker(0.6f));
        BrightSilhouette = Tinted(hero, light.Core);
        Name = DrawMetalText(name, 84, light.Metal);
    }

    /// <summary>Path of the hero's bundle; null if it isn't on this device.</summary>
    public static string? FileOf(string path) => Downloads.IsPresent("reveal/" + path) ? Downloads.PathOf("reveal/" + path) : null;

    /// <summary>Opens a hero's bundle; null if there is none, or if it is damaged.</summary>
    internal static OpenBundle? OpenFile(string? file) => file != null && Bundle.Open(file) is { } bundle ? new(bundle) : null;

    /// <summary>Reads the pictures of a hero. If they aren't here yet, his portrait is shown as a card.</summary>
    public static HeroPictures? Read(string? file, Image? portrait, string name, int stars)
    {
        var bundle = OpenFile(file);
        if (bundle?.Atlas("hero")?["hero"] is { } hero)
            return new(bundle, hero, name, stars) { Land = bundle.Picture("land")?.Pixels, Eyes = bundle.Picture("eyes")?.Pixels };
        return portrait == null ? null : new(bundle, AsCard(portrait), name, stars);
    }

    /// <summary>The land that the hero comes from. For five stars it fills the screen, otherwise it is a window, 720 by 800.</summary>
    public SKImage? Land { get; private init; }

    /// <summary>The eyes alone, as wide as the screen, for heroes with five stars.</summary>
    public SKImage? Eyes { get; private init; }

    /// <summary>The hero as he is, and his silhouette in a dark and in a bright colour of the grade.</summary>
    public SKImage InColour { get; }
    public SKImage DarkSilhouette { get; }
    public SKImage BrightSilhouette { get; }

    /// <summary>Position of these pictures if the feet of an adult stand at (0, 0). Children's feet are higher, as all faces are at the same height.</summary>
    public SKRect Place { get; }

    /// <summary>How much lower the hero's own feet are than those of an adult: 0 for adults, negative for children.</summary>
    public float FeetOffset => MathF.Min(0, Place.Bottom); // the picture ends at the feet; the shoes of adults reach a little below 0

    /// <summary>The name in metal letters, 720 by 130.</summary>
    public SKImage Name { get; }

    /// <summary>Draws a line of metal letters, 720 by 130.</summary>
    internal static SKImage DrawMetalText(string text, float size, IconMaterial material)
    {
        var picture = Draw(720 * NameDetail, 130 * NameDetail, canvas =>
        {
            canvas.Scale(NameDetail);
            var fittingSize = size * MathF.Min(1, 660 / TextRenderer.Measure(text, new TextStyle(size)));
            canvas.MetalText(text, 360, 65, fittingSize, material);
        });
        PictureCache.Clear(); // drawn only once on this thread, so nothing needs to be kept for it
        return picture;
    }

    /// <summary>Draws a portrait as a card that hangs in the air, where other heroes have their upper body.</summary>
    static Image AsCard(Image portrait)
    {
        const float width = 480, height = 720, aboveFeet = 440;
        var page = Draw(width, height, canvas =>
        {
            using var shape = Shapes.Cut(new(8, 8, width - 8, height - 8), 36, 6);
            canvas.Inside(shape, () => canvas.Draw(portrait, SKRect.Create(width, height)));
            canvas.Line(shape, 12, Palette.Gold);
        });
        return new("hero", page, page.Info.Rect) { Anchor = new(width / 2, height + aboveFeet) };
    }

    /// <param name="color">Null for the picture as it is.</param>
    static SKImage Tinted(Image picture, SKColor? color) => Draw(picture.Source.Width, picture.Source.Height, canvas =>
    {
        using var cover = color is { } tone ? SKColorFilter.CreateBlendMode(tone, SKBlendMode.SrcIn) : null;
        using var paint = new SKPaint { ColorFilter = cover };
        canvas.DrawImage(picture.Pixels, picture.Source, SKRect.Create(picture.Source.Width, picture.Source.Height), new SKSamplingOptions(SKFilterMode.Nearest), paint);
    });

    static SKImage Draw(float width, float height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    public void Dispose()
    {
        foreach (var picture in new[] { InColour, DarkSilhouette, BrightSilhouette, Name })
            picture.Dispose();
        bundle?.Dispose();
    }
}
