/*
 * Starts battles of the campaign, the dungeons, the arena and the challenge, and checks which
 * units come in, when, where and with what health. A set-up is spread over several frames: the
 * SetBattle methods return an operation that Finish carries to its end, while some tests act in
 * the middle of it. BeginStage does the whole start of a campaign battle. Afterwards the tests run
 * frames and read the slots on the field. Each test has its own BattleFixture, but DataMgr,
 * MHpMgr, Clock and Log.Sink are static and shared.
 */
using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Positions of the units, and the order in which they come in.</summary>
public class SetUpTests
{
    /// <summary>More than the arena's 64 bits can hold.</summary>
    static readonly BigInteger Huge = BigInteger.WithZeros(1, 40);

    [Test]
    public void One_unit_of_each_side_comes_in_each_second()
    {
        var stage = new BattleFixture().BeginStage(heroes: 3, [.. Enumerable.Range(0, 5).Select(_ => Foe())]);
        Assert.That((stage.Friends.LivingCount, stage.Foes.LivingCount), Is.EqualTo((1, 1)), "only the bases are there at first");
        // The first pair comes in during this frame, so the loop can check before it waits. In its
        // fourth round there are still three heroes, but four foes.
        World.RunFrames(1);
        for (var entered = 1; entered <= 5; entered++)
        {
            Assert.That(SlotsOnField(stage.Friends), Has.Length.EqualTo(Math.Min(entered, 3)), "there are only three heroes");
            Assert.That(SlotsOnField(stage.Foes), Has.Length.EqualTo(entered));
            Wait(1);
        }
        // The bases count as living units: 3 + 1 and 5 + 1.
        Assert.That((stage.Friends.LivingCount, stage.Foes.LivingCount), Is.EqualTo((4, 6)));
        Assert.That(stage.Friends.CountByRole, Is.EqualTo(new[] { 1, 1, 1 }));
    }

    [Test]
    public void Melee_heroes_and_common_monsters_enter_first()
    {
        // The ranks are in falling order, so entering by slot would give 0, 1, 2 instead of the
        // expected 2, 1, 0.
        var stage = new BattleFixture().BeginStage(heroes: 4, Foe(rank: Global.MTYPE_LastBoss), Foe(rank: Global.MTYPE_Middle), Foe(rank: Global.MTYPE_Normal));
        List<int> friends = [], foes = [];
        for (var i = 0; i < 4; i++)
        {
            Wait(1);
            // SlotsOnField lists all units that are there. Leaving out those already noted appends
            // only the newcomers, so the list keeps the order of entry.
            friends.AddRange(SlotsOnField(stage.Friends).Except(friends));
            foes.AddRange(SlotsOnField(stage.Foes).Except(foes));
        }
        // Even slots give 0 and odd ones 1, so an order such as 0, 2, 1, 3 becomes 0, 0, 1, 1 and
        // passes, while 0, 1, 2, 3 doesn't.
        Assert.That(friends.Select(slot => slot % 2), Is.Ordered, "heroes in odd slots have guns");
        Assert.That(foes, Is.EqualTo(new[] { 2, 1, 0 }));
    }

    [Test]
    public void Front_and_back_enemies_of_a_dungeon_enter_alternately()
    {
        var dungeon = new BattleFixture();
        // Slots 0 and 1 belong to the front and slot 2 to the back. By slot, the enemy of the back
        // would come last.
        List<sEnemyData> wave = [Foe(place: Global.PTYPE_FRONT), Foe(place: Global.PTYPE_FRONT), Foe(place: Global.PTYPE_BACK)];
        dungeon.Battle.SetBattleDg(Party(2), wave, Base, Base, bevdg: false, bresetstate: true);
        List<int> order = [];
        // The time limit ends the loop if an enemy never appears, so the test fails instead of
        // hanging. The frames run here also carry on the set-up, which nobody finishes explicitly.
        while (order.Count < 3 && Clock.Time < 20)
        {
            World.RunFrames(1);
            order.AddRange(SlotsOnField(dungeon.Foes).Except(order));
        }
        Assert.That(order[1], Is.EqualTo(2), "the enemy of the back comes between the two of the front");
    }

