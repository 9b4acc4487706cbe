using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>A full battle, 8 against 19, in which the units meet but never attack.</summary>
public class StandoffTests
{
    BattleFixture stage = null!;

    [SetUp]
    public void Meet()
    {
        // AtkTime holds points, each of which makes the time between two attacks 0.1 seconds shorter. So many below 0 make it 17 minutes.
        const float Never = -10000;
        stage = new();
        foreach (var row in DataMgr.charDataList)
            row.AtkTime = Never;
        sEnemyData[] wave = [.. Enumerable.Range(0, 19).Select(_ => Foe())];
        foreach (var foe in wave)
            foe.AtkTime = Never;
        stage.BeginStage(heroes: 8, wave);
        World.Root.Add(new BattleView(stage.Battle));
        Wait(32); // one enemy enters each second, and the last must reach the others
    }

    /// <summary>Only hits may allocate memory, for new numbers. Walking, searching, waiting and lasting effects must not.</summary>
    [Test]
    public void Allocates_nothing()
    {
        stage.Battle.IncAtkAll(BattleMgr.TEAM_FRIENDLY, fpercent: 0.5f, ftime: 60, NoSkill);
        var attack = Attack.Neutral(BattleMgr.TEAM_FRIENDLY, iindex: 0, bidamage: 0, defenceShare: 1);
        stage.Battle.SetTargetSubEfcAll(attack, Global.eSkillSubEfcType.Silence, irate: 100, ftime: 60, NoSkill);
        Wait(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Wait(10);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
        Assert.That((stage.Friends.LivingCount, stage.Foes.LivingCount), Is.EqualTo((9, 20)), "all live, and the bases count too");
    }

    [Test]
    public void Units_dont_cover_each_other_and_come_to_rest()
    {
        var friends = stage.Friends.Slots[..8];
        for (var i = 0; i < friends.Length; i++)
            for (var j = i + 1; j < friends.Length; j++)
            {
                var (a, b) = (friends[i], friends[j]);
                Assert.That(Math.Abs(DrawnX(a) - DrawnX(b)) + Math.Abs(a.Y - b.Y), Is.GreaterThan(0.05f), $"{a.Name} and {b.Name} cover each other");
            }
        var before = DrawnPositions();
        Wait(3);
        Assert.That(DrawnPositions(), Is.EqualTo(before));

        float[] DrawnPositions() => [.. stage.Friends.Slots.Concat(stage.Foes.Slots).Select(DrawnX)];
    }

    [Test]
    public void The_queue_follows_a_small_step_smoothly()
    {
        var friends = stage.Friends.Slots[..8];
        var first = friends.MaxBy(DrawnX)!;
        var before = Array.ConvertAll(friends, DrawnX);
        const float way = 0.03f;
        first.X -= way;
        World.RunFrames(1);
        var steps = friends.Select((unit, i) => before[i] - DrawnX(unit)).Where((_, i) => friends[i] != first).ToArray();
        Assert.That(steps.Max(), Is.InRange(way / 10, way / 3));
    }

    /// <summary>When the unit in front dies or goes on, the others would otherwise glide to their new places.</summary>
    [Test]
    public void The_queue_runs_when_it_moves_up_far()
    {
        var friends = stage.Friends.Slots[..8];
        friends.MaxBy(DrawnX)!.X += 0.5f;
        var longestGlide = 0f;
        var hasRun = false;
        for (var frame = 0; frame < 2 * World.FrameRate; frame++)
        {
            var before = Array.ConvertAll(friends, unit => unit.OffsetX);
            World.RunFrames(1);
            foreach (var (unit, offset) in friends.Zip(before))
            {
                hasRun |= unit.IsMovingUp;
                if (unit.state == FSMBase.eState.Idle && !unit.IsMovingUp)
                    longestGlide = Math.Max(longestGlide, unit.OffsetX - offset);
            }
        }
        Assert.That(hasRun);
        Assert.That(longestGlide * World.FrameRate, Is.LessThan(0.3f), "field units a second");
        Assert.That(friends.Where(unit => unit.IsMovingUp), Is.Empty, "they stand again");
    }

    /// <summary>A run would hide the blow.</summary>
    [Test]
    public void A_unit_finishes_its_blow_before_it_moves_up()
    {
        var friends = stage.Friends.Slots[..8];
        var (first, last) = (friends.MaxBy(DrawnX)!, friends.MinBy(DrawnX)!);
        var place = DrawnX(last);
        last.SetState(FSMBase.eState.Attack);
        first.X += 0.5f;
        World.RunFrames(5);
        Assert.That((last.state, DrawnX(last)), Is.EqualTo((FSMBase.eState.Attack, place)));
        Wait(1);
        Assert.That(DrawnX(last), Is.GreaterThan(place));
    }

    static float DrawnX(CharFSM unit) => unit.X + unit.OffsetX;

    [TestCase(false)]
    [TestCase(true, TestName = "Units that a skill holds fast don't run on the spot either")]
    public void Units_dont_run_on_the_spot_behind_others(bool areHeldFast)
    {
        stage.BeginStage(heroes: 8, Foe());
        var longest = 0;
        foreach (var unit in stage.Friends.Slots[..8])
            unit.Attach(new Watcher(unit, frames => longest = Math.Max(longest, frames)));
        if (areHeldFast)
        {
            Wait(6); // now some of them walk in the queue
            stage.Battle.DecMovAll(BattleMgr.TEAM_ENEMY, fpercent: 9999, ftime: 10, NoSkill);
        }
        Wait(20);
        Assert.That(longest, Is.InRange(1, 5), "frames");
    }

    /// <summary>Reports for how many frames a unit has run without getting further.</summary>
    sealed class Watcher(CharFSM unit, Action<int> report) : Component
    {
        float lastX;
        int frames;

        protected override int FrameOrder => 1000; // after the unit was drawn aside

        protected override void OnAfterFrame()
        {
            var x = DrawnX(unit);
            var runsOnTheSpot = unit.state == FSMBase.eState.Move && !unit.IsHeldUp && Math.Abs(x - lastX) < 0.001f;
            frames = runsOnTheSpot ? frames + 1 : 0;
            lastX = x;
            report(frames);
        }
    }
}
