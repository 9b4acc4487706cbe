using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bullet of a normal attack. It flies to where its target stood, and hits the target wherever it is by then.</summary>
public sealed class BulletController(BattleMgr battle) : Sprite
{
    /// <summary>Field units a second.</summary>
    const float FBulletSpeed = 1;

    /// <summary>Distance from the end of its flight at which the bullet hits.</summary>
    const float FReachDistance = 0.02f;

    /// <summary>Within this distance the attack hits at once, without a flight.</summary>
    const float FIgnoreDistance = 0.08f;

    /// <summary>Offset of the muzzle from the attacker's feet.</summary>
    const float FStartPosAddX = 0.08f, FPosAddY = 0.05f;

    Attack attack;
    Vector3 v3Target;
    int iTargetIndex, iBulletType;

    public void PlayBullet(Vector3 v3start, Vector3 v3target, int ibullettype, Attack hit, int itarget)
    {
        attack = hit;
        iTargetIndex = itarget;
        iBulletType = ibullettype;
        if (Vector3.Distance(v3start, v3target) <= FIgnoreDistance)
        {
            battle.SetTargetDamage(attack, iTargetIndex, iBulletType);
            return;
        }
        var direction = v3start.X <= v3target.X ? 1 : -1;
        Position = v3start + new Vector3(direction * FStartPosAddX, FPosAddY, 0);
        v3Target = v3target + new Vector3(0, FPosAddY, 0);
        // The muzzle can be beyond a target that stands beside the attacker in another lane. The bullet then flies back.
        var flightDirection = Position.X <= v3Target.X ? 1 : -1;
        Scale = new(flightDirection * BattleField.FigureScale, BattleField.FigureScale);
        if (battle.Art?.Bullets?.Images is { } images)
            Image = images[ibullettype < images.Count ? ibullettype : 0];
        Active = true;
    }

    protected override void OnFrame()
    {
        Position = Position.Towards(v3Target, Clock.Step * FBulletSpeed);
        if (Vector3.Distance(Position, v3Target) > FReachDistance)
            return;
        Active = false;
        battle.SetTargetDamage(attack, iTargetIndex, iBulletType);
    }
}
