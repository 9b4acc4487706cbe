using System.Collections;
using Content.Tables;
using Engine;
using Game;

namespace Players;

/// <summary>
/// A battle of any mode between random units of the game's tables, for pictures, tests and measurements. The same seed gives the
/// same battle.
/// </summary>
sealed partial class Fight : IStageLoop
{
    static readonly JsonSystemData Tables = GameTables.SystemData();

    /// <summary>Monsters of all stages.</summary>
    static sEnemyData[] enemies = [];

    readonly int seed;
    readonly BigInteger strength;
    int waves, fewest = 1;

    public BattleMgr Battle { get; } = new();
    public bool? Won { get; private set; }
    public BigInteger Gold { get; private set; } = 0;

    public BattleView View { get; }

    Fight(int seed, BattleAssets? art)
    {
        this.seed = seed;
        GameRandom.Seed(seed);
        Load();
        GiveBonuses();
        (Battle.gameMgr, Battle.Art) = (this, art);
        World.Root.Add(Battle);
        View = World.Root.Add(new BattleView(Battle));
        // A quarter of the fights are from late in the game, with numbers of up to a hundred digits.
        strength = BigInteger.MultiplyDouble(1, Math.Pow(10, GameRandom.Range(0, GameRandom.Range(0, 4) == 0 ? 100 : 6)));
    }

    /// <param name="fewest">Smallest number of heroes on a side.</param>
    public static Fight Begin(int seed, BattleMode mode, BattleAssets? art = null, int fewest = 1)
    {
        Fight fight = new(seed, art) { fewest = fewest };
        fight.Start(mode);
        return fight;
    }

    /// <summary>A full stage fight, 8 against 19, whose units have too much health to die.</summary>
    public static Fight Endless(int seed, BattleAssets? art = null)
    {
        Fight fight = new(seed, art);
        Deploy(fight.Party(8, 8));
        var wave = fight.Wave(enemies, 19, 19);
        foreach (var hero in DataMgr.charDataList)
            hero.CurHp *= 1_000_000_000;
        wave.ForEach(foe => foe.CurHp *= 1_000_000_000);
        var spawn = fight.Base();
        spawn.CurHp *= 1_000_000_000;
        fight.Battle.SetBattle(wave, spawn, spawn, true);
        return fight;
    }

    void Start(BattleMode mode)
    {
        var party = Party(fewest, 8);
        Deploy(party);
        switch (mode)
        {
            case BattleMode.Stage:
                Battle.SetBattle(Wave(enemies, fewest, 19), Base(), Base(), true);
                break;
            case BattleMode.Dungeon:
                Battle.SetBattleDg(party, Wave(DataMgr.dgEnemyList, fewest, 12), Base(), Base(), GameRandom.Range(0, 2) == 0, true);
                break;
            case BattleMode.Challange:
                waves = 3;
                View.Camera.fMaxX = float.MaxValue; // each wave stands further to the right
                Battle.SetBattleChallenge(party, Wave(DataMgr.bossEnemyList, 1, 4), false);
                break;
            case BattleMode.Pvp:
                World.Root.Run(Arena([.. party.Select(Saved)], [.. Party(fewest, 8).Select(Saved)]));
                break;
            case BattleMode.SpDungeon:
                Battle.SetBattleSpDg(party.ConvertAll(Special), Party(fewest, 8).ConvertAll(Special), GameRandom.Range(0, 4) == 0, true, true);
                break;
        }
    }

    IEnumerator Arena(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        yield return Battle.SetBattlePvp(party, rivals);
        yield return Battle.StartBattlePvp();
    }

    List<sCharData> Party(int least, int most)
    {
        List<sCharData> left = [.. DataMgr.charDataList], party = [];
        for (var count = GameRandom.Range(least, most + 1); count > 0; count--)
        {
            var hero = left[GameRandom.Range(0, left.Count)];
            (hero.CurAtk, hero.CurDef, hero.CurHp) = (hero.BaseAtk * strength, hero.BaseDef * strength, hero.BaseHp * strength);
            (hero.PasvLevel, hero.ActvLevel) = (GameRandom.Range(1, 11), GameRandom.Range(1, 11));
            left.Remove(hero);
            party.Add(hero);
        }
        return party;
    }

    static void Deploy(List<sCharData> party)
    {
        DataMgr.iCharBattleList = party.ConvertAll(hero => Array.IndexOf(DataMgr.charDataList, hero));
        DataMgr.kanoCharDic.Clear();
        foreach (var hero in party)
            if (GameRandom.Range(0, 2) == 0)
                DataMgr.kanoCharDic[hero.ID] = GameRandom.Range(1, 11);
    }

