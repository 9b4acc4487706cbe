/*
 * Lays out characters and monsters in fixed grids, so that their looks can be compared on one
 * picture. ArtTool hands each public method a canvas whose size stands in its own table, so other
 * columns or steps here need a new size there, or figures are cut off. It draws sheets in
 * parallel, and the methods here share nothing but the background colour.
 */
using Engine;
using SkiaSharp;

namespace Content.Art.Sheets;

/// <summary>Sheets of characters, monsters and their clips, to compare them side by side.</summary>
static class FigureSheets
{
    static readonly SKColor Background = Palette.C(0xE4EBF5);

    /// <summary>Draws the figures of battles, enlarged.</summary>
    public static void Characters(SKCanvas canvas)
    {
        canvas.Clear(Background);
        // The class needs its prefix, as plain Characters means this method here.
        for (var i = 0; i < Art.Characters.All.Length; i++)
        {
            var who = Art.Characters.All[i];
            // Eight to a row: figure 9 falls in column 1 of row 1, at (382, 736).
            var (x, y) = (120 + i % 8 * 262, 352 + i / 8 * 384);
            DrawStanding(canvas, x, y, scale: 1.16f, shadowHalfWidth: 48, CharacterArt.Build(who), CharacterClips.Sample(who, Act.Idle, 0));
            canvas.Text($"{who.Id} {who.Name}", x, y + 30, TextStyle.SmallStrong, Palette.Ink, Align.Centre);
        }
    }

    /// <summary>Draws the heroes as they stand at home and in the book.</summary>
    public static void Large(SKCanvas canvas)
    {
        canvas.Clear(Background);
        foreach (var (i, who) in Art.Characters.All.Index())
        {
            var (x, y) = (150 + i % 8 * 300, 500 + i / 8 * 520);
            canvas.At(x, y, 1.05f, () => CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true)
                .Draw(canvas, Postures.Of(who), detailed: true, line: 0.95f));
            canvas.Text($"{who.Id} {who.Name}", x, y + 14, TextStyle.SmallStrong, Palette.Ink, Align.Centre);
        }
    }

    public static void Portraits(SKCanvas canvas)
    {
        foreach (var (i, who) in Art.Characters.All.Index())
            canvas.At(i % 8 * 400, i / 8 * 600, 2 / 3f, () =>
            {
                // 600 x 900 units at two thirds fill one cell of 400 x 600 exactly.
                canvas.ClipRect(new(0, 0, 600, 900));
                PortraitArt.Draw(canvas, who);
            });
    }

    public static void Moods(SKCanvas canvas)
    {
        canvas.Clear(Background);
        foreach (var mood in Enum.GetValues<Mood>())
            for (var i = 0; i < 8; i++)
            {
                // Column 7 reaches index 35 + 4, so at least 40 characters must exist. Moods five
                // apart get the same heroes. The copy leaves the shared recipe as it is.
                var who = Art.Characters.All[i * 5 + (int)mood % 5] with { UsualMood = mood }; // each row shows other heroes
                // The mood's number is its row, so moods must count up from 0 without gaps to fit
                // the sheet's height.
                var (x, y) = (i * 260, (int)mood * 260);
                canvas.Inside(Shapes.Box(x, y, 260, 260), () => PortraitArt.DrawFigure(canvas, who, x + 130, y + 150, scale: 1.8f));
            }
    }

    public static void BattleSize(SKCanvas canvas)
    {
        canvas.Clear(Background);
        for (var i = 0; i < Art.Characters.All.Length; i++)
        {
            var who = Art.Characters.All[i];
            canvas.At(58 + i % 14 * 92, 130 + i / 14 * 130, 0.36f, () => CharacterArt.Build(who).Draw(canvas, CharacterClips.Sample(who, Act.Idle, 0)));
        }
    }

    public static void Monsters(SKCanvas canvas)
    {
        canvas.Clear(Background);
        var all = Art.Monsters.All;
        for (var i = 0; i < all.Length; i++)
            DrawMonster(all[i], 128 + i % 8 * 250, 226 + i / 8 * 250, 1.12f);
        // Bosses start at a fixed height. Eight rows of monsters fit above, the last at 1976; a
        // ninth at 2226 would run into them.
        for (var i = 0; i < Art.Monsters.Bosses.Length; i++)
            DrawMonster(Art.Monsters.Bosses[i], 262 + i % 4 * 495, 2230 + i / 4 * 560, 1.6f);

        void DrawMonster(MonsterRecipe who, float x, float y, float scale)
        {
            DrawStanding(canvas, x, y, scale, shadowHalfWidth: 60, MonsterKit.Build(who), MonsterClips.Sample(who, Act.Idle, 0));
            // The root lets the caption's distance grow more slowly than the figure: about 27 at
            // scale 1.12, 33 at 1.6.
            canvas.Text($"{who.Id} {who.Species.Name}", x, y + 26 * MathF.Sqrt(scale), TextStyle.SmallStrong, Palette.Ink, Align.Centre);
        }
    }

    static void DrawStanding(SKCanvas canvas, float x, float y, float scale, float shadowHalfWidth, Puppet puppet, Pose pose) => canvas.At(x, y, scale, () =>
    {
        // The shadow comes first, so that the figure covers it. Its half width is scaled too: 60
        // becomes 96 for a boss.
        Puppet.DrawShadow(canvas, shadowHalfWidth);
        puppet.Draw(canvas, pose);
    });
}
