using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The boss is seen before he fights: a dark shape behind the enemy's door, in which his eyes can just be made out. It is only a picture,
/// and goes when he steps out or the door falls.
/// </summary>
sealed class Lurker(Team team) : Node
{
    /// <summary>Seconds in which he comes into sight and goes.</summary>
    const float Fading = 0.35f;

    /// <summary>Beside the door, and above the ground that the door stands on.</summary>
    const float Aside = 0.07f, Up = 0.015f;

    CharFSM? boss;
    float shown, seconds;

    protected override void OnAfterFrame()
    {
        var waiting = team.arChar[team.Base] is { Active: true } door && door.state != FSMBase.eState.Die ? team.WaitingBoss : null;
        var step = Clock.Step / Fading;
        shown = Math.Clamp(shown + (waiting != null && (waiting == boss || shown <= 0) ? step : -step), 0, 1);
        if (waiting != null && shown <= step)
            boss = waiting;
        if (shown <= 0)
            return;
        seconds += Clock.Step;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (boss == null || shown <= 0)
            return;
        canvas.Save();
        canvas.Translate(BattleMgr.FPOS_RIGHT_X + Aside, -BattleMgr.FPOS_SPAWN_Y - Up);
        boss.DrawShape(canvas, seconds, 0.9f * shown * alpha);
        canvas.Restore();
    }
}
