using Engine;

namespace Game.Tests.Battle;

/// <summary>Sets up battles with few characters and plain monsters.</summary>
sealed class BattleFixture : IStageLoop
{
    public BattleMgr Battle { get; } = new();
    public List<string> Ends { get; } = [];
    public int GoldDrops { get; private set; }

    public Team Friends => Battle.SideOf(BattleMgr.TEAM_FRIENDLY);
    public Team Foes => Battle.SideOf(BattleMgr.TEAM_ENEMY);

    public BattleFixture()
    {
        World.Reset();
        GameRandom.Seed(1);
        DataMgr.constData = new();
        DataMgr.skillDataList = [.. Enumerable.Range(0, 160).Select(_ => new sSkillData())];
        DataMgr.kanoCharDic.Clear();
        DataMgr.LoadBaseCharData([.. Enumerable.Range(0, 10).Select(i => new dCharData
        {
            ID = 100 + i,
            WType = i % 2, // a sword, a gun, and so on
            PType = i % 3,
            PassiveSkill = -1,
            ActiveSkill = -1,
            KanoSkill = -1,
            BType = -1,
            CurAtk = 100,
            CurDef = 10,
            CurHp = 1000,
            CrtPow = 150,
            AtkRange = 1,
            MoveSpd = 4,
            AtkCnt = 1,
        })]);
        World.Root.Add(Battle);
        Battle.gameMgr = this;
    }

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

    /// <summary>
    /// One unit on each side, too far apart to fight, so that only the test acts on them. Both have 1,000 attack, 500 defence and 10,000 health.
    /// </summary>
    /// <param name="change">Changes the friendly unit's data.</param>
    public static BattleFixture Duel(Action<sCharData>? change = null, bool arena = false)
    {
        BattleFixture duel = new();
        foreach (var row in Party(2))
            (row.CurAtk, row.CurDef, row.CurHp, row.MoveSpd, row.PasvLevel, row.ActvLevel) = (1000, 500, 10000, 0, 1, 1);
        change?.Invoke(Party(1)[0]);
        if (arena)
        {
            static sBattleCharInfo[] Saved(int id)
                => [new() { ID = id, PasvLevel = 1, ActvLevel = 1, KanoLevel = 1, CurAtk = 1000, CurDef = 500, CurHp = 10000 }];
            duel.Finish(duel.Battle.SetBattlePvp(Saved(100), Saved(101)));
            duel.Finish(duel.Battle.StartBattlePvp());
        }
        else
        {
            DataMgr.kanoCharDic[100] = 1;
            var foe = Foe(health: 10000);
            (foe.CurAtk, foe.CurDef, foe.MoveSpd) = (1000, 500, 0);
            duel.Stage(1, foe);
            Wait(0.1f);
        }
        return duel;
    }

    /// <summary>Sets a skill's row in the table.</summary>
    public static void Skill(int index, int i0 = 0, int i1 = 0, float f0 = 0, float f1 = 0, float time = 0, float reuse = 0, int type = 0)
        => DataMgr.skillDataList[index] = new() { BaseValueI = [i0, i1], BaseValueF = [f0, f1], BaseTime = time, ReuseTime = reuse, Type = type };

    public static List<sCharData> Party(int count) => [.. DataMgr.charDataList.Take(count)];

    /// <summary>A hero as the arena gets it from the server.</summary>
    public static sBattleCharInfo ArenaHero(int id = 100) => new() { ID = id, PasvLevel = 1, ActvLevel = 1, CurAtk = 10, CurHp = 500 };

    /// <summary>A hit by the first enemy, without element, and never critical.</summary>
    public static Attack Hit(BigInteger damage) => new(BattleMgr.TEAM_ENEMY, 0, Global.CTYPE_NONE, 0, 0, 1, 1, damage);

    /// <summary>Begins a stage. Only the bases are on the field yet.</summary>
    public BattleFixture Stage(int party, params sEnemyData[] wave)
    {
        DataMgr.iCharBattleList = [.. Enumerable.Range(0, party)];
        Finish(Battle.SetBattle([.. wave], Foe(), Foe(), true));
        return this;
    }

    public void Finish(Routine routine)
    {
        while (!routine.IsDone)
            World.RunFrames(1);
    }

    /// <summary>Slots of the units on the field, without the base.</summary>
    public static int[] OnField(Team team) => [.. team.Slots[..team.BaseSlot].Where(unit => unit.Active).Select(unit => unit.iIndex)];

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
