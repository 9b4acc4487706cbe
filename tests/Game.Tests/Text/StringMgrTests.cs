/*
 * Checks the texts that StringMgr builds for players: filled patterns, sizes, times, names and
 * amounts of goods, effects, conditions, skills and chances. Load fixes the network time and loads
 * a small English table once for the whole fixture. A key missing from that table is shown as
 * itself, so an expected value such as "goods_prom" reveals which key was looked up. Some tests
 * replace static game data in DataMgr before calling StringMgr, and Restore sets constData and
 * skillDataList again at the end.
 */
using Engine;

namespace Game.Tests.Text;

public class StringMgrTests
{
    /// <summary>Texts that show the values put into them. All other keys are shown as they are.</summary>
    static readonly Dictionary<string, string> Texts = new()
    {
        ["time_dhms"] = "{0}d {1}h {2}m {3}s",
        ["all_daycount"] = "{0} days",
        ["dtago_m"] = "{0} min ago",
        ["dtago_d"] = "{0} days ago",
        ["all_cnteablank"] = " ({0})",
        ["goods_gold"] = "Gold",
        ["goods_srsummon"] = "Star {0}",
        ["goods_csummon"] = "Summon {0}",
        ["inc_crtrate"] = "Crit {0}%",
        ["inc_monlevel_dec"] = "Level -{0}",
        ["all_nextlv1"] = "next {0}",
        ["all_nextlvint"] = "next {0}",
        ["all_nextlvintp"] = "next {0}%",
        ["cond_reinpoint"] = "Cubes {0}",
        ["cond_reinstage"] = "Stage {0}",
        ["skill"] = "{0} {1} {2} {3} {4} {5} {6} {7}",
        ["size_bytes"] = "{0} bytes",
        ["size_kb"] = "{0} КБ",
        ["broken"] = "{0} {",
    };

    [OneTimeSetUp]
    public void Load()
    {
        Log.Sink = (_, _) => { };
        // The times below are built relative to Now, so the clock of the game has to start from
        // the same moment.
        TimeUtils.SetNetworkTime(Now);
        LocalizationText.SetLanguage("EN");
        // Texts go into the XML unescaped, so entries of the dictionary mustn't contain markup
        // characters.
        var rows = Texts.Select(text => $"<TextKey name=\"{text.Key}\"><EN>{text.Value}</EN></TextKey>");
        LocalizationText.CreateContent($"<a><b>{string.Concat(rows)}</b></a>");
    }

    static readonly DateTime Now = new(2026, 5, 2);

    /// <summary>
    /// Chances replaces constData and Skills replaces skillDataList. Both are static and would
    /// otherwise reach the fixtures that run later.
    /// </summary>
    [OneTimeTearDown]
    public void Restore() => (DataMgr.constData, DataMgr.skillDataList) = (sConstData.LocalConstData(), null);

    /// <summary>
    /// A pattern that can't be filled is returned unchanged instead of throwing: one with an open
    /// brace, one asking for a third value when there are two, and one that would pad the number to
    /// 5,000 digits.
    /// </summary>
    [TestCase("{0:#,0}/{1}", "1,234/a")]
    [TestCase("{0} {", "{0} {")]
    [TestCase("{2}", "{2}")]
    [TestCase("{0:D5000}", "{0:D5000}")]
    public void Fills_patterns(string pattern, string text) => Assert.That(StringMgr.Fill(pattern, 1234, "a"), Is.EqualTo(text));

    /// <summary>
    /// A float can't hold 1.3 exactly, and the sum carries further error, yet the player must see
    /// "1.3". The second value checks that an explicit format still gets its decimals.
    /// </summary>
    [Test]
    public void Real_numbers_are_shown_without_rounding_errors() => Assert.That(StringMgr.Fill("{0} {1:0.00}", 1.1f + 0.1f + 0.1f, 10000000f), Is.EqualTo("1.3 10000000.00"));

