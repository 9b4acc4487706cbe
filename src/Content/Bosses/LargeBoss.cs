using Content.Art;
using Content.Baking;
using Engine;

namespace Content.Bosses;

/// <summary>
/// Bakes bosses large for full-screen moments such as the warning of their fight, with only the clips needed there. This file isn't in the folder "Baking",
/// where each change makes the builder draw all figures anew.
/// </summary>
static class LargeBoss
{
    /// <summary>Pixels for a unit of the screen.</summary>
    const float Detail = 5;

    /// <summary>Light from behind on the left. Figures are baked looking to the right; the game mirrors the boss, so that it looks to the left.</summary>
    static readonly FigureLight Blaze = new(Edge: Palette.C(0xFFF0B0), Shade: Palette.C(0xB070B0), Air: Palette.C(0xFFE6DC), Side: -1) { EdgeWidth = 1.9f };

    public static IEnumerable<BundleItem> Bake(string name, MonsterRecipe who)
        => FigureBaker.Bake(name, UnitBaker.Bounds, Detail, [Clip(who, Act.Idle, framesASecond: 9), Clip(who, Act.Attack, framesASecond: 12)]);

    static Movie Clip(MonsterRecipe who, Act act, float framesASecond)
    {
        var puppet = MonsterKit.Build(who);
        var movement = MonsterClips.MovementOf(who, act);
        return new(act.ToString(), movement.Seconds, movement.Loops, (canvas, t) =>
        {
            canvas.Scale(UnitBaker.Scale);
            Blaze.Draw(canvas, puppet, MonsterClips.Sample(who, act, t), line: 1.5f);
        })
        { FramesASecond = framesASecond };
    }
}
