using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A land with people and things in front of it, for banners, story pictures and the background of a hero's page.</summary>
/// <param name="People">Names of characters, where they stand (shares of the width), and their size: at 1 the part above the waist fills the height.</param>
sealed record Scene(Land Land, Hour Hour, params (string Who, float X, float Size)[] People)
{
    /// <summary>Icons: x and y as shares of the picture, size as a share of its height.</summary>
    public (IconArt Art, float X, float Y, float Size)[] Things { get; init; } = [];

    /// <summary>The light behind the people.</summary>
    public SKColor Light { get; init; } = Palette.Lemon;

    /// <summary>Whether the left side is darkened for a title.</summary>
    public bool HasRoomForTitle { get; init; }

    public void Draw(SKCanvas canvas, float width, float height)
    {
        var area = new SKRect(0, 0, width, height);
        var scale = MathF.Max(width / 900, height / 560); // at most 900 x 560 units of the field are visible
        var left = (FieldArt.Size - width / scale) * 0.4f; // a little left of the middle
        // The picture's lower edge lies on the path of the field. A very wide picture would then show the path alone, so it is moved up to maxTop.
        const float pathY = 780, maxTop = 380;
        var top = MathF.Min(pathY - height / scale, maxTop);
        FieldArt.DrawView(canvas, area, new(Land, Hour), scale, left, top, blur: 2);
        var focusX = People.Length == 0 ? width / 2 : People.Average(person => person.X) * width;
        canvas.DrawLimelight(area, focusX, height * 0.45f, MathF.Max(width, height) * 0.7f, Light);
        Backdrops.DrawRays(canvas, focusX, height * 0.45f, MathF.Max(width, height), count: 14, SKColors.White.Fade(0.1f));
        var personHeight = MathF.Min(height, width * 0.72f); // keeps people side by side in tall pictures
        foreach (var (who, x, size) in People)
        {
            var personScale = size * personHeight / 170; // a person is 170 units high from the hair to the waist
            var waistY = height * 1.02f; // the lower edge cuts everybody near the waist, however large
            var skullY = waistY - personHeight * 0.58f * size; // 0.58 of these 170 units are below the middle of the skull
            PortraitArt.DrawFigure(canvas, Characters.Named(who), x * width, skullY, personScale);
        }
        foreach (var (art, x, y, size) in Things)
        {
            var iconSize = size * height;
            canvas.At(x * width - iconSize / 2, y * height - iconSize / 2, iconSize / 100, () => art(canvas)); // icons are drawn 100 units large
        }
        if (HasRoomForTitle)
            canvas.Fill(area, Paints.Across(area, Palette.Ink.Fade(0.85f), Palette.Ink.Fade(0.4f), Palette.Ink.Fade(0), Palette.Ink.Fade(0)));
        var lowerEdge = new SKRect(0, height * 0.7f, width, height);
        canvas.Fill(lowerEdge, Paints.Down(lowerEdge, Palette.Ink.Fade(0), Palette.Ink.Fade(0.5f)));
    }
}
