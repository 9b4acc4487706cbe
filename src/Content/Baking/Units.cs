using Content.Art;
using Content.Art.Effects;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The figures of the battle, as frames.</summary>
static class Units
{
    /// <summary>From the puppets' lengths to units of the screen: a young fighter stands 93 high.</summary>
    const float Scale = 0.42f;

    static readonly SKRect Room = new(-150, -170, 150, 30);

    /// <param name="strikes">How often one attack hits.</param>
    public static IEnumerable<BundleItem> Bake(string name, CharacterRecipe who, float detail, int strikes = 1)
        => FigureBaker.Bake(name, Room, detail, [.. Enum.GetValues<Act>().Select(act =>
            Clip(act, CharacterClips.Of(who, act), CharacterArt.Build(who), t => CharacterClips.Sample(who, act, t), strikes))]);

    public static IEnumerable<BundleItem> Bake(string name, MonsterRecipe who, float detail, int strikes = 1)
        => FigureBaker.Bake(name, Room, detail, [.. Enum.GetValues<Act>().Select(act =>
            Clip(act, MonsterClips.Of(who, act), MonsterKit.Build(who), t => MonsterClips.Sample(who, act, t), strikes, who.Scale))]);

    /// <summary>An attack of several hits swings as often, each time a little faster.</summary>
    /// <param name="size">How much larger the battle shows it than others: its lines would grow with it, and it has room for details.</param>
    static Movie Clip(Act act, Movement movement, Puppet puppet, Func<float, Pose> sample, int strikes, float size = 1)
    {
        var times = act == Act.Attack ? strikes : 1;
        var seconds = movement.Seconds * (1 + 0.3f * (times - 1));
        Cue[] cues = movement.Hit == 0 ? [] : [.. Enumerable.Range(0,
            times).Select(i => new Cue((i + movement.Hit) / times * seconds, act == Act.Skill ? "skill" : "AttackFire"))];
        return new(act.ToString(), seconds, movement.Loops, (canvas, t) =>
        {
            canvas.Scale(Scale);
            puppet.Draw(canvas, At(t), detailed: size > 1, line: 1.7f / MathF.Pow(size, 0.7f));
        }, cues)
        { KeyOf = t => At(t).Key };

        Pose At(float t) => sample(times == 1 ? t : t * times % 1);
    }

    /// <summary>Both bases in one figure; the clips of each begin with its side.</summary>
    public static IEnumerable<BundleItem> Bases(float detail)
    {
        const float sway = MathF.Tau / 3; // the flag's own rhythm
        return FigureBaker.Bake("spawn_SkeletonData", Room, detail, [.. new[] { true, false }.SelectMany(friendly =>
        {
            var (side, puppet) = (friendly ? "Friendly" : "Enemy", BaseArt.Build(friendly));
            return new Movie[]
            {
                Clip(side + "Idle", sway, true, t => BaseArt.Sample(t * sway)),
                Clip(side + "Damage", 0.3f, false, t => BaseArt.Sample(t * 0.3f, 1 - t)),
                Clip(side + "Die", 1.6f, false, t => BaseArt.Sample(0, 1 - t, t)),
            };

            Movie Clip(string name, float seconds, bool loops, Func<float, Pose> sample) => new(name, seconds, loops, (canvas, t) =>
            {
                canvas.Scale(Scale);
                puppet.Draw(canvas, sample(t));
            });
        })]);
    }

    /// <summary>The reward box of the archive: it trembles, opens, and light comes out.</summary>
    public static IEnumerable<BundleItem> RewardBox(float detail) => FigureBaker.Bake("pandora_SkeletonData", new(-200, -300, 200, 40), detail,
        [new("animation", 4.4f, false, RewardBoxArt.Draw)]);

    /// <summary>What fighters and monsters shoot, by the number that the tables give it; all fly to the right.</summary>
    public static IEnumerable<Picture> Bullets => BulletArt.All.Index().Select(bullet => new Picture($"bullet{bullet.Index}", 56, 32, canvas =>
    {
        canvas.Translate(32, 16);
        bullet.Item(canvas);
    }));
}
