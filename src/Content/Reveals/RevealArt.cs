using Content.Art;
using Content.Baking;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Reveals;

/// <summary>Bakes the pictures of a summon. Those that all heroes share are in one bundle, those of each hero in another.</summary>
static class RevealArt
{
    // Pixels for a unit of the screen
    const float LandDetail = 1; // sea and lands are soft
    const float HeroDetail = 1.25f;
    const float ObjectDetail = 1.5f;
    const float CardDetail = 2.5f; // cards are shown much larger than they are drawn

    static readonly SKRect Screen = new(0, 0, Theme.Width, Theme.Height);

    /// <summary>The light of heroes with 3, 4 and 5 stars. Names of pictures end with this number.</summary>
    static readonly (int Stars, RevealLight Light)[] Lights = [(3, RevealLight.Low), (4, RevealLight.High), (5, RevealLight.Highest)];

    public static IEnumerable<BundleItem> Shared =>
    [
        Opaque(new("night", Screen.Width, Screen.Height, SeaArt.Night)),
        Opaque(new("evening", Screen.Width, Screen.Height, SeaArt.Evening)),
        .. Lights.Select(grade => Opaque(new($"lit{grade.Stars}", Screen.Width, Screen.Height, canvas => SeaArt.Lit(canvas, grade.Stars)))),
        Transparent("lantern", 200, 240, canvas => LanternArt.Draw(canvas, 100, 132, scale: 1, light: null)),
        Transparent("lanternlit", 200, 240, canvas => LanternArt.Draw(canvas, 100, 132, scale: 1, RevealLight.Highest)),
        Transparent("lamp", 90, 108, canvas => LanternArt.Draw(canvas, 45, 59, scale: 0.45f, light: null)),
        Transparent("lampwarm", 90, 108, canvas => LanternArt.Draw(canvas, 45, 59, scale: 0.45f, RevealLight.Highest)),
        .. Lights.Select(grade => Transparent($"lamp{grade.Stars}", 90, 108, canvas => LanternArt.Draw(canvas, 45, 59, scale: 0.45f, grade.Light))),
        .. Lights.Select(grade => Transparent($"card{grade.Stars}", 300, 450, canvas => CardArt.Back(canvas, new(6, 6, 294, 444), grade.Light))),
        Transparent("back", 160, 258, canvas => CardArt.Back(canvas, new(4, 4, 156, 254), RevealLight.Low)),
        Transparent("rareback", 160, 258, canvas => CardArt.Back(canvas, new(4, 4, 156, 254), RevealLight.High with { Metal = IconMaterial.Gold })),
        Transparent("violet", 300, 398, canvas => CardArt.Shine(canvas, Palette.Magic)),
        Transparent("gold", 300, 398, canvas => CardArt.Shine(canvas, Palette.Gold)),
        Transparent("star", 100, 100, Star),
    ];

    /// <param name="stars">Stars of the hero when summoned. They choose the colour of the light.</param>
    public static IEnumerable<BundleItem> Of(CharacterRecipe who, int stars)
    {
        var light = RevealLight.Of(stars);
        return
        [
            Opaque(new("card", 160, 258, canvas => CardArt.Front(canvas, new(0, 0, 160, 258), who, stars)), CardDetail),
            .. AtlasBaker.Bake("hero", [HeroArt.Standing(who, light)], HeroDetail),
            Opaque(new("eyes", 720, 300, canvas => HeroArt.Eyes(canvas, who, light))),
            Opaque(stars >= 5
                ? new("land", Screen.Width, Screen.Height, canvas => HeroArt.LandAtSunrise(canvas, who, light))
                : new("land", 720, 800, canvas => HeroArt.LandInGlass(canvas, who, light))),
        ];
    }

    static void Star(SKCanvas canvas)
    {
        using var star = Shapes.Star(50, 53, 44, 23, 5, round: 4);
        canvas.Solid(star, IconMaterial.Gold, 9);
        using var face = Shapes.Star(50, 53, 30, 15, 5, round: 3);
        canvas.Fill(face, Paints.Down(face.Bounds, Palette.C(0xFFFDE8), Palette.C(0xFFD75C)));
    }

    static BundleItem Transparent(string name, float width, float height, Action<SKCanvas> draw)
    {
        using var pixels = AtlasBaker.Draw(new(name, width, height, draw), ObjectDetail, trim: false).Pixels;
        return new(name, Image.BundleKind, AtlasBaker.Encode(pixels));
    }

    /// <summary>Bakes an opaque picture with lossy compression, which isn't visible in it and saves nine tenths of the size.</summary>
    static BundleItem Opaque(Picture picture, float detail = LandDetail)
    {
        using var pixels = AtlasBaker.Draw(picture, detail, trim: false).Pixels;
        using var map = pixels.PeekPixels();
        using var file = map.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 90));
        return new(picture.Name, Image.BundleKind, file!.ToArray());
    }
}
