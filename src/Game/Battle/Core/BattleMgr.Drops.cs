using System.Numerics;

namespace Game;

/// <summary>What falls out of enemies: gold in a stage, coins in the boss challenge.</summary>
public partial class BattleMgr
{
    /// <summary>The height at which drops are collected.</summary>
    const float DropLine = -0.32f;

    /// <summary>The gold of each enemy of a stage, by slot.</summary>
    protected readonly List<BigInteger> biGoldList = [];

    /// <summary>The share of health that each boss last had.</summary>
    readonly float[] arFEnemyHpPrev;

    public void ShowDropGold(Vector3 v3pos, BigInteger bigold, int itype)
    {
        if (Free(arDropGold) is { } drop)
            gameMgr?.AddGoldByEfc(bigold, drop.ShowEfc(v3pos, DropLine, itype));
    }

    /// <summary>A boss pays for each tenth of its health that it loses.</summary>
    public void DecEnemyHp(int index, float fhp)
    {
        if (!bChallange || index < 0 || index >= arFEnemyHpPrev.Length)
            return;
        var before = arFEnemyHpPrev[index];
        arFEnemyHpPrev[index] = fhp;
        var tenths = (int)MathF.Ceiling(before * 10) - (int)MathF.Ceiling(fhp * 10);
        if (tenths < 1)
            return;
        BossChallengeMgr.SAddReward(tenths);
        var place = enemy.arChar[index].GetPosition();
        for (; tenths > 0 && Free(arDropCoin) is { } coin; tenths--)
            coin.ShowEfc(place, DropLine, Global.MTYPE_Boss);
    }

    /// <summary>Collects the coins that lie on the field.</summary>
    public void GetAllDropCoin()
    {
        foreach (var coin in arDropCoin)
            coin.GetManually();
    }
}
