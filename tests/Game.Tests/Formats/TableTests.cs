/*
 * Checks how rows of the server's tables become records of the game. Conversions runs each kind of
 * conversion on one row that has nothing but defaults, which finds fields without a partner. The
 * other tests build rows or read them from JSON or local data, and look at rules that matching by
 * name doesn't cover: defaults, fixed lengths, languages, groups and rows that are left out.
 */
using Engine;

namespace Game.Tests;

public class TableTests
{
    /// <summary>Conversions between records of tables and of the game. They match fields by name, and throw at the first row if one is missing.</summary>
    static readonly Func<Array>[] Conversions =
    [
        () => dCharData.ToSCharDatas([new()]), () => dEnemyData.ToSEnemyDatas([new()]), () => dSkillData.ToSSkillDatas([new()]),
        () => dPlayerskillData.ToSPlayerSkillDatas([new()]), () => dGearData.ToSGearDatas([new()]), () => dQuestData.ToSQuestDatas([new()]),
        () => new[] { dShopData.ToSShopData(new()) }, () => dTimeDealData.ToSAttendDatas([new()]), () => dTimeDealPlayData.ToSTimeDealPlayDatas([new()]),
        () => dMailData.ToSMailDatas([new()]), () => dAttendData.ToSAttendDatas([new()]), () => dAttendStarterData.ToSAttendStarterDatas([new()]),
        () => dAchieveData.ToSAchieveDatas([new()]), () => dAchieveStarterData.ToSAchieveStarterDatas([new()]), () => dMissionData.ToMissionDatas([new()]),
        () => dDailyQuestData.ToSDailyQuestDatas([new()]), () => dGoalData.ToSGoalDatas([new()]), () => dBootyData.ToSBootyDatas([new()]),
        () => dBootySetData.ToSBootySetDatas([new()]), () => dDgTypeData.ToSDungeonDatas([new()]), () => new[] { dDungeonData.ToSDungeonData(new()) },
        () => dIndexBgData.ToSIndexBgDatas([new()]), () => dGachaFiftyData.ToSGachaFiftyDatas([new()]), () => JsonCurioData.ToSCurioDatas([new()]),
    ];

    /// <summary>
    /// The list holds functions, so each conversion runs within its own test case and one that
    /// throws doesn't stop the others.
    /// </summary>
    [TestCaseSource(nameof(Conversions))]
    public void Every_kind_of_row_can_be_converted(Func<Array> convert) => Assert.That(convert(), Has.Length.EqualTo(1));

    [Test]
    public void Missing_values_of_a_character_get_their_defaults()
    {
        // Mixes values that are missing, empty, too short or to be ignored. The sevens in
        // arAbilType give way to 0 to 3, and AbilType5 supplies the fifth. BaseDef isn't sent and
        // _BaseHp is empty, so they get 100 and 1000. Month 0 and day 0 don't exist in a DateTime,
        // so that date becomes the default.
        var read = dCharData.ToSCharData(Json.Read<dCharData>("""
            {"ID":3,"arAbilType":[7,7,7,7,7],"AbilType5":5,"arAbilLevel":[4],"EpWin":[1,2,3],"_BaseAtk":"7","_BaseHp":"","_ReleaseDate":"0000-00-00 00:00:00"}
            """));
        Assert.Multiple(() =>
        {
            Assert.That(read.arAbilType, Is.EqualTo(new[] { 0, 1, 2, 3, 5 }), "only the fifth differs between characters");
            Assert.That(read.arAbilLevel, Is.EqualTo(new[] { 4, 0, 0, 0, 0 }));
            Assert.That(read.EpWin, Is.EqualTo(new[] { 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 }));
            Assert.That((read.BaseAtk, read.BaseDef, read.BaseHp), Is.EqualTo(((BigInteger)7, (BigInteger)100, (BigInteger)1000)));
            Assert.That(read.ReleaseDate, Is.EqualTo(default(DateTime)));
        });
    }

