using Engine;

namespace Game;

/// <summary>
/// The speed of game time. The first of these that is active decides: arena, boss challenge, burst ("Abil5"), boost from the shop. Bonuses of
/// abilities and relics are added, except in the arena.
/// </summary>
public sealed class GTimeMgr : BonusMgr<GTimeMgr>, IBossBonuses
{
    public const float BASE_SCALE = 1.1f;

    /// <summary>Additions to the speed by the two boosts from the shop.</summary>
    public const float TimeScale2 = 0.4f, TimeScale3 = 0.8f;
    /// <summary>Addition to the speed by a burst.</summary>
    public const float TimeScale5 = 1.2f;

    /// <summary>Upper limit of the total chance of a burst, in thousandths.</summary>
    const int I_LIMIT_VALUE = 500;

    readonly Bonuses bsChAbil = new(), bsChBooty = new();
    readonly BattleChance burstChance = new();
    bool bTimeOn = true, bAbil5, bBsCh, bPvp, bForceStop;
    float fAddShopAll, fTotalPercentPvp, fTotalPercentBsCh;

    /// <summary>Allows or forbids burst and boost. The game always allows them.</summary>
    public void SetTimeOn(bool bable)
    {
        bTimeOn = bable;
        Changed();
    }

    /// <summary>Starts or ends a burst, which replaces the shop's boost while it runs.</summary>
    public void SetAbil5(bool bable)
    {
        bAbil5 = bable;
        Changed();
    }

    /// <summary>Starts or ends the speed of a boss challenge. It is computed here, so bonuses that change during a challenge count from the next one.</summary>
    public void SetBsCh(bool bable, float fbase)
    {
        bBsCh = bable;
        fTotalPercentBsCh = fbase + bsChAbil.Total + bsChBooty.Total;
        ResetTime(); // also ends a pause: a fight begins and ends with running time
    }

    public void SetPvp(bool bable, float fbase)
    {
        bPvp = bable;
        fTotalPercentPvp = fbase;
        ResetTime();
    }

    public bool GetAbil5() => bAbil5;

    public int InsertBsChAbilAdd(float fpercent) => bsChAbil.Insert(fpercent);
    public void AlterBsChAbilAdd(int index, float fpercent) => bsChAbil.Alter(index, fpercent);

    public int InsertBsChBootyAdd(float fpercent) => bsChBooty.Insert(fpercent);
    public void AlterBsChBootyAdd(int index, float fpercent) => bsChBooty.Alter(index, fpercent);

    /// <summary>Sets the addition of the shop's boost, 0 for none.</summary>
    public void AlterShopAdd(float fpercent)
    {
        fAddShopAll = fpercent;
        Changed();
    }

    public float GetAddShopAll() => fAddShopAll;

    /// <summary>The speed with the shop's boost.</summary>
    public float GetTotalPercent() => abil.Total + BASE_SCALE + booty.Total + fAddShopAll;
    public float GetTotalPercentAbil() => abil.Total;
    public float GetTotalPercentBooty() => booty.Total;
    public float GetTotalPercentBsChAbil() => bsChAbil.Total;
    public float GetTotalPercentBsChBooty() => bsChBooty.Total;

    // The abilities that can cause a burst. Their chances come as ten times the fraction, 0.5 for 5 %, and count while their character is in battle.
    public int InsertAbilAddRate(float fpercent) => burstChance.Insert(fpercent);
    public void AlterAbilAddRate(int index, float fpercent) => burstChance.Alter(index, fpercent);
    public void AlterAvailAbil(int index, bool bavail) => burstChance.SetInBattle(index, bavail);
    public void ResetAvailAbil() => burstChance.SwitchAllOff();

    /// <summary>The chance of a burst after a won stage, in thousandths.</summary>
    public int GetTotalPercentRate() => Math.Min(burstChance.Total, I_LIMIT_VALUE);
    /// <summary>The same chance as a fraction and without its upper limit, for the list of bonuses.</summary>
    public float GetTotalPercentRateAbil() => burstChance.Total / 1000f;

    /// <summary>Draws whether a burst begins. Each call can have another result.</summary>
    public bool IsWithinBound() => Roll.Thousandths(GetTotalPercentRate());

    public void PauseTime() => Clock.Scale = 0;

    public void ResumeTime()
    {
        if (!bForceStop)
            ResetTime();
    }

    /// <summary>Stops time when the game is about to end. <see cref="ResumeTime"/> then does nothing; only <see cref="ResetTime"/> starts time again.</summary>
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

    /// <summary>Applies the new speed, unless the game is paused.</summary>
    protected override void Changed()
    {
        if (Clock.Scale > 0)
            ResetTime();
    }
}
