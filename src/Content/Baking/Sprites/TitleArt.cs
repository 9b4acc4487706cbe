using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The title pictures: six heroes who breathe, in front of a land. The land fills screens of every shape; the heroes stand in its middle.</summary>
static class TitleArt
{
    const float Middle = FieldArt.Size / 2;

    const float BreathSeconds = 2.4f;

    /// <summary>Seconds by which the breath of each hero is ahead of that of the one before.</summary>
    const float BreathLead = 0.3f;

    /// <summary>Bounds of all that a standing hero draws, relative to the feet, in units of the puppet.</summary>
    static readonly SKRect Reach = new(-230, -360, 230, 50);

    /// <summary>Feet and size of each hero on the picture, from back to front.</summary>
    static readonly (float X, float Y, float Scale)[] HeroPositions = [(360, 748, 0.72f), (916, 748, 0.72f), (464, 778, 0.8f), (818, 778, 0.8f), (578, 838, 0.9f), (698, 846, 0.98f)];

    static readonly (Field Field, string[] People)[] All =
    [
        (new(Lands.Meadow, Hour.Dusk), ["Velda", "Morvan", "Lumi", "Brannok", "Hulda", "Elsin"]),
        (new(Lands.Harbour, Hour.Night), ["Kesta", "Dunmar", "Emmer", "Tamsa", "Ivo", "Mirelle"]),
        (new(Lands.Orchard, Hour.Day), ["Selka", "Fenna", "Nim", "Posy", "Kitsa", "Willum"]),
        (new(Lands.Terraces, Hour.Dusk), ["Corvin", "Luzan", "Odra", "Cobb", "Lisola", "Garrod"]),
        (new(Lands.Lighthouse, Hour.Night), ["Faro", "Noctra", "Piet", "Oona", "Odeth", "Zurie"]),
    ];

    public static int Count => All.Length;

    /// <summary>Bakes one title picture. The atlas has the land under two names: its number, which the title asks for, and a given one such as "img_title02".</summary>
    public static IEnumerable<BundleItem> Bake(string atlas, int number)
    {
        var (field, people) = All[number];
        Picture land = new($"{number}", FieldArt.Size, FieldArt.Size, canvas => DrawLand(canvas, field));
        return
        [
            .. AtlasBaker.Bake(atlas, [land, land with { Name = $"img_title{number + 2:00}" }, Picture.OfWeatherParticle(field)], detail: 1),
            .. people.Index().AsParallel().AsOrdered().SelectMany(hero => BakeHero(hero.Index, Characters.Named(hero.Item))),
        ];
    }

    static void DrawLand(SKCanvas canvas, Field field)
    {
        var area = new SKRect(0, 0, FieldArt.Size, FieldArt.Size);
        FieldArt.DrawView(canvas, area, field, scale: 1, x: 0, y: 0);
        var sky = Palette.Midnight.Fade(field.Hour == Hour.Day ? 0 : 0.5f);
        var ground = Palette.C(0x1E1648);
        canvas.Fill(area, Paints.Down(area, sky, ground.Fade(0), ground.Fade(0), ground.Fade(0.6f), ground.Fade(0.75f)));
    }

    /// <summary>Bakes a hero with the middle of the land as origin, so the title screen needs no positions.</summary>
    static IEnumerable<BundleItem> BakeHero(int number, CharacterRecipe who)
    {
        var (x, y, scale) = HeroPositions[number];
        var feet = new SKPoint(x - Middle, y - Middle);
        var bounds = new SKRect(feet.X + Reach.Left * scale, feet.Y + Reach.Top * scale, feet.X + Reach.Right * scale, feet.Y + Reach.Bottom * scale);
        var puppet = CharacterArt.Build(who);
        Movie idle = new("Idle", BreathSeconds, Loops: true, (canvas, t) => canvas.At(feet.X, feet.Y, scale, () =>
        {
            Puppet.DrawShadow(canvas, 46); // drawn with the figure: the land is scaled differently in a tall window
            if (x > 700) // the outer heroes at the right look to the left
                canvas.Scale(-1, 1);
            puppet.Draw(canvas, PoseAt(t));
        }))
        {
            FramesASecond = 10, // a few are enough, since the breath is longer than in battles
            KeyOf = t => PoseAt(t).Key,
        };
        return FigureBaker.Bake($"friend{number}", bounds, detail: 1, [idle]);

        Pose PoseAt(float t) => CharacterClips.Sample(who, Act.Idle, (t + number * BreathLead / BreathSeconds) % 1);
    }
}
