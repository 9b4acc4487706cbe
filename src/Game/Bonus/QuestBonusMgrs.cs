namespace Game;

/// <summary>Bonuses on the gold of quests (errands).</summary>
public sealed class QGoldMgr : AccountBonusMgr<QGoldMgr>
{
    /// <summary>Bonus for each quest that has a character on it.</summary>
    const float F_QCharAdd = 0.1f;

    /// <summary>Number of quests that have a character on them.</summary>
    int iQCharCnt;

    /// <summary>The factor from partners.</summary>
    float fAddKanoAll = 1;

    public float fAddOpAll { get; private set; }

    public override float fTotalPercent
        => fAddKanoAll * (fAddOpAll + (1 + abil.Total + booty.Total + iQCharCnt * F_QCharAdd)) + Bonuses.RoundingMargin;

    protected override void Changed() => IQuestScreen.Current?.ReInitReward();

    public void AlterOpAdd(int ioplevel)
    {
        fAddOpAll = DataMgr.constData.EFC_OpBonus2 * 0.01f * Math.Min(ioplevel, sPlayData.MaxOpLevel);
        Changed();
    }

    public float GetAddOpAll() => fAddOpAll;

    public void AlterKanoAdd(float fvalue)
    {
        fAddKanoAll = fvalue + 1;
        Changed();
    }

    public float GetAddKanoAll() => fAddKanoAll - 1;

    public void AlterQChar(int icharcnt)
    {
        iQCharCnt = icharcnt;
        Changed();
    }

    public float GetQCharPercent() => GetQCharPercent(iQCharCnt);
    public float GetQCharPercent(int icharcnt) => icharcnt * F_QCharAdd;
}

/// <summary>A shop item that completes a quest (errand) at once every <see cref="iAddShopAll"/> seconds. Each purchase shortens that time.</summary>
public sealed class QCompMgr : Singleton<QCompMgr>
{
    /// <summary>Seconds, -1 without a purchase.</summary>
    public int iAddShopAll { get; private set; } = -1;

    /// <param name="iaddper">Seconds between two completed quests before any purchase has shortened them. In other managers this is a percentage.</param>
    public void AlterShopAdd(int ibuycount, long iaddper)
        => iAddShopAll = ibuycount < 1 ? -1 : (int)iaddper - ibuycount * Global.SSubCnt_SpcQuest;

    public int GetAddShopAll() => iAddShopAll;
    public int GetTotalTime() => iAddShopAll;
}
