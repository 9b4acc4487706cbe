/*
 * Supplies what sets attack, defence and health apart in the bonus calculation of their shared
 * base class: the stat, the character's base value and the arena weights. Attack also has a boss
 * challenge factor, whose size and switch are set independently and in any order.
 */
namespace Game;

public sealed class AAtkMgr() : StatBonusMgr<AAtkMgr>(CharStat.Atk)
{
    /// <summary>Factor that an advertisement gives in the boss challenge.</summary>
    float fAddBsCh = 1.15f;

    bool bAddBsCh;

    /// <summary>
    /// While the switch is off this is the neutral 1, whatever size is stored; with it on, the
    /// initial size gives 1.15.
    /// </summary>
    private protected override float BsChFactor => bAddBsCh ? fAddBsCh : 1;

    /// <summary>
    /// Built anew at each read. The bracketed weights go by position: T, D, H in all three classes.
    /// </summary>
    private protected override Weights Pvp
        => new(Balance.F_ReinAtkConstPvp, [Balance.F_TAtkConstPvp, Balance.F_DAtkConstPvp, Balance.F_HAtkConstPvp], Balance.F_AtkConstPvp);

    private protected override BigInteger BaseOf(sCharData character) => character.BaseAtk;

    /// <summary>Sets the factor that an advertisement gives in the boss challenge. A factor that raises nothing is ignored.</summary>
    public void SetBsChPow(float fpow)
    {
        // For 1, less or NaN the previous factor stays.
        if (fpow > 1)
            fAddBsCh = fpow;
    }

    /// <summary>
    /// Returns the stored size even while the switch is off.
    /// </summary>
    public float GetBsChPow() => fAddBsCh;

    public void SetAddBsCh(bool boost) => bAddBsCh = boost;
    public bool GetAddBsCh() => bAddBsCh;
}

public sealed class ADefMgr() : StatBonusMgr<ADefMgr>(CharStat.Def)
{
    private protected override Weights Pvp
        => new(Balance.F_ReinDefConstPvp, [Balance.F_TDefConstPvp, Balance.F_DDefConstPvp, Balance.F_HDefConstPvp], Balance.F_DefConstPvp);

    private protected override BigInteger BaseOf(sCharData character) => character.BaseDef;
}

public sealed class AHpMgr() : StatBonusMgr<AHpMgr>(CharStat.Hp)
{
    private protected override Weights Pvp
        => new(Balance.F_ReinHpConstPvp, [Balance.F_THpConstPvp, Balance.F_DHpConstPvp, Balance.F_HHpConstPvp], Balance.F_HpConstPvp);

    private protected override BigInteger BaseOf(sCharData character) => character.BaseHp;
}
