using System.Numerics;

namespace Game;

/// <summary>Drops of enemies: gold in a stage, coins in the boss challenge.</summary>
public partial class BattleMgr
{
    const float DropCollectY = -0.32f;

    /// <summary>The gold of each enemy of a stage, by slot.</summary>
    protected readonly List<BigInteger> biGoldList = [];

    /// <summary>Share of health that each boss had left after its last damage, by slot.</summary>
    readonly float[] arFEnemyHpPrev;

    /// <summary>
    /// Drops the gold of an enemy. If all drops are in use, nothing is shown, and the gold isn't credited. There are enough for the largest wave.
    /// </summary>
    /// <param name="itype">Rank of the monster, which decides the size of the heap.</param>
    public void ShowDropGold(Vector3 v3pos, BigInteger bigold, int itype)
    {
        if (gameMgr == null)
            return;
        var drop = FirstFree(arDropGold);
        if (drop == null)
            return;
        var secondsToCounter = drop.ShowEfc(v3pos, DropCollectY, itype);
        gameMgr.AddGoldByEfc(bigold, secondsToCounter);
    }

    const int CoinsOfBoss = 10;

    /// <summary>Drops a coin for each tenth of its health that a boss loses. Coins for which no drop is free are credited but not shown.</summary>
    /// <param name="fhp">Share of health that the boss has left.</param>
    public void DecEnemyHp(int index, float fhp)
    {
        if (!bChallange || index < 0 || index >= arFEnemyHpPrev.Length)
            return;
        var hpBefore = arFEnemyHpPrev[index];
        arFEnemyHpPrev[index] = fhp;
        // Rounded up, because a tenth is lost only when nothing of it is left.
        var tenthsBefore = (int)MathF.Ceiling(hpBefore * CoinsOfBoss);
        var tenthsLeft = (int)MathF.Ceiling(fhp * CoinsOfBoss);
        var coins = tenthsBefore - tenthsLeft;
        if (coins < 1)
            return;
        BossChallengeMgr.SAddReward(coins);
        var place = enemy.Slots[index].GetPosition();
        for (var i = 0; i < coins; i++)
            FirstFree(arDropCoin)?.ShowEfc(place, DropCollectY, Global.MTYPE_Boss);
    }

    public void GetAllDropCoin()
    {
        foreach (var coin in arDropCoin)
            coin.GetManually();
    }
}
