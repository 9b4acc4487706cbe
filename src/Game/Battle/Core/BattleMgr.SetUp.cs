using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Sets up the battle of each mode, one unit a frame, because a unit may have to load its figure. <see cref="StopSetBattle"/> cancels a
/// set-up. While one runs, others that are started do nothing.
/// </summary>
public partial class BattleMgr
{
    const int ArenaSlots = 8;

    /// <summary>X position of a base that takes no part. Skills without a target strike at its position, and must not hit anyone there.</summary>
    const float UnusedBaseX = 100;

    /// <summary>Seconds in which the player sees the field before a dungeon or a boss challenge begins.</summary>
    const float LookTime = 1.5f;

    /// <summary>Seconds in which the player sees the field before a later battle of a run.</summary>
    const float ShortLookTime = 0.5f;

    /// <summary>Distance between two bosses of a later wave.</summary>
    const float BossDistance = 0.5f;

    /// <summary>Sets up a stage: the deployed party against a wave of enemies.</summary>
    public Routine SetBattle(List<sEnemyData> sEnemyList, sEnemyData spawnFriendly, sEnemyData spawnEnemy, bool bresetstate)
        => RunSetUp(SetStage(sEnemyList, spawnFriendly, spawnEnemy, bresetstate));

    IEnumerator SetStage(List<sEnemyData> wave, sEnemyData friendlyBase, sEnemyData enemyBase, bool bresetstate)
    {
        yield return ClearField(BattleMode.Stage);
        // Bonuses that only count while their character fights
        SRateMgr.Instance.ResetAvailAbil();
        GTimeMgr.Instance.ResetAvailAbil();
        var party = DataMgr.Deployed;
        party.ForEach(SetBattleAbil);
        biGoldList.AddRange(wave.Select(row => row.CurGold));
        yield return PlaceAll(party.Select(UnitSetup.Of), wave.Select(row => UnitSetup.Of(row, Mode)), friendlyBase, enemyBase);
        enemy.Boss?.ShowAsBoss();
        Art?.CloseUnused();
        StartBattle(bresetstate);
        bSetData = false;
    }

    /// <param name="bevdg">The event's dungeon, where the bonuses of daily dungeons don't count.</param>
    public Routine SetBattleDg(
        List<sCharData> sFriendlyList, List<sEnemyData> sEnemyList, sEnemyData spawnFriendly, sEnemyData spawnEnemy, bool bevdg, bool bresetstate)
        => RunSetUp(SetDungeon(sFriendlyList, sEnemyList, spawnFriendly, spawnEnemy, bevdg, bresetstate));

    IEnumerator SetDungeon(List<sCharData> party, List<sEnemyData> wave, sEnemyData friendlyBase, sEnemyData enemyBase, bool isEvent, bool bresetstate)
    {
        yield return ClearField(BattleMode.Dungeon, isEvent);
        yield return PlaceAll(party.Select(UnitSetup.Of), wave.Select(row => UnitSetup.Of(row, Mode)), friendlyBase, enemyBase);
        Art?.CloseUnused();
        Run(StartBattleAfter(LookTime, bresetstate));
    }

    /// <param name="bautostart">Starts the battle by itself. Otherwise <see cref="ManualStartBattleAfter"/> has to.</param>
    public Routine SetBattleSpDg(List<sEnemyData> sFriendlyList, List<sEnemyData> sEnemyList, bool bboss, bool bresetstate, bool bautostart)
        => RunSetUp(SetSpecial(sFriendlyList, sEnemyList, bboss, bresetstate, bautostart));

    IEnumerator SetSpecial(List<sEnemyData> party, List<sEnemyData> wave, bool isBoss, bool bresetstate, bool autoStarts)
    {
        yield return ClearField(BattleMode.SpDungeon);
        yield return PlaceAll(
            party.Select(row => UnitSetup.OfSpecial(row, isFriend: true, isBoss)),
            wave.Select(row => UnitSetup.OfSpecial(row, isFriend: false, isBoss)));
        Art?.CloseUnused();
        if (autoStarts)
            Run(StartBattleAfter(ShortLookTime, bresetstate));
    }

    public Routine SetBattleChallenge(List<sCharData> sFriendlyList, List<sEnemyData> sEnemyList, bool bresetstate)
        => RunSetUp(SetChallenge(sFriendlyList, sEnemyList, bresetstate));

    IEnumerator SetChallenge(List<sCharData> party, List<sEnemyData> bosses, bool bresetstate)
    {
        yield return ClearField(BattleMode.Challange);
        Array.Fill(arFEnemyHpPrev, 1);
        yield return PlaceAll(party.Select(UnitSetup.Of), bosses.Select(row => UnitSetup.Of(row, Mode)));
        Art?.CloseUnused();
        Run(StartBattleAfterChallenge(LookTime, bresetstate));
    }

