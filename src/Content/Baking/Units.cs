using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The figures of the battle.</summary>
static class Units
{
    /// <summary>From the puppets' lengths to units of the screen: a young fighter stands 93 high.</summary>
    const float Scale = 0.42f;

    static readonly SKRect Room = new(-140, -170, 140, 30);

    public static IEnumerable<BundleItem> Bake(string path, CharacterRecipe who, float detail)
        => FigureBaker.Bake(path + "_SkeletonData", Room, detail, [.. Enum.GetValues<Act>().Select(act => Movie(act, CharacterClips.Of(who, act), CharacterArt.Build(who), t => CharacterClips.Sample(who, act, t)))]);

    public static IEnumerable<BundleItem> Bake(string path, MonsterRecipe who, float detail)
        => FigureBaker.Bake(path + "_SkeletonData", Room, detail, [.. Enum.GetValues<Act>().Select(act => Movie(act, MonsterClips.Of(who, act), MonsterKit.Build(who), t => MonsterClips.Sample(who, act, t)))]);

    static Movie Movie(Act act, Movement clip, Puppet puppet, Func<float, Pose> sample) => new(act.ToString(), clip.Seconds, clip.Loops, (canvas, t) =>
    {
        canvas.Scale(Scale);
        puppet.Draw(canvas, sample(t));
    }, clip.Hit == 0 ? [] : [new(clip.Hit * clip.Seconds, act == Act.Skill ? "skill" : "AttackFire")]);
}
