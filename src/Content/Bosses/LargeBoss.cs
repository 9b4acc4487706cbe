using Content.Art;
using Content.Baking;
using Engine;
using SkiaSharp;

namespace Content.Bosses;

/// <summary>
/// Bosses for their great moments, several times as large as in a battle, and only what they do there. They have a folder of their own so
/// that a change here makes no other figure anew.
/// </summary>
static class LargeBoss
{
    /// <summary>From the puppets' lengths to units of the screen, as in battles.</summary>
    const float Scale = 0.42f;

    /// <summary>Pixels for such a unit.</summary>
    const float Detail = 5;

    /// <summary>The night burns behind them. They are baked looking to the right and shown looking to the left.</summary>
    static readonly FigureLight Blaze = new(Tone.C(0xFFF0B0), Tone.C(0xB070B0), Tone.C(0xFFE6DC), -1) { Width = 1.9f };

    static readonly SKRect Room = new(-150, -170, 150, 30);

    public static IEnumerable<BundleItem> Bake(string name, MonsterRecipe who) => FigureBaker.Bake(name, Room, Detail, [Clip(who, Act.Idle, 9), Clip(who, Act.Attack, 12)]);

    static Movie Clip(MonsterRecipe who, Act act, float frames)
    {
        var (puppet, movement) = (MonsterKit.Build(who), MonsterClips.Of(who, act));
        return new(act.ToString(), movement.Seconds, movement.Loops, (canvas, t) =>
        {
            canvas.Scale(Scale);
            Blaze.Draw(canvas, puppet, MonsterClips.Sample(who, act, t), 1.5f);
        })
        { FramesASecond = frames };
    }
}
