namespace Game;

/// <summary>Copies of heroes for the battle modes, which set their level. The player's own heroes don't change.</summary>
static class Fighters
{
    /// <summary>A copy at level 1, for dungeons: the hero's own level doesn't count there.</summary>
    public static sCharData AtLevelOne(sCharData character) => Of(character, 1);

    /// <summary>A copy at the highest level that the hero's stars allow.</summary>
    public static sCharData AtHighestLevel(sCharData character) => Of(character, DataMgr.constData.ar_CharMaxLevel[character.CurStar]);

    /// <summary>A copy at level 1 with the stats with which the hero came. Only his stars add to them.</summary>
    public static sCharData WithStarsOnly(sCharData character)
    {
        var fighter = RecordMapper.To<sCharData>(character);
        fighter.Level = 1;
        (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Value(character.BaseAtk), Value(character.BaseDef), Value(character.BaseHp));
        return fighter;

        BigInteger Value(BigInteger worth) => DataMgr.CharStatOf(worth, 1, 0, character.BaseStar, character.CurStar);
    }

    static sCharData Of(sCharData character, int level)
    {
        var fighter = RecordMapper.To<sCharData>(character);
        (fighter.Level, fighter.DamDec) = (level, 0);
        DataMgr.ComputeStats(fighter);
        fighter.CurHpBattle = fighter.CurHp;
        return fighter;
    }
}