    [Test]
    public void Value_arrays_of_a_skill_get_their_fixed_length()
    {
        // Both arrays end up with two values: the longer one loses its 3, the shorter one gets a
        // 0.
        var skill = dSkillData.ToSSkillDatas([new() { BaseValueI = [1, 2, 3], BaseValueF = [1] }])[0];
        Assert.That(skill.BaseValueI, Is.EqualTo(new[] { 1, 2 }));
        Assert.That(skill.BaseValueF, Is.EqualTo(new[] { 1f, 0 }));
    }

    [Test]
    public void Dungeons_keep_all_digits_of_their_reward()
    {
        // The reward is sent as a text because its 30 digits don't fit into a long or a double.
        var dungeon = dDungeonData.ToSDungeonData(Json.Read<dDungeonData>("""{"ArtfPoint":"123456789012345678901234567890"}"""));
        Assert.That(dungeon.biArtfPoint.ToString(), Is.EqualTo("123456789012345678901234567890"));
    }

    /// <summary>
    /// An empty Korean title falls back to the English one. Portuguese does so even though the
    /// notice has a TitlePT.
    /// </summary>
    [TestCase("KO", "", "en")]
    [TestCase("KO", "ko", "ko")]
    [TestCase("PT", "ko", "en", TestName = "Only five languages have a text of their own")]
    public void Notices_fall_back_to_English(string language, string korean, string shown)
    {
        // GetTitle takes the position of the language in arStrLangName, not its code.
        dNoticeData notice = new() { TitleEN = "en", TitleKO = korean, TitlePT = "pt" };
        Assert.That(notice.GetTitle(Array.IndexOf(Global.arStrLangName, language)), Is.EqualTo(shown));
    }

    [Test]
    public void Scenes_and_voices_are_grouped_by_world_map()
    {
        // World maps count from 1 but the lists from 0: map 3 is the third list, map 1 the first,
        // and map 2 has an empty list between them.
        var scenes = JsonScenarioData.ToScenarioList([new() { WorldMap = 3 }, new() { WorldMap = 0 }, new() { WorldMap = 1 }]);
        var voices = sIndexData.ToIndexDic(JsonIndexData.LocalIndexDatas())["114283"];
        Assert.Multiple(() =>
        {
            Assert.That(scenes.Select(map => map.Count), Is.EqualTo(new[] { 1, 0, 1 }), "a scene without a world map is left out");
            Assert.That(voices.Select(map => map.Count), Is.EqualTo(new[] { 8, 8, 8, 8, 8, 8 }));
            // Two maps in a row share the lines of a chapter: EP1, EP3 or EP5.
            Assert.That(voices[1][1].Voice, Is.EqualTo("114283_EP1_07"));
            // The index counts maps from 0, so voices[1] is the second map, still with EP1,
            // voices[2] the first with EP3 and voices[5] the second with EP5.
            Assert.That(voices[2][5].Voice, Is.EqualTo("114283_EP3_16"));
            Assert.That(voices[5][7].Voice, Is.EqualTo("114283_EP5_22"));
        });
    }

    [Test]
    public void Rows_of_classes_arent_listed_as_icons()
    {
        // IconIndex counts the rows that are listed, while ID keeps the number from the table.
        // They part after the classes: row 5 has index 3.
        var icons = dPlayerIconData.ToRPlayerIconDatas(dPlayerIconData.LocalIconDatas());
        Assert.That(icons.Select(row => (row.IconIndex, row.ID)), Is.EqualTo(new[] { (0, 0), (1, 1), (2, 2), (3, 5), (4, 6) }), "the rows 3 and 4 are classes");
    }

    [Test]
    public void The_maintenance_message_keeps_its_line_breaks()
    {
        // JSON turns the escapes into a carriage return and a line feed, of which only the line
        // feed may stay. The end isn't sent, so its date is the default.
        var read = Json.Read<JsonGameData>("""{"inspectStart":"2026-01-02 03:04:05","inspectMsg":"a\r\nb"}""");
        Assert.That(read.inspectMsg, Is.EqualTo("a\nb"));
        Assert.That((read.inspectStartAt, read.inspectEndAt), Is.EqualTo((new DateTime(2026, 1, 2, 3, 4, 5), default(DateTime))));
    }
}
