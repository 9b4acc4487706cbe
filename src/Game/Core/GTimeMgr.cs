using Engine;

namespace Game;

/// <summary>
/// How fast game time runs. Each mode has a speed, made of its own bonuses, and the first of these that is on decides:
/// arena, boss challenge, burst, bought boost.
/// </summary>
public sealed class GTimeMgr : BonusMgr<GTimeMgr>, IBossBonuses
{
    public const float BASE_SCALE = 1.1f;

    /// <summary>What the two boosts from the shop add, and a burst.</summary>
    public const float TimeScale2 = 0.4f, TimeScale3 = 0.8f, TimeScale5 = 1.2f;

    /// <summary>The most that all chances of a burst make together, in thousandths.</summary>
    const int I_LIMIT_VALUE = 500;

    readonly Bonuses bsChAbil = new(), bsChBooty = new();
    readonly BattleChance burstChance = new();
    bool bTimeOn = true, bAbil5, bBsCh, bPvp, bForceStop;
    float fAddShopAll, fTotalPercentPvp = 1.5f, fTotalPercentBsCh = 1.5f;

    public void SetTimeOn(bool bable)
    {
        bTimeOn = bable;
        Changed();
    }

    /// <summary>The burst, which stands in for the boost while it runs.</summary>
    public void SetAbil5(bool bable)
    {
        bAbil5 = bable;
        Changed();
    }

    /// <summary>Bonuses that change during a challenge count in the next one.</summary>
    public void SetBsCh(bool bable, float fbase)
    {
        (bBsCh, fTotalPercentBsCh) = (bable, fbase + bsChAbil.Total + bsChBooty.Total);
        ResetTime();
    }

    public void SetPvp(bool bable, float fbase)
    {
        (bPvp, fTotalPercentPvp) = (bable, fbase);
        ResetTime();
    }

    public bool GetAbil5() => bAbil5;

    public int InsertBsChAbilAdd(float fpercent) => bsChAbil.Insert(fpercent);
    public void AlterBsChAbilAdd(int index, float fpercent) => bsChAbil.Alter(index, fpercent);

    public int InsertBsChBootyAdd(float fpercent) => bsChBooty.Insert(fpercent);
    public void AlterBsChBootyAdd(int index, float fpercent) => bsChBooty.Alter(index, fpercent);

    /// <summary>The share of the boost from the shop, or nothing.</summary>
    public void AlterShopAdd(float fpercent)
    {
        fAddShopAll = fpercent;
        Changed();
    }

    public float GetAddShopAll() => fAddShopAll;

    /// <summary>With the boost from the shop.</summary>
    public float GetTotalPercent() => abil.Total + BASE_SCALE + booty.Total + fAddShopAll;
    public float GetTotalPercentAbil() => abil.Total;
    public float GetTotalPercentBooty() => booty.Total;
    public float GetTotalPercentBsChAbil() => bsChAbil.Total;
    public float GetTotalPercentBsChBooty() => bsChBooty.Total;

    public int InsertAbilAddRate(float fpercent) => burstChance.Insert(fpercent);
    public void AlterAbilAddRate(int index, float fpercent) => burstChance.Alter(index, fpercent);
    public void AlterAvailAbil(int index, bool bavail) => burstChance.SetInBattle(index, bavail);
    public void ResetAvailAbil() => burstChance.TakeAllOut();

    /// <summary>The chance of a burst after a won stage, in thousandths.</summary>
    public int GetTotalPercentRate() => Math.Min(burstChance.Total, I_LIMIT_VALUE);
    public float GetTotalPercentRateAbil() => burstChance.Total / 1000f;
    public bool IsWithinBound() => Roll.Thousandths(GetTotalPercentRate());

    public void PauseTime() => Clock.Scale = 0;

    public void ResumeTime()
    {
        if (!bForceStop)
            ResetTime();
    }

    /// <summary>Stops time for a game that is about to end: <see cref="ResumeTime"/> does nothing from now on. Only the next scene or mode starts time again.</summary>
    public void ForceStopTime()
    {
        bForceStop = true;
        PauseTime();
    }

    public void ResetTime() => Clock.Scale = GetTimeScale();

    public float GetTimeScale() => this switch
    {
        { bPvp: true } => fTotalPercentPvp,
        { bBsCh: true } => fTotalPercentBsCh,
        { bTimeOn: true, bAbil5: true } => BASE_SCALE + TimeScale5 + abil.Total + booty.Total,
        { bTimeOn: true } => GetTotalPercent(),
        _ => abil.Total + BASE_SCALE + booty.Total,
    };

    /// <summary>A paused game stays paused.</summary>
    protected override void Changed()
    {
        if (Clock.Scale > 0)
            ResetTime();
    }
}
