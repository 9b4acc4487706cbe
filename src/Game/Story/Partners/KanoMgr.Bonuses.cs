using static Game.Global;

namespace Game;

/// <summary>The bonuses that partners give to the whole account.</summary>
public partial class KanoMgr
{
    /// <summary>The bonuses in the order in which they are shown. <c>Held</c> is their present sum.</summary>
    static readonly (int Effect, string Format, Func<float> Held)[] Bonuses =
    [
        (EFC_IndexIncQGold, "+{0:0.0%}", () => QGoldMgr.Instance.GetAddKanoAll()),
        (EFC_IndexIncReinPoint, "+{0:0.0%}", () => ReinPointMgr.Instance.GetAddKanoAll()),
        (EFC_IndexDecMonLevel, "kano_stages", () => MStageMgr.Instance.iSubKanoAll),
        (EFC_IndexReinStage, "+{0:0.0%}", () => ReinStageMgr.Instance.GetAddKanoAll()),
        (EFC_IndexStage2, "+{0:0.0%}", () => SRateMgr.Instance.GetAddKanoAll()),
    ];

    static string[] HeldTexts => [.. Bonuses.Select(gift => LocalizationText.GetText(gift.Format, gift.Held()))];

    /// <summary>The bonuses that one partner gives.</summary>
    static string[] TextsOf(int icharindex)
        => [.. Bonuses.Select(gift => LocalizationText.GetText(gift.Format, DataMgr.CalcKanoEfcCur(gift.Effect, icharindex)))];

    /// <summary>Hands the bonuses of all partners to the registries. Whole numbers are adjusted upwards, as their sums of floats can be slightly too small.</summary>
    static void SetKanoBonus()
    {
        QGoldMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncQGold));
        ReinPointMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncReinPoint));
        MStageMgr.Instance.AlterKanoSub((int)(DataMgr.CalcKanoEfc(EFC_IndexDecMonLevel) + 0.1f));
        ReinStageMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexReinStage));
        SRateMgr.Instance.AlterKanoAdd((int)MathF.Ceiling(DataMgr.CalcKanoEfc(EFC_IndexStage2)));
    }
}
