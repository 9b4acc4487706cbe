/*
 * Checks that records keep their values on the way through JSON text, and how some of them are
 * converted to and from the game's own data. The general test finds the record types by
 * reflection, lets RecordFiller give each a set of recognisable values, sends it through
 * Json.Write and Json.Read, and has LostValues list the paths that differ. The other tests cover
 * rules which such a round trip can't show: defaults, values left out on purpose, and the order of
 * goods.
 */
using Engine;

namespace Game.Tests;

public class WireRecordsTests
{
    /// <summary>Fields that aren't sent, because both sides calculate them.</summary>
    static readonly HashSet<(Type, string)> NotSent =
    [
        (typeof(jGoodsData), nameof(jGoodsData.UseDreamCoin)),
        (typeof(sPlayData), nameof(sPlayData.UseDreamCoin)),
        (typeof(sAchieveData), nameof(sAchieveData.TargetCond)),
        (typeof(sQuestData), nameof(sQuestData.CurPrice)),
        (typeof(sQuestData), nameof(sQuestData.CurReward)),
        (typeof(sConstData), nameof(sConstData.PRICE_ResetRein)),
        (typeof(sConstData), nameof(sConstData.PRICE_ResetAbil)),
        (typeof(JsonSystemData), nameof(JsonSystemData.bannerDatas)), // has no fields
        .. from name in new[] { "CurAtk", "CurDef", "CurHp", "CurGold" } select (typeof(sEnemyData), name),
        .. from name in new[] { "CurAtk", "CurDef", "CurHp", "CurPrice", "CurHpBattle", "arAbilType" } select (typeof(sCharData), name),
    ];

