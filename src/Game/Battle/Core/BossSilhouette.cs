using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Shows the boss as a dark shape behind the enemy's base until he comes onto the field or the base is
/// destroyed. Only a picture: rules don't know it.
/// </summary>
sealed class BossSilhouette(BattleMgr battle, Team team) : Node
{
    const float FadeSeconds = 0.35f;

    /// <summary>Offset of the shape from the position of the base.</summary>
    const float OffsetX = 0.07f, OffsetY = 0.015f;

    CharFSM? boss;

    float visibility;

    /// <summary>Time of the boss's clip.</summary>
    float seconds;

    protected override void OnAfterFrame()
    {
        var isStage = battle.Mode == BattleMode.Stage; // a dungeon has several monsters of the highest rank
        var waitingBoss = isStage && team.HasStandingBase ? team.WaitingBoss : null;
        if (visibility <= 0)
            boss = waitingBoss; // another boss appears only when the last one has faded out
        var isFadingIn = waitingBoss != null && boss == waitingBoss;
        var step = Clock.Step / FadeSeconds;
        visibility = Math.Clamp(isFadingIn ? visibility + step : visibility - step, 0, 1);
        if (visibility <= 0)
            return;
        seconds += Clock.Step;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (boss == null || visibility <= 0)
            return;
        canvas.Save();
        canvas.Translate(BattleMgr.FPOS_RIGHT_X + OffsetX, -BattleMgr.FPOS_SPAWN_Y - OffsetY);
        boss.DrawShape(canvas, seconds, 0.9f * visibility * alpha);
        canvas.Restore();
    }
}
