using static Game.Global;

namespace Game;

public static partial class StringMgr
{
    /// <summary>The text keys of a type of goods. "-" is no key and is shown as it is. Coupons also have a name in colour.</summary>
    readonly record struct GoodsTexts(string Name, string TwoLines, string Description, string? Coloured = null);

    /// <summary>
    /// The sub type stands for the box, the set, or the stars of the hero or relic. For gold, rebirth points and relic points it is the
    /// power of ten in which the amount is counted.
    /// </summary>
    static GoodsTexts TextsOf(int type, int subtype) => type switch
    {
        TYPE_GOLD => new(GOODS_GOLD, GOODS2_GOLD, GOODSINFO_GOLD),
        TYPE_DIA => new(GOODS_DIA, GOODS2_DIA, GOODSINFO_DIA),
        TYPE_REIN => new(GOODS_REIN, GOODS2_REIN, GOODSINFO_REIN),
        TYPE_PROM => new(GOODS_PROM, GOODS2_PROM, ""),
        TYPE_EBOX => subtype is >= EBoxAll and <= EBoxEar
            ? new(arStrEBoxName[subtype], arStrEBox2Name[subtype], GOODSINFO_EBOXES[subtype])
            : new("-", "-", GOODSINFO_EBOX),
        TYPE_ARTF => new(GOODS_ARTF, GOODS2_ARTF, GOODSINFO_ARTF),
        TYPE_NSUMMON => new(GOODS_NSUMMON, GOODS2_NSUMMON, GOODSINFO_NSUMMON),
        TYPE_SSUMMON => new(GOODS_SSUMMON, GOODS2_SSUMMON, GOODSINFO_SSUMMON, GOODSC_SSUMMON),
        TYPE_CSUMMON => new(GOODS_CSUMMON, GOODS2_CSUMMON, GOODSINFO_CSUMMON, GOODSC_CSUMMON),
        TYPE_CSUMMON_SET => DataMgr.GetIdSetType(subtype) switch
        {
            DataMgr.SetOfAll => new(GOODS_CSUMMON_SET_ALL, GOODS2_CSUMMON_SET_ALL, GOODSINFO_CSUMMON_SET_ALL),
            DataMgr.SetOfLimited => new(GOODS_CSUMMON_SET_LIMITED, GOODS2_CSUMMON_SET_LIMITED, GOODSINFO_CSUMMON_SET_LIMITED),
            DataMgr.SetOfEvent => new(GOODS_CSUMMON_SET_EVENT, GOODS_CSUMMON_SET_EVENT, GOODSINFO_CSUMMON_SET_EVENT), // has no name on two lines
            _ => new(GOODS_CSUMMON_SET, GOODS2_CSUMMON_SET, GOODSINFO_CSUMMON_SET, GOODSC_CSUMMON_SET),
        },
        TYPE_GRADE_RANDOM_SUMMONS => subtype == (int)RangeGrade.Grade5
            ? new(GOODS_SRSUMMON, GOODS2_SRSUMMON, GOODSINFO_SRSUMMON, GOODSC_SRSUMMON)
            : new(GOODS_SPSUMMON, GOODS2_SPSUMMON, GOODSINFO_SPSUMMON, GOODSC_SPSUMMON),
        TYPE_CSUMMON_X4 => new(GOODS_CSUMMON_X4, GOODS2_CSUMMON_X4, GOODSINFO_CSUMMON_X4, GOODSC_CSUMMON_X4),
        TYPE_CSUMMON_SET_X4 => new(GOODS_CSUMMON_SET_X4, GOODS2_CSUMMON_SET_X4, GOODSINFO_CSUMMON_SET_X4, GOODSC_CSUMMON_SET_X4),
        TYPE_CBOOTY => new(GOODS_CBOOTY, GOODS2_CBOOTY, GOODSINFO_CBOOTY),
        TYPE_CBOOTY_SET => new(GOODS_CBOOTY_SET, GOODS2_CBOOTY_SET, GOODSINFO_CBOOTY_SET),
        TYPE_RSUMMON_COLLABO_SET => new(GOODS_RSUMMON_COLLABO_SET, GOODS2_RSUMMON_COLLABO_SET, GOODSINFO_RSUMMON_COLLABO_SET),
        TYPE_RSUMMON_SET => DataMgr.GetIdSetType(subtype) switch
        {
            DataMgr.SetOfAll => new(GOODS_RSUMMON_SET_ALL, GOODS2_RSUMMON_SET_ALL, GOODSINFO_RSUMMON_SET_ALL),
            DataMgr.SetOfLimited => new(GOODS_RSUMMON_SET_LIMITED, GOODS2_RSUMMON_SET_LIMITED, GOODSINFO_RSUMMON_SET_LIMITED),
            _ => new(GOODS_RSUMMON_SET, GOODS2_RSUMMON_SET, GOODSINFO_RSUMMON_SET),
        },
        TYPE_TROPHY => new("-", "-", GOODSINFO_TROPHY),
        TYPE_MSTONE => new("-", "-", GOODSINFO_MSTONE),
        TYPE_MEYE => new("-", "-", GOODSINFO_MEYE),
        TYPE_SEEKTICKET => new("-", "-", GOODSINFO_SEEKTICKET),
        TYPE_CHALLENGE_COIN => new(GOODS_CHALLENGE_COIN, GOODS2_CHALLENGE_COIN, GOODSINFO_CHALLENGE_COIN),
        TYPE_CSUMMON_NEW => new(GOODS_CSUMMON_NEW, GOODS2_CSUMMON_NEW, GOODSINFO_CSUMMON_NEW, GOODSC_CSUMMON_NEW),
        TYPE_DREAM_COIN => new(GOODS_DREAM_COIN, GOODS2_DREAM_COIN, GOODSINFO_DREAM_COIN),
        TYPE_PVP_JOIN => new(GOODS_PVP_JOIN, GOODS2_PVP_JOIN, GOODSINFO_PVP_JOIN),
        TYPE_ARENA_COIN => new(GOODS_ARENA_COIN, GOODS2_ARENA_COIN, GOODSINFO_ARENA_COIN),
        _ => new("-", "-", ""),
    };

