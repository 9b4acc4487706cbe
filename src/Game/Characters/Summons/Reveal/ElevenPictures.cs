using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A result among eleven summons: the hero, and the copies that the player has of him now.</summary>
/// <param name="Copies">Null for a new hero.</param>
public readonly record struct Pull(sCharData Character, Copies? Copies);

/// <summary>A card in the film of eleven summons, 160 by 258.</summary>
public sealed record CardPicture(SKImage Face, int Stars);

/// <summary>Pictures for the film of eleven summons. They are read in another thread, like those of a single one.</summary>
public sealed class ElevenPictures(OpenBundle open, CardPicture[] cards, string title) : IDisposable
{
    /// <summary>Pixels per unit. It is 2, as the best cards are shown enlarged.</summary>
    const float Detail = 2;

    /// <summary>Returns a method that reads the pictures, and gives null while they are still being made.</summary>
    public static Func<ElevenPictures?> Reader(Pull[] pulls)
    {
        var title = LocalizationText.GetText("all_summoncomp");
        var faces = Array.ConvertAll(pulls, pull => (Pull: pull, File: HeroPictures.FileOf(pull.Character.Path), Name: LocalizationText.GetText(pull.Character.Name),
            Note: pull.Copies?.Text ?? LocalizationText.GetText("all_new")));
        var portraits = Array.ConvertAll(faces, face => face.File == null ? DataMgr.Instance.GetSmallIllust(face.Pull.Character.Path) : null);
        return () => DataMgr.OpenBuiltIn("Reveal/stage") is { } open
            ? new ElevenPictures(open, [.. faces.Select((face, i) => Card(face.Pull, face.File, portraits[i], face.Name, face.Note))], title).LoadAll() : null;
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

    /// <summary>The title, 720 by 130.</summary>
    public SKImage Title { get; } = HeroPictures.DrawMetalText(title, 52, IconMaterial.Silver);

    public CardPicture[] Cards => cards;

    SKImage Find(string name) => open.Picture(name)!.Page;

    ElevenPictures LoadAll()
    {
        _ = (Night, Lantern, LanternLit, Back, RareBack, Violet, Gold);
        return this;
    }

    static CardPicture Card(Pull pull, string? file, Image? portrait, string name, string note)
    {
        using var open = file != null && Bundle.Open(file) is { } bundle ? new OpenBundle(bundle) : null;
        var stars = pull.Character.BaseStar;
        using var surface = SKSurface.Create(new SKImageInfo((int)(160 * Detail), (int)(258 * Detail)));
        surface.Canvas.Scale(Detail);
        Draw(surface.Canvas, new(4, 4, 156, 254), open?.Picture("card") ?? portrait, name, stars, pull.Copies, note);
        PictureCache.Clear();
        return new(surface.Snapshot(), stars);
    }

    static void Draw(SKCanvas canvas, SKRect r, Image? picture, string name, int stars, Copies? copies, string note)
    {
        var color = Palette.Grades[stars - 1];
        using var shape = Shapes.Cut(r, 20, 6);
        canvas.Fill(shape, color.Darker(0.6f));
        if (picture != null)
            canvas.Inside(shape, () => canvas.Draw(picture, SKRect.Create(160, 258)));
        canvas.Stars(r.MidX, r.Bottom - 72, stars, 0, 25);
        canvas.Text(name, r.MidX, r.Bottom - 46, TextStyle.Strong, Palette.White, Align.Centre, r.Width - 24);
        if (copies is { } held)
            canvas.Progress(Rects.Around(r.MidX, r.Bottom - 21, 112, 20), held.Share, held.IsReady ? Palette.Gold : Palette.Cyan);
        canvas.Text(note, r.MidX, r.Bottom - 21, copies == null ? TextStyle.SmallStrong : new(15, true, 4), copies == null ? Palette.Gain : Palette.White, Align.Centre, 112);
        canvas.Line(shape, 7, Palette.Abyss.Fade(0.8f));
        canvas.Line(shape, 4, Paints.Down(r, color.Lighter(0.7f), color, color.Darker(0.2f)));
    }

    public void Dispose()
    {
        foreach (var card in cards)
            card.Face.Dispose();
        Title.Dispose();
        open.Dispose();
    }
}
