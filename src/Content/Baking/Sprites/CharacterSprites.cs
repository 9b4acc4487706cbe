using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Pictures of characters and monsters for lists and cards, named by asset path.</summary>
static class CharacterSprites
{
    const float IconSize = 92;
    /// <summary>Margin of an icon. It is left for the frame that shows the stars.</summary>
    const float Margin = 4;

    public static IEnumerable<Picture> Icons =>
    [
        .. EachHero((path, who) => CutIcon(path, (canvas, r) => DrawBust(canvas, who, r))),
        .. SummonSets.Select(set => CutIcon($"{set.Number}", (canvas, r) => DrawGroup(canvas, set.People, r))),
        CutIcon("icon_pvpch", (canvas, r) => DrawSign(canvas, r, Material.Icons.MaterialIconKind.Help)),
        CutIcon("none", (canvas, r) => DrawSign(canvas, r, Material.Icons.MaterialIconKind.Plus)),
    ];

    /// <summary>Icons with the face only, for small places.</summary>
    public static IEnumerable<Picture> InfoIcons => EachHero((path, who) => CutIcon(path, (canvas, r) => DrawBust(canvas, who, r, zoom: 1.22f)));

    public static IEnumerable<Picture> HexIcons => EachHero((path, who) => new Picture(path, 90, 100, canvas =>
    {
        using var shape = Shapes.Hexagon(45, 50, 96, 6);
        canvas.Inside(shape, () => DrawBust(canvas, who, new(-5, 0, 95, 100)));
    }));

    /// <summary>Figures without a background, for the book, whose cells have their own.</summary>
    public static IEnumerable<Picture> BookIcons => EachHero((path, who) => new Picture(path, 112, 128, canvas =>
    {
        using var cell = Shapes.Cut(new(3, 3, 109, 125), Theme.CutCard);
        canvas.Inside(cell, () => PortraitArt.DrawFigure(canvas, who, 54, 68, 0.84f, detailed: false));
    }));

    public static IEnumerable<Picture> Enemies => AssetRecipes.Monsters.Select(asset => CutIcon(asset.Key, (canvas, r) =>
    {
        var who = Monsters.WithId(asset.Value);
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.Width * 0.75f, who.Accent.Mix(Palette.Lilac, 0.5f), Palette.Violet.Mix(Palette.Night, 0.5f)));
        IconArt figure = canvas => canvas.At(50, 92, 0.5f, () => MonsterKit.Build(who).Draw(canvas, MonsterClips.Sample(who, Act.Idle, 0)));
        canvas.Fit(figure, r.Grow(-1));
    }));

    /// <summary>Portraits for lists: the upper half of the hero, with the home land behind.</summary>
    public static IEnumerable<Picture> Portraits => EachHero((path, who) => new Picture(path, 200, 300, canvas =>
    {
        canvas.Scale(1 / 3f);
        PortraitArt.Draw(canvas, who);
    }));

    /// <summary>Heroes shown beside the loading tips, as wide as the screen.</summary>
    public static IEnumerable<Picture> Tips =>
        from path in new[] { "110024", "110031", "110022", "110020", "110014", "110039", "110012", "110065" } // Corvin, Selka, Zurie, Luzan, Morvan, Oona, Lisola, Betta
        select new Picture(path, 720, 800, canvas =>
        {
            canvas.Scale(1.2f);
            PortraitArt.Draw(canvas, Characters.WithId(AssetRecipes.Characters[path]));
        });

    /// <summary>Heroes on the cards of a summon.</summary>
    public static IEnumerable<Picture> Cards => EachHero((path, who) => new Picture(path, 160, 240, canvas =>
    {
        canvas.Scale(0.4f);
        canvas.Translate(-100, -110);
        PortraitArt.Draw(canvas, who);
    }));

    static readonly (int Number, string[] People)[] SummonSets =
    [
        (100001, ["Mirelle", "Elsin"]), (100002, ["Garrod", "Velda"]), (100003, ["Kitsa", "Hisa"]), (100086, ["Zurie", "Hanne"]),
    ];

    static IEnumerable<Picture> EachHero(Func<string, CharacterRecipe, Picture> draw)
        => AssetRecipes.Characters.Select(asset => draw(asset.Key, Characters.WithId(asset.Value)));

    /// <summary>A square picture with cut corners, the shape of all character icons.</summary>
    static Picture CutIcon(string name, Action<SKCanvas, SKRect> draw) => new(name, IconSize, IconSize, canvas =>
    {
        var r = new SKRect(Margin, Margin, IconSize - Margin, IconSize - Margin);
        using var shape = Shapes.Cut(r, r.Width * 0.15f, 4);
        canvas.Inside(shape, () => draw(canvas, r));
    });

    static void DrawBust(SKCanvas canvas, CharacterRecipe who, SKRect r, float zoom = 1)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY * 0.8f, r.Width * 0.75f, who.Accent.Lighter(0.45f), who.Accent.Shade().Mix(Palette.Violet, 0.3f).Darker(0.2f)));
        PortraitArt.DrawFigure(canvas, who, r.MidX - r.Width * 0.02f, r.Top + r.Height * 0.56f, r.Width / 134 * zoom, detailed: false);
    }

    static void DrawGroup(SKCanvas canvas, string[] people, SKRect r)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.Width * 0.7f, Palette.Magic, Palette.Night));
        foreach (var (i, who) in people.Index())
        {
            var side = i * 2 - 1; // -1 for the first, who stands at the left, and 1 for the second
            PortraitArt.DrawFigure(canvas, Characters.Named(who), r.MidX + side * r.Width * 0.22f, r.Top + r.Height * 0.56f, r.Width / 190, detailed: false);
        }
    }

    /// <summary>A sign in place of a character.</summary>
    static void DrawSign(SKCanvas canvas, SKRect r, Material.Icons.MaterialIconKind sign)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.Width * 0.7f, Palette.Rail, Palette.Deep));
        using var path = IconBuilder.SymbolPath(sign, r.Width * 0.46f, r.MidX, r.MidY);
        canvas.Fill(path, Palette.Soft.Fade(0.8f));
    }
}
