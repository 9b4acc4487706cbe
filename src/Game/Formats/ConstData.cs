namespace Game;

/// <summary>
/// The balance numbers of the game. A new record holds the built-in values; those of the server replace them after the sign-in.
/// Arrays of seven entries are by grade, from 0 to 6 stars. Numbers marked as unused aren't read any more, but replies still contain them.
/// "PRICE_..." are prices, in diamonds if nothing else is said.
/// </summary>
public partial class sConstData
{
    // Rebirth. F_ReinAds and F_ReinDia are the shares of extra points for an advertisement and for diamonds.
    public long ReinResetAbail = 50; // the first stage that allows a rebirth
    public float F_EquipRein1 = 1; // unused
    public float F_ReinAds = 0.1f, F_ReinDia = 1;
    public BigInteger PRICE_ReinDia = 500;

    // Bonuses of the operator's levels. Levels above 50 add nothing; for the stage after a rebirth those above 20.
    public float EFC_OpBonus1 = 3; // percent of rebirth points for each level
    public float EFC_OpBonus2 = 50; // percent of errand gold for each level
    public float EFC_OpBonus3 = 10; // percent of stats for each level
    public float EFC_OpBonus4 = 5; // percent for every fifth level: the stage after a rebirth
    public float EFC_OpBonus5 = 5; // thousandths for every twentieth level: the chance to skip stages
    public float EFC_OpBonus6 = 10; // percent for every fifth level: the speed of stages while the player is away

    public float BUFF_Speed = 0.2f, BUFF_Gold = 1, BUFF_Rein = 0.3f, BUFF_Artf = 0.1f; // unused
    public bool IsReinUp; // whether an event raises the rebirth points

    // Stages: intervals of middle bosses, of bosses, and of changes of the background
    public long STAGE_UnitMiddle = 10, STAGE_UnitBoss = 100, STAGE_UnitType = 20;
    public float OFFLINE_Speed = 1; // stages won in a minute of absence, before bonuses

    // Battle
    public float BTL_SynAtk = 1.1f; // damage factor between physical and magical units
    public float BTL_SynAType = 1.2f; // damage factor for an element that has the advantage
    public float BTL_Spawn = 1; // seconds between two units that enter
    public long ISTageAvailPasv = 300; // the first stage whose bosses use passive skills
    public BigInteger SpawnDef = 0; // unused
    public BigInteger SpawnHp = 500; // health of the bases of both sides at stage 1
    public float AddHpSpawn = 1.3f; // unused
    public float AddHpSpawnDg = 0.125f; // health of the bases in dungeons, as a share of the weakest enemy's

    // Summons and characters
    public int I_CharMaxSkillLv = 10;
    /// <summary>Copies of the character for the next level of a skill, by its level, not by grade. Only shown, as skills can't be raised yet.</summary>
    public int[] arI_PRICE_CharSkill = [3, 3, 3, 3, 3, 3, 3];

    /// <summary>
    /// Chances of the grades in summons with normal tickets (N), special tickets (S) and diamonds. They are cumulative, in thousandths: the share of a
    /// grade is its entry less the one before.
    /// </summary>
    public int[] ar_GachaRateN = [0, 395, 695, 945, 995, 1000, 1000];
    public int[] ar_GachaRateS = [0, 0, 0, 0, 950, 1000, 1000];
    public int[] ar_GachaRateDia = [0, 395, 695, 945, 995, 1000, 1000];

    public BigInteger PRICE_CharRefresh = 100; // of a new offer of the general summon
    public long PRICE_CharGacha = 200, PRICE_CharElevenGacha = 2000, PRICE_CharEventGacha = 200, PRICE_CharEventElevenGacha = 2000;
    public BigInteger[] arPRICE_CharDia = [100, 100, 1000, 1000, 2000, 4000, 8000]; // unused
    public BigInteger[] arPRICE_CharLvBase = [900, 900, 1000, 1100, 1200, 1300, 1400]; // gold for the second level, and once more for each purchase
    public int[] ar_CharMaxLevel = [1000, 1000, 1100, 1200, 1300, 1400, 1500];
    public int[] ar_CharMaxRein = [7100, 7100, 7200, 7300, 7500, 7900, 8500];
    public BigInteger PRICE_CharReinBase = 5; // rebirth points for the first rebirth step
    public BigInteger[] ar_StarAdd = [0, 1, 10, 20, 50, 80, 1000000]; // unused

