namespace Game;

/// <summary>What every growth of a hero brings about.</summary>
public partial class CharMgr
{
    /// <summary>Values and price follow from level, steps and stars; the best of all heroes is remembered.</summary>
    internal static void Grown(sCharData who)
    {
        DataMgr.ComputeStats(who);
        var player = DataMgr.playData;
        if (player.HighestCharLv < who.Level)
        {
            player.HighestCharLv = who.Level;
            AchieveMgr.SReInitItem(Global.COND_CharLevel);
        }
        if (player.HighestCharRein < who.ReinStep)
        {
            player.HighestCharRein = who.ReinStep;
            AchieveMgr.SReInitItem(Global.COND_CharRein);
        }
        player.HighestCharStar = Math.Max(player.HighestCharStar, who.CurStar);
        DataMgr.iMaxEvoCnt = Math.Max(DataMgr.iMaxEvoCnt, who.CurStar - who.BaseStar);
    }

    /// <summary>Other screens keep lists of their own.</summary>
    internal static void TellOfNewChar(int index)
    {
        IndexMgr.SAddIndexChar(index);
        KanoMgr.SAddKanoChar(index);
        SpDgMgr.SAddPartyChar(index);
        PartyMgr.SAddPartyChar(index);
    }

    /// <inheritdoc cref="TellOfNewChar"/>
    internal static void TellOfStar(int index)
    {
        KanoMgr.SReInitKanoChar(index);
        SpDgMgr.SChangePartyStar(index);
        PartyMgr.SChangePartyStar(index);
    }
}
