using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Both sides of the special dungeon's battles. They are made from the state of the run and written back into it, so that damage stays from battle to
/// battle. Cooldowns only stay in the special dungeon's own scene (<see cref="SpBattleMgr"/>).
/// </summary>
sealed class SpDgUnits
{
    /// <summary>Number of units that are made in a frame.</summary>
    const int I_YieldCnt = 4;

    /// <summary>Stands in place of the seconds that are left of a cooldown. The skill then begins the battle with a new cooldown.</summary>
    internal const int NoCooldownSaved = -1;

    /// <summary>Fields of a unit that a hero's record doesn't have, which <see cref="RecordMapper"/> has to know. Those that matter are set afterwards.</summary>
    static readonly string[] NotCopied = [nameof(sEnemyData.StageType), nameof(sEnemyData.MType), nameof(sEnemyData.AtkRangeMin), nameof(sEnemyData.AtkRangeMax), nameof(sEnemyData.CurGold)];

    /// <summary>The party in its order, without gaps.</summary>
    public List<sCharData> dgCharList { get; } = [];

    /// <summary>The same party as units of the battle.</summary>
    public List<sEnemyData> sFriendlyList { get; } = [];

    /// <summary>The enemies of the next battle: a wave, or the boss alone.</summary>
    public List<sEnemyData> sEnemyList { get; } = [];

    static jPlaySpDgData RunState => DataMgr.spDgPlayData!;

    /// <summary>Whether the dungeon is open and the state of the run is known.</summary>
    public static bool IsOpen
        => DataMgr.spDungeon is { ID: >= 0 } dungeon && dungeon.EndAt > TimeUtils.DT_Now && DataMgr.spDgPlayData != null;

    /// <summary>The room that the run has reached.</summary>
    public static jSpDgStageData Stage => DataMgr.spDgStageWList[RunState.CurDiff][RunState.CurStage];
    public static sCharData BossOf(jSpDgStageData stage) => DataMgr.spDgEnemyList![stage.LastBossIndex];

    /// <summary>Pictures that all special dungeons share, such as the chest.</summary>
    public static Atlas? CommonPictures => DataMgr.Instance.GetAtlasSpDungeon(0);

    public static Atlas? RoomPictures
    {
        get
        {
            var banner = int.TryParse(DataMgr.spDungeon.DgBanner, out var number) ? number : 0;
            return DataMgr.Instance.GetAtlasSpDungeon(banner);
        }
    }

    /// <summary>Name of a room, such as "Normal 4".</summary>
    public static string NameOf(int floor, int room) => LocalizationText.GetText($"all_diffstage{floor}", room + 1);

    /// <summary>Atlas with the icon of a unit: enemies can also be heroes.</summary>
    public static Atlas? IconsOf(string path)
        => DataMgr.IsCharacterAnim(path) ? DataMgr.Instance.GetAtlasCharIcon() : DataMgr.Instance.GetAtlasEnemyIcon();

    public static bool IsBossNext => RunState.CurEnemyCnt >= Stage.MaxEnemy;

    /// <summary>Health and cooldowns of a hero after his last battle. A hero who has none yet gets a healthy state.</summary>
    public static jSpCharData GetOrAddState(int id)
    {
        foreach (var state in DataMgr.spCharList ?? [])
            if (state.ID == id)
                return state;
        jSpCharData healthy = new() { ID = id, fHp = 1, iReuseActive = NoCooldownSaved, iReuseKano = NoCooldownSaved };
        DataMgr.spCharList = [.. DataMgr.spCharList ?? [], healthy];
        return healthy;
    }

    /// <summary>Makes the party of the run, with the health that each hero has left.</summary>
    public void ReCalcDgChar()
    {
        dgCharList.Clear();
        foreach (var id in RunState.arICharIndex!)
            if (DataMgr.CharOf(id) is { } character)
            {
                var fighter = Fighters.WithStarsOnly(character);
                fighter.CurHpBattle = BigInteger.MultiplyFloat(fighter.CurHp, GetOrAddState(id).fHp);
                dgCharList.Add(fighter);
            }
    }

    public IEnumerator LoadFriendlyData()
    {
        ReCalcDgChar();
        return FillSide(sFriendlyList, dgCharList.Select(FriendlyUnitOf));
    }

    public IEnumerator LoadEnemyData()
    {
        if (IsBossNext)
            return FillSide(sEnemyList, [EnemyUnitOf(Stage.LastBossIndex, Global.MTYPE_Boss, RunState.fBossHp, RunState.iBossSTime)]);
        return FillSide(sEnemyList, Stage.arEnemy.Select(
            (row, place) => EnemyUnitOf(row, Global.MTYPE_Normal, RunState.arFEnemyHp![place], RunState.arIEnemySTime![place])));
    }

