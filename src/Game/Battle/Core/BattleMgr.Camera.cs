using System.Numerics;

namespace Game;

/// <summary>Tells the camera which position to show.</summary>
public partial class BattleMgr
{
    /// <summary>Position of the fighting, which the camera follows. A unit that advances past it takes it along.</summary>
    protected Vector3 v3MidPos;

    /// <summary>The camera shows another place for now, instead of following <see cref="v3MidPos"/>.</summary>
    protected bool bMoveCam;

    /// <summary>Position of the fighting on the ground. The camera may be elsewhere, because the player can drag it.</summary>
    internal Vector3 FightPosition => new(v3MidPos.X, 0, 0);

    protected override void OnAfterFrame()
    {
        if (!bMoveCam)
            camController?.UpdatePosition(v3MidPos, breturnpos: false);
    }

    /// <summary>Reports where a friendly unit has walked to. The next method does so for the enemy's units.</summary>
    public void SetFrontPos(Vector3 v3worldpos)
    {
        if (v3worldpos.X > v3MidPos.X)
            v3MidPos = v3worldpos;
    }

    public void SetFrontEnemyPos(Vector3 v3worldpos)
    {
        if (v3worldpos.X < v3MidPos.X)
            v3MidPos = v3worldpos;
    }

    /// <summary>Shows a place for a moment. The camera then returns to the fighting by itself.</summary>
    /// <param name="fendtime">Seconds for which the camera isn't told where the fighting is. It may stay at the place for longer.</param>
    public void MoveCam(Vector3 v3worldpos, float fendtime)
    {
        bMoveCam = true;
        camController?.UpdatePosition(v3worldpos, breturnpos: true);
        Later(EndMoveCam, fendtime);
    }

    void EndMoveCam() => bMoveCam = false;

    /// <summary>For story scenes: 1 shows the player's base, 2 the enemy's. Any other value lets the camera follow the fighting again.</summary>
    public virtual void MoveCamForce(int imove)
    {
        if (imove is 1 or 2)
            camController?.MoveCam(Teams[imove - 1].BaseUnit.GetPosition());
        else
            camController?.UnmoveCam();
    }
}
