namespace Game;

/// <summary>Copies of heroes for the battle modes, which set their level. The player's own heroes don't change.</summary>
static class Fighters
{
    /// <summary>A copy at level 1, for dungeons: the hero's own level doesn't count there.</summary>
    public static sCharData Novice(sCharData who) => Of(who, 1);

    /// <summary>A copy at the highest level that the hero's stars allow.</summary>
    public static sCharData Master(sCharData who) => Of(who, DataMgr.constData.ar_CharMaxLevel[who.CurStar]);

    /// <summary>A copy at level 1 with the stats with which the hero came. Only his stars add to them.</summary>
    public static sCharData Bare(sCharData who)
    {
        var fighter = RecordMapper.To<sCharData>(who);
        fighter.Level = 1;
        (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Value(who.BaseAtk), Value(who.BaseDef), Value(who.BaseHp));
        return fighter;

        BigInteger Value(BigInteger worth) => DataMgr.CharStatOf(worth, 1, 0, who.BaseStar, who.CurStar);
    }

    static sCharData Of(sCharData who, int level)
    {
        var fighter = RecordMapper.To<sCharData>(who);
        (fighter.Level, fighter.DamDec) = (level, 0);
        DataMgr.ComputeStats(fighter);
        fighter.CurHpBattle = fighter.CurHp;
        return fighter;
    }
}
