using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Fills both sides for the battle of each mode, a slot in each frame, because a slot may have to load its figure. The routines
/// run on the battle, so that <see cref="StopSetBattle"/> ends them; while one runs, another does nothing.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Where the rows of the arena stand, and the height of each slot.</summary>
    static readonly float[] FPOS_X_Lefts = [-0.4f, -0.6f, -0.8f], FPOS_X_Rights = [0.4f, 0.6f, 0.8f];
    static readonly float[] FPOS_Ys = [0.0225f, -0.0525f, 0.06f, -0.015f, -0.09f, 0.06f, -0.015f, -0.09f];

    /// <summary>Slots of each side in the arena.</summary>
    const int ArenaSlots = 8;

    /// <summary>How far off a base is that takes no part. Skills without a target strike there, and must meet nobody.</summary>
    const float FarOff = 100;

    /// <summary>Seconds in which the player sees the field before a dungeon or a boss challenge begins.</summary>
    const float LookTime = 1.5f;

    /// <summary>The same between the battles of a run.</summary>
    const float ShortLookTime = 0.5f;

    /// <summary>A base never strikes.</summary>
    const float Never = 9999999;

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
        var party = DataMgr.iCharBattleList!.ConvertAll(index => DataMgr.charDataList![index]);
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
        yield return YieldInstructionCache.WaitForSeconds(ShortLookTime);
        GetAllDropCoin();
        enemy.Clear();
        Array.Fill(arFEnemyHpPrev, 1);
        yield return Place(enemy, bosses.Select(row => Outfit.Of(row, Mode)), ahead: v3MidPos.X);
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
        biGoldList.Clear();
        foreach (var team in Teams)
            team.Clear();
        v3MidPos = V3_BASE;
        camController?.ResetPosition(V3_BASE);
    }

    /// <summary>Takes back what skills of the last battle would still do in this one.</summary>
    partial void ForgetSkills();

    /// <summary>The party first, whose figures are here from the last battle; meanwhile those of the other side are read.</summary>
    IEnumerator PlaceAll(IEnumerable<Outfit?> party, IEnumerable<Outfit?> others, sEnemyData? friendlyBase = null, sEnemyData? enemyBase = null)
    {
        Outfit?[] coming = [.. others];
        foreach (var outfit in coming)
            if (outfit != null)
                Art?.Expect(outfit.Path, outfit.IsLarge);
        yield return Place(friendly, party, friendlyBase);
        yield return Place(enemy, coming, enemyBase);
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
            if (slot < worn.Length && worn[slot] is { } outfit)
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

    static void Undress(CharFSM unit)
    {
        unit.Active = unit.hpBar.Node.Active = false;
        unit.iCharIndex = -1;
    }

    void Dress(Team team, CharFSM unit, Outfit outfit, float? x)
    {
        team.iCurMax++;
        if (outfit.Health <= 0)
        {
            // It fell in an earlier stage and has had its turn.
            team.iSpawn++;
            team.iDeath.Add(unit.iIndex);
            unit.SetCharHpForce(outfit.Health);
            unit.SetStateForce(FSMBase.eState.Die); // else its death would count once more
            if (team == friendly)
                UpdateCharItem(unit.iIndex);
            return;
        }
        team.iCntMax++;
        if (outfit.PType is >= Global.PTYPE_FRONT and <= Global.PTYPE_BACK)
            team.arIPosMax[outfit.PType]++;

        unit.SetLocalScale(outfit.MType);
        unit.SetLocalPosition(PlaceOf(team, unit.iIndex, x));
        if (team == friendly && Art != null)
            (arAcVoiceBattle[unit.iIndex], arAcVoiceSkill[unit.iIndex]) = Art.TakeVoice(outfit.Path);
        SetLook(unit, outfit.Path, Art?.Take(outfit.Path, outfit.Weapon, outfit.IsLarge));
        PrepareSkills(outfit.Skills);
        if (Art != null)
            taken.Add((outfit.Path, outfit.IsLarge, team == friendly));
        SetIdentity(team, unit, outfit.CType, outfit.AType, outfit.PType);
        unit.iCharIndex = outfit.CharIndex;
        unit.bMoveAllAxis = outfit.AllAxis;

        if (bPvp)
            DressForArena(team, unit, outfit);
        else
        {
            outfit.Skills.ApplyTo(unit);
            outfit.SetStats(unit);
            team.arISpawnList[outfit.Queue].Add(unit.iIndex);
            team.iCnt += bSpDungeon ? 1 : 0; // elsewhere they count when they come in
        }
    }

    /// <summary>The arena has no entrance: all stand on the field from the start.</summary>
    static void DressForArena(Team team, CharFSM unit, Outfit outfit)
    {
        unit.ResetStateRevive(true);
        unit.ResetStateSkill(true, true);
        outfit.Skills.ApplyTo(unit);
        var shares = DataMgr.constData.StartSkillTimes;
        unit.SetSkillStartTime(unit.iIndex < shares.Length ? shares[unit.iIndex] : 1);
        outfit.SetStats(unit);
        team.iCnt++;
        team.fForceImpr += unit.GetForceImprRate();
        unit.ResetBattle();
        unit.Active = true;
    }

    /// <summary>A base never moves and never strikes; its side falls with it.</summary>
    void DressBase(Team team, CharFSM unit, sEnemyData spawn)
    {
        unit.SetLocalScale(Global.MTYPE_Normal);
        SetLook(unit, "spawn", Art?.Base(team.Number));
        SetIdentity(team, unit, Global.CTYPE_NONE, Global.ATYPE_NONE, Global.PTYPE_NONE);
        unit.bSpawnObject = true;
        new SkillSet(-1, 0, -1, 0).ApplyTo(unit);
        unit.SetCharInfo(
            ibullet: -1, biatkpw: 0, bidefpw: 0, bihp: spawn.CurHp, icrtrate: 0, fcrtpow: 0, iavdrate: 0, fdamdec: 0, fatktime: Never, fatkrange: 0,
            fmovespd: 0, iatkcnt: 1);
        team.iCnt++;
        unit.Active = unit.hpBar.Node.Active = true;
    }

    Vector3 PlaceOf(Team team, int slot, float? x)
    {
        var isFriendly = team == friendly;
        if (bPvp)
            return new((isFriendly ? FPOS_X_Lefts : FPOS_X_Rights)[slot switch { < 2 => 0, < 5 => 1, _ => 2 }], FPOS_Ys[slot], FPOS_Ys[slot]);
        var y = Chance.Range(FPOS_YMin, FPOS_YMax);
        return new(x ?? (isFriendly ? FPOS_LEFT_X : FPOS_RIGHT_X), y, y); // who stands lower stands nearer
    }

    static void SetLook(CharFSM unit, string path, UnitArt? art)
    {
        unit.charPath = path;
        unit.SetCharacter(art?.Figure, art?.Controller, art?.Attack);
    }

    void SetIdentity(Team team, CharFSM unit, int ctype, int atype, int ptype)
    {
        unit.SetDungeon(bDungeon || bSpDungeon, bEvDungeon);
        unit.SetFrontRight(team == friendly);
        (unit.bChallange, unit.bPvp, unit.bSpawnObject) = (bChallange, bPvp, false);
        (unit.iCType, unit.iAType, unit.iPType) = (ctype, atype, ptype);
    }

    void ReturnArt()
    {
        foreach (var (path, isLarge, hasVoice) in taken)
        {
            Art?.Return(path, isLarge);
            if (hasVoice)
                Art?.ReturnVoice(path);
        }
        taken.Clear();
    }
}