    /// <summary>
    /// The first text cuts to whole units, so 1536 / 1024 = 1.5 gives 1KB and 1023 bytes give 0KB.
    /// The second rounds to one decimal, so one byte below a megabyte reads 1,024.0KB.
    /// </summary>
    [TestCase(-2047, "-1KB", "-2,047bytes")]
    [TestCase(1023, "0KB", "1,023bytes")]
    [TestCase(1536, "1KB", "1.5KB")]
    [TestCase(1048575, "1023KB", "1,024.0KB")]
    [TestCase(1048576, "1MB", "1.0MB")]
    [TestCase(1073741823, "1023MB", "1.0GB")]
    [TestCase(1073741824, "1GB", "1.0GB")]
    public void File_sizes(long size, string whole, string decimals)
        => Assert.That((StringMgr.FileSize(size), StringMgr.FileSizeF1(size)), Is.EqualTo((whole, decimals)));

    /// <summary>
    /// The unit at the end of the finished size selects the pattern, size_bytes or size_kb, and the
    /// number in front is put into it unchanged.
    /// </summary>
    [TestCase("0bytes", "0 bytes")]
    [TestCase("1,024.0KB", "1,024.0 КБ")]
    public void File_sizes_follow_the_language(string size, string text) => Assert.That(StringMgr.TranslateSize(size), Is.EqualTo(text));

    /// <summary>
    /// Latin letters count 1 and Hangul 2, so "ab가" is 1 + 1 + 2 = 4. The emoji takes two chars in
    /// UTF-16 and comes to 4 as well.
    /// </summary>
    [TestCase("", 0)]
    [TestCase("ab가", 4)]
    [TestCase("😀", 4)]
    public void Widths_of_names(string name, int width) => Assert.That(StringMgr.GetLengthFH(name), Is.EqualTo(width));

    /// <summary>
    /// Days are listed from Monday on, whatever the order of the flags, and joined by a middle dot.
    /// No days give an empty text.
    /// </summary>
    [TestCase(Global.Days.None, "")]
    [TestCase(Global.Days.Sunday | Global.Days.Monday, "all_monday・all_sunday")]
    public void Weekdays(Global.Days days, string text) => Assert.That(StringMgr.GetDays(days), Is.EqualTo(text));

    /// <summary>
    /// A time already past shows as zero. From 86400 seconds on, the shorter forms count started
    /// days: 90061 is 86400 + 3600 + 60 + 1, so one form gives 1d 1h 1m 1s and the others 2 days.
    /// Only the last form leaves out the hours while there are none.
    /// </summary>
    [TestCase(-5, "00:00:00", "00:00:00", "00:00")]
    [TestCase(61, "00:01:01", "00:01:01", "1:01")]
    [TestCase(3600, "01:00:00", "01:00:00", "01:00:00")]
    [TestCase(86399, "23:59:59", "23:59:59", "23:59:59")]
    [TestCase(86400, "1d 0h 0m 0s", "1 days", "1 days")]
    [TestCase(90061, "1d 1h 1m 1s", "2 days", "2 days")]
    public void Times_left(int seconds, string withDays, string days, string minutes)
    {
        var time = Now.AddSeconds(seconds + 0.5); // half a second isn't shown
        Assert.That(StringMgr.GetTimeStringDay(time), Is.EqualTo(withDays));
        Assert.That(StringMgr.GetTimeString(time), Is.EqualTo(days));
        Assert.That(StringMgr.GetTimeStringMin(time), Is.EqualTo(minutes));
        Assert.That(StringMgr.GetTimeStringBracket(time), Is.EqualTo($"({days})"));
    }

