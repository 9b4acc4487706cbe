/*
 * Tabulates which bonuses the account can show, and for each of them where its value is read and
 * how it is written. A row holds functions instead of numbers, so rows that are built once still
 * give current values: no manager is asked until Text runs one of the functions. BonusWindow
 * builds two of its pages from All, one with the Abilities of all rows and one with the Relics of
 * the rows that have them. AccountBonus and ByRole shorten the rows that follow a common pattern;
 * the other rows name their methods directly.
 */
using static Game.Global;

namespace Game;

/// <summary>A row of the list of the account's bonuses.</summary>
/// <param name="Effect">One of the effects <c>EFC_...</c>. Their summary explains what MHp and the like mean, also in the names of managers.</param>
/// <param name="Relics">The bonus from relics and their sets; null for effects that relics don't have.</param>
/// <param name="Abilities">The bonus from the abilities of all heroes.</param>
sealed record BonusLine(int Effect, Func<float>? Relics, Func<float> Abilities, string Format = BonusLine.OneDecimal)
{
    /// <summary>Formats of the values. <c>Reduction</c> puts a minus before a positive number, and shows 0 like the others.</summary>
    const string OneDecimal = "+{0:#,0.0%}", WholePercent = "+{0:#,0%}", Reduction = "{0:-#,0;;+0}";

    /// <summary>
    /// The effect's number is the index into the labels, so a new effect needs an entry at its own
    /// place in arEFC_TextColon, or its row gets a wrong label or fails.
    /// </summary>
    public string Key => arEFC_TextColon[Effect];

    /// <summary>
    /// The caller passes Relics or Abilities of this same row, and the function runs now. The
    /// percent formats take a share and multiply it by 100: 0.125 becomes +12.5% with OneDecimal,
    /// and 0.25 becomes +25% with WholePercent. Reduction takes a plain count instead: 5 becomes
    /// -5, and 0 becomes +0 through the third section of the format.
    /// </summary>
    public string Text(Func<float> source) => StringMgr.Fill(Format, source());