    /// <summary>The text of a key. Some texts have a placeholder for the stars of the hero or relic; all others ignore the value.</summary>
    static string Text(string key, int type, int subtype)
    {
        var stars = subtype;
        if (type == TYPE_GRADE_RANDOM_SUMMONS)
            stars = 5; // its sub type is a set of grades, and only the text for grade 5 has the placeholder
        return LocalizationText.GetText(key, stars);
    }

    public static string GetItemName(int itemtype, int isubtype) => Text(TextsOf(itemtype, isubtype).Name, itemtype, isubtype);
    public static string GetItemName2Line(int itemtype, int isubtype) => Text(TextsOf(itemtype, isubtype).TwoLines, itemtype, isubtype);
    public static string GetItemDesc(int itemtype, int isubtype) => Text(TextsOf(itemtype, isubtype).Description, itemtype, isubtype);

    public static string GetItemNameColor(int itemtype, int isubtype)
    {
        var texts = TextsOf(itemtype, isubtype);
        return Text(texts.Coloured ?? texts.Name, itemtype, isubtype);
    }

    /// <summary>The name with its amount. For gold, rebirth points and relic points the amount is shortened and has a unit letter.</summary>
    /// <param name="countText">The amount of all other goods, as it follows the name.</param>
    static string WithCount(string name, int type, int subtype, BigInteger count, string countText)
    {
        if (name == "-")
            return name;
        return type is TYPE_GOLD or TYPE_REIN or TYPE_ARTF ? $"{name} {count.ToStringFormat(subtype)}" : name + countText;
    }

    /// <summary>Such as "Star ticket x3", with the amount as the player's language writes it.</summary>
    public static string GetItemCountText(int itemtype, int isubtype, long icount)
        => WithCount(GetItemName(itemtype, isubtype), itemtype, isubtype, icount, LocalizationText.GetText(FORMAT_CountEABlank, icount));

    /// <summary>Such as "Star ticket x 3", the same in every language.</summary>
    public static string GetItemCountXText(int itemtype, int isubtype, long icount)
        => WithCount(GetItemName(itemtype, isubtype), itemtype, isubtype, icount, $" x {icount}");

    /// <summary>Name on two lines, and amount. Names of boxes stay on one line.</summary>
    public static string GetItemCountXText2(int itemtype, int isubtype, long icount)
        => itemtype == TYPE_EBOX
            ? GetItemCountXText(itemtype, isubtype, icount)
            : WithCount(GetItemName2Line(itemtype, isubtype), itemtype, isubtype, icount, $" x {icount}");

    /// <summary>Name and amount for lists of rewards. Fourfold summons have no amount there.</summary>
    public static string GetItemCountTextE(int itemtype, int isubtype, long icount)
        => FourfoldName(itemtype, isubtype) ?? GetItemCountText(itemtype, isubtype, icount);

    /// <inheritdoc cref="GetItemCountTextE(int, int, long)"/>
    /// <returns>"-" when the count is no number.</returns>
    public static string GetItemCountTextE(int itemtype, int isubtype, string strcnt)
    {
        try
        {
            BigInteger count = new(strcnt);
            return FourfoldName(itemtype, isubtype) ?? WithCount(GetItemName(itemtype, isubtype), itemtype, isubtype, count,
                LocalizationText.GetText(FORMAT_CountEABlank, count.ToStringFormatComma()));
        }
        catch (ArgumentOutOfRangeException)
        {
            return "-";
        }
    }

    static string? FourfoldName(int type, int subtype) => type switch
    {
        TYPE_CSUMMON_X4 => Text(GOODS_CSUMMON_X4e, type, subtype),
        TYPE_CSUMMON_SET_X4 => Text(GOODS_CSUMMON_SET_X4e, type, subtype),
        _ => null,
    };
}
