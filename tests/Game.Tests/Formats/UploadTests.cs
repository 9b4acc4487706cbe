/*
 * Checks the records uploaded at a rebirth and at a transfer of progress, and how a received arena
 * place is unpacked. The two upload tests build a record with its constructor, write it as JSON
 * text and read it back, so their assertions see what the text carries, not the objects that were
 * put in. The arena test works on objects alone.
 */
using Engine;

namespace Game.Tests;

public class UploadTests
{
    /// <summary>
    /// StageRein and StageBest each become the larger of the old value and the stage reached: 120
    /// replaces 50 and 10, while 5 leaves 150 and 199 as they are. The level follows the resulting
    /// best stage, so the second case still expects 2.
    /// </summary>
    static readonly TestCaseData[] Rebirths =
    [
        Rebirth("further than at the last rebirth", stage: 120, stageRein: 50, stageBest: 10, newStageRein: 120, newStageBest: 120, operatorLevel: 2),
        Rebirth("not as far", stage: 5, stageRein: 150, stageBest: 199, newStageRein: 150, newStageBest: 199, operatorLevel: 2),
        Rebirth("nowhere", stage: 0, stageRein: 0, stageBest: 0, newStageRein: 0, newStageBest: 0, operatorLevel: 1),
    ];

    /// <param name="stageRein">The best stage at an earlier rebirth.</param>
    /// <param name="operatorLevel">The level that belongs to the best stage.</param>
    static TestCaseData Rebirth(string name, long stage, long stageRein, long stageBest, long newStageRein, long newStageBest, int operatorLevel)
        => new TestCaseData(stage, stageRein, stageBest, newStageRein, newStageBest, operatorLevel).SetName(name);

    [TestCaseSource(nameof(Rebirths))]
    public void A_rebirth_counts_the_stage_reached(long stage, long stageRein, long stageBest, long newStageRein, long newStageBest, int operatorLevel)
    {
        var player = new sPlayData { Stage = stage, StageRein = stageRein, StageBest = stageBest, GameReinPoint = 5 };
        var boxes = new sEquipData { ABox = 1 };
        StageData world = new() { ID = 1, StageBest = 9 };
        sCharData hero = new() { ID = 4, ReinStep = 2 };
        // Points and boxes are added to what the player has: 5 + 7 = 12 points, 1 + 3 = 4 boxes.
        // AccumEBox starts from nothing and becomes 3.
        JsonReinMainData body = new(
            type: 0, points: 7, boxesGranted: 3, player, [world], boxes, new DailyData(), pointsBefore: "5", pointsGranted: "7", [hero]);
        var sent = Json.Read<JsonReinMainData>(Json.Write(body));
        Assert.Multiple(() =>
        {
            Assert.That((sent.playData!.StageRein, sent.playData.StageBest), Is.EqualTo((newStageRein, newStageBest)));
            Assert.That(sent.playData.OperatorLevel, Is.EqualTo(operatorLevel));
            Assert.That(sent.playData.GameReinPoint, Is.EqualTo((BigInteger)(5 + 7)));
            Assert.That((sent.equipData!.ABox, sent.equipData.AccumEBox), Is.EqualTo((1 + 3, (BigInteger)3)));
            Assert.That(sent.logData!.schId, Is.EqualTo(-1), "the report is about no single character");
            Assert.That(sent.stageDatas![0].StageBest, Is.EqualTo(9));
            Assert.That(sent.charItems![0].ReinStep, Is.EqualTo(2));
            // The constructor has to work on copies, as the caller still holds these two objects.
            Assert.That((player.StageRein, player.GameReinPoint, boxes.ABox), Is.EqualTo((stageRein, (BigInteger)5, 1)), "the game's own records don't change before the reply");
        });
    }

    [Test]
    public void The_transfer_holds_the_whole_progress()
    {
        JsonSaveAllData body = new(
            password: new() { strDesc = "secret" }, player: new() { Stage = 3 }, stages: [], boxes: new(), day: new(), characters: [],
            quests: [new() { ID = 2, Level = 8, AutoReward = true }]);
        var sent = Json.Read<JsonSaveAllData>(Json.Write(body));
        Assert.That(sent.transData!.strDesc, Is.EqualTo("secret"));
        Assert.That(sent.playData!.Stage, Is.EqualTo(3));
        Assert.That((sent.questItems![0].Level, sent.questItems[0].AutoReward), Is.EqualTo((8L, true)));
    }

    [Test]
    public void An_empty_arena_place_is_received_without_stats()
    {
        // ID -1 marks an empty place, so its attack of 5 is dropped. The occupied place keeps the
        // 5, but BattleHp stays 0 although CurHp is 9.
        var empty = new sBattleCharInfo(new jBattleCharInfo { ID = -1, CurAtk = 5 });
        var member = new sBattleCharInfo(new jBattleCharInfo { ID = 2, CurAtk = 5, CurHp = 9 });
        Assert.That((empty.CurAtk, member.CurAtk, member.BattleHp), Is.EqualTo((0L, 5L, 0L)));
        member.SetEmpty();
        Assert.That((member.ID, member.CurHp), Is.EqualTo((-1, 0L)));
    }
}