    [Test]
    public void Times_left_without_a_date()
    {
        Assert.That(StringMgr.GetTimeStringMin(DateTime.MinValue), Is.EqualTo("00:00"), "the date was never set");
        // Given plain seconds, this overload never switches to hours here: 3600 is 60:00, while a
        // date one hour ahead gives 01:00:00.
        Assert.That(StringMgr.GetTimeStringMin(3600), Is.EqualTo("60:00"));
        // A fraction counts here: 1.5 seconds become 2 and aren't cut to 1.
        Assert.That(StringMgr.GetTimeString(1.5), Is.EqualTo("00:00:02"));
    }

    /// <summary>
    /// A moment in the future, from -1, counts as now. Past times are cut: 30 seconds are 0
    /// minutes, and 90000 / 86400 = 1.04 is 1 day. For hours the bare key appears, as the table has
    /// no pattern for it.
    /// </summary>
    [TestCase(-1, "dtago_now")]
    [TestCase(30, "0 min ago")]
    [TestCase(7200, "dtago_h")]
    [TestCase(90000, "1 days ago")]
    public void Times_past(int seconds, string text) => Assert.That(StringMgr.GetTimeStringPast(Now.AddSeconds(-seconds)), Is.EqualTo(text));

    /// <summary>
    /// Two ids of summon sets. Only LimitedSet is registered as limited in Goods, so the same type
    /// leads to different keys for the two.
    /// </summary>
    const int EventSet = 86, LimitedSet = 5;

    /// <param name="texts">The name, the name on two lines, the coloured name, and the description.</param>
    [TestCase(Global.TYPE_GOLD, 0, "Gold", "goods2_gold", "Gold", "goodsinfo_gold")]
    [TestCase(Global.TYPE_PROM, 0, "goods_prom", "goods2_prom", "goods_prom", "")]
    [TestCase(Global.TYPE_EBOX, Global.EBoxEar, "ebox_ear", "ebox2_ear", "ebox_ear", "goodsinfo_ebox_ear")]
    [TestCase(Global.TYPE_EBOX, 9, "-", "-", "-", "goodsinfo_ebox")]
    [TestCase(Global.TYPE_CSUMMON, 4, "Summon 4", "goods2_csummon", "goodsc_csummon", "goodsinfo_csummon")]
    [TestCase(Global.TYPE_CSUMMON_SET, EventSet, "goods_114239", "goods_114239", "goods_114239", "goodsinfo_114239")]
    [TestCase(Global.TYPE_CSUMMON_SET, LimitedSet, "goods_csummonsetl", "goods2_csummonsetl", "goods_csummonsetl", "goodsinfo_csummonsetl")]
    [TestCase(Global.TYPE_RSUMMON_SET, EventSet, "goods_rsummon", "goods2_rsummon", "goods_rsummon", "goodsinfo_lrsummon")]
    [TestCase(Global.TYPE_GRADE_RANDOM_SUMMONS, (int)Global.RangeGrade.Grade5, "Star 5", "goods2_srsummon", "goodsc_srsummon", "goodsinfo_srsummon")]
    [TestCase(Global.TYPE_TROPHY, 0, "-", "-", "-", "goodsinfo_trophy")]
    [TestCase(99, 0, "-", "-", "-", "")]
    public void Goods(int type, int subtype, params string[] texts)
    {
        // Must come before the names are read, because this list decides whether a set gets the
        // keys ending in "setl".
        DataMgr.LoadIdSetLimited([LimitedSet]);
        // The order of the four calls has to match the order of the expected texts. Where a name
        // is unknown, "-" is expected, while a missing description is empty.
        Assert.That(new[]
        {
            StringMgr.GetItemName(type, subtype), StringMgr.GetItemName2Line(type, subtype),
            StringMgr.GetItemNameColor(type, subtype), StringMgr.GetItemDesc(type, subtype),
        }, Is.EqualTo(texts));
    }

