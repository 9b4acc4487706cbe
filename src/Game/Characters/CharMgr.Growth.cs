namespace Game;

/// <summary>Updates that follow each growth of a hero.</summary>
public partial class CharMgr
{
    /// <summary>Recomputes stats and price of a hero, and the player's records of level, kindling and stars.</summary>
    internal static void UpdateGrownHero(sCharData character)
    {
        DataMgr.ComputeStats(character);
        var player = DataMgr.playData;
        if (player.HighestCharLv < character.Level)
        {
            player.HighestCharLv = character.Level;
            AchieveMgr.SReInitItem(Global.COND_CharLevel);
        }
        if (player.HighestCharRein < character.ReinStep)
        {
            player.HighestCharRein = character.ReinStep;
            AchieveMgr.SReInitItem(Global.COND_CharRein);
        }
        player.HighestCharStar = Math.Max(player.HighestCharStar, character.CurStar); // no achievement counts stars
        DataMgr.iMaxEvoCnt = Math.Max(DataMgr.iMaxEvoCnt, character.CurStar - character.BaseStar);
    }

    /// <summary>Tells other screens, which have their own lists of heroes, that one is new or has got a star.</summary>
    internal static void TellOfNewChar(int index)
    {
        IndexMgr.SAddIndexChar(index);
        KanoMgr.SAddKanoChar(index);
        SpDgMgr.SAddPartyChar(index);
        PartyMgr.SAddPartyChar(index);
    }

    internal static void TellOfStar(int index)
    {
        KanoMgr.SReInitKanoChar(index);
        SpDgMgr.SChangePartyStar(index);
        PartyMgr.SChangePartyStar(index);
    }
}
