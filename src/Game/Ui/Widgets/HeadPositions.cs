using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Where people stand in the pictures of banners and stories. All these pictures are composed alike, so a place and a size tell where a head is.</summary>
public static class HeadPositions
{
    /// <summary>The two who tell the story of a land.</summary>
    public static readonly (float X, float Size)[] Tellers = [(0.3f, 0.8f), (0.72f, 0.78f)];

    /// <summary>The one beside the words of an event.</summary>
    public static readonly (float X, float Size)[] Host = [(0.7f, 0.9f)];

    /// <summary>The two of the caravan.</summary>
    public static readonly (float X, float Size)[] Traders = [(0.24f, 0.85f), (0.78f, 0.85f)];

    public static readonly (float X, float Size)[] LevelPackHero = [(0.3f, 0.85f)];

    /// <summary>The people in the pictures of timed offers, by the picture's name. Its small form, whose name ends with "s", has the same ones.</summary>
    static readonly Dictionary<string, (float X, float Size)[]> Offers = new()
    {
        ["img_all"] = [(0.3f, 0.8f)],
        ["img_bn11"] = [(0.5f, 1)],
        ["img_bn12"] = [(0.28f, 0.8f), (0.74f, 0.8f)],
        ["img_bn13"] = [(0.28f, 0.8f), (0.74f, 0.78f)],
        ["img_bn14"] = [(0.27f, 0.8f), (0.74f, 0.8f)],
        ["img_artf"] = [(0.28f, 0.85f)],
        ["img_dia"] = [(0.28f, 0.85f)],
    };

    public static (float X, float Size)[] OfOffer(string picture) => Offers.GetValueOrDefault(picture.TrimEnd('s'), []);

    /// <summary>Lets the people in a picture breathe.</summary>
    /// <param name="picture">Where the whole picture lies in its panel, also if only a part of it is visible.</param>
    /// <param name="people">Places as shares of the width, and sizes.</param>
    public static BreathingPicture BreathingOf(SKRect picture, params (float X, float Size)[] people)
        => new() { Heads = HeadsOf(picture, people) };

    /// <summary>The middle of each head in a picture, and how far around it the picture breathes.</summary>
    /// <inheritdoc cref="BreathingOf"/>
    public static (float X, float Y, float Reach)[] HeadsOf(SKRect picture, params (float X, float Size)[] people)
    {
        // Scene.Draw of the content paints the people with the same numbers.
        var personHeight = MathF.Min(picture.Height, picture.Width * 0.72f); // from the hair to the waist, at size 1
        var waistY = picture.Top + 1.02f * picture.Height; // the lower edge of the picture cuts everybody near the waist
        const float headAboveWaist = 0.58f; // as a share of the person's height
        const float reach = 0.48f; // ends above the lower edge of the picture, so this edge stays still
        // Two people breathe apart from each other, so neither reaches beyond the middle between them.
        var maxReach = people is [var left, var right] ? MathF.Abs(right.X - left.X) * picture.Width / 2 : picture.Width;
        return Array.ConvertAll(people, person => (
            X: picture.Left + person.X * picture.Width,
            Y: waistY - headAboveWaist * personHeight * person.Size,
            Reach: MathF.Min(maxReach, reach * personHeight * person.Size)));
    }
}