    static IEnumerator FillSide(List<sEnemyData> side, IEnumerable<sEnemyData> units)
    {
        side.Clear();
        foreach (var unit in units)
        {
            side.Add(unit);
            if (side.Count % I_YieldCnt == 0)
                yield return null;
        }
    }

    /// <summary>
    /// Makes a unit of the party. Its skills are those that the hero has learned, and his partner skill only counts if he is one of the partners at home.
    /// </summary>
    static sEnemyData FriendlyUnitOf(sCharData character)
    {
        var (unit, state) = (UnitOf(character), GetOrAddState(character.ID));
        unit.MType = character.WType; // the weapon: UnitSetup.OfSpecial explains this field
        unit.PassiveSkill = character.PasvLevel > 0 ? character.PassiveSkill : -1;
        unit.ActiveSkill = character.ActvLevel > 0 ? character.ActiveSkill : -1;
        var hasPartnerSkill = character.KanoLevel > 0 && DataMgr.kanoData.arSlot.Contains(character.ID);
        unit.KanoSkill = hasPartnerSkill ? character.KanoSkill : -1;
        (unit.fCurHp, unit.iActiveTime, unit.iKanoTime) = (state.fHp, state.iReuseActive, state.iReuseKano);
        return unit;
    }

    /// <param name="rank">One of <c>Global.MTYPE_...</c>.</param>
    /// <param name="activeTime">Seconds until his active skill is ready.</param>
    static sEnemyData EnemyUnitOf(int row, int rank, float health, int activeTime)
    {
        var character = DataMgr.spDgEnemyList![row];
        var unit = UnitOf(character);
        (unit.StageType, unit.MType) = (character.EType, rank); // UnitSetup.OfSpecial explains these two
        unit.KanoSkill = character.KanoSkill;
        (unit.fCurHp, unit.iActiveTime) = (health, activeTime);
        (unit.CurAtk, unit.CurDef, unit.CurHp) = (Scaled(character.BaseAtk), Scaled(character.BaseDef), Scaled(character.BaseHp));
        return unit;
    }

    static BigInteger Scaled(BigInteger value) => BigInteger.MultiplyFloat(value, Stage.DiffConst);

    static sEnemyData UnitOf(sCharData character)
    {
        var unit = RecordMapper.To<sEnemyData>(character, NotCopied);
        unit.AtkRangeMin = unit.AtkRangeMax = character.AtkRange;
        return unit;
    }

    /// <summary>Takes over health and cooldowns of a hero of the party from the battle.</summary>
    /// <returns>False for a place without a hero.</returns>
    public bool UpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime)
    {
        if (index < 0 || index >= sFriendlyList.Count)
            return false;
        dgCharList[index].CurHpBattle = bihp;
        var unit = sFriendlyList[index];
        (unit.fCurHp, unit.iActiveTime, unit.iKanoTime) = (fhp, iactivetime, ikanotime);
        var state = GetOrAddState(unit.ID);
        (state.fHp, state.iReuseActive, state.iReuseKano) = (fhp, iactivetime, ikanotime);
        return true;
    }

    /// <summary>
    /// Takes over health and cooldowns of the whole party. To be called while the battle still has its units: they report only when their health changes,
    /// and their cooldowns have gone on since.
    /// </summary>
    public void UpdateFriendlyInfoAll(BattleMgr battle)
    {
        if (!battle.HasUnitsOf(BattleMode.SpDungeon))
            return;
        const int Attackers = BattleMgr.TEAM_ENEMY; // the battle's methods take the side that attacks, and read its targets: here the party
        for (var i = 0; i < sFriendlyList.Count; i++)
            UpdateCharItem(
                i, fhp: battle.GetTargetHp(Attackers, i), bihp: battle.GetTargetBiHp(Attackers, i),
                iactivetime: battle.GetTargetActvTime(Attackers, i), ikanotime: battle.GetTargetKanoTime(Attackers, i));
    }

    /// <summary>
    /// Sets health and cooldowns with which the enemies begin the next battle. After a defeated wave a fresh one comes. All others begin as they began this
    /// battle: <see cref="sEnemyList"/> still has the values with which they were loaded.
    /// </summary>
    /// <param name="bclear">Whether the party has won.</param>
    /// <param name="bboss">Whether the battle was that against the boss.</param>
    public void UpdateEnemyInfoAll(bool bclear, bool bboss)
    {
        if (bboss)
        {
            var boss = sEnemyList.FirstOrDefault();
            RunState.fBossHp = boss?.fCurHp ?? 1;
            RunState.iBossSTime = boss?.iActiveTime ?? NoCooldownSaved;
        }
        else
            for (var i = 0; i < sEnemyList.Count; i++)
            {
                RunState.arFEnemyHp![i] = bclear ? 1 : sEnemyList[i].fCurHp;
                RunState.arIEnemySTime![i] = bclear ? NoCooldownSaved : sEnemyList[i].iActiveTime;
            }
    }
}
