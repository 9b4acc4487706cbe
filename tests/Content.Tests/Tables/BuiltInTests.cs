/*
 * Checks that the tables built into the program equal those the server sends, and that a built-in
 * text can be looked up. Both versions of a table are read as the same row type, written as JSON
 * and compared in order.
 */
using Content.Tables;
using Engine;
using Game;

namespace Content.Tests;

public class BuiltInTests
{
    [OneTimeSetUp]
    public void Install() => BuiltIn.Install();

    [Test]
    public void Built_in_tables_equal_those_of_the_server()
    {
        var sent = GameTables.SystemData();
        // Multiple goes on after a failure, so one run names all tables that differ.
        Assert.Multiple(() =>
        {
            Compare("CharData", sent.charDatas!);
            Compare("EnemyData", sent.enemyDatas!);
            Compare("SkillData", sent.skillDatas!, BuiltInTable.RenamedSkillFields);
            Compare("DungeonData", sent.dungeonDatas!);
            Compare("QuestData", sent.questDatas!);
            Compare("BootyData", sent.bootyDatas!);
            Compare("BootySetData", sent.bootySetDatas!);
            Compare("GearData", sent.gearDatas!);
            Compare("ShopData", sent.shopDatas!);
            Compare("AchieveData", sent.achieveDatas!);
            Compare("GoalData", sent.goalDatas!);
        });
    }

    static void Compare<T>(string table, T[] sent, IReadOnlyDictionary<string, string>? names = null) where T : new()
    {
        var builtIn = BuiltInTable.Read<T>(table, names);
        // Comparing JSON compares the contents of rows, which needs no Equals in their types.
        Assert.That(builtIn.Select(row => Json.Write(row!)), Is.EqualTo(sent.Select(row => Json.Write(row!))), table);
    }

    [Test]
    public void Built_in_texts_are_found() => Assert.That(LocalizationText.GetText("all_ok"), Is.EqualTo("OK"));
}
