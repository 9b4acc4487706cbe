/*
 * Lists the bundles as recipes: each holds a path, a pack, the sources and data that decide when
 * it is made anew, and a delegate that does the work. Reading All runs the queries afresh and
 * looks up the figures, but bakes nothing until a caller invokes Make. Atlases and units go to the
 * bakers and music to SoundBook, while portraits and grounds are drawn through Picture.
 */
using Content.Art;
using Content.Baking;
using Content.Sound;
using Engine;
using SkiaSharp;

namespace Content.Build;

/// <summary>Every bundle of the game: what lies in it, and when it is fetched.</summary>
static class Parcels
{
    /// <summary>Pixels for a unit of the screen; the window may be larger than the game's own size.</summary>
    const float Detail = 1.5f;

    /// <summary>
    /// A folder missing here would leave old bundles in place after a change. Sprites names all of
    /// Art, so any change there remakes atlases and portraits, whereas one in Art/Monsters leaves
    /// the heroes' units alone.
    /// </summary>
    static readonly string[]
        Figures = ["Paint", "Baking", "Art/Figures"],
        Monsters = ["Paint", "Baking", "Art/Figures", "Art/Monsters"],
        Fields = ["Paint", "Baking", "Art/Fields"],
        Sprites = ["Paint", "Baking", "Art"],
        Players = ["Sound/Band", "Sound/Player", "Sound/Score", "Sound/Synth", "Sound/OggFile"];

    /// <summary>Who is there before the first optional pack.</summary>
    static readonly HashSet<string> FirstFighters = ["110000", "114283", "110002", "190001", "190002", "190003", "190004", "190005", "191000", "191001"];
    static readonly HashSet<string> FirstFields = ["glow_desert", "volcanic", "forest"];
    static readonly HashSet<string> FirstMusic = ["battle3", "maintheme", "index"];

    public static IEnumerable<Parcel> All => [.. Atlases, .. Units, .. Portraits, .. Grounds, .. Music];

    /// <summary>
    /// The bundle's name drops "_atlas", but the baker gets the full key.
    /// </summary>
    static IEnumerable<Parcel> Atlases =>
        from atlas in Baking.Atlases.All
        let bundle = atlas.Key.Replace("_atlas", "")
        select new Parcel(bundle, Pack.AtStart, Sprites, null, () => AtlasBaker.Bake(atlas.Key, [.. atlas.Value()], Detail));

    /// <summary>
    /// Heroes and monsters share the "char/" folder, so a key must not occur in both tables.
    /// </summary>
    static IEnumerable<Parcel> Units =>
    [
        .. from look in Looks.Characters
           let who = Characters.WithId(look.Value)
           select new Parcel("char/" + look.Key, PackOf(look.Key), Figures, who, () => Baking.Units.Bake(look.Key, who, Detail)),
        .. from look in Looks.Monsters
           let who = Art.Monsters.WithId(look.Value)
           select new Parcel("char/" + look.Key, PackOf(look.Key), Monsters, who, () => Baking.Units.Bake(look.Key, who, Detail)),
    ];

    /// <summary>
    /// For units only: 110001 gets Animations here, but its portrait gets Content.
    /// </summary>
    static Pack PackOf(string path) => FirstFighters.Contains(path) ? Pack.AtStart : Pack.Animations;

    static IEnumerable<Parcel> Portraits =>
        from look in Looks.Characters
        let who = Characters.WithId(look.Value)
        select new Parcel("illust/" + look.Key, FirstFighters.Contains(look.Key) ? Pack.AtStart : Pack.Content, Sprites, who,
            () => [Picture("illust", 600, 900, canvas => PortraitArt.Draw(canvas, who))]);

    /// <summary>
    /// "forest" yields two pictures: an opaque back, "forest01", and a ground with transparency,
    /// "forest".
    /// </summary>
    static IEnumerable<Parcel> Grounds =>
        from place in Looks.Backgrounds
        select new Parcel("bg/" + place.Key, FirstFields.Contains(place.Key) ? Pack.AtStart : Pack.Content, Fields, place.Value, () =>
        [
            Picture(place.Key + "01", 1280, 1280, canvas => FieldArt.DrawBack(canvas, place.Value), isOpaque: true),
            Picture(place.Key, 1280, 1280, canvas => FieldArt.DrawGround(canvas, place.Value)),
        ]);

    /// <summary>
    /// The dot ends the song's name, so that songs whose names merely begin alike don't count as
    /// sources.
    /// </summary>
    static IEnumerable<Parcel> Music =>
        from name in SoundBook.Music
        select new Parcel("bgm/" + name, FirstMusic.Contains(name) ? Pack.AtStart : Pack.Content, [.. Players, $"Sound/Songs/{name}."], null, () => [SoundBook.Make(name).ToItem(name)]);

    static BundleItem Picture(string name, int width, int height, Action<SKCanvas> draw, bool isOpaque = false)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));
        // Disposing the canvas first completes the drawing before the pixels are read.
        using (var canvas = new SKCanvas(bitmap))
            draw(canvas);
        // This is a view of the bitmap's own memory, so the bitmap must outlive the encoding.
        using var pixels = bitmap.PeekPixels();
        // Painted lands have no hard edges that a good lossy picture would smear.
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 92))!;
        return new(name, Image.Kind, file.ToArray());
    }
}
