namespace Game;

/// <summary>Copies of heroes for the battle modes, which set their level. The player's own heroes don't change.</summary>
static class Fighters
{
    /// <summary>A copy at level 1, for dungeons: the hero's own level doesn't count there.</summary>
    public static sCharData AtLevelOne(sCharData character) => CopyOf(character, level: 1);

    public static sCharData AtHighestLevel(sCharData character) => CopyOf(character, DataMgr.constData.ar_CharMaxLevel[character.CurStar]);

    /// <summary>
    /// A copy at level 1 without kindling steps, for the special dungeon. Of what the hero has gained, only his stars count there. The caller sets
    /// <see cref="sCharData.CurHpBattle"/>, as damage stays from fight to fight there.
    /// </summary>
    public static sCharData WithStarsOnly(sCharData character)
    {
        var fighter = RecordMapper.To<sCharData>(character);
        fighter.Level = 1;
        (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (WithStars(character.BaseAtk), WithStars(character.BaseDef), WithStars(character.BaseHp));
        return fighter;

        BigInteger WithStars(BigInteger baseValue)
            => DataMgr.CharStatOf(baseValue, level: 1, reinstep: 0, character.BaseStar, character.CurStar);
    }

    static sCharData CopyOf(sCharData character, int level)
    {
        var fighter = RecordMapper.To<sCharData>(character);
        fighter.Level = level;
        fighter.DamDec = 0; // in dungeons and the boss challenge only bonuses reduce damage, not the hero's own share
        DataMgr.ComputeStats(fighter);
        fighter.CurHpBattle = fighter.CurHp;
        return fighter;
    }
}
