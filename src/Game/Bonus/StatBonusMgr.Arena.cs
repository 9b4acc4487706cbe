namespace Game;

/// <summary>
/// Calculates a character's stat in the arena. Levels, gear and relics don't count there, and constants weight all other parts. Without <c>bpvp</c> the
/// result is the stat without any bonus; the game itself takes that from <see cref="DataMgr.CharStatOf"/>.
/// </summary>
public abstract partial class StatBonusMgr<T>
{
    /// <param name="Rein">Weight of a rebirth step.</param>
    /// <param name="PartyTypes">Weight of each party type. In the names of the constants, T stands for tankers, D for attackers and H for healers.</param>
    /// <param name="Abilities">Weight of the bonuses from abilities and operator.</param>
    private protected readonly record struct Weights(float Rein, float[] PartyTypes, float Abilities);

    private protected abstract Weights Pvp { get; }

    private protected static sConstData Balance => DataMgr.constData;

    /// <summary>The stat of a character without stars, rebirths and levels.</summary>
    private protected abstract BigInteger BaseOf(sCharData character);

    /// <param name="bdungeon">Not used: the stat is the same in a dungeon.</param>
    /// <param name="bstar">Counts the stars that the character has gained. The next two do so for its rebirths and levels.</param>
    public long GetCalcResult(int icharindex, bool bdungeon, bool bpvp, bool bstar, bool brein, bool blevel)
    {
        if (!own.Has(icharindex))
            return 0;
        var character = DataMgr.charDataList[icharindex];
        return GetCalcResult(
            icharindex, bdungeon, bpvp, character.BaseStar,
            istar: bstar ? character.CurStar : character.BaseStar,
            irein: brein ? character.ReinStep : 0,
            ilevel: blevel ? character.Level : 0,
            basevalue: BigInteger.ToInt64(BaseOf(character)));
    }

    /// <summary>The same for values that the character doesn't have yet, such as those of its next star.</summary>
    /// <param name="bdungeon">Not used: the stat is the same in a dungeon.</param>
    public long GetCalcResult(int icharindex, bool bdungeon, bool bpvp, int ibasestar, int istar, long irein, long ilevel, long basevalue)
    {
        if (!own.Has(icharindex))
            return 0;
        if (bpvp)
        {
            int type = PartyType.Of(icharindex);
            float weight = type is >= 0 and < PartyType.Count ? Pvp.PartyTypes[type] : 1;
            // Here bonuses are added, so those that are kept as factors count without their 1.
            float operatorBonus = fAddOpAll - 1;
            float abilityBonus = abil.Total - 1 + partyType.Total(type) + own.Total(icharindex);
            float bonus = operatorBonus + abilityBonus;
            float value = (1 + Pvp.Rein * irein) * basevalue * Balance.arW_GradeConstPvp[ibasestar][istar];
            return (long)(weight * value * (1 + bonus * Pvp.Abilities));
        }
        long withStars = istar > ibasestar ? (long)(Balance.ar_FGradeConst[istar] * basevalue) : basevalue;
        long result = withStars;
        if (irein >= 1)
            result += (long)(Balance.F_CharReinConst1 * irein * withStars);
        if (ilevel > 1)
            result += (long)(Balance.F_CharLvConst1 * (ilevel - 1) * withStars);
        return result;
    }
}
