using Engine;

namespace Game.Tests.Battle;

/// <summary>Sets up battles with few characters and plain monsters.</summary>
sealed class BattleFixture : IStageLoop
{
    /// <summary>For units without a skill, and for effects that the test causes by itself.</summary>
    public const int NoSkill = -1;

    /// <summary>An attack range that reaches across the whole field.</summary>
    public const float WholeField = 30;

    public BattleMgr Battle { get; } = new();

    /// <summary>The ends that the battles have reported: "won" or "lost".</summary>
    public List<string> Ends { get; } = [];

    public int GoldDrops { get; private set; }

    public Team Friends => Battle.SideOf(BattleMgr.TEAM_FRIENDLY);
    public Team Foes => Battle.SideOf(BattleMgr.TEAM_ENEMY);

    public BattleFixture()
    {
        World.Reset();
        GameRandom.Seed(1);
        DataMgr.constData = new();
        const int Skills = 160; // room for each skill that the tests use
        DataMgr.skillDataList = [.. Enumerable.Range(0, Skills).Select(_ => new sSkillData())];
        DataMgr.kanoCharDic.Clear();
        DataMgr.LoadBaseCharData([.. Enumerable.Range(0, 10).Select(i => new dCharData
        {
            ID = 100 + i,
            WType = i % 2, // a sword, a gun, and so on
            PType = i % 3, // the three roles in turn
            PassiveSkill = -1,
            ActiveSkill = -1,
            KanoSkill = -1,
            BType = -1,
            CurAtk = 100,
            CurDef = 10,
            CurHp = 1000,
            CrtPow = 150, // in percent, while battles count in shares
            AtkRange = 1,
            MoveSpd = 4,
            AtkCnt = 1,
        })]);
        World.Root.Add(Battle);
        Battle.gameMgr = this;
    }

    /// <param name="rank"><see cref="Global.MTYPE_Normal"/> to <see cref="Global.MTYPE_LastBoss"/>.</param>
    /// <param name="place"><see cref="Global.PTYPE_FRONT"/> to <see cref="Global.PTYPE_BACK"/>.</param>
    public static sEnemyData Foe(int rank = 0, int place = 0, int health = 1000) => new()
    {
        MType = rank,
        PType = place,
        PassiveSkill = -1,
        ActiveSkill = -1,
        KanoSkill = -1,
        BType = -1,
        CurAtk = 100,
        CurDef = 10,
        CurHp = health,
        CurGold = 5,
        CrtPow = 1.5f,
        AtkRangeMin = 1,
        AtkRangeMax = 1,
        MoveSpd = 4,
        AtkCnt = 1,
    };

    /// <summary>The data of a base. Only its health counts.</summary>
    public static sEnemyData Base => Foe();

    /// <summary>
    /// One unit on each side, too far apart to fight, so that only the test acts on them. Both have 1,000 attack, 500 defence and 10,000 health.
    /// </summary>
    /// <param name="change">Changes the friendly unit's data, and may set rows of skills.</param>
    public static BattleFixture Duel(Action<sCharData>? change = null, bool arena = false)
    {
        BattleFixture duel = new();
        foreach (var row in Party(2)) // the second is the rival in the arena
        {
            (row.CurAtk, row.CurDef, row.CurHp) = (1000, 500, 10000);
            row.MoveSpd = 0;
            row.PasvLevel = row.ActvLevel = 1;
        }
        change?.Invoke(Party(1)[0]);
        if (arena)
        {
            static sBattleCharInfo[] PartyOfOne(int id)
                => [new() { ID = id, PasvLevel = 1, ActvLevel = 1, KanoLevel = 1, CurAtk = 1000, CurDef = 500, CurHp = 10000 }];
            duel.Finish(duel.Battle.SetBattlePvp(PartyOfOne(100), PartyOfOne(101)));
            duel.Finish(duel.Battle.StartBattlePvp());
        }
        else
        {
            DataMgr.kanoCharDic[100] = 1; // the hero is one of the player's partners
            var foe = Foe(health: 10000);
            (foe.CurAtk, foe.CurDef) = (1000, 500);
            foe.MoveSpd = 0;
            duel.BeginStage(heroes: 1, foe);
            Wait(0.1f);
        }
        return duel;
    }

    /// <summary>Sets a skill's row in the table. What its values mean depends on the skill.</summary>
    /// <param name="reuse">Cooldown in seconds.</param>
    public static void SetSkillRow(int index, int i0 = 0, int i1 = 0, float f0 = 0, float f1 = 0, float time = 0, float reuse = 0, bool isActive = false)
        => DataMgr.skillDataList[index] = new() { BaseValueI = [i0, i1], BaseValueF = [f0, f1], BaseTime = time, ReuseTime = reuse, Type = isActive ? 1 : 0 };

    /// <summary>The first heroes of the table. <see cref="BeginStage"/> places the same ones.</summary>
    public static List<sCharData> Party(int count) => [.. DataMgr.charDataList.Take(count)];

    /// <summary>A hero as the arena gets it from the server.</summary>
    public static sBattleCharInfo ArenaHero(int id = 100) => new() { ID = id, PasvLevel = 1, ActvLevel = 1, CurAtk = 10, CurHp = 500 };

    /// <summary>A hit by the first enemy, without element, never critical, and against the whole defence.</summary>
    public static Attack Hit(BigInteger damage) => Attack.Neutral(BattleMgr.TEAM_ENEMY, iindex: 0, damage, defenceShare: 1);

    /// <summary>Begins a stage. Only the bases are on the field yet.</summary>
    public BattleFixture BeginStage(int heroes, params sEnemyData[] wave)
    {
        DataMgr.iCharBattleList = [.. Enumerable.Range(0, heroes)];
        Finish(Battle.SetBattle([.. wave], Base, Base, bresetstate: true));
        return this;
    }

    public static void Kill(CharFSM unit) => unit.DieChar(NoSkill);

    public void Finish(Routine routine)
    {
        while (!routine.IsDone)
            World.RunFrames(1);
    }

    /// <summary>Slots of the units on the field, without the base.</summary>
    public static int[] SlotsOnField(Team team) => [.. team.Slots[..team.BaseSlot].Where(unit => unit.Active).Select(unit => unit.iIndex)];

    public static void Wait(float seconds) => World.RunFrames((int)MathF.Round(seconds * World.FrameRate));

    void IStageLoop.FriendlyWin() => End("won");
    void IStageLoop.EnemyWin() => End("lost");
    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) => GoldDrops++;

    void End(string how)
    {
        Battle.StopBattleFlag();
        Ends.Add(how);
    }
}