    /// <param name="texts">With the amount in brackets, with "x", with "x" after the name on two lines, and as in lists of rewards.</param>
    [TestCase(Global.TYPE_GOLD, 3, 12, "Gold 12.0A", "Gold 12.0A", "goods2_gold 12.0A", "Gold 12.0A")]
    [TestCase(Global.TYPE_DIA, 0, 1500, "goods_dia (1500)", "goods_dia x 1500", "goods2_dia x 1500", "goods_dia (1,500)")]
    [TestCase(Global.TYPE_EBOX, 0, 2, "ebox_all (2)", "ebox_all x 2", "ebox_all x 2", "ebox_all (2)")]
    [TestCase(Global.TYPE_CSUMMON_X4, 0, 3, "goods_csummonx42 (3)", "goods_csummonx42 x 3", "goods2_csummonx42 x 3", "goods_csummonx4")]
    [TestCase(99, 0, 2, "-", "-", "-", "-")]
    public void Amounts(int type, int subtype, int count, params string[] texts)
        => Assert.That(new[]
        {
            StringMgr.GetItemCountText(type, subtype, count), StringMgr.GetItemCountXText(type, subtype, count),
            StringMgr.GetItemCountXText2(type, subtype, count), StringMgr.GetItemCountTextE(type, subtype, $"{count}"),
        }, Is.EqualTo(texts));

    /// <summary>
    /// This method takes the amount as text, so it has to cope with one that can't be parsed.
    /// </summary>
    [Test]
    public void An_amount_that_is_no_number() => Assert.That(StringMgr.GetItemCountTextE(Global.TYPE_DIA, 0, "many"), Is.EqualTo("-"));

    /// <summary>
    /// The critical rate comes in tenths of a percent: 55 is 5.5% and 60 is 6. The monster level is
    /// multiplied by 100, so 0.1275 is 12.75 and shows 13, while 0.125 is 12.5 and shows 12.
    /// </summary>
    [TestCase(Global.EFC_IndexIncCrtRate, 55, 60, "Crit 5.5%", "Crit 5.5%\nnext 6")]
    [TestCase(Global.EFC_IndexDecMonLevel, 0.1275f, 0.125f, "Level -13", "Level -13\nnext 12", TestName = "Monster levels come as hundredths, and a half is rounded down")]
    [TestCase(62, 1, 1, null, null, TestName = "Effects beyond the last have no text")]
    [TestCase(-1, 1, 1, null, null, TestName = "No effect has no text")]
    public void Effects(int effect, float value, float next, string? text, string? withNext)
    {
        Assert.That(StringMgr.GetEfcText(effect, value), Is.EqualTo(text));
        // At the highest level there is no next value, so the second line must be missing even
        // though one is passed.
        Assert.That(StringMgr.GetAbilText(effect, value, next, bmaxlevel: true), Is.EqualTo(text));
        Assert.That(StringMgr.GetAbilText(effect, value, next, bmaxlevel: false), Is.EqualTo(withNext));
    }

    /// <param name="baseValue">The value before the first purchase. Each level adds 5.</param>
    [TestCase(Global.TYPE_SPECIAL, Global.STYPE_SPECIAL_Quest, 0, 0, "+-\nnext 5")]
    [TestCase(Global.TYPE_SPECIAL, Global.STYPE_SPECIAL_Off, 0, 10, "+50")]
    [TestCase(Global.TYPE_SPECIAL, Global.STYPE_SPECIAL_Off, 0, 2, "+10\nnext 15%")]
    [TestCase(Global.TYPE_INCEFC, Global.EFC_IndexIncReinPoint, 1, 0, "+-\nnext 6%")]
    [TestCase(Global.TYPE_INCEFC, Global.EFC_IndexIncAtkAll, 1, 1, "+6\nnext 11")]
    public void Shop_effects(int type, int subtype, int baseValue, int level, string text)
    {
        // The value is ibasevalue + level * iaddvalue: with 1, level 1 and 5 it is 6, and the next
        // is 11. At level 0 nothing has been bought, so "-" stands in for the value. At level 10,
        // equal to imaxlevel, the next line is left out despite bnextlv.
        var shown = StringMgr.GetShopEfcText(type, subtype, "+{0}", ibasevalue: baseValue, iaddvalue: 5, level, imaxlevel: 10, bnextlv: true);
        Assert.That(shown, Is.EqualTo(text));
    }

