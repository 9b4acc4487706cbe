namespace Game;

/// <summary>The gold that monsters drop at the current stage.</summary>
public partial class DataMgr
{
    /// <summary>Gold of a normal monster, with all bonuses.</summary>
    public static ref BigInteger biCurGoldNormal => ref PlayerState.biCurGoldNormal;

    /// <summary>Gold for one cycle of all errands. A small part of it is added to the monsters' gold.</summary>
    public static ref BigInteger biCurQuestGold => ref PlayerState.biCurQuestGold;

    /// <summary>Computes the gold. Called when the stage or the gold bonus changes.</summary>
    public static void CalcCurGold(long istage)
    {
        double growth = Math.Pow(constData.F_MonGold1, istage - 1);
        biCurGoldNormal = BigInteger.MultiplyDouble(constData.BI_MonGoldBase, growth * AGoldMgr.Instance.fTotalPercent) + biCurQuestGold / 10000;
    }

    /// <param name="imtype">One of <c>Global.MTYPE_...</c>.</param>
    public static BigInteger GetCurGold(int imtype) => imtype switch
    {
        Global.MTYPE_Normal => biCurGoldNormal,
        Global.MTYPE_Middle => BigInteger.MultiplyFloat(biCurGoldNormal, constData.F_MonGoldMiddle1),
        _ => BigInteger.MultiplyFloat(biCurGoldNormal, constData.F_MonGoldBoss1),
    };
}
