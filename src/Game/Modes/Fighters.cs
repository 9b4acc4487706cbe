namespace Game;

/// <summary>Heroes as a mode lets them fight: copies of a level that all share. What the player's own are worth stays as it is.</summary>
static class Fighters
{
    /// <summary>Dungeons ask what a hero has learned, not how high he was raised.</summary>
    public static sCharData Novice(sCharData who) => Of(who, 1);

    /// <summary>As high as the stars allow.</summary>
    public static sCharData Master(sCharData who) => Of(who, DataMgr.constData.ar_CharMaxLevel[who.CurStar]);

    /// <summary>As he was when he came; only his stars count.</summary>
    public static sCharData Bare(sCharData who)
    {
        var fighter = Copy.To<sCharData>(who);
        fighter.Level = 1;
        (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Value(who.BaseAtk), Value(who.BaseDef), Value(who.BaseHp));
        return fighter;

        BigInteger Value(BigInteger worth) => DataMgr.CharStatOf(worth, 1, 0, who.BaseStar, who.CurStar);
    }

    static sCharData Of(sCharData who, int level)
    {
        var fighter = Copy.To<sCharData>(who);
        (fighter.Level, fighter.DamDec) = (level, 0);
        DataMgr.ComputeStats(fighter);
        fighter.CurHpBattle = fighter.CurHp;
        return fighter;
    }
}
