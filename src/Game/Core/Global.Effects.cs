namespace Game;

/// <summary>Effects of abilities, gear, relics, partners and shop items. The numbers are those of the tables.</summary>
public static partial class Global
{
    /// <summary>
    /// PT, PD and PH affect tankers, dealers and healers; All affects every character; BsCh only counts in the boss challenge. Prime stands for attack, defence
    /// and health together, Crt for critical hits, SRTime for the rest time of skills, Q for errands, MHp for the health of monsters, AGold for their gold,
    /// CPrice for the price of characters' levels, AcPow for the power of skills, GameSpd5 for the chance of a burst of speed, Stage2 for the chance to skip a
    /// stage, and ReinStage for the stage at which a rebirth begins.
    /// </summary>
    public const int
        EFC_IndexIncAtk = 0,
        EFC_IndexIncDef = 1,
        EFC_IndexIncHp = 2,
        EFC_IndexIncPrime = 3,
        EFC_IndexIncCrtRate = 4,
        EFC_IndexIncCrtPow = 5,
        EFC_IndexDecAtkTime = 6,
        EFC_IndexIncMov = 7,
        EFC_IndexDecDam = 8,
        EFC_IndexIncAvoid = 9,
        EFC_IndexIncDefIgn = 10,
        EFC_IndexIncRange = 11,
        EFC_IndexDecSRTime = 12,
        EFC_IndexIncQGold = 13,
        EFC_IndexDecQTime = 14,
        EFC_IndexDecQPrice = 15,
        EFC_IndexIncPrimeDg = 16,
        EFC_IndexDecMHp = 17,
        EFC_IndexIncAGold = 18,
        EFC_IndexIncReinPoint = 19,
        EFC_IndexIncAtkAll = 20,
        EFC_IndexIncDefAll = 21,
        EFC_IndexIncHpAll = 22,
        EFC_IndexIncPrimeAll = 23,
        EFC_IndexIncAvoidAll = 24,
        EFC_IndexIncCrtRateAll = 25,
        EFC_IndexIncCrtPowAll = 26,
        EFC_IndexIncMovAll = 27,
        EFC_IndexDecAtkTimeAll = 28,
        EFC_IndexDecSRTimeAll = 29,
        EFC_IndexIncArtfPoint = 30,
        EFC_IndexDecCPrice = 31,
        EFC_IndexGameSpd5 = 32,
        EFC_IndexStage2 = 33,
        EFC_IndexReinStage = 34,
        EFC_IndexGameSpd = 35,
        EFC_IndexOfflineSpd = 36,
        EFC_IndexOpSkillAtk = 37,
        EFC_IndexDecMonLevel = 38,
        EFC_IndexIncAtkPT = 39,
        EFC_IndexIncAtkPD = 40,
        EFC_IndexIncAtkPH = 41,
        EFC_IndexIncDefPT = 42,
        EFC_IndexIncDefPD = 43,
        EFC_IndexIncDefPH = 44,
        EFC_IndexIncHpPT = 45,
        EFC_IndexIncHpPD = 46,
        EFC_IndexIncHpPH = 47,
        EFC_IndexIncPrimePT = 48,
        EFC_IndexIncPrimePD = 49,
        EFC_IndexIncPrimePH = 50,
        EFC_IndexIncAcPow = 51,
        EFC_IndexIncAcPowAll = 52,
        EFC_IndexIncCrtPowPT = 53,
        EFC_IndexIncCrtPowPD = 54,
        EFC_IndexIncCrtPowPH = 55,
        EFC_IndexIncAtkBsCh = 56,
        EFC_IndexIncDefBsCh = 57,
        EFC_IndexIncHpBsCh = 58,
        EFC_IndexIncPrimeBsCh = 59,
        EFC_IndexIncBattleSpdBsCh = 60,
        EFC_IndexIncRewRateBsCh = 61;

    /// <summary>Endings of the text keys, indexed by effect.</summary>
    static readonly string[] EffectTexts =
    [
        "atk", "def", "hp", "prime", "crtrate", "crtpow", "spd", "mov", "damdec", "avd", "defign", "arrange", "skcool_dec",
        "qgold", "qtime_dec", "qprice_dec", "dgprime", "monhp_dec", "mongold", "cube", "atkall", "defall", "hpall", "primeall",
        "avdall", "crtrateall", "crtpowall", "movall", "spdall", "skcoolall_dec", "artf", "lvpriceall_dec", "game5", "stage2",
        "reinstage", "game", "offspd", "opskill", "monlevel_dec", "atkpt", "atkpd", "atkph", "defpt", "defpd", "defph", "hppt",
        "hppd", "hpph", "primept", "primepd", "primeph", "acpow", "acpowall", "crtpowpt", "crtpowpd", "crtpowph", "atkbsch",
        "defbsch", "hpbsch", "primebsch", "battlespdbsch", "rewbsch",
    ];

    /// <summary>Text keys of the effects with their value. The keys of the two chances end in "best".</summary>
    public static readonly string[] arEFC_Text = [.. EffectTexts.Select(text => text is "game5" or "stage2" ? $"inc_{text}best" : $"inc_{text}")];

    /// <summary>Text keys of the effects' names.</summary>
    public static readonly string[] arEFC_TextColon = [.. EffectTexts.Select(text => "incname_" + text)];

    /// <summary>Text keys of short names.</summary>
    public static readonly string[] arEFC_TextOnly = [.. EffectTexts.Select((text, effect) => (effect < EFC_IndexIncAtkBsCh ? "incnonly_" : "inconly_") + text)];

    /// <summary>The effect that is the main stat of each gear slot.</summary>
    public static readonly int[] arI_EquipType = [EFC_IndexIncAtk, EFC_IndexIncDef, EFC_IndexIncHp, EFC_IndexIncAtkAll, EFC_IndexIncDefAll];
}