    List<sEnemyData> Wave(sEnemyData[] table, int least, int most) => [.. Enumerable.Range(0, GameRandom.Range(least, most + 1)).Select(_ =>
    {
        var foe = RecordMapper.To<sEnemyData>(table[GameRandom.Range(0, table.Length)]);
        var random = GameRandom.Range(0.3f, 2f);
        foe.CurAtk = BigInteger.MultiplyFloat(foe.BaseAtk * strength, random);
        foe.CurDef = BigInteger.MultiplyFloat(foe.BaseDef * strength, random);
        foe.CurHp = BigInteger.MultiplyFloat(foe.BaseHp * strength, random);
        foe.CurGold = 1;
        return foe;
    })];

    sEnemyData Base() => new() { CurHp = 3000 * strength };

    static sBattleCharInfo Saved(sCharData hero) => GameRandom.Range(0, 8) == 0 ? new() : new()
    {
        ID = hero.ID,
        PasvLevel = 1,
        ActvLevel = GameRandom.Range(1, 10),
        KanoLevel = GameRandom.Range(0, 5),
        CurAtk = BigInteger.ToInt64(hero.BaseAtk) * 100,
        CurDef = BigInteger.ToInt64(hero.BaseDef) * 100,
        CurHp = BigInteger.ToInt64(hero.BaseHp) * 100,
    };

    static sEnemyData Special(sCharData hero) => new()
    {
        ID = hero.ID,
        Path = hero.Path,
        MType = hero.WType,
        BType = hero.BType,
        CType = hero.CType,
        AType = hero.AType,
        PType = hero.PType,
        CurAtk = hero.CurAtk,
        CurDef = hero.CurDef,
        CurHp = hero.CurHp * GameRandom.Range(1, 5),
        CrtRate = hero.CrtRate,
        CrtPow = hero.CrtPow,
        AvoidRate = hero.AvoidRate,
        DamDec = hero.DamDec,
        AtkTime = hero.AtkTime,
        AtkRangeMin = hero.AtkRange,
        MoveSpd = hero.MoveSpd,
        AtkCnt = hero.AtkCnt,
        PassiveSkill = hero.PassiveSkill,
        ActiveSkill = hero.ActiveSkill,
        KanoSkill = hero.KanoSkill,
        fCurHp = GameRandom.Range(0, 5) == 0 ? 0 : GameRandom.Range(0.1f, 1f),
    };

    void IStageLoop.FriendlyWin()
    {
        Battle.StopBattleFlag();
        if (--waves > 0)
            Battle.SetBattleChallengeNext(Wave(DataMgr.bossEnemyList, 1, 4));
        else
            Won = true;
    }

    void IStageLoop.EnemyWin()
    {
        Battle.StopBattleFlag();
        Won = false;
    }

    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) => Gold += biaddtotal;

    /// <summary>Gives random bonuses, as a player has gathered them.</summary>
    static void GiveBonuses()
    {
        foreach (var insert in (Func<float, int>[])
                 [
                     AAtkMgr.Instance.InsertAbilAdd, ADefMgr.Instance.InsertAbilAdd, AHpMgr.Instance.InsertAbilAdd, CRateMgr.Instance.InsertAbilAdd,
                     CPowMgr.Instance.InsertAbilAdd, ARateMgr.Instance.InsertAbilAdd, ATimeMgr.Instance.InsertAbilAdd, AMovMgr.Instance.InsertAbilAdd,
                     ARangeMgr.Instance.InsertAbilAdd, SRTimeMgr.Instance.InsertAbilAdd, AcPowMgr.Instance.InsertAbilAdd, MHpMgr.Instance.InsertAbilAdd,
                 ])
            insert(GameRandom.Range(0, 2) * GameRandom.Range(0f, 2f));
    }

    /// <summary>Loads a player's data anew for each battle: the one before has changed the heroes, and a sign-out has removed them.</summary>
    internal static void Load()
    {
        DataMgr.ResetAllValuemgr();
        DataMgr.LoadBaseCharData(Tables.charDatas!);
        DataMgr.LoadBasePlayerSkillData(Tables.playerSkillDatas!);
        DataMgr.LoadBaseBossEnemyData(Tables.bossEnemyDatas!); // pictures of the boss menu replace them with samples that can't attack
        foreach (var hero in DataMgr.charDataList)
            hero.PasvLevel = hero.ActvLevel = 1;
        if (enemies.Length > 0)
            return;
        BuiltIn.Install();
        DataMgr.LoadBaseSkillData(Tables.skillDatas!);
        DataMgr.LoadBaseEnemyData(Tables.enemyDatas!);
        DataMgr.LoadBaseDgEnemyData(Tables.dgEnemyDatas!);
        enemies = [.. DataMgr.sEnemyList.SelectMany(group => (IEnumerable<sEnemyData>)[.. group.Normals, .. group.Middles, .. group.Boss])];
    }
}
