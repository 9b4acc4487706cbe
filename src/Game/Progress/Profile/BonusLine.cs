namespace Game;

/// <summary>A row of the list of the account's bonuses.</summary>
/// <param name="Effect">The number of the effect, which leads to its name.</param>
/// <param name="Relics">The bonus from relics and their sets; null for effects that relics don't have.</param>
/// <param name="Abilities">The bonus from the abilities of all characters.</param>
sealed record BonusLine(int Effect, Func<float>? Relics, Func<float> Abilities, string Format = BonusLine.OneDecimal)
{
    const string OneDecimal = "+{0:#,0.0%}", WholePercent = "+{0:#,0%}", Reduction = "{0:-#,0;;+0}";

    public string Name => Global.arEFC_TextColon[Effect];

    public string Text(Func<float> source) => StringMgr.Fill(Format, source());

    public static readonly BonusLine[] All =
    [
        Of<QGoldMgr>(13), Of<QTimeMgr>(14), Of<QPriceMgr>(15),
        new(16, () => PrimeMgr.Instance.GetTotalPercentDgBooty(), () => PrimeMgr.Instance.GetTotalPercentDgAbil()),
        Of<MHpMgr>(17), Of<AGoldMgr>(18), Of<ReinPointMgr>(19),
        new(20, () => AAtkMgr.Instance.GetTotalPercentBooty(false), () => AAtkMgr.Instance.GetTotalPercentAbil()),
        new(21, () => ADefMgr.Instance.GetTotalPercentBooty(false), () => ADefMgr.Instance.GetTotalPercentAbil()),
        new(22, () => AHpMgr.Instance.GetTotalPercentBooty(false), () => AHpMgr.Instance.GetTotalPercentAbil()),
        new(23, () => PrimeMgr.Instance.GetTotalPercentBooty(false), () => PrimeMgr.Instance.GetTotalPercentAbil()),
        new(24, () => ARateMgr.Instance.GetTotalPercentBooty(false), () => ARateMgr.Instance.GetTotalPercentAbil(false)),
        new(25, () => CRateMgr.Instance.GetTotalPercentBooty(false), () => CRateMgr.Instance.GetTotalPercentAbil(false)),
        new(26, () => CPowMgr.Instance.GetTotalPercentBooty(false), () => CPowMgr.Instance.GetTotalPercentAbil(false)),
        new(27, () => AMovMgr.Instance.GetTotalPercentBooty(false), () => AMovMgr.Instance.GetTotalPercentAbil(false)),
        new(28, () => ATimeMgr.Instance.GetTotalPercentBooty(false), () => ATimeMgr.Instance.GetTotalPercentAbil(false)),
        new(29, () => SRTimeMgr.Instance.GetTotalPercentBooty(false), () => SRTimeMgr.Instance.GetTotalPercentAbil(false)),
        Of<ArtfPointMgr>(30), Of<CPriceMgr>(31),
        new(32, null, () => GTimeMgr.Instance.GetTotalPercentRateAbil()),
        new(33, null, () => SRateMgr.Instance.GetTotalPercentAbil()),
        Of<ReinStageMgr>(34),
        new(35, () => GTimeMgr.Instance.GetTotalPercentBooty(), () => GTimeMgr.Instance.GetTotalPercentAbil()),
        Of<SSpdMgr>(36), Of<OSkillMgr>(37),
        new(38, null, () => MStageMgr.Instance.iTotalCountAbil, Reduction),
        .. ByRole(39, role => AAtkMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(42, role => ADefMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(45, role => AHpMgr.Instance.GetTotalPercentAbilPType(role)),
        .. ByRole(48, role => PrimeMgr.Instance.GetTotalPercentAbilPType(role)),
        new(52, null, () => AcPowMgr.Instance.GetTotalPercentAbil(false)),
        .. ByRole(53, role => CPowMgr.Instance.GetTotalPercentAbilPType(role)),
        new(56, () => AAtkMgr.Instance.GetTotalPercentBsChBooty(), () => AAtkMgr.Instance.GetTotalPercentBsChAbil()),
        new(57, () => ADefMgr.Instance.GetTotalPercentBsChBooty(), () => ADefMgr.Instance.GetTotalPercentBsChAbil()),
        new(58, () => AHpMgr.Instance.GetTotalPercentBsChBooty(), () => AHpMgr.Instance.GetTotalPercentBsChAbil()),
        new(59, () => PrimeMgr.Instance.GetTotalPercentBsChBooty(), () => PrimeMgr.Instance.GetTotalPercentBsChAbil()),
        new(60, () => GTimeMgr.Instance.GetTotalPercentBsChBooty(), () => GTimeMgr.Instance.GetTotalPercentBsChAbil()),
        new(61, () => RewRateMgr.Instance.GetTotalPercentBooty(), () => RewRateMgr.Instance.GetTotalPercentAbil()),
    ];

    static BonusLine Of<T>(int effect) where T : AccountBonusMgr<T>, new()
        => new(effect, () => Singleton<T>.Instance.GetTotalPercentBooty(), () => Singleton<T>.Instance.GetTotalPercentAbil());

    /// <summary>Three rows, one for each role: tank, striker and healer.</summary>
    static IEnumerable<BonusLine> ByRole(int effect, Func<int, float> total)
        => Enumerable.Range(0, 3).Select(role => new BonusLine(effect + role, null, () => total(role), WholePercent));
}
