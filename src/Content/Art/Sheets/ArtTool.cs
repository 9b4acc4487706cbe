using Engine;
using SkiaSharp;

namespace Content.Art.Sheets;

/// <summary>Draws sheets of the art for review after a change.</summary>
public static class ArtTool
{
    static IEnumerable<(string Name, int Width, int Height, Action<SKCanvas> Draw)> Sheets =>
    [
        ("characters", 2110, 1940, FigureSheets.Characters),
        ("characters-battle-size", 1310, 410, FigureSheets.BattleSize),
        ("characters-large", 2400, 2620, FigureSheets.Large),
        ("characters-portraits", 3200, 3000, FigureSheets.Portraits),
        ("characters-moods", 2080, 260 * Enum.GetValues<Mood>().Length, FigureSheets.Moods),
        ("monsters", 2010, 3420, FigureSheets.Monsters),
        ("lands", 4340, (FieldSheets.AllLands.Length + 1) / 2 * 552, FieldSheets.Lands), // a row has two lands at three hours
        .. EffectSheets.All,
        .. SpriteSheets.All,
    ];

    public static IEnumerable<Shot> Shots => Sheets.Select(sheet => new Shot("art/" + sheet.Name, () => new Sprite
    {
        Width = sheet.Width,
        Height = sheet.Height,
        Art = (canvas, room) =>
        {
            canvas.Translate(room.Left, room.Top);
            sheet.Draw(canvas);
        },
    }, sheet.Width, sheet.Height));

    /// <param name="args">The folder, then parts of the names of the wanted sheets. Without names all sheets are drawn.</param>
    public static int Run(string[] args)
    {
        if (args.Length == 0)
            return 2; // exit code for wrong arguments
        Directory.CreateDirectory(args[0]);
        var wanted = args.Length == 1 ? Sheets : Sheets.Where(sheet => args[1..].Any(sheet.Name.Contains));
        Parallel.ForEach(wanted, sheet =>
        {
            using var surface = SKSurface.Create(new SKImageInfo(sheet.Width, sheet.Height));
            sheet.Draw(surface.Canvas);
            using var picture = surface.Snapshot();
            using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(Path.Combine(args[0], sheet.Name + ".png"), file.Span);
        });
        return 0;
    }
}