    /// <summary>Copies for the next star: a row for each grade at birth, an entry for each present star.</summary>
    public int[][] arW_DupProm =
    [
        [2, 4, 6, 8, 14, 20, 20],
        [1, 2, 4, 6, 8, 14, 14],
        [1, 1, 2, 4, 8, 12, 12],
        [1, 1, 1, 2, 6, 10, 10],
        [1, 1, 1, 1, 2, 5, 5],
        [1, 1, 1, 1, 1, 3, 3],
        [1, 1, 1, 1, 1, 1, 1],
    ];

    public int[] ar_ConvertSoul = [0, 10, 15, 30, 50, 100, 100]; // souls for a surplus copy

    /// <summary>Trophies (1) and diamonds (2) for getting a character 1, 10, 20 ... 100 times. A row for each grade at birth.</summary>
    public int[][] arWCharAchGetRew1 = NewCharAchGetRew(), arWCharAchGetRew2 = NewCharAchGetRew();

    public float[] ar_FGradeConst = [0, 0, 0.3f, 0.3f, 0.4f, 0.5f, 0.5f]; // what each further star adds to the stats, as a share
    public long PRICE_BattleSlotBase, PRICE_BattleSlotAdd = 400;
    public BigInteger PRICE_ResetRein = 100, PRICE_ResetAbil = 100; // unused
    public double F_CharLvPriceConst1 = 1.11, F_CharReinPriceConst1 = 1.038; // growth of the price with each level and rebirth step
    public double F_CharLvConst1 = 1.05, F_CharReinConst1 = 1.05; // growth of the stats
    public bool IsRateUpDia, IsRateUpTicket, IsRateUpEvent; // whether the chances are raised now, which the summons then say
    public bool IsGachaEvent; // whether there are event summons
    public int[] ar_GachaRateEventA = [0, 395, 695, 945, 995, 1000, 1000];
    public int[] ar_GachaRateEventB = [0, 395, 695, 945, 995, 1000, 1000];
    public int[] ar_GachaRateEventC = [0, 395, 695, 945, 995, 1000, 1000];
    public string TabBannerEvent = "bn_e00"; // unused

    // Monsters: growth for each stage (1, separate for near and far fighters), for each 50 stages (2) and for each 250 (3)
    public double F_MonAtkNear1 = 1.05, F_MonAtkFar1 = 1.05, F_MonAtkConst2 = 1.1, F_MonAtkConst3 = 1.1;
    public double F_MonDefNear1 = 1.05, F_MonDefFar1 = 1.05, F_MonDefConst2 = 1.1, F_MonDefConst3 = 1.1;
    public double F_MonHpNear1 = 1.05, F_MonHpFar1 = 1.05, F_MonHpConst2 = 1.1, F_MonHpConst3 = 1.1;
    public double F_MonGold1 = 1.008;
    public BigInteger BI_MonGoldBase = 1;

    // Factors of the bosses. Middle2 is for the middle bosses of the stages 50, 150, 250 ...
    public double F_MonAtkMiddle1 = 1.15, F_MonAtkMiddle2 = 3, F_MonDefMiddle1 = 1.15, F_MonDefMiddle2 = 3, F_MonHpMiddle1 = 2,
        F_MonHpMiddle2 = 4;
    public float F_MonGoldMiddle1 = 2.5f;
    public float F_MonGoldMiddle2 = 3; // unused
    public double F_MonAtkBoss1 = 3, F_MonDefBoss1 = 3, F_MonHpBoss1 = 10;
    public float F_MonGoldBoss1 = 3.5f;

    // Daily dungeons. DG_TimeJoin: seconds until an entry refills.
    // The stats of monsters grow with F_DgMonConst1 to the power of the squared entry of arF_DgConstDiff.
    public int DG_TimeJoin = 1200, DG_MaxJoin = 5;
    public double[] arF_DgConstDiff = [0.7, 3, 4, 5.5, 7, 9, 11, 13, 15, 18, 20, 23, 26, 30, 35];
    public double F_DgMonConst1 = 1.35;
    public bool IsArtfUp, IsEBoxUp; // whether an event raises the rewards: relic points, and equipment boxes
    public int I_DgRefreshAdsMax = 5; // advertisements for more entries in a day
    public int I_DgRefreshAdsAdd = 1; // unused

    // Contents of an equipment box: chance of each role and each slot in thousandths
    public int[] arIEBoxProbPos = [330, 330, 340];
    public int[] arIEBoxProbPart = [220, 220, 220, 170, 170];