    /// <summary>All records that are sent. Their names begin with "Json" or "json", or with "j" or "d" and a capital letter.</summary>
    static IEnumerable<Type> Records => typeof(jGoodsData).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && IsNameOfRecord(type.Name))
        .Where(type => Fields.Of(type).Length > 0 && type.GetConstructor([]) != null);

    /// <summary>
    /// The capital after j or d is needed so that ordinary lower-case names aren't taken for
    /// records: jGoodsData matches, a name such as "data" doesn't.
    /// </summary>
    static bool IsNameOfRecord(string name)
        => name.StartsWith("Json", StringComparison.OrdinalIgnoreCase) || name is ['j' or 'd', >= 'A' and <= 'Z', ..];

    /// <summary>A value that isn't written into the JSON text would get lost without an error.</summary>
    [TestCaseSource(nameof(Records))]
    public void Every_value_arrives(Type type)
    {
        var sent = new RecordFiller().Fill(type);
        // The record type is known only at run time, so the generic method has to be closed by
        // reflection. The parameter list picks the overload that takes a text. An exception in
        // Json.Read arrives wrapped in a TargetInvocationException.
        var readRecord = typeof(Json).GetMethod(nameof(Json.Read), [typeof(string)])!.MakeGenericMethod(type);
        var read = readRecord.Invoke(null, [Json.Write(sent)])!;
        Assert.That(LostValues(sent, read, type.Name), Is.Empty);
    }

    /// <summary>Creates records in which each number, text and date is another one.</summary>
    sealed class RecordFiller
    {
        /// <summary>
        /// One counter serves the whole record, nested ones included, so two swapped numbers are
        /// noticed. It is raised before use: the first value is 1, and no number equals the default
        /// 0, which would hide a loss.
        /// </summary>
        int last;

        int Next() => ++last;

        /// <summary>
        /// Nested records come back here through ValueOf, so each needs a constructor without
        /// parameters, and a record type that contains itself would never end.
        /// </summary>
        public object Fill(Type type)
        {
            var record = Activator.CreateInstance(type)!;
            foreach (var field in Fields.Of(type))
            {
                // Some arrays have a fixed length, which the record's constructor sets.
                var length = field.GetValue(record) is Array { Length: > 0 } array ? array.Length : 2;
                // Arrays that the constructor leaves null or empty get two items, so that a mix-up
                // of their order shows too.
                field.SetValue(record, field.FieldType.IsArray ? FillArray(field.FieldType, length) : ValueOf(field.FieldType));
            }
            return record;
        }

        Array FillArray(Type type, int length)
        {
            var elementType = type.GetElementType()!;
            var array = Array.CreateInstance(elementType, length);
            // Inner arrays get two items: an array of arrays with length 3 becomes three pairs.
            for (int i = 0; i < length; i++)
                array.SetValue(elementType.IsArray ? FillArray(elementType, 2) : ValueOf(elementType), i);
            return array;
        }

        object ValueOf(Type type)
        {
            if (type == typeof(string))
                return $"{Next()}";
            if (type == typeof(bool))
                return true;
            // The counter is added as whole seconds, because the date text has no smaller unit and
            // a fraction would be lost.
            if (type == typeof(DateTime))
                return new DateTime(2026, 1, 1).AddSeconds(Next());
            if (type == typeof(BigInteger) || type == typeof(BigInteger?))
                return (BigInteger)Next();
            // ChangeType throws if the counter has outgrown a small number type such as byte. What
            // isn't primitive here is filled as a nested record.
            return type.IsPrimitive ? Convert.ChangeType(Next(), type) : Fill(type);
        }
    }

    /// <summary>The paths of all values that differ, such as "jMailData.items[1].ID".</summary>
    static IEnumerable<string> LostValues(object? sent, object? read, string path)
    {
        // Items are compared in pairs, so that the path can name the index of a lost one.
        if (sent is Array sentArray && read is Array readArray && sentArray.Length == readArray.Length)
            return Enumerable.Range(0, sentArray.Length).SelectMany(i => LostValues(sentArray.GetValue(i), readArray.GetValue(i), $"{path}[{i}]"));
        var isRecord = sent is not (null or string or BigInteger or DateTime) && !sent.GetType().IsPrimitive;
        // Plain values and null are compared directly. A record that came back as null is reported
        // once with its own path, not field by field.
        if (!isRecord || read == null)
            return Equals(sent, read) ? [] : [path];
        // The exceptions are looked up by the declaring type, so an inherited field must be listed
        // in NotSent under its base class.
        return Fields.Of(sent!.GetType())
            .Where(field => !NotSent.Contains((field.DeclaringType!, field.Name)))
            .SelectMany(field => LostValues(field.GetValue(sent), field.GetValue(read), $"{path}.{field.Name}"));
    }

    [Test]
    public void Missing_totals_are_null_and_gains_below_1_are_left_out()
    {
        // An empty text means that the total is unknown, which must stay distinct from a total of
        // 0.
        var totals = Json.Read<jGoodsData>("""{"_GameDia":"","NSummons":3}""");
        Assert.That(totals.GameDia, Is.Null);
        Assert.That(totals.NSummons, Is.EqualTo(3));
        Assert.That(GoodsGet.RecvGoods(Json.Read<jAllGoodsData>("""{"_GameDia":"","NSummons":-3}""")), Is.Empty);
    }

    [Test]
    public void RecvGoods_lists_goods_in_a_fixed_order()
    {
        // The index in EBoxes becomes the SubType, and zeros are skipped: the 2 at index 1 and the
        // 1 at index 7 give the last two entries.
        var goods = new jAllGoodsData { GameDia = 50, GameArtfPoint = 6, ChallengeCoin = 3, EBoxes = [0, 2, 0, 0, 0, 0, 0, 1] };
        // These two are passed in separately, yet gold must appear in its fixed place after the
        // diamonds, and the entry with amount 0 must vanish.
        GoodsGet gold = new(Global.TYPE_GOLD, 0, (BigInteger)7), noEmbers = new(Global.TYPE_REIN, 0, (BigInteger)0);
        var entries = GoodsGet.RecvGoods(goods, gold, noEmbers);
        // Gold and relic points can be very large: their amount is the last number, and ItemCount is -1.
        Assert.That(entries.Select(entry => (entry.ItemType, entry.SubType, entry.ItemCount, entry.biItemCount)), Is.EqualTo(new (int, int, long, BigInteger)[]
        {
            (Global.TYPE_DIA, 0, 50, 0),
            (Global.TYPE_GOLD, 0, -1, 7),
            (Global.TYPE_ARTF, 0, -1, 6),
            (Global.TYPE_CHALLENGE_COIN, 0, 3, 0),
            (Global.TYPE_EBOX, 1, 2, 0),
            (Global.TYPE_EBOX, 7, 1, 0),
        }));
    }

    [Test]
    public void An_event_without_end_never_ends()
    {
        // A missing LimitTime is read as the largest date, so comparisons with the current time
        // need no special case. Writing turns it back into an empty text.
        var endless = Json.Read<jEventData>("{}");
        Assert.That(endless.LimitDate, Is.EqualTo(DateTime.MaxValue));
        Assert.That(Json.Write(endless), Does.Contain("\"LimitTime\":\"\""));
        Assert.That(Json.Read<jEventData>("""{"LimitTime":"2026-02-03 00:00:00"}""").LimitDate, Is.EqualTo(new DateTime(2026, 2, 3)));
    }

    [Test]
    public void Daily_counters_are_kept_in_the_save_row()
    {
        // Two counters move to the numbered columns Col1 and Col2, Event3 keeps its name, and ID 7
        // is replaced by 1.
        var day = new jDailyData { ID = 7, PlayerSkillCnt = 2, Speed2Cnt = 3, Event3 = 4, AdsDiaCnt = 5 };
        var row = day.ToDailyData();
        Assert.That((row.ID, row.Col1, row.Col2, row.Event3), Is.EqualTo((1, 2, 3, 4)), "the save file has only one day");
        var read = new jDailyData(row);
        Assert.That((read.PlayerSkillCnt, read.Speed2Cnt, read.Event3), Is.EqualTo((2, 3, 4)));
        Assert.That(read.AdsDiaCnt, Is.Zero, "this counter isn't kept");
    }

    [Test]
    public void An_uploaded_character_omits_BestLevel_and_SummonGet()
    {
        // The values differ from each other and from the defaults, so a shifted index or a field
        // that is sent by mistake shows. The equipment level -1 has to pass unchanged.
        var sent = new jCharData(new sCharData { ID = 3, Level = 9, BestLevel = 12, SummonGet = true, arAbilLevel = [1, 2, 3, 4, 5], arEquipLevel = [6, 7, 8, 9, -1] });
        Assert.That((sent.ID, sent.Level), Is.EqualTo((3, 9)));
        Assert.That((sent.AbilLevel4, sent.AbilLevel5), Is.EqualTo((4, 0)), "the fifth costs diamonds, so the server counts it");
        Assert.That((sent.EquipLevel1, sent.EquipLevel5), Is.EqualTo((6, -1)));
        Assert.That((sent.BestLevel, sent.SummonGet), Is.EqualTo((0, false)));
    }

    [Test]
    public void An_empty_place_in_the_arena_is_sent_with_default_stats()
    {
        // No ID is set here, which is enough to make the place empty: its attack of 50 is not
        // sent.
        var empty = jBattleCharInfo.Of(new() { CurAtk = 50 });
        var member = jBattleCharInfo.Of(new() { ID = 4, CurAtk = 50, AcPow = 2 });
        Assert.That((empty.ID, empty.CurAtk), Is.EqualTo((-1, 1L)), "the default is 1, not 0");
        Assert.That((member.ID, member.CurAtk, member.AcPow), Is.EqualTo((4, 50L, 2f)));
    }

    [Test]
    public void Rewards_of_a_boss_challenge_grow_with_the_group()
    {
        // Index 2 is two steps after the first group, so diamonds and coins each come to 2000 + 2
        // * 200 = 2400.
        var third = JsonBsChRewSubData.LocalDatas()[2];
        const long First = 2000, MoreEach = 200; // diamonds and coins of the first group, and how much each further group adds
        Assert.That(third.Rewards, Has.Length.EqualTo(8));
        Assert.That(third.Rewards[0].Rewards.Select(goods => (goods.ItemType, goods.SubType, goods.ItemCount)),
            Is.EqualTo(new[]
            {
                (Global.TYPE_GRADE_RANDOM_SUMMONS, (int)Global.RangeGrade.Grade5, 1L), (Global.TYPE_CSUMMON_NEW, 0, 1L),
                (Global.TYPE_DIA, 0, First + 2 * MoreEach), (Global.TYPE_CHALLENGE_COIN, 0, First + 2 * MoreEach),
            }));
    }
}
