using Engine;

namespace Game.Tests.Battle;

public class GarbageTests
{
    /// <summary>Only blows make new numbers. Walking, searching, waiting and all that lasts leaves nothing to collect.</summary>
    [Test]
    public void A_full_battle_allocates_nothing_while_nobody_strikes()
    {
        const float Never = -10000; // the attack time that follows is hours
        Arrangement stage = new();
        foreach (var row in DataMgr.charDataList!)
            row.AtkTime = Never;
        sEnemyData[] wave = [.. Enumerable.Range(0, 19).Select(_ => Arrangement.Foe())];
        foreach (var foe in wave)
            foe.AtkTime = Never;
        stage.Stage(8, wave);
        World.Root.Add(new BattleView(stage.Battle));
        Arrangement.Wait(30);
        stage.Battle.IncAtkAll(0, 0.5f, 60, -1);
        stage.Battle.SetTargetSubEfcAll(new(0, 0, -1, 0, 0, 1, 1, 0), Global.eSkillSubEfcType.Silence, 100, 60, -1);
        Arrangement.Wait(2);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Arrangement.Wait(10);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
        Assert.That((stage.Friends.iCnt, stage.Foes.iCnt), Is.EqualTo((9, 20)));
    }
}
