namespace Game;

/// <summary>The factor of the stat, and the parts of it that the stat pages show.</summary>
public abstract partial class StatBonusMgr<T>
{
    /// <summary>The factor for a character. Without such a character, that of the account.</summary>
    /// <param name="bdg">In a dungeon, which has a bonus of its own. It is added to the factor.</param>
    /// <param name="bbsch">In the boss challenge, which has boosts of its own.</param>
    public float GetTotalPercent(int icharindex, bool bdg, bool bbsch)
    {
        bool hasCharacter = own.Has(icharindex);
        float gear = GetTotalPercentEquip(icharindex, bpvp: false);
        float abilities = hasCharacter ? GetTotalPercentAbil(icharindex) : abil.Total;
        float total;
        if (bbsch)
            total = fAddOpAll * gear * (abilities + bsChAbil.Total) * (booty.Total + bsChBooty.Total) * BsChFactor;
        else
        {
            total = hasCharacter ? fAddOpAll * gear * abilities * booty.Total : fTotalPercent;
            if (bBoost)
                total *= fBoostMul;
        }
        if (bdg)
            total += dungeon.Total;
        // Without a character, fTotalPercent has its margin already, and the boss challenge has none.
        return hasCharacter ? total + Bonuses.RoundingMargin : total;
    }

    float GetTotalPercentAbil(int icharindex) => own.Total(icharindex) + abil.Total + GetTotalPercentAbilP(icharindex);

    float GetTotalPercentAbilP(int icharindex) => partyType.Total(PartyType.Of(icharindex));

    public float GetTotalPercentEquip(int icharindex, bool bpvp) => bpvp ? 0 : equip.Total + ownEquip.Total(icharindex);

    // Except for the last one, the following totals don't include prime, which is shown on lines of its own.

    /// <summary>Removes the rounding error that is left after prime is subtracted. Otherwise 0 would be shown as "+-0.0%".</summary>
    static float WithoutRoundingError(float share) => Math.Max(0, MathF.Round(share, 4));

    public float GetTotalPercentEquip(bool bpvp) => bpvp ? 0 : equip.Total - 1;

    public float GetTotalPercentAbil() => WithoutRoundingError(abil.Total - PrimeMgr.Instance.GetTotalPercentAbil() - 1);

    public float GetTotalPercentAbilPType(int ptype)
        => WithoutRoundingError(partyType.Total(ptype) - PrimeMgr.Instance.GetTotalPercentAbilPType(ptype));

    public float GetTotalPercentAbilPure(int icharindex, bool bpvp)
    {
        if (!bpvp && !own.Has(icharindex))
            return GetTotalPercentAbil();
        float prime = PrimeMgr.Instance.GetTotalPercentAbil(icharindex, bpvp: false);
        // Keep the different orders of the two sums: they round differently.
        float share = bpvp
            ? (abil.Total - 1 + GetTotalPercentAbilP(icharindex) + own.Total(icharindex) - prime) * Pvp.Abilities
            : GetTotalPercentAbilP(icharindex) + (own.Total(icharindex) + (abil.Total - 1)) - prime;
        return WithoutRoundingError(share);
    }

    public float GetTotalPercentBooty(bool bpvp)
        => bpvp ? 0 : WithoutRoundingError(booty.Total - PrimeMgr.Instance.GetTotalPercentBooty(bpvp: false) - 1);

    public float GetTotalPercentBsChAbil() => WithoutRoundingError(bsChAbil.Total - PrimeMgr.Instance.GetTotalPercentBsChAbil());

    /// <summary>Includes prime, unlike the others.</summary>
    public float GetTotalPercentBsChBooty() => bsChBooty.Total;
}