    /// <summary>
    /// The order here is the order of the lines in the window. Rows with null Relics are left out
    /// of the relic tab. A value that isn't a share needs its own format, as EFC_IndexDecMonLevel
    /// has, since the default would turn a count of 5 into +500.0%. Each call of ByRole expands in
    /// place to three neighbouring lines.
    /// </summary>
    public static readonly BonusLine[] All =
    [
        AccountBonus<QGoldMgr>(EFC_IndexIncQGold), AccountBonus<QTimeMgr>(EFC_IndexDecQTime), AccountBonus<QPriceMgr>(EFC_IndexDecQPrice),
        new(EFC_IndexIncPrimeDg, () => PrimeMgr.Instance.GetTotalPercentDgBooty(), () => PrimeMgr.Instance.GetTotalPercentDgAbil()),
        AccountBonus<MHpMgr>(EFC_IndexDecMHp), AccountBonus<AGoldMgr>(EFC_IndexIncAGold), AccountBonus<ReinPointMgr>(EFC_IndexIncReinPoint),
        new(EFC_IndexIncAtkAll, () => AAtkMgr.Instance.GetTotalPercentBooty(bpvp: false), () => AAtkMgr.Instance.GetTotalPercentAbil()),
        new(EFC_IndexIncDefAll, () => ADefMgr.Instance.GetTotalPercentBooty(bpvp: false), () => ADefMgr.Instance.GetTotalPercentAbil()),
        new(EFC_IndexIncHpAll, () => AHpMgr.Instance.GetTotalPercentBooty(bpvp: false), () => AHpMgr.Instance.GetTotalPercentAbil()),
        new(EFC_IndexIncPrimeAll, () => PrimeMgr.Instance.GetTotalPercentBooty(bpvp: false), () => PrimeMgr.Instance.GetTotalPercentAbil()),
        new(EFC_IndexIncAvoidAll, () => ARateMgr.Instance.GetTotalPercentBooty(bpvp: false), () => ARateMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        new(EFC_IndexIncCrtRateAll, () => CRateMgr.Instance.GetTotalPercentBooty(bpvp: false), () => CRateMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        new(EFC_IndexIncCrtPowAll, () => CPowMgr.Instance.GetTotalPercentBooty(bpvp: false), () => CPowMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        new(EFC_IndexIncMovAll, () => AMovMgr.Instance.GetTotalPercentBooty(bpvp: false), () => AMovMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        new(EFC_IndexDecAtkTimeAll, () => ATimeMgr.Instance.GetTotalPercentBooty(bpvp: false), () => ATimeMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        new(EFC_IndexDecSRTimeAll, () => SRTimeMgr.Instance.GetTotalPercentBooty(bpvp: false), () => SRTimeMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        AccountBonus<ArtfPointMgr>(EFC_IndexIncArtfPoint), AccountBonus<CPriceMgr>(EFC_IndexDecCPrice),
        new(EFC_IndexGameSpd5, Relics: null, () => GTimeMgr.Instance.GetTotalPercentRateAbil()),
        new(EFC_IndexStage2, Relics: null, () => SRateMgr.Instance.GetTotalPercentAbil()),
        AccountBonus<ReinStageMgr>(EFC_IndexReinStage),
        new(EFC_IndexGameSpd, () => GTimeMgr.Instance.GetTotalPercentBooty(), () => GTimeMgr.Instance.GetTotalPercentAbil()),
        AccountBonus<SSpdMgr>(EFC_IndexOfflineSpd), AccountBonus<OSkillMgr>(EFC_IndexOpSkillAtk),
        new(EFC_IndexDecMonLevel, Relics: null, () => MStageMgr.Instance.iTotalCountAbil, Reduction),
        .. ByRole(EFC_IndexIncAtkPT, role => AAtkMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(EFC_IndexIncDefPT, role => ADefMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(EFC_IndexIncHpPT, role => AHpMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(EFC_IndexIncPrimePT, role => PrimeMgr.Instance.GetTotalPercentAbilPType(role)),
        new(EFC_IndexIncAcPowAll, Relics: null, () => AcPowMgr.Instance.GetTotalPercentAbil(bpvp: false)),
        .. ByRole(EFC_IndexIncCrtPowPT, role => CPowMgr.Instance.GetTotalPercentAbilPType(role)),
        new(EFC_IndexIncAtkBsCh, () => AAtkMgr.Instance.GetTotalPercentBsChBooty(), () => AAtkMgr.Instance.GetTotalPercentBsChAbil()),
        new(EFC_IndexIncDefBsCh, () => ADefMgr.Instance.GetTotalPercentBsChBooty(), () => ADefMgr.Instance.GetTotalPercentBsChAbil()),
        new(EFC_IndexIncHpBsCh, () => AHpMgr.Instance.GetTotalPercentBsChBooty(), () => AHpMgr.Instance.GetTotalPercentBsChAbil()),
        new(EFC_IndexIncPrimeBsCh, () => PrimeMgr.Instance.GetTotalPercentBsChBooty(), () => PrimeMgr.Instance.GetTotalPercentBsChAbil()),
        new(EFC_IndexIncBattleSpdBsCh, () => GTimeMgr.Instance.GetTotalPercentBsChBooty(), () => GTimeMgr.Instance.GetTotalPercentBsChAbil()),
        new(EFC_IndexIncRewRateBsCh, () => RewRateMgr.Instance.GetTotalPercentBooty(), () => RewRateMgr.Instance.GetTotalPercentAbil()),
    ];

    /// <summary>
    /// For managers derived from AccountBonusMgr, whose two totals are called without arguments. T
    /// only picks the manager and the effect only picks the label, and the compiler doesn't check
    /// that they belong together. Instance is read inside the functions, so building All doesn't
    /// touch these managers yet.
    /// </summary>
    static BonusLine AccountBonus<T>(int effect) where T : AccountBonusMgr<T>, new()
        => new(effect, () => Singleton<T>.Instance.GetTotalPercentBooty(), () => Singleton<T>.Instance.GetTotalPercentAbil());

    /// <summary>Three rows with effects that follow each other, one for each role: tank, striker and healer.</summary>
    static IEnumerable<BonusLine> ByRole(int effect, Func<int, float> total)
        => Enumerable.Range(0, 3).Select(role => new BonusLine(effect + role, Relics: null, () => total(role), WholePercent));
}
