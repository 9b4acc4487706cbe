using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The title pictures: six heroes who breathe, in front of a land. The land fills screens of every shape; the heroes stand in its middle.</summary>
static class TitleArt
{
    const float Middle = FieldArt.Size / 2;

    /// <summary>Seconds of a breath, longer than in battles, so few frames a second are enough.</summary>
    const float Breath = 2.4f, StepsASecond = 10;

    /// <summary>Seconds between the breaths of one hero and the next.</summary>
    const float Later = 0.3f;

    /// <summary>Bounds of all that a standing hero draws, relative to the feet, in units of the puppet.</summary>
    static readonly SKRect Reach = new(-230, -360, 230, 50);

    /// <summary>Feet and size of each hero on the picture, from back to front.</summary>
    static readonly (float X, float Y, float Scale)[] Places = [(360, 748, 0.72f), (916, 748, 0.72f), (464, 778, 0.8f), (818, 778, 0.8f), (578, 838, 0.9f), (698, 846, 0.98f)];

    static readonly (Field Place, string[] People)[] All =
    [
        (new(Lands.Meadow, Hour.Dusk), ["Velda", "Morvan", "Lumi", "Brannok", "Hulda", "Elsin"]),
        (new(Lands.Harbour, Hour.Night), ["Kesta", "Dunmar", "Emmer", "Tamsa", "Ivo", "Mirelle"]),
        (new(Lands.Orchard, Hour.Day), ["Selka", "Fenna", "Nim", "Posy", "Kitsa", "Willum"]),
        (new(Lands.Terraces, Hour.Dusk), ["Corvin", "Luzan", "Odra", "Cobb", "Lisola", "Garrod"]),
        (new(Lands.Lighthouse, Hour.Night), ["Faro", "Noctra", "Piet", "Oona", "Odeth", "Zurie"]),
    ];

    public static int Count => All.Length;

    /// <summary>Bakes one title picture. The atlas has the land under two names.</summary>
    public static IEnumerable<BundleItem> Bake(string atlas, int number)
    {
        var (place, people) = All[number];
        return
        [
            .. AtlasBaker.Bake(atlas, [.. new[] { $"{number}", $"img_title{number + 2:00}" }.Select(name => new Picture(name, FieldArt.Size, FieldArt.Size,
                canvas => DrawLand(canvas, place))), Picture.OfWeather(place)], 1),
            .. people.Index().AsParallel().AsOrdered().SelectMany(friend => Friend(friend.Index, Characters.Named(friend.Item))),
        ];
    }

    static void DrawLand(SKCanvas canvas, Field place)
    {
        var all = new SKRect(0, 0, FieldArt.Size, FieldArt.Size);
        FieldArt.View(canvas, all, place, 1, 0, 0);
        var low = Palette.C(0x1E1648);
        canvas.Fill(all, Paints.Down(all, Palette.Midnight.Fade(place.Hour == Hour.Day ? 0 : 0.5f), low.Fade(0), low.Fade(0), low.Fade(0.6f), low.Fade(0.75f)));
    }

    /// <summary>Bakes a hero with the middle of the land as origin, so the title screen needs no positions.</summary>
    static IEnumerable<BundleItem> Friend(int number, CharacterRecipe who)
    {
        var (x, y, scale) = Places[number];
        var feet = new SKPoint(x - Middle, y - Middle);
        var room = new SKRect(feet.X + Reach.Left * scale, feet.Y + Reach.Top * scale, feet.X + Reach.Right * scale, feet.Y + Reach.Bottom * scale);
        var puppet = CharacterArt.Build(who);
        return FigureBaker.Bake($"friend{number}", room, 1, [new("Idle", Breath, true, (canvas, t) => canvas.At(feet.X, feet.Y, scale, () =>
        {
            Puppet.DrawShadow(canvas, 46); // drawn with the figure: the land is scaled differently in a tall window
            if (x > 700)
                canvas.Scale(-1, 1);
            puppet.Draw(canvas, At(t));
        })) { FramesASecond = StepsASecond, KeyOf = t => At(t).Key }]);

        Pose At(float t) => CharacterClips.Sample(who, Act.Idle, (t + number * Later / Breath) % 1);
    }
}
