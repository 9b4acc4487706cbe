using Engine;

namespace Game.Tests;

public class WireRecordsTests
{
    /// <summary>Fields that aren't sent, because both sides calculate them.</summary>
    static readonly HashSet<(Type, string)> Kept =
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

    static IEnumerable<Type> Records => typeof(jGoodsData).Assembly.GetTypes().Where(type
        => type is { IsAbstract: false, Name: [_, >= 'A' and <= 'Z', ..] or ['J' or 'j', 's', 'o', 'n', ..] } && type.Name[0] is 'j' or 'd' or 'J'
            && Fields.Of(type).Length > 0 && type.GetConstructor([]) != null);

    /// <summary>A value that isn't written into the JSON text would get lost without an error.</summary>
    [TestCaseSource(nameof(Records))]
    public void Every_value_arrives(Type type)
    {
        int next = 1;
        var sent = Filled(type);
        var read = typeof(Json).GetMethod(nameof(Json.Read), [typeof(string)])!.MakeGenericMethod(type).Invoke(null, [Json.Write(sent)])!;
        Assert.That(Lost(sent, read, type.Name), Is.Empty);

        object Filled(Type type)
        {
            var record = Activator.CreateInstance(type)!;
            foreach (var field in Fields.Of(type))
                field.SetValue(record, Value(field.FieldType, length: field.GetValue(record) is Array { Length: > 0 } made ? made.Length : 2));
            return record;
        }

        object Value(Type type, int length = 2)
        {
            if (type.IsArray)
            {
                var row = Array.CreateInstance(type.GetElementType()!, length);
                for (int i = 0; i < length; i++)
                    row.SetValue(Value(type.GetElementType()!), i);
                return row;
            }
            return type == typeof(string) ? $"{next++}"
                : type == typeof(bool) ? true
                : type == typeof(DateTime) ? new DateTime(2026, 1, 1).AddSeconds(next++)
                : type == typeof(BigInteger) || type == typeof(BigInteger?) ? (BigInteger)next++
                : type.IsPrimitive ? Convert.ChangeType(next++, type)
                : Filled(type);
        }
    }

    static IEnumerable<string> Lost(object? sent, object? read, string path) => (sent, read) switch
    {
        (Array row, Array other) when row.Length == other.Length => row.Cast<object>().SelectMany((value, at) => Lost(value, other.GetValue(at), $"{path}[{at}]")),
        (not null, not null) when sent is not (string or BigInteger or DateTime) && !sent.GetType().IsPrimitive
            => from field in Fields.Of(sent.GetType())
               where !Kept.Contains((field.DeclaringType!, field.Name))
               from lost in Lost(field.GetValue(sent), field.GetValue(read), $"{path}.{field.Name}")
               select lost,
        _ => Equals(sent, read) ? [] : [path],
    };

    [Test]
    public void Missing_totals_are_null_and_missing_gains_are_left_out()
    {
        var totals = Json.Read<jGoodsData>("""{"_GameDia":"","NSummons":3}""");
        Assert.That((totals.GameDia, totals.NSummons), Is.EqualTo(((BigInteger?)null, 3)));
        Assert.That(GoodsGet.RecvGoods(Json.Read<jAllGoodsData>("""{"_GameDia":"","NSummons":-3}""")), Is.Empty);
    }

    [Test]
    public void RecvGoods_lists_goods_in_a_fixed_order()
    {
        var goods = new jAllGoodsData { GameDia = 50, GameArtfPoint = 6, ChallengeCoin = 3, EBoxes = [0, 2, 0, 0, 0, 0, 0, 1] };
        var entries = GoodsGet.RecvGoods(goods, new GoodsGet(Global.TYPE_GOLD, 0, (BigInteger)7), new GoodsGet(Global.TYPE_REIN, 0, (BigInteger)0));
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
        var endless = Json.Read<jEventData>("{}");
        Assert.That(endless.LimitDate, Is.EqualTo(DateTime.MaxValue));
        Assert.That(Json.Write(endless), Does.Contain("\"LimitTime\":\"\""));
        Assert.That(Json.Read<jEventData>("""{"LimitTime":"2026-02-03 00:00:00"}""").LimitDate, Is.EqualTo(new DateTime(2026, 2, 3)));
    }

    [Test]
    public void Daily_counters_are_kept_in_the_save_row()
    {
        var day = new jDailyData { ID = 7, PlayerSkillCnt = 2, Speed2Cnt = 3, Event3 = 4, AdsDiaCnt = 5 };
        var row = day.ToDailyData();
        Assert.That((row.ID, row.Col1, row.Col2, row.Event3), Is.EqualTo((1, 2, 3, 4)));
        var back = new jDailyData(row);
        Assert.That((back.PlayerSkillCnt, back.Speed2Cnt, back.Event3, back.AdsDiaCnt), Is.EqualTo((2, 3, 4, 0)));
    }

    [Test]
    public void An_uploaded_character_omits_BestLevel_and_SummonGet()
    {
        var sent = new jCharData(new sCharData { ID = 3, Level = 9, BestLevel = 12, SummonGet = true, arAbilLevel = [1, 2, 3, 4, 5], arEquipLevel = [6, 7, 8, 9, -1] });
        Assert.That((sent.ID, sent.Level, sent.AbilLevel4, sent.AbilLevel5, sent.EquipLevel1, sent.EquipLevel5), Is.EqualTo((3, 9, 4, 0, 6, -1)));
        Assert.That((sent.BestLevel, sent.SummonGet), Is.EqualTo((0, false)));
    }

    [Test]
    public void An_empty_place_in_the_arena_has_no_stats()
    {
        var empty = jBattleCharInfo.Of(new() { CurAtk = 50 });
        var member = jBattleCharInfo.Of(new() { ID = 4, CurAtk = 50, AcPow = 2 });
        Assert.That((empty.ID, empty.CurAtk, member.ID, member.CurAtk, member.AcPow), Is.EqualTo((-1, 1L, 4, 50L, 2f)));
    }

    [Test]
    public void Rewards_of_a_boss_challenge_grow_with_the_group()
    {
        var third = JsonBsChRewSubData.LocalDatas()[2];
        Assert.That(third.Rewards, Has.Length.EqualTo(8));
        Assert.That(third.Rewards[0].Rewards.Select(goods => (goods.ItemType, goods.SubType, goods.ItemCount)),
            Is.EqualTo(new[] { (18, 16, 1L), (31, 0, 1L), (1, 0, 2400L), (30, 0, 2400L) }));
    }
}
