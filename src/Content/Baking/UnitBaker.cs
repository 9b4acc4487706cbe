using Content.Art;
using Content.Art.Effects;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Bakes what battles show as frames: heroes, monsters, bases, the reward box and bullets.</summary>
static class UnitBaker
{
    /// <summary>Units of the screen for a unit of the puppet. A young fighter is 93 high.</summary>
    internal const float Scale = 0.42f;

    /// <summary>Bounds of all that a unit draws, relative to its feet.</summary>
    internal static readonly SKRect Bounds = new(-150, -170, 150, 30);

    public static IEnumerable<BundleItem> Bake(string name, CharacterRecipe who, float detail, int hits = 1)
    {
        var clips = Enum.GetValues<Act>().Select(act =>
            Clip(act, CharacterClips.MovementOf(who, act), CharacterArt.Build(who), t => CharacterClips.Sample(who, act, t), hits));
        return FigureBaker.Bake(name, Bounds, detail, [.. clips]);
    }

    public static IEnumerable<BundleItem> Bake(string name, MonsterRecipe who, float detail)
    {
        var clips = Enum.GetValues<Act>().Select(act =>
            Clip(act, MonsterClips.MovementOf(who, act), MonsterKit.Build(who), t => MonsterClips.Sample(who, act, t), hits: 1, who.Scale));
        return FigureBaker.Bake(name, Bounds, detail, [.. clips]);
    }

    /// <summary>
    /// The clip of an act. An attack of several hits is divided into equal parts, a swing for each hit. Every further swing makes the clip only 30 % longer, so
    /// more swings are faster.
    /// </summary>
    /// <param name="battleScale">Scale at which the battle draws the figure, 1 for most. A larger one's lines are thinner in return, and it has more details.</param>
    static Movie Clip(Act act, Movement movement, Puppet puppet, Func<float, Pose> sample, int hits, float battleScale = 1)
    {
        var swings = act == Act.Attack ? hits : 1;
        var seconds = movement.Seconds * (1 + 0.3f * (swings - 1));
        var cue = act == Act.Skill ? "skill" : "AttackFire";
        var hitTimes = Enumerable.Range(0, swings).Select(swing => (swing + movement.Hit) / swings * seconds);
        Cue[] cues = movement.Hit == 0 ? [] : [.. hitTimes.Select(time => new Cue(time, cue))];
        return new(act.ToString(), seconds, movement.Loops, (canvas, t) =>
        {
            canvas.Scale(Scale);
            puppet.Draw(canvas, PoseAt(t), detailed: battleScale > 1, line: 1.7f / MathF.Pow(battleScale, 0.7f));
        }, cues)
        { KeyOf = t => PoseAt(t).Key };

        // A single swing needs no remainder, which would turn its end, 1, into its start.
        Pose PoseAt(float t) => sample(swings == 1 ? t : t * swings % 1);
    }

    /// <summary>The bases of both sides in one figure. The names of its clips begin with Friendly or Enemy.</summary>
    public static IEnumerable<BundleItem> Bases(float detail)
    {
        const float swaySeconds = BaseArt.FlagSway; // the idle clip lasts for one sway of the flag, so that it loops without a jump
        return FigureBaker.Bake("spawn_SkeletonData", Bounds, detail,
            [.. ClipsOf("Friendly", BaseArt.Build(friendly: true)), .. ClipsOf("Enemy", BaseArt.Build(friendly: false))]);

        static Movie[] ClipsOf(string side, Puppet puppet)
        {
            return
            [
                BaseClip("Idle", swaySeconds, loops: true, t => BaseArt.Sample(t * swaySeconds)),
                BaseClip("Damage", 0.3f, loops: false, t => BaseArt.Sample(t * 0.3f, hit: 1 - t)),
                BaseClip("Die", 1.6f, loops: false, t => BaseArt.Sample(seconds: 0, fallen: t)),
            ];

            Movie BaseClip(string name, float seconds, bool loops, Func<float, Pose> sample) => new(side + name, seconds, loops, (canvas, t) =>
            {
                canvas.Scale(Scale);
                puppet.Draw(canvas, sample(t));
            });
        }
    }

    /// <summary>The reward box of the Archive: it trembles, opens, and light comes out.</summary>
    public static IEnumerable<BundleItem> RewardBox(float detail) => FigureBaker.Bake("pandora_SkeletonData", RewardBoxArt.Bounds, detail,
        [new("animation", Seconds: 4.4f, Loops: false, RewardBoxArt.Draw)]);

    /// <summary>Bullets of fighters and monsters, named by the number in their tables. All fly to the right.</summary>
    public static IEnumerable<Picture> Bullets => BulletArt.All.Index().Select(bullet => new Picture($"bullet{bullet.Index}", 56, 32, canvas =>
    {
        canvas.Translate(32, 16); // more room on the left, for the trail
        bullet.Item(canvas);
    }));
}
