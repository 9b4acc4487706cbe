using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Fills both sides for the battle of each mode, a unit in each frame, because a unit may have to load its figure. The routines
/// run on the battle, so that <see cref="StopSetBattle"/> ends them; while one runs, another does nothing.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Slots of each side in the arena.</summary>
    const int ArenaSlots = 8;

    /// <summary>How far off a base is that takes no part. Skills without a target strike there, and must meet nobody.</summary>
    const float FarOff = 100;

    /// <summary>Seconds in which the player sees the field before a dungeon or a boss challenge begins.</summary>
    const float LookTime = 1.5f;

    /// <summary>The same between the battles of a run.</summary>
    const float ShortLookTime = 0.5f;

    /// <summary>From one boss of a later wave to the next.</summary>
    const float BossDistance = 0.5f;

    /// <summary>A stage: the deployed party against a wave.</summary>
    public Routine SetBattle(List<sEnemyData> sEnemyList, sEnemyData spawnFriendly, sEnemyData spawnEnemy, bool bresetstate)
        => Alone(SetStage(sEnemyList, spawnFriendly, spawnEnemy, bresetstate));

    IEnumerator SetStage(List<sEnemyData> wave, sEnemyData friendlyBase, sEnemyData enemyBase, bool bresetstate)
    {
        yield return ClearField(BattleMode.Stage);
        SRateMgr.Instance.ResetAvailAbil();
        GTimeMgr.Instance.ResetAvailAbil();
        var party = DataMgr.Deployed;
        party.ForEach(SetBattleAbil);
        biGoldList.AddRange(wave.Select(row => row.CurGold));
        yield return PlaceAll(party.Select(Outfit.Of), wave.Select(row => Outfit.Of(row, Mode)), friendlyBase, enemyBase);
        Art?.Sweep();
        StartBattle(bresetstate);
        bSetData = false;
    }

    /// <param name="bevdg">The event's dungeon, where the bonuses of daily dungeons don't count.</param>
    public Routine SetBattleDg(
        List<sCharData> sFriendlyList, List<sEnemyData> sEnemyList, sEnemyData spawnFriendly, sEnemyData spawnEnemy, bool bevdg, bool bresetstate)
        => Alone(SetDungeon(sFriendlyList, sEnemyList, spawnFriendly, spawnEnemy, bevdg, bresetstate));

    IEnumerator SetDungeon(List<sCharData> party, List<sEnemyData> wave, sEnemyData friendlyBase, sEnemyData enemyBase, bool isEvent, bool bresetstate)
    {
        yield return ClearField(BattleMode.Dungeon, isEvent);
        yield return PlaceAll(party.Select(Outfit.Of), wave.Select(row => Outfit.Of(row, Mode)), friendlyBase, enemyBase);
        Art?.Sweep();
        Run(StartBattleAfter(LookTime, bresetstate));
    }

    /// <param name="bautostart">Else <see cref="ManualStartBattleAfter"/> starts the battle.</param>
    public Routine SetBattleSpDg(List<sEnemyData> sFriendlyList, List<sEnemyData> sEnemyList, bool bboss, bool bresetstate, bool bautostart)
        => Alone(SetSpecial(sFriendlyList, sEnemyList, bboss, bresetstate, bautostart));

    IEnumerator SetSpecial(List<sEnemyData> party, List<sEnemyData> wave, bool isBoss, bool bresetstate, bool startsAlone)
    {
        yield return ClearField(BattleMode.SpDungeon);
        yield return PlaceAll(party.Select(row => Outfit.OfSpecial(row, true, isBoss)), wave.Select(row => Outfit.OfSpecial(row, false, isBoss)));
        Art?.Sweep();
        if (startsAlone)
            Run(StartBattleAfter(ShortLookTime, bresetstate));
    }

    public Routine SetBattleChallenge(List<sCharData> sFriendlyList, List<sEnemyData> sEnemyList, bool bresetstate)
        => Alone(SetChallenge(sFriendlyList, sEnemyList, bresetstate));

    IEnumerator SetChallenge(List<sCharData> party, List<sEnemyData> bosses, bool bresetstate)
    {
        yield return ClearField(BattleMode.Challange);
        Array.Fill(arFEnemyHpPrev, 1);
        yield return PlaceAll(party.Select(Outfit.Of), bosses.Select(row => Outfit.Of(row, Mode)));
        Art?.Sweep();
        Run(StartBattleAfterChallenge(LookTime, bresetstate));
    }

    /// <summary>The next wave of a boss challenge. The party fights on as it is.</summary>
    public Routine SetBattleChallengeNext(List<sEnemyData> sEnemyList) => Alone(SetNextWave(sEnemyList));

    IEnumerator SetNextWave(List<sEnemyData> bosses)
    {
        var coming = Expect(bosses.Select(row => Outfit.Of(row, Mode)));
        yield return YieldInstructionCache.WaitForSeconds(ShortLookTime);
        GetAllDropCoin();
        enemy.Clear();
        Array.Fill(arFEnemyHpPrev, 1);
        yield return Place(enemy, coming, ahead: v3MidPos.X);
        Run(StartBattleAfterChallengeNext());
    }

    /// <summary>Two saved parties; <see cref="StartBattlePvp"/> lets them fight.</summary>
    public Routine SetBattlePvp(sBattleCharInfo[] sFriendlyList, sBattleCharInfo[] sEnemyList) => Alone(SetArena(sFriendlyList, sEnemyList));

    IEnumerator SetArena(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        yield return ClearField(BattleMode.Pvp);
        yield return PlaceAll(party.Select(Outfit.OfArena), rivals.Select(Outfit.OfArena));
        foreach (var team in Teams)
            team.iCurMax = team.iSpawn = ArenaSlots;
        Art?.Sweep();
    }

    Routine Alone(IEnumerator steps)
    {
        if (bSetData)
            return Run(Array.Empty<object>().GetEnumerator());
        bSetData = true;
        return Run(steps);
    }

    /// <summary>What nearly every fight shows; the frame that needs one first would wait for it.</summary>
    static readonly string[] Moments = ["ptcSpawn", "ptcDamage", "ptcFriendlySpDie", "ptcEnemySpDie"];

    IEnumerator ClearField(BattleMode mode, bool isEvent = false)
    {
        while (!bInit)
            yield return null;
        (Mode, bEvDungeon) = (mode, isEvent);
        ForgetSkills();
        foreach (var moment in Moments)
            Art?.ExpectEffect(EffectBook.Moments, moment);
        PreparePlayerSkills();
        ReturnArt();
        foreach (var shot in arBulletCtrl)
            shot.Active = false; // it would strike whoever stands there in the next battle
        biGoldList.Clear();
        foreach (var team in Teams)
            team.Clear();
        v3MidPos = V3_BASE;
        camController?.ResetPosition(V3_BASE);
    }

    /// <summary>The party first, whose figures are here from the last battle; meanwhile those of the other side are read.</summary>
    IEnumerator PlaceAll(IEnumerable<Outfit?> party, IEnumerable<Outfit?> others, sEnemyData? friendlyBase = null, sEnemyData? enemyBase = null)
    {
        var coming = Expect(others);
        yield return Place(friendly, party, friendlyBase);
        yield return Place(enemy, coming, enemyBase);
    }

    /// <summary>Their figures are read beside the game, so that no frame waits for them.</summary>
    Outfit?[] Expect(IEnumerable<Outfit?> outfits)
    {
        Outfit?[] coming = [.. outfits];
        foreach (var outfit in coming)
            if (outfit != null)
                Art?.Expect(outfit.Path, outfit.IsLarge);
        return coming;
    }

    /// <param name="spawn">The base; without one it takes no part.</param>
    /// <param name="ahead">Units stand in a row from here on instead of coming from their edge.</param>
    IEnumerator Place(Team team, IEnumerable<Outfit?> outfits, sEnemyData? spawn = null, float? ahead = null)
    {
        Outfit?[] worn = [.. outfits.Take(team.Base)];
        for (var slot = 0; slot < team.Base; slot++)
        {
            var unit = team.arChar[slot];
            Undress(unit);
            if (slot >= worn.Length || worn[slot] is not { } outfit)
                continue;
            Dress(team, unit, outfit, ahead + BossDistance * (slot + 1));
            yield return null;
        }
        var gate = team.arChar[team.Base];
        Undress(gate);
        var x = spawn == null ? FarOff : FPOS_RIGHT_X;
        gate.SetLocalPosition(new(team == friendly ? -x : x, FPOS_SPAWN_Y, FPOS_SPAWN_Y));
        if (spawn != null)
            DressBase(team, gate, spawn);
        yield return null;
    }
}
