using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A result among eleven summons: the hero, and the copies that the player has of him now.</summary>
/// <param name="Copies">Null for a new hero.</param>
public readonly record struct SummonedHero(sCharData Character, Copies? Copies);

/// <summary>A card in the film of eleven summons, 160 by 258.</summary>
public sealed record CardPicture(SKImage Face, int Stars);

/// <summary>Pictures for the film of eleven summons. They are read in another thread, like those of a single one.</summary>
public sealed class ElevenPictures(OpenBundle bundle, CardPicture[] cards, string title) : IDisposable
{
    /// <summary>Pixels per unit. It is 2, as the best cards are shown enlarged.</summary>
    const float Detail = 2;

    /// <summary>Looks up what the film shows, for <see cref="Read"/>. Texts and portraits belong to the main thread.</summary>
    public static FilmContent ContentOf(SummonedHero[] summoned)
        => new(LocalizationText.GetText("all_summoncomp"), Array.ConvertAll(summoned, ContentOf));

    /// <summary>Reads the pictures, on any thread.</summary>
    /// <returns>Null while they are still being made.</returns>
    public static ElevenPictures? Read(FilmContent content)
    {
        var bundle = DataMgr.OpenBuiltIn("Reveal/stage");
        if (bundle == null)
            return null;
        var cards = Array.ConvertAll(content.Cards, MakeCard);
        return new ElevenPictures(bundle, cards, content.Title).LoadAll();
    }

    public readonly record struct FilmContent(string Title, CardContent[] Cards);

    /// <param name="File">Path of the hero's bundle; null if it isn't on this device. Then the portrait is shown.</param>
    /// <param name="Copies">Null for a new hero.</param>
    /// <param name="Note">The copies as a text, or that the hero is new.</param>
    public readonly record struct CardContent(string? File, Image? Portrait, string Name, int Stars, Copies? Copies, string Note);

    static CardContent ContentOf(SummonedHero hero)
    {
        var character = hero.Character;
        var copies = hero.Copies;
        var file = HeroPictures.FileOf(character.Path);
        var portrait = file == null ? DataMgr.Instance.GetSmallIllust(character.Path) : null;
        var note = copies?.Text ?? LocalizationText.GetText("all_new");
        return new(file, portrait, LocalizationText.GetText(character.Name), character.BaseStar, copies, note);
    }

    public SKImage Night => field ??= Find("evening");
    public SKImage Lantern => field ??= Find("lantern");
    public SKImage LanternLit => field ??= Find("lanternlit");

    /// <summary>Back of cards below four stars.</summary>
    public SKImage Back => field ??= Find("back");

    /// <summary>Back of cards with four or five stars. It is the same for both, so that only the turn shows which it is.</summary>
    public SKImage RareBack => field ??= Find("rareback");

    /// <summary>The glow around a card, 300 by 398, in violet and in gold.</summary>
    public SKImage Violet => field ??= Find("violet");
    public SKImage Gold => field ??= Find("gold");

    public SKImage Title { get; } = HeroPictures.DrawMetalText(title, 52, IconMaterial.Silver);

    public CardPicture[] Cards => cards;

    SKImage Find(string name) => bundle.Picture(name)!.Pixels;

    /// <summary>Reads all pictures now. Otherwise each would be read by the first frame that shows it.</summary>
    ElevenPictures LoadAll()
    {
        _ = (Night, Lantern, LanternLit, Back, RareBack, Violet, Gold);
        return this;
    }

    static CardPicture MakeCard(CardContent content)
    {
        using var bundle = HeroPictures.OpenFile(content.File);
        using var surface = SKSurface.Create(new SKImageInfo((int)(ElevenReveal.CardWidth * Detail), (int)(ElevenReveal.CardHeight * Detail)));
        surface.Canvas.Scale(Detail);
        Draw(surface.Canvas, new(4, 4, ElevenReveal.CardWidth - 4, ElevenReveal.CardHeight - 4), bundle?.Picture("card") ?? content.Portrait, content);
        PictureCache.Clear(); // drawn only once on this thread, so nothing needs to be kept for it
        return new(surface.Snapshot(), content.Stars);
    }

    static void Draw(SKCanvas canvas, SKRect r, Image? picture, CardContent content)
    {
        var color = Palette.Grades[content.Stars - 1];
        using var shape = Shapes.Cut(r, 20, 6);
        canvas.Fill(shape, color.Darker(0.6f));
        if (picture != null)
            canvas.Inside(shape, () => canvas.Draw(picture, SKRect.Create(ElevenReveal.CardWidth, ElevenReveal.CardHeight)));
        canvas.Stars(r.MidX, r.Bottom - 72, content.Stars, size: 25);
        canvas.Text(content.Name, r.MidX, r.Bottom - 46, TextStyle.Strong, Palette.White, Align.Centre, r.Width - 24);
        const float noteWidth = 112;
        var noteY = r.Bottom - 21;
        if (content.Copies is { } held)
        {
            canvas.Progress(Rects.Around(r.MidX, noteY, noteWidth, 20), held.Share, held.AreEnough ? Palette.Gold : Palette.Cyan);
            canvas.Text(content.Note, r.MidX, noteY, new(15, Bold: true, Outline: 4), Palette.White, Align.Centre, noteWidth);
        }
        else
            canvas.Text(content.Note, r.MidX, noteY, TextStyle.SmallStrong, Palette.Gain, Align.Centre, noteWidth);
        canvas.Line(shape, 7, Palette.Abyss.Fade(0.8f));
        canvas.Line(shape, 4, Paints.Down(r, color.Lighter(0.7f), color, color.Darker(0.2f)));
    }

    public void Dispose()
    {
        foreach (var card in cards)
            card.Face.Dispose();
        Title.Dispose();
        bundle.Dispose();
    }
}