    [Test]
    public void Arena_parties_stand_in_formation_with_gaps_for_empty_slots()
    {
        BattleFixture arena = new();
        sBattleCharInfo[] party = [.. Enumerable.Range(100, 8).Select(id => ArenaHero(id))];
        party[3] = party[6] = new(); // empty slots
        arena.Finish(arena.Battle.SetBattlePvp(party, party));
        // Slots 3 and 6 stay empty, and the others don't close up.
        Assert.That(SlotsOnField(arena.Foes), Is.EqualTo(new[] { 0, 1, 2, 4, 5, 7 }));
        // Six heroes and nothing else: in the arena no base is counted.
        Assert.That(arena.Foes.LivingCount, Is.EqualTo(6));
        const float MiddleRowX = 0.6f, BackRowX = 0.8f, TopLineY = 0.06f; // Z equals Y, because a lower unit is nearer to the viewer
        Assert.That(arena.Foes.Slots[5].GetPosition(), Is.EqualTo(new System.Numerics.Vector3(BackRowX, TopLineY, TopLineY)));
        // The friendly side mirrors the other one, so its X is negative while Y and Z stay the
        // same.
        Assert.That(arena.Friends.Slots[2].GetPosition(), Is.EqualTo(new System.Numerics.Vector3(-MiddleRowX, TopLineY, TopLineY)));
        // SetBattlePvp only places the parties. The fight needs this second call, which has to be
        // finished as well.
        arena.Finish(arena.Battle.StartBattlePvp());
        Assert.That(arena.Battle.bBattle);
    }

    [Test]
    public void Heroes_with_huge_stats_can_enter_the_arena()
    {
        BattleFixture arena = new();
        var hero = Party(1)[0];
        // Has to happen before BeginStage, which gives the stats to the unit in slot 0.
        hero.CurAtk = hero.CurHp = Huge;
        arena.BeginStage(heroes: 1, Foe());
        Wait(2);
        arena.Battle.StopBattle(bresetstate: true);
        sBattleCharInfo[] party = [ArenaHero()];
        // The arena takes over the unit that still has the huge stats. Its health must be replaced
        // without 10^40 ever being squeezed into 64 bits, which end near 9.2 * 10^18.
        arena.Finish(arena.Battle.SetBattlePvp(party, party));
        Assert.That(arena.Friends.LivingCount, Is.EqualTo(1));
        // The health of an ArenaHero, with nothing left of the campaign's.
        Assert.That(arena.Friends.Slots[0].GetCharHpBattleL(), Is.EqualTo(500));
    }

    [Test]
    public void Huge_stats_can_be_updated_while_the_campaign_is_set_up()
    {
        BattleFixture fixture = new();
        var heroes = Party(2);
        sBattleCharInfo[] party = [.. heroes.Select(hero => ArenaHero(hero.ID))];
        // Leaves arena units in the slots that the campaign will use next.
        fixture.Finish(fixture.Battle.SetBattlePvp(party, party));
        fixture.Battle.StopSetBattle();
        DataMgr.iCharBattleList = [0, 1];
        // Only begun here. It is finished below, after the stats have changed in between.
        var stageSetUp = fixture.Battle.SetBattle([Foe()], Base, Base, bresetstate: true);
        heroes[1].CurHp = Huge;
        fixture.Battle.UpdateCharStat(1); // while its unit is still that of the arena
        fixture.Finish(stageSetUp);
        // The new health must reach the campaign's unit, although the update came before that unit
        // was ready.
        Assert.That(fixture.Friends.Slots[1].GetCharHpBattle(), Is.EqualTo(Huge));
    }

