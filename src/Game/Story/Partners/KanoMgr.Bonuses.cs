using static Game.Global;

namespace Game;

/// <summary>What partners give to the whole account.</summary>
public partial class KanoMgr
{
    /// <summary>In the order in which they are told; <c>Held</c> is what the registry counts with now.</summary>
    static readonly (int Effect, string Format, Func<float> Held)[] Gifts =
    [
        (EFC_IndexIncQGold, "+{0:0.0%}", () => QGoldMgr.Instance.GetAddKanoAll()),
        (EFC_IndexIncReinPoint, "+{0:0.0%}", () => ReinPointMgr.Instance.GetAddKanoAll()),
        (EFC_IndexDecMonLevel, "kano_stages", () => MStageMgr.Instance.iSubKanoAll),
        (EFC_IndexReinStage, "+{0:0.0%}", () => ReinStageMgr.Instance.GetAddKanoAll()),
        (EFC_IndexStage2, "+{0:0.0%}", () => SRateMgr.Instance.GetAddKanoAll()),
    ];

    static string[] HeldTexts => [.. Gifts.Select(gift => LocalizationText.GetText(gift.Format, gift.Held()))];

    /// <summary>What one partner gives.</summary>
    static string[] TextsOf(int icharindex) => [.. Gifts.Select(gift => LocalizationText.GetText(gift.Format, DataMgr.CalcKanoEfcCur(gift.Effect, icharindex)))];

    /// <summary>Tells the registries how many partners there are. Floats fall short of whole numbers, so those are rounded.</summary>
    public void SetKanoBonus()
    {
        QGoldMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncQGold));
        ReinPointMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexIncReinPoint));
        MStageMgr.Instance.AlterKanoSub((int)(DataMgr.CalcKanoEfc(EFC_IndexDecMonLevel) + 0.1f));
        ReinStageMgr.Instance.AlterKanoAdd(DataMgr.CalcKanoEfc(EFC_IndexReinStage));
        SRateMgr.Instance.AlterKanoAdd((int)MathF.Ceiling(DataMgr.CalcKanoEfc(EFC_IndexStage2)));
    }
}
