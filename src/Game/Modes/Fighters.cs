namespace Game;

/// <summary>Heroes as a mode lets them fight: copies of a level that all share. What the player's own are worth stays as it is.</summary>
static class Fighters
{
    /// <summary>Dungeons ask what a hero has learned, not how high he was raised.</summary>
    public static sCharData Novice(sCharData who) => Of(who, 1);

    /// <summary>As high as the stars allow.</summary>
    public static sCharData Master(sCharData who) => Of(who, DataMgr.constData.ar_CharMaxLevel[who.CurStar]);

    static sCharData Of(sCharData who, int level)
    {
        var fighter = Copy.To<sCharData>(who);
        (fighter.Level, fighter.DamDec) = (level, 0);
        DataMgr.ComputeStats(fighter);
        fighter.CurHpBattle = fighter.CurHp;
        return fighter;
    }
}