    /// <summary>
    /// The same number is shown in two ways: shortened with a unit for points, and with all digits
    /// for stages. A condition without a text gives null.
    /// </summary>
    [TestCase(Global.COND_ReinPoint, "Cubes 1.2B")]
    [TestCase(Global.COND_ReinStage, "Stage 1,234,567")]
    [TestCase(Global.COND_UseDia, null)]
    public void Conditions(int condition, string? text) => Assert.That(StringMgr.GetCondText(condition, 1234567), Is.EqualTo(text));

    /// <summary>A skill's text can name BaseValueF, BaseTime, ReuseTime, BaseValueI, and BaseValueF with the hero's power, in this order.</summary>
    [TestCase("skill", 0, "1.5 10 2 9 100 0 1.75 10.25")]
    [TestCase("skill", 1, "1.5 10 2 9 100 0 1.75 10.25")]
    [TestCase("skill", 3, "1.7 10 3 9 104 0 1.95 10.25")]
    [TestCase("broken", 1, null)]
    public void Skills(string key, int level, string? text)
    {
        // Level 1 already has the base values, and level 0 is shown like it. Level 3 adds two
        // steps: 1.5 + 2 * 0.1 = 1.7, 2 + 2 * 0.5 = 3 and 100 + 2 * 2 = 104. The hero's power is
        // then added to BaseValueF, so 1.7 + 0.25 = 1.95.
        DataMgr.skillDataList =
        [
            new()
            {
                // Con holds the key of the pattern. With "broken" the pattern can't be filled, and
                // the result is null rather than the raw pattern.
                Con = key,
                BaseValueF = [1.5f, 10],
                IncValueF = [0.1f, 0],
                BaseTime = 2,
                IncTime = 0.5f,
                ReuseTime = 9,
                BaseValueI = [100, 0],
                IncValueI = [2, 0],
            },
        ];
        Assert.That(StringMgr.GetSkillText(iskillindex: 0, level, facpow: 0.25f), Is.EqualTo(text));
        Assert.That(StringMgr.GetSkillText(iskillindex: 1, level, facpow: 0.25f), Is.Null, "there is only one skill");
    }

    /// <summary>The tables of chances hold the highest draw for each number of stars, of 1,000.</summary>
    /// <param name="kind">1 for a summon by a normal ticket, 3 for one of an event.</param>
    /// <param name="variant">The kind of the event, for a summon of an event.</param>
    [TestCase(1, 1, 0, "60.00%")]
    [TestCase(3, 1, 0, "10.00%")]
    [TestCase(2, 3, 2, "0.50%")]
    public void Chances(int stars, int kind, int variant, string text)
    {
        // A chance is the entry for the number of stars minus the one before it. One star by
        // ticket is 600 - 0 of 1,000, or 60.00%, and three stars are 1000 - 900, or 10.00%. For
        // the event, two stars are 1000 - 995 = 5, or 0.50%. Variant 2 has to choose the table
        // ending in C.
        DataMgr.constData = new() { ar_GachaRateN = [0, 600, 900, 1000], ar_GachaRateEventC = [0, 995, 1000] };
        Assert.That(StringMgr.GetGachaRate(stars, kind, variant), Is.EqualTo(text));
    }

    /// <summary>
    /// A destination without a name gives null, not a key.
    /// </summary>
    [TestCase(Global.MOVE_MAIL, "goto_index")]
    [TestCase(Global.MOVE_SHOP_ITEM_SUB, null)]
    public void Names_of_destinations(int move, string? text) => Assert.That(StringMgr.GetGoToText(move), Is.EqualTo(text));
}
