using Content.Tables;
using Engine;
using Game;

namespace Content.Tests;

public class BuiltInTests
{
    [OneTimeSetUp]
    public void Install() => BuiltIn.Install();

    [Test]
    public void The_game_reads_the_same_rows_from_the_program_as_from_the_server()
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
    public void The_game_finds_its_texts() => Assert.That(LocalizationText.GetText("all_ok"), Is.EqualTo("OK"));
}
