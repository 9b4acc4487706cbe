using Engine;

namespace Game.Tests;

public class UploadTests
{
    [TestCase(120, 50, 10, 120, 120, 2, TestName = "further than at the last rebirth")]
    [TestCase(5, 150, 199, 150, 199, 2, TestName = "not as far")]
    [TestCase(0, 0, 0, 0, 0, 1, TestName = "nowhere")]
    public void A_rebirth_counts_the_stage_reached(long stage, long rein, long best, long newRein, long newBest, int level)
    {
        var player = new sPlayData { Stage = stage, StageRein = rein, StageBest = best, GameReinPoint = 5 };
        var boxes = new sEquipData { ABox = 1 };
        var body = new JsonReinMainData(0, 7, 3, player, [new() { ID = 1, StageBest = 9 }], boxes, new(), "5", "7", [new() { ID = 4, ReinStep = 2 }]);
        var sent = Json.Read<JsonReinMainData>(Json.Write(body));
        Assert.Multiple(() =>
        {
            Assert.That((sent.playData!.StageRein, sent.playData.StageBest, sent.playData.OperatorLevel), Is.EqualTo((newRein, newBest, level)));
            Assert.That((sent.playData.GameReinPoint, sent.equipData!.ABox, sent.equipData.AccumEBox), Is.EqualTo(((BigInteger)12, 4, (BigInteger)3)));
            Assert.That((sent.logData!.schId, sent.stageDatas![0].StageBest, sent.charItems![0].ReinStep), Is.EqualTo((-1, 9L, 2)));
            Assert.That((player.StageRein, player.GameReinPoint, boxes.ABox), Is.EqualTo((rein, (BigInteger)5, 1)), "the game's own records don't change before the reply");
        });
    }

    [Test]
    public void The_transfer_holds_the_whole_progress()
    {
        var body = new JsonSaveAllData(new() { strDesc = "secret" }, new() { Stage = 3 }, [], new(), new(), [], [new() { ID = 2, Level = 8, AutoReward = true }]);
        var sent = Json.Read<JsonSaveAllData>(Json.Write(body));
        Assert.That((sent.transData!.strDesc, sent.playData!.Stage, sent.questItems![0].Level, sent.questItems[0].AutoReward), Is.EqualTo(("secret", 3L, 8L, true)));
    }

    [Test]
    public void An_empty_arena_place_has_no_stats()
    {
        var empty = new sBattleCharInfo(new jBattleCharInfo { ID = -1, CurAtk = 5 });
        var member = new sBattleCharInfo(new jBattleCharInfo { ID = 2, CurAtk = 5, CurHp = 9 });
        Assert.That((empty.CurAtk, member.CurAtk, member.BattleHp), Is.EqualTo((0L, 5L, 0L)));
        member.SetEmpty();
        Assert.That((member.ID, member.CurHp), Is.EqualTo((-1, 0L)));
    }
}
