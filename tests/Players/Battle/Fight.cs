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

    /// <summary>Factor of the values of all units.</summary>
    readonly BigInteger strength;

    int minUnits = 1;

    /// <summary>Waves of a boss challenge that are still to come, including the current one.</summary>
    int wavesLeft;

    public BattleMgr Battle { get; } = new();

    /// <summary>Whether the friendly side has won. Null until the battle is decided.</summary>
    public bool? Won { get; private set; }

    public BigInteger Gold { get; private set; } = 0;

    public BattleView View { get; }

    Fight(int seed, BattleAssets? art)
    {
        this.seed = seed;
        GameRandom.Seed(seed);
        LoadTables();
        GiveBonuses();
        (Battle.gameMgr, Battle.Art) = (this, art);
        World.Root.Add(Battle);
        View = World.Root.Add(new BattleView(Battle));
        // A quarter of the fights are from late in the game, with numbers of up to a hundred digits.
        var isLate = GameRandom.Range(0, 4) == 0;
        var digits = GameRandom.Range(0, isLate ? 100 : 6);
        strength = BigInteger.MultiplyDouble(1, Math.Pow(10, digits));
    }

    /// <param name="minUnits">Smallest number of units on a side. Bosses always come in small groups.</param>
    public static Fight Begin(int seed, BattleMode mode, BattleAssets? art = null, int minUnits = 1)
    {
        Fight fight = new(seed, art) { minUnits = minUnits };
        fight.Start(mode);
        return fight;
    }

    /// <summary>A full stage fight, 8 against 19, whose units have too much health to die.</summary>
    public static Fight Endless(int seed, BattleAssets? art = null)
    {
        const int HealthFactor = 1_000_000_000;
        Fight fight = new(seed, art);
        Deploy(fight.RandomParty(minCount: 8));
        var wave = fight.RandomWave(enemies, minCount: 19, maxCount: 19);
        foreach (var hero in DataMgr.charDataList)
            hero.CurHp *= HealthFactor;
        foreach (var foe in wave)
            foe.CurHp *= HealthFactor;
        var bases = fight.Base();
        bases.CurHp *= HealthFactor;
        fight.Battle.SetBattle(wave, bases, bases, bresetstate: true);
        return fight;
    }

    void Start(BattleMode mode)
    {
        var party = RandomParty(minUnits);
        Deploy(party);
        switch (mode)
        {
            case BattleMode.Stage:
                Battle.SetBattle(RandomWave(enemies, minUnits, maxCount: 19), Base(), Base(), bresetstate: true);
                break;
            case BattleMode.Dungeon:
                var wave = RandomWave(DataMgr.dgEnemyList, minUnits, maxCount: 12);
                Battle.SetBattleDg(party, wave, Base(), Base(), bevdg: GameRandom.Range(0, 2) == 0, bresetstate: true);
                break;
            case BattleMode.Challange:
                wavesLeft = 3;
                View.Camera.fMaxX = float.MaxValue; // each wave stands further to the right
                Battle.SetBattleChallenge(party, RandomBosses(), bresetstate: false); // the game passes false too, only in this mode
                break;
            case BattleMode.Pvp:
                World.Root.Run(FightInArena([.. party.Select(SavedHero)], [.. RandomParty(minUnits).Select(SavedHero)]));
                break;
            case BattleMode.SpDungeon:
                var (friends, foes) = (party.ConvertAll(SpecialUnit), RandomParty(minUnits).ConvertAll(SpecialUnit));
                Battle.SetBattleSpDg(friends, foes, bboss: GameRandom.Range(0, 4) == 0, bresetstate: true, bautostart: true);
                break;
        }
    }

    IEnumerator FightInArena(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        yield return Battle.SetBattlePvp(party, rivals);
        yield return Battle.StartBattlePvp();
    }

    /// <summary>Chooses random heroes and sets their values.</summary>
    List<sCharData> RandomParty(int minCount, int maxCount = 8)
    {
        List<sCharData> candidates = [.. DataMgr.charDataList], party = [];
        for (var count = GameRandom.Range(minCount, maxCount + 1); count > 0; count--)
        {
            var hero = candidates[GameRandom.Range(0, candidates.Count)];
            (hero.CurAtk, hero.CurDef, hero.CurHp) = (hero.BaseAtk * strength, hero.BaseDef * strength, hero.BaseHp * strength);
            (hero.PasvLevel, hero.ActvLevel) = (GameRandom.Range(1, 11), GameRandom.Range(1, 11));
            candidates.Remove(hero);
            party.Add(hero);
        }
        return party;
    }

    /// <summary>Sends heroes into battle in the campaign. About half of them are the player's partners.</summary>
    static void Deploy(List<sCharData> party)
    {
        DataMgr.iCharBattleList = party.ConvertAll(hero => Array.IndexOf(DataMgr.charDataList, hero));
        DataMgr.kanoCharDic.Clear();
        foreach (var hero in party)
            if (GameRandom.Range(0, 2) == 0)
                DataMgr.kanoCharDic[hero.ID] = GameRandom.Range(1, 11);
    }

    List<sEnemyData> RandomWave(sEnemyData[] table, int minCount, int maxCount)
    {
        List<sEnemyData> wave = [];
        for (var count = GameRandom.Range(minCount, maxCount + 1); count > 0; count--)
        {
            var foe = RecordMapper.To<sEnemyData>(table[GameRandom.Range(0, table.Length)]);
            var ownStrength = GameRandom.Range(0.3f, 2f); // some are stronger than others
            foe.CurAtk = BigInteger.MultiplyFloat(foe.BaseAtk * strength, ownStrength);
            foe.CurDef = BigInteger.MultiplyFloat(foe.BaseDef * strength, ownStrength);
            foe.CurHp = BigInteger.MultiplyFloat(foe.BaseHp * strength, ownStrength);
            foe.CurGold = 1;
            wave.Add(foe);
        }
        return wave;
    }

    List<sEnemyData> RandomBosses() => RandomWave(DataMgr.bossEnemyList, minCount: 1, maxCount: 4);

    sEnemyData Base() => new() { CurHp = 3000 * strength };

    /// <summary>A hero as the arena gets it from the server. One in eight places is empty.</summary>
    static sBattleCharInfo SavedHero(sCharData hero)
    {
        if (GameRandom.Range(0, 8) == 0)
            return new();
        return new()
        {
            ID = hero.ID,
            PasvLevel = 1,
            ActvLevel = GameRandom.Range(1, 10),
            KanoLevel = GameRandom.Range(0, 5),
            CurAtk = BigInteger.ToInt64(hero.BaseAtk) * 100,
            CurDef = BigInteger.ToInt64(hero.BaseDef) * 100,
            CurHp = BigInteger.ToInt64(hero.BaseHp) * 100,
        };
    }

    /// <summary>A unit of either side in the special dungeon. One in five has died in an earlier battle.</summary>
    static sEnemyData SpecialUnit(sCharData hero) => new()
    {
        ID = hero.ID,
        Path = hero.Path,
        MType = hero.WType, // for heroes the battle reads the weapon here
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
        wavesLeft--;
        if (wavesLeft > 0)
            Battle.SetBattleChallengeNext(RandomBosses());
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
        foreach (var insertBonus in (Func<float, int>[])
                 [
                     AAtkMgr.Instance.InsertAbilAdd, ADefMgr.Instance.InsertAbilAdd, AHpMgr.Instance.InsertAbilAdd, CRateMgr.Instance.InsertAbilAdd,
                     CPowMgr.Instance.InsertAbilAdd, ARateMgr.Instance.InsertAbilAdd, ATimeMgr.Instance.InsertAbilAdd, AMovMgr.Instance.InsertAbilAdd,
                     ARangeMgr.Instance.InsertAbilAdd, SRTimeMgr.Instance.InsertAbilAdd, AcPowMgr.Instance.InsertAbilAdd, MHpMgr.Instance.InsertAbilAdd,
                 ])
        {
            var hasBonus = GameRandom.Range(0, 2) == 1;
            var bonus = GameRandom.Range(0f, 2f);
            insertBonus(hasBonus ? bonus : 0);
        }
    }

    /// <summary>Loads a player's data anew for each battle: the one before has changed the heroes, and a sign-out has removed them.</summary>
    internal static void LoadTables()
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
