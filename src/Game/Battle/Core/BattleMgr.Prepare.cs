using System.Numerics;
using Engine;

namespace Game;

/// <summary>Prepares the unit of a slot for the next battle: position, art, skills and stats.</summary>
public partial class BattleMgr
{
    /// <summary>X positions of the front, middle and back row of each side in the arena.</summary>
    static readonly float[] FPOS_X_Lefts = [-0.4f, -0.6f, -0.8f], FPOS_X_Rights = [0.4f, 0.6f, 0.8f];

    /// <summary>Y position of each slot in the arena.</summary>
    static readonly float[] FPOS_Ys =
    [
        0.0225f, -0.0525f, // front row
        0.06f, -0.015f, -0.09f, // middle row
        0.06f, -0.015f, -0.09f, // back row
    ];

    /// <summary>Attack time of a base. It has no effect, as a base can't attack (<see cref="FSMBase.bCanAttack"/>).</summary>
    const float UnusedAttackTime = 9999999;

    static void ClearUnit(CharFSM unit)
    {
        unit.Active = unit.hpBar.Node.Active = false;
        unit.iCharIndex = -1;
        unit.ForgetStats();
    }

    /// <param name="startX">See <see cref="StartPositionOf"/>.</param>
    void PrepareUnit(Team team, CharFSM unit, UnitSetup setup, float? startX)
    {
        team.PlacedCount++;
        if (setup.Health <= 0)
        {
            // The unit died in an earlier stage.
            team.DeadSlots.Add(unit.iIndex);
            unit.SetCharHpForce(setup.Health);
            unit.SetStateForce(FSMBase.eState.Die); // otherwise its death would be counted again
            if (team == friendly)
                UpdateCharItem(unit.iIndex);
            return;
        }
        team.PlacedAlive++;
        if (setup.PType is >= Global.PTYPE_FRONT and <= Global.PTYPE_BACK)
            team.CountByRole[setup.PType]++;

        unit.SetLocalScale(setup.MType); // sets the rank, which decides the size
        unit.SetLocalPosition(StartPositionOf(team, unit.iIndex, startX));
        if (team == friendly && Art != null)
            (arAcVoiceBattle[unit.iIndex], arAcVoiceSkill[unit.iIndex]) = Art.TakeVoice(setup.Path);
        SetLook(unit, setup.Path, Art?.Take(setup.Path, setup.Weapon, setup.IsLarge));
        PreloadSkills(setup.Skills);
        if (Art != null)
            usedArt.Add((setup.Path, setup.IsLarge, team == friendly));
        SetIdentity(team, unit, setup.CType, setup.AType, setup.PType);
        unit.iCharIndex = setup.CharIndex;
        unit.bMoveAllAxis = setup.MovesAllAxes;

        if (bPvp)
            PrepareForArena(team, unit, setup);
        else
        {
            setup.Skills.ApplyTo(unit);
            setup.SetStats(unit);
            team.Queues[setup.QueueIndex].Add(unit.iIndex);
            if (bSpDungeon)
                team.LivingCount++; // other modes count units when they come in
        }
    }

    /// <summary>In the arena all units stand on the field from the start.</summary>
    static void PrepareForArena(Team team, CharFSM unit, UnitSetup setup)
    {
        // Removes what the last battle left on the unit.
        unit.ResetStateRevive(bresetskill: true);
        unit.ResetStateSkill(bresetskill: true, bresetskillcool: true);

        setup.Skills.ApplyTo(unit);
        unit.SetSkillStartTime(ArenaCooldownShare(unit.iIndex));
        setup.SetStats(unit);
        team.LivingCount++;
        team.fForceImpr += unit.GetForceImprRate();
        unit.ResetBattle();
        unit.Active = true;
    }

    /// <summary>The share of its cooldown that each skill of a unit in the arena has to wait before its first use.</summary>
    internal static float ArenaCooldownShare(int slot)
    {
        var shares = DataMgr.constData.StartSkillTimes;
        return slot < shares.Length ? shares[slot] : 1;
    }

    void PrepareBase(Team team, CharFSM unit, sEnemyData baseRow)
    {
        unit.SetLocalScale(Global.MTYPE_Normal);
        SetLook(unit, "spawn", Art?.BaseOf(team.Number));
        SetIdentity(team, unit, Global.CTYPE_NONE, Global.ATYPE_NONE, Global.PTYPE_NONE);
        unit.bSpawnObject = true;
        SkillSet.None.ApplyTo(unit);
        unit.SetCharInfo(
            ibullet: -1, biatkpw: 0, bidefpw: 0, bihp: baseRow.CurHp, icrtrate: 0, fcrtpow: 0, iavdrate: 0, fdamdec: 0,
            fatktime: UnusedAttackTime, fatkrange: 0, fmovespd: 0, iatkcnt: 1);
        team.LivingCount++;
        unit.Active = unit.hpBar.Node.Active = true;
    }

    /// <summary>Position at which a unit starts. Outside the arena it comes in from the edge of its side, unless <paramref name="startX"/> is set.</summary>
    Vector3 StartPositionOf(Team team, int slot, float? startX)
    {
        var isFriendly = team == friendly;
        if (bPvp)
        {
            var rows = isFriendly ? FPOS_X_Lefts : FPOS_X_Rights;
            var row = slot switch { < 2 => 0, < 5 => 1, _ => 2 }; // see FPOS_Ys
            return GroundPosition(rows[row], FPOS_Ys[slot]);
        }
        var edgeX = isFriendly ? FPOS_LEFT_X : FPOS_RIGHT_X;
        return GroundPosition(startX ?? edgeX, GameRandom.Range(FPOS_YMin, FPOS_YMax));
    }

    /// <summary>A position on the ground. Z equals Y, because a lower unit is nearer to the viewer.</summary>
    static Vector3 GroundPosition(float x, float y) => new(x, y, y);

    static void SetLook(CharFSM unit, string path, UnitArt? art)
    {
        unit.charPath = path;
        unit.SetCharacter(art?.Figure, art?.Clips, art?.AttackSound);
    }

    void SetIdentity(Team team, CharFSM unit, int ctype, int atype, int ptype)
    {
        unit.SetDungeon(bDungeon || bSpDungeon, bEvDungeon);
        unit.SetFrontRight(team == friendly);
        (unit.bChallange, unit.bPvp) = (bChallange, bPvp);
        unit.bSpawnObject = false;
        (unit.iCType, unit.iAType, unit.iPType) = (ctype, atype, ptype);
    }

    void ReturnArt()
    {
        foreach (var (path, isLarge, hasVoice) in usedArt)
        {
            Art?.Return(path, isLarge);
            if (hasVoice)
                Art?.ReturnVoice(path);
        }
        usedArt.Clear();
    }
}
