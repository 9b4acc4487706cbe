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
        Assert.Multiple(() =>
        {
            Same("CharData", sent.charDatas!);
            Same("EnemyData", sent.enemyDatas!);
            Same("SkillData", sent.skillDatas!, BuiltInTable.SkillNames);
            Same("DungeonData", sent.dungeonDatas!);
            Same("QuestData", sent.questDatas!);
            Same("BootyData", sent.bootyDatas!);
            Same("BootySetData", sent.bootySetDatas!);
            Same("GearData", sent.gearDatas!);
            Same("ShopData", sent.shopDatas!);
            Same("AchieveData", sent.achieveDatas!);
            Same("GoalData", sent.goalDatas!);
        });
    }

    static void Same<T>(string table, T[] sent, IReadOnlyDictionary<string, string>? names = null) where T : new()
        => Assert.That(BuiltInTable.Read<T>(table, names).Select(row => Json.Write(row!)), Is.EqualTo(sent.Select(row => Json.Write(row!))), table);

    [Test]
    public void Built_in_texts_are_found() => Assert.That(LocalizationText.GetText("all_ok"), Is.EqualTo("OK"));
}
