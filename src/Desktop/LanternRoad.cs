using Content.Art;
using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>The eight lands of the game, dark at first. Each lights up as the progress of the first start reaches it.</summary>
sealed class LanternRoad : Node
{
    const float TileHeight = 222, TileWidth = TileHeight * Shapes.HexagonWidth, Gap = 12;

    /// <summary>Distance from one row to the next. The points of the hexagons reach into the rows beside their own.</summary>
    const float RowStep = TileHeight * 0.75f + Gap;

    /// <summary>How far rim and glow reach out of a land. The sprite must be larger by that, since it draws nothing outside itself.</summary>
    const float Glow = 12;

    const float LanternSize = 66;

    /// <summary>Distance from the lower edge of a land to the middle of its lantern.</summary>
    const float LanternMiddle = 46;

    static readonly IconArt DarkLantern = ObjectIcons.Lantern(IconMaterial.Iron, Palette.Midnight, isLit: false),
        LitLantern = ObjectIcons.Lantern(IconMaterial.Gold, Palette.Amber);

    readonly Node[] lands = [.. Lands.Campaign.Select(MakePicture)];

    public LanternRoad()
    {
        (Width, Height) = (3 * TileWidth + 2 * Gap, TileHeight + 2 * RowStep);
        Attach(new TweenAlpha { From = 0, Duration = 0.8f, PlaysWhenShown = true });
        for (var i = 0; i < lands.Length; i++)
        {
            lands[i].Position = PlaceOf(i);
            Add(new Sprite { Position = lands[i].Position, Width = TileWidth + 2 * Glow, Height = TileHeight + 2 * Glow, Art = DrawDark });
            Add(lands[i]);
        }
    }

    public int LitCount
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < lands.Length; i++)
                lands[i].Active = i < value;
        }
    }

    /// <summary>Positions of the lands: a honeycomb of three rows with 3, 2 and 3 lands, along which the road winds.</summary>
    static System.Numerics.Vector3 PlaceOf(int land)
    {
        // A column is the distance from the middle, in lands: -1, 0 and 1 in a row of three, -0.5 and 0.5 in the row of two.
        var (row, column) = land switch
        {
            < 3 => (0, land - 1f),
            < 5 => (1, 3.5f - land), // from right to left
            _ => (2, land - 6f),
        };
        return new(column * (TileWidth + Gap), (1 - row) * RowStep, 0);
    }

    static Node MakePicture(Land land)
    {
        Sprite picture = new()
        {
            Active = false,
            Width = TileWidth + 2 * Glow,
            Height = TileHeight + 2 * Glow,
            Art = (canvas, r) => canvas.DrawCached(land, r.Grow(-Glow), border: Glow, DrawLand),
        };
        picture.Attach(new TweenAlpha { From = 0, Duration = 1.2f, PlaysWhenShown = true });
        return picture;
    }

    static void DrawDark(SKCanvas canvas, SKRect r) => canvas.DrawCached("dark land", r.Grow(-Glow), border: 4, static (canvas, r, _) =>
    {
        using var cell = Shapes.Hexagon(r.MidX, r.MidY, r.Height);
        canvas.Fill(cell, Paints.Down(r, Palette.Deep, Palette.Abyss));
        canvas.Line(cell, 2.5f, Palette.Edge.Fade(0.3f));
        canvas.Icon(DarkLantern, r.MidX, r.Bottom - LanternMiddle, LanternSize); // in the place of the lit lantern
    });

    static void DrawLand(SKCanvas canvas, SKRect r, Land land)
    {
        using var cell = Shapes.Hexagon(r.MidX, r.MidY, r.Height);
        canvas.Blur(cell, Palette.Amber.Fade(0.7f), 6);
        canvas.Inside(cell, () =>
        {
            var scale = r.Height / 620; // shows 620 units of the field's height
            var left = (FieldArt.Size - r.Width / scale) / 2; // shows the middle of its width
            FieldArt.DrawView(canvas, r, new(land, Hour.Dusk), scale, x: left, y: 250);
            canvas.Fill(r, Paints.Spot(r.MidX, r.Bottom - LanternMiddle, 120, Palette.Amber.Fade(0.55f), Palette.Amber.Fade(0)));
        });
        canvas.Line(cell, 6, Palette.Abyss);
        canvas.Line(cell, 3, Paints.Down(r, Palette.Gold.Lighter(0.6f), Palette.Gold));
        canvas.Icon(LitLantern, r.MidX, r.Bottom - LanternMiddle, LanternSize);
    }
}
