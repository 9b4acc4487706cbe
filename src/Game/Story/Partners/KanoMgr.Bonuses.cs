using static Game.Global;

namespace Game;

/// <summary>The bonuses that partners give to the whole account.</summary>
public partial class KanoMgr
{
    /// <summary>
    /// The bonuses in the order in which they are shown. <c>Format</c> is the key of a text, or the same text for all languages. <c>Total</c> is what all partners
    /// give together.
    /// </summary>
    static readonly (int Effect, string Format, Func<float> Total)[] Bonuses =
    [
        (EFC_IndexIncQGold, "+{0:0.0%}", () => QGoldMgr.Instance.GetAddKanoAll()),
        (EFC_IndexIncReinPoint, "+{0:0.0%}", () => ReinPointMgr.Instance.GetAddKanoAll()),
        (EFC_IndexDecMonLevel, "kano_stages", () => MStageMgr.Instance.iSubKanoAll),
        (EFC_IndexReinStage, "+{0:0.0%}", () => ReinStageMgr.Instance.GetAddKanoAll()),
        (EFC_IndexStage2, "+{0:0.0%}", () => SRateMgr.Instance.GetAddKanoAll()),
    ];

    static string[] TotalTexts => [.. Bonuses.Select(bonus => LocalizationText.GetText(bonus.Format, bonus.Total()))];

    static string[] BonusTextsOf(int icharindex)
        => [.. Bonuses.Select(bonus => LocalizationText.GetText(bonus.Format, DataMgr.CalcKanoEfcCur(bonus.Effect, icharindex)))];

    /// <summary>Hands the bonuses of all partners to the bonus managers.</summary>
    static void SetKanoBonus()
    {
        QGoldMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncQGold));
        ReinPointMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncReinPoint));
        MStageMgr.Instance.AlterKanoSub((int)(DataMgr.CalcKanoEfc(EFC_IndexDecMonLevel) + 0.1f)); // a product of floats can be slightly too small
        ReinStageMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexReinStage));
        SRateMgr.Instance.AlterKanoAdd((int)MathF.Ceiling(DataMgr.CalcKanoEfc(EFC_IndexStage2))); // thousandths, rounded up
    }
}
