using System.Numerics;

namespace Game;

/// <summary>What the camera looks at.</summary>
public partial class BattleMgr
{
    /// <summary>Where the fighting is: the place of whoever last moved ahead.</summary>
    protected Vector3 v3MidPos;

    /// <summary>A scene leads the camera.</summary>
    protected bool bMoveCam;

    /// <summary>The ground where the fighting is. The camera follows it, but the player may be looking elsewhere.</summary>
    internal Vector3 FoughtPlace => new(v3MidPos.X, 0, 0);

    protected override void OnAfterFrame()
    {
        if (!bMoveCam)
            camController?.UpdatePosition(v3MidPos, false);
    }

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

    /// <summary>Shows a place; the camera follows again after <paramref name="fendtime"/> seconds.</summary>
    public void MoveCam(Vector3 v3worldpos, float fendtime)
    {
        bMoveCam = true;
        camController?.UpdatePosition(v3worldpos, true);
        Later(EndMoveCam, fendtime);
    }

    void EndMoveCam() => bMoveCam = false;

    /// <summary>For story scenes: 1 shows the own base, 2 the enemy's, anything else lets the camera go.</summary>
    public virtual void MoveCamForce(int imove)
    {
        if (imove is 1 or 2)
            camController?.MoveCam(Teams[imove - 1].arChar[^1].GetPosition());
        else
            camController?.UnmoveCam();
    }
}