    /// <summary>Sets up the next wave of a boss challenge. The party stays as it is.</summary>
    public Routine SetBattleChallengeNext(List<sEnemyData> sEnemyList) => RunSetUp(SetNextWave(sEnemyList));

    IEnumerator SetNextWave(List<sEnemyData> bosses)
    {
        var preloaded = Preload(bosses.Select(row => UnitSetup.Of(row, Mode)));
        yield return YieldInstructionCache.WaitForSeconds(ShortLookTime);
        GetAllDropCoin();
        enemy.Clear();
        Array.Fill(arFEnemyHpPrev, 1);
        yield return Place(enemy, preloaded, rowStartX: v3MidPos.X);
        Run(StartBattleAfterChallengeNext());
    }

    /// <summary>Sets up an arena battle of two saved parties. <see cref="StartBattlePvp"/> starts it.</summary>
    public Routine SetBattlePvp(sBattleCharInfo[] sFriendlyList, sBattleCharInfo[] sEnemyList)
        => RunSetUp(SetArena(sFriendlyList, sEnemyList));

    IEnumerator SetArena(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        yield return ClearField(BattleMode.Pvp);
        yield return PlaceAll(party.Select(UnitSetup.OfArena), rivals.Select(UnitSetup.OfArena));
        foreach (var team in Teams)
            team.PlacedCount = ArenaSlots; // including empty slots: Team.Placed is a range, and a party can have gaps
        Art?.CloseUnused();
    }

    /// <summary>Runs the steps of a set-up. If another one runs already, the routine that is returned does nothing.</summary>
    Routine RunSetUp(IEnumerator steps)
    {
        if (bSetData)
            return Run(Array.Empty<object>().GetEnumerator());
        bSetData = true;
        return Run(steps);
    }

    /// <summary>Effects that nearly every battle shows. They are loaded ahead, otherwise the frame that first needs one would wait for it.</summary>
    static readonly string[] CommonEffects = ["ptcSpawn", "ptcDamage", "ptcFriendlySpDie", "ptcEnemySpDie"];

    IEnumerator ClearField(BattleMode mode, bool isEvent = false)
    {
        while (!bInit)
            yield return null;
        Mode = mode;
        bEvDungeon = isEvent;
        StopAllSkills();
        foreach (var effect in CommonEffects)
            Art?.PreloadEffect(EffectBook.Moments, effect);
        PreloadPlayerSkills();
        ReturnArt();
        foreach (var bullet in arBulletCtrl)
            bullet.Active = false; // it would hit a unit of the next battle
        biGoldList.Clear();
        foreach (var team in Teams)
            team.Clear();
        v3MidPos = V3_BASE;
        camController?.ResetPosition(V3_BASE);
    }

    /// <summary>Places the party first, because its figures are still loaded from the last battle. Those of the other side load meanwhile.</summary>
    IEnumerator PlaceAll(IEnumerable<UnitSetup?> party, IEnumerable<UnitSetup?> others, sEnemyData? friendlyBase = null, sEnemyData? enemyBase = null)
    {
        var preloaded = Preload(others);
        yield return Place(friendly, party, friendlyBase);
        yield return Place(enemy, preloaded, enemyBase);
    }

    /// <summary>Starts loading the figures in the background, so that no frame waits for them.</summary>
    UnitSetup?[] Preload(IEnumerable<UnitSetup?> setups)
    {
        UnitSetup?[] preloaded = [.. setups];
        foreach (var setup in preloaded)
            if (setup != null)
                Art?.Preload(setup.Path, setup.IsLarge);
        return preloaded;
    }

    /// <param name="baseRow">The base. Null when it takes no part in this mode.</param>
    /// <param name="rowStartX">X position from which on the units stand in a row, instead of coming in from the edge of their side.</param>
    IEnumerator Place(Team team, IEnumerable<UnitSetup?> setups, sEnemyData? baseRow = null, float? rowStartX = null)
    {
        UnitSetup?[] bySlot = [.. setups.Take(team.BaseSlot)];
        for (var slot = 0; slot < team.BaseSlot; slot++)
        {
            var unit = team.Slots[slot];
            ClearUnit(unit);
            var setup = bySlot.ElementAtOrDefault(slot);
            if (setup == null)
                continue;
            var startX = rowStartX + BossDistance * (slot + 1); // stays null if the units don't stand in a row
            PrepareUnit(team, unit, setup, startX);
            yield return null;
        }
        var baseUnit = team.BaseUnit;
        ClearUnit(baseUnit);
        var distanceFromMiddle = baseRow == null ? UnusedBaseX : FPOS_RIGHT_X;
        var baseX = team == friendly ? -distanceFromMiddle : distanceFromMiddle;
        baseUnit.SetLocalPosition(GroundPosition(baseX, FPOS_SPAWN_Y));
        if (baseRow != null)
            PrepareBase(team, baseUnit, baseRow);
        yield return null;
    }
}