    // The five abilities of a character. Base values are indexed by the kind of effect; prices, values and souls by the ability's level.
    public int[] arI_AbilMaxLevel = [10, 10, 10, 10, 5];
    public double[] arF_AbilConst = []; // unused
    public BigInteger[] arBI_AbilPrice = [100, 100, 100, 600, 500]; // only the last entry is used: the fifth ability costs the same at each level
    public float[] arF_AbilBaseValue =
    [
        120, 120, 120, 60, 1.3f, 20, 1.5f, 1.5f, 0.5f, 1.3f,
        1.3f, 1.5f, 15, 6, 4, 4, 80, 0.5f, 5, 1.5f,
        80, 80, 80, 40, 1, 1, 20, 0.75f, 0.75f, 10,
        1, 2, 0.8f, 0.6f, 0.4f, 0.6f, 1, 2.5f,
    ];
    public BigInteger[] arBI_AbilPriceAtk = NewAbilPrice(), arBI_AbilPriceDef = NewAbilPrice();
    public BigInteger[] arBI_AbilPriceHp = NewAbilPrice(), arBI_AbilPricePrime = NewAbilPrice();
    public float[] arF_AbilValueAtk = NewAbilValue(), arF_AbilValueDef = NewAbilValue();
    public float[] arF_AbilValueHp = NewAbilValue(), arF_AbilValuePrime = NewAbilValue();
    // Souls that raise the level cap, by the present cap
    public int[] arI_AbilReleaseSoulAtk = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 30, 60, 90, 120, 150, 150];
    public int[] arI_AbilReleaseSoulDef = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 30, 60, 90, 120, 150, 150];
    public int[] arI_AbilReleaseSoulHp = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 30, 60, 90, 120, 150, 150];
    public int[] arI_AbilReleaseSoulPrime = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 40, 80, 120, 160, 200, 200];

    // Relics
    public long PRICE_BootySlotAdd = 200;
    public int I_BootyMaxLevel = 20;
    public long[] arF_BootyPriceBase = [31, 31, 31, 734, 17600, 423000, 876000000]; // relic points for a new relic
    /// <summary>By grade and level: the price of the next level, and the relic points that a sale returns. Computed when the relics are loaded.</summary>
    public BigInteger[][] arWF_BootyPriceLvUp = [], arWF_BootyPriceAccum = [];
    public float F_BootyLvUpConst1 = 7, F_BootyEfcConst1 = 7; // each level adds the first price and the first effect, divided by these
    public int I_BootyRefreshAdsMax = 5; // advertisements for a new offer in a day
    public BigInteger PRICE_BootyRefresh = 200; // of a new offer
    public BigInteger PRICE_BootySell = 100; // for giving a relic back
    public int BOOTY_SlotMin = 4, BOOTY_SlotMax = 15; // places for relics
    public int BOOTY_BUYMax = 4; // relics in an offer
    public int[] arI_BootyBuyRate = [0, 0, 65, 20, 12, 3, 0]; // weights of the grades in an offer
    public float[] arF_BootyBaseValue = // indexed by the kind of effect
    [
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        0, 0, 0, 0.7f, 0.1f, 0.1f, 2, 0.05f, 2, 0,
        2, 2, 2, 1, 0, 0, 1.5f, 0.02f, 0.02f, 0.02f,
        0, 0.1f, 0, 0, 0.01f, 0, 0, 0,
    ];
    public int I_ComposeCount = 3; // equal pieces that become one of the next grade

    // Errands
    public long QUEST_MaxLevel = 2000000000;
    public float QUEST_PriceConst = 8.5f, QUEST_RewConst = 5.2f; // each level adds the first price and reward, divided by these
    public BigInteger PRICE_QuestAutoGold = 400; // gold for automating an errand, as a multiple of its first reward
    public BigInteger PRICE_QuestAutoDia = 5; // diamonds for automating an errand

    // Partners. EFC_KanoBonus: what each partner adds
    public long PRICE_KanoSlot = 200;
    public long PRICE_Sayo = 200; // of a farewell
    public float EFC_KanoBonus1 = 5; // percent of errand gold
    public float EFC_KanoBonus2 = 1; // percent of rebirth points
    public float EFC_KanoBonus3 = 200; // levels by which monsters are lower
    public float EFC_KanoBonus4 = 2; // thousandths of the chance to skip a stage
    public float EFC_KanoBonus5 = 2; // percent of the stage after a rebirth

    // Arena, times in seconds
    public bool PvpAvailable = true;
    public int PvpJoinMax = Global.PVP_MaxJoin; // tickets for a day
    public int BattleTime = Global.PVP_TimePlay; // length of a fight
    public int ReInitPvpRank = 180; // time until the ranking is loaded again
    public int ReInitPvpMatch = 30; // unused
    public int ReInitPvpPrice = 50; // diamonds for other opponents
    public int JoinPvpPrice = 50; // diamonds for a fight without a ticket
    public float BattlePowConstPvp = 1; // factor of the displayed battle power
    public float DamCTypeSame = 0.7f, DamCTypeDiff = 1; // unused
    // Share of a skill's cooldown before its first use, indexed by the place in the party
    public float[] StartSkillTimes = [0.2f, 0.5f, 0.3f, 0.6f, 0.9f, 0.4f, 0.7f, 1];

    /// <summary>Stat factors: a row for each grade at birth, an entry for each present grade.</summary>
    public float[][] arW_GradeConstPvp =
    [
        [1, 1, 1, 1, 1, 1, 1],
        [1, 1, 1.05f, 1.1f, 1.2f, 1.3f, 1.5f],
        [1, 1, 1, 1.15f, 1.25f, 1.35f, 1.5f],
        [1, 1, 1, 1, 1.3f, 1.4f, 1.5f],
        [1, 1, 1, 1, 1, 1.45f, 1.5f],
        [1, 1, 1, 1, 1, 1, 1.5f],
        [1, 1, 1, 1, 1, 1, 1],
    ];

    public float F_ReinAtkConstPvp = 0.1f, F_ReinDefConstPvp = 0.1f, F_ReinHpConstPvp = 1; // for each rebirth step
    public float F_TAtkConstPvp = 1, F_TDefConstPvp = 1, F_THpConstPvp = 1; // by the character's role: tanker (T), dealer (D), healer (H)
    public float F_DAtkConstPvp = 1, F_DDefConstPvp = 1, F_DHpConstPvp = 1;
    public float F_HAtkConstPvp = 1, F_HDefConstPvp = 1, F_HHpConstPvp = 1;
    public float F_AtkConstPvp = 1, F_DefConstPvp = 1, F_HpConstPvp = 1; // share of each bonus that counts in the arena
    public float F_AvdRateConstPvp = 1, F_CrtRateConstPvp = 1, F_CrtPowConstPvp = 1, F_DamDecConstPvp = 1, F_RangeConstPvp = 1;
    public float F_MovConstPvp = 1, F_SpdConstPvp = 1, F_DefIgnConstPvp = 1, F_SRTimeConstPvp = 1, F_AcPowConstPvp = 1;

    // Shop, name and the offer of the general summon
    public int PayloadReplace; // unused
    public int LimitAdsDia, LimitCurioDia; // how often in a day advertisements and flying rewards can give diamonds
    public int RPrice = 100; // diamonds for taking an operator skill off its button
    public int SetPlayerNameCntFree = 1; // free changes of the name
    public int SetPlayerNamePrice = 100; // diamonds for a further change
    public int CharPickupMultiple4 = 5, CharPickupMultiple5 = 10; // weight of an offered character of 4 and of 5 stars, others have 1
    public DateTime CharPickupRefreshTime;

    // Flying rewards: seconds until the first one, and between two
    public float FlyAppearFirstMin = 20, FlyAppearFirstMax = 60, FlyAppearMin = 240, FlyAppearMax = 300;

    // Attendance popups. With 1 they show a random character of the list, otherwise the character of the day
    public int IsRandomAttendChar = 1;
    public string AttendBg = "bg0";
    public int AttendStarterChar = 1, AttendSpecialChar = 1; // characters of the beginner's board and of a special one
    public bool ChatAvailable = true;

    public static sConstData LocalConstData() => new();

    static int[][] NewCharAchGetRew()
        => [new int[11], .. Enumerable.Range(0, 6).Select(_ => new[] { 10, 10, 10, 10, 10, 10, 20, 20, 20, 20, 20 })];

    /// <summary>100 more for each level. The last entry is 0, as no level follows.</summary>
    static BigInteger[] NewAbilPrice() => [.. Enumerable.Range(1, 15).Select(level => level * 100), 0];

    static float[] NewAbilValue() => [.. Enumerable.Range(0, 16)];
}