    [Test]
    public void A_base_that_still_heals_causes_no_error_in_the_arena()
    {
        List<string> errors = [];
        var usualSink = Log.Sink;
        // The sink is static, so it is put back as soon as the arena is set up.
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR" && !text.StartsWith("There is no text")) // no texts are loaded here
                errors.Add(text);
        };
        var arena = new BattleFixture().BeginStage(heroes: 1, Foe());
        foreach (var team in new[] { arena.Friends, arena.Foes })
        {
            team.BaseUnit.UpdateCharInfo(biatkpw: 0, bidefpw: 0, Huge);
            // Heals for 30 seconds, far longer than this battle lasts, so the effect is still
            // running when the arena is set up.
            team.BaseUnit.AutoIncHp(0.1f, ftime: 30, NoSkill);
        }
        arena.Battle.StopBattle(bresetstate: true);
        Wait(0.9f); // its next heal comes while the parties are being set up
        sBattleCharInfo[] party = [ArenaHero()];
        arena.Finish(arena.Battle.SetBattlePvp(party, party));
        // Comes before the assertion, because a failing one would leave the test with the sink
        // still replaced.
        Log.Sink = usualSink;
        Assert.That(errors, Is.Empty);
    }

    [Test]
    public void A_bullet_of_the_last_battle_hits_nobody_in_the_next()
    {
        var stage = new BattleFixture().BeginStage(heroes: 1, Foe());
        Wait(2);
        // Stopping the battle right after the shot leaves the bullet no time to arrive.
        stage.Battle.FireBullet(ibullettype: 0, Hit(500), stage.Friends.BaseSlot);
        stage.Battle.StopBattle(bresetstate: true);
        stage.BeginStage(heroes: 1, Foe());
        // Time enough for a leftover bullet to land. The base must still have its full share of
        // health, 1.
        Wait(3);
        Assert.That(stage.Friends.BaseUnit.GetCharHpFloat(), Is.EqualTo(1));
    }

    [Test]
    public void Leaving_the_arena_during_its_intro_releases_the_camera()
    {
        BattleFixture arena = new();
        var camera = arena.Battle.camController = World.Root.Add(new QzCameraController { Subject = arena.Battle.Field });
        sBattleCharInfo[] party = [ArenaHero()];
        arena.Finish(arena.Battle.SetBattlePvp(party, party));
        // Not finished on purpose of the test: two seconds later the intro is still running and
        // has moved the camera to the right.
        arena.Battle.StartBattlePvp();
        Wait(2);
        Assert.That(camera.Eye.X, Is.EqualTo(0.4f).Within(0.01f), "the camera shows the rivals' side");
        arena.Battle.StopSetBattle();
        arena.BeginStage(heroes: 1, Foe());
        // The camera is back near the middle, far from the 0.4 of the intro. The tolerance leaves
        // room for it to follow the new battle.
        Assert.That(camera.Eye.X, Is.Zero.Within(0.15f));
    }

    [Test]
    public void Fallen_units_stay_out_of_the_next_special_dungeon_battle()
    {
        BattleFixture run = new();
        // On each side one unit is alive and one has fallen: friendly slot 1 has half its health,
        // enemy slot 0 all of it.
        run.Battle.SetBattleSpDg(
            [Member(100, healthShare: 0), Member(101, healthShare: 0.5f)], [Member(102, healthShare: 1), Member(103, healthShare: 0)],
            bboss: false, bresetstate: false, bautostart: true);
        Wait(4);
        Assert.That(SlotsOnField(run.Friends), Is.EqualTo(new[] { 1 }));
        Assert.That((run.Friends.LivingCount, run.Foes.LivingCount), Is.EqualTo((1, 1)));
        Assert.That(run.Friends.Slots[1].GetCharHpFloat(), Is.EqualTo(0.5f));
        // The only living enemy, so its death must end the battle although a second one was in the
        // list.
        Kill(run.Foes.Slots[0]);
        Assert.That(run.Ends.Single(), Is.EqualTo("won"));
        Assert.That(run.Friends.LivingCount, Is.EqualTo(1), "units that fell in an earlier battle don't die again at the end of this one");

        // A foe with its own id and a share of health from 0, which means fallen, to 1, which
        // means full.
        static sEnemyData Member(int id, float healthShare)
        {
            var member = Foe();
            member.ID = id;
            member.fCurHp = healthShare;
            return member;
        }
    }

    [Test]
    public void Special_dungeon_units_start_with_half_their_cooldown()
    {
        BattleFixture run = new();
        const int Skill = 5;
        SetSkillRow(Skill, reuse: 20);
        var member = Foe();
        (member.ID, member.ActiveSkill) = (100, Skill);
        member.iActiveTime = 3; // seconds left in the last battle, which don't count here
        run.Battle.SetBattleSpDg([member], [Foe()], bboss: false, bresetstate: false, bautostart: true);
        // Stops in the very frame in which the unit appears, before its cooldown runs on. Half of
        // 20 is then exactly 10, and the 3 from the last battle would show.
        while (SlotsOnField(run.Friends).Length == 0 && Clock.Time < 20)
            World.RunFrames(1);
        Assert.That(run.Friends.Slots[0].GetReuseActive(), Is.EqualTo(10));
    }

    [Test]
    public void The_next_bosses_stand_in_a_row_to_the_right()
    {
        BattleFixture challenge = new();
        // With a health of 1 the boss falls quickly, which the next wave needs: it is set up only
        // after a win.
        challenge.Finish(challenge.Battle.SetBattleChallenge(Party(3), [Foe(rank: Global.MTYPE_Boss, health: 1)], bresetstate: false));
        while (challenge.Ends.Count == 0 && Clock.Time < 60)
            World.RunFrames(1);
        Assert.That(challenge.Ends, Is.EqualTo(new[] { "won" }));
        challenge.Finish(challenge.Battle.SetBattleChallengeNext([Foe(rank: Global.MTYPE_Boss), Foe(rank: Global.MTYPE_Boss), Foe(rank: Global.MTYPE_Boss)]));
        // With steps of 0.5, a first boss at x has the others at x + 0.5 and x + 1.
        var positions = challenge.Foes.Slots[..3].Select(unit => unit.GetPosition().X).ToArray();
        Assert.That(positions[1] - positions[0], Is.EqualTo(0.5f).Within(0.001f));
        Assert.That(positions[2] - positions[1], Is.EqualTo(0.5f).Within(0.001f));
        Assert.That(SlotsOnField(challenge.Friends), Is.Not.Empty, "the party fights on");
    }

    [Test]
    public void A_set_up_during_another_one_is_ignored()
    {
        BattleFixture stage = new();
        DataMgr.iCharBattleList = [0, 1];
        var first = stage.Battle.SetBattle([Foe()], Base, Base, bresetstate: true);
        // Gets the first set-up underway without finishing it.
        World.RunFrames(3);
        // The ignored call returns an operation that is already done, so a caller who waits for it
        // isn't stuck. Its empty wave must not replace the one enemy of the first call, which
        // PlacedCount shows below.
        Assert.That(stage.Battle.SetBattle([], Base, Base, bresetstate: true).IsDone);
        stage.Finish(first);
        Assert.That(stage.Battle.bBattle);
        Assert.That(stage.Foes.PlacedCount, Is.EqualTo(1));
    }

    /// <summary>
    /// Values without arguments runs the test for both false and true.
    /// </summary>
    [Test]
    public void Reduced_monster_health_also_applies_to_their_base([Values] bool resets)
    {
        MHpMgr.Clear();
        BattleFixture stage = new();
        MHpMgr.Instance.InsertAbilAdd(1); // halves the health of monsters
        DataMgr.iCharBattleList = [0];
        stage.Finish(stage.Battle.SetBattle([Foe()], Base, Base, bresetstate: resets));
        // Cleared before the assertions, because the reduction is static and a failing assertion
        // would otherwise leave it to later tests.
        MHpMgr.Clear();
        // Half of the 1000 that both bases start with. The friendly one keeps all of it.
        Assert.That(stage.Foes.BaseUnit.GetCharHpBattle(), Is.EqualTo((BigInteger)500));
        Assert.That(stage.Friends.BaseUnit.GetCharHpBattle(), Is.EqualTo((BigInteger)1000));
    }
}
