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
        float relics = booty.Total;
        if (bbsch)
        {
            abilities += bsChAbil.Total;
            relics += bsChBooty.Total;
        }
        float total = hasCharacter || bbsch ? fAddOpAll * gear * abilities * relics : fTotalPercent;
        if (bbsch)
            total *= BsChFactor;
        else if (bBoost)
            total *= fBoostMul;
        if (bdg)
            total += dungeon.Total;
        // The account's factor gets no margin here: fTotalPercent contains it already, and in the boss challenge there is none.
        return hasCharacter ? total + Bonuses.RoundingMargin : total;
    }

    /// <summary>A character's factor from abilities, such as 1.2, with prime. The overload without a character is a share, such as 0.2, without prime.</summary>
    float GetTotalPercentAbil(int icharindex) => own.Total(icharindex) + abil.Total + GetTotalPercentAbilP(icharindex);

    float GetTotalPercentAbilP(int icharindex) => partyType.Total(PartyType.Of(icharindex));

    /// <summary>A character's factor from gear, such as 1.2. The overload without a character returns the share that all characters have, such as 0.2.</summary>
    public float GetTotalPercentEquip(int icharindex, bool bpvp) => bpvp ? 0 : equip.Total + ownEquip.Total(icharindex);

    // Except for the last one, the following totals don't include prime, which is shown on lines of its own.

    /// <summary>Removes the rounding error that is left after prime is subtracted. Otherwise 0 would be shown as "+-0.0%".</summary>
    static float WithoutRoundingError(float share) => Math.Max(0, MathF.Round(share, 4));

    public float GetTotalPercentEquip(bool bpvp) => bpvp ? 0 : equip.Total - 1;

    public float GetTotalPercentAbil() => WithoutRoundingError(abil.Total - PrimeMgr.Instance.GetTotalPercentAbil() - 1);

    public float GetTotalPercentAbilPType(int ptype)
        => WithoutRoundingError(partyType.Total(ptype) - PrimeMgr.Instance.GetTotalPercentAbilPType(ptype));

    /// <summary>A character's share from abilities; "pure" means without prime.</summary>
    public float GetTotalPercentAbilPure(int icharindex, bool bpvp)
    {
        if (!bpvp && !own.Has(icharindex))
            return GetTotalPercentAbil();
        float forAll = abil.Total - 1, forType = GetTotalPercentAbilP(icharindex), forCharacter = own.Total(icharindex);
        float prime = PrimeMgr.Instance.GetTotalPercentAbil(icharindex, bpvp: false); // without the arena's weight, which the whole sum gets below
        // The sum is the same in both cases, but keep the different orders: they round differently.
        float share = bpvp
            ? (forAll + forType + forCharacter - prime) * Pvp.Abilities
            : forType + (forCharacter + forAll) - prime;
        return WithoutRoundingError(share);
    }

    public float GetTotalPercentBooty(bool bpvp)
        => bpvp ? 0 : WithoutRoundingError(booty.Total - PrimeMgr.Instance.GetTotalPercentBooty(bpvp: false) - 1);

    public float GetTotalPercentBsChAbil() => WithoutRoundingError(bsChAbil.Total - PrimeMgr.Instance.GetTotalPercentBsChAbil());

    /// <summary>Includes prime, unlike the others.</summary>
    public float GetTotalPercentBsChBooty() => bsChBooty.Total;
}
