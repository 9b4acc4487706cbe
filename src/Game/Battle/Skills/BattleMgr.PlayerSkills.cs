using Engine;
using static Game.Global;

namespace Game;

/// <summary>The operator's skills. They act for the friendly side, with the highest attack of its units.</summary>
public partial class BattleMgr
{
    /// <summary>Seconds from the use of <see cref="Actv_Thunder"/> to its first bolts.</summary>
    const float BoltDelay = 0.4f;

    /// <summary>How far before the party the owl, <see cref="Actv_Heri"/>, hits: the width of the box of its effect.</summary>
    const float OwlReach = 430 * BattleField.FigureScale;

    /// <summary>Loads the effects of the operator's equipped skills ahead. Called for each battle, and when a skill is equipped.</summary>
    public void PreloadPlayerSkills()
    {
        for (var slot = 0; slot < sPlayerSKillSlot.Count; slot++)
        {
            var skill = DataMgr.playerskillslotData?[slot] ?? -1;
            if (skill >= 0)
                PreloadSkill(Actv_Heri + skill);
        }
    }

    /// <summary>Uses a skill of the operator. <see cref="SkillMgr"/> checks conditions and cooldown before.</summary>
    /// <param name="iskillindex">Number of the skill: <see cref="Actv_Heri"/> or one that follows it.</param>
    public void UseOperatorSkill(int iskillindex)
    {
        var row = DataMgr.playerskillDataList[iskillindex - Actv_Heri];
        var blow = Attack.Neutral(TEAM_FRIENDLY, iindex: -1, GetTeamHighAtk(TEAM_FRIENDLY), defenceShare: 1);
        CasterValues caster = new(blow, iskilllevel: 0, v3pos: default, faddpow: OSkillMgr.Instance.fTotalPercent);
        sSkillData asUnitSkill = new() { BaseValueF = [row.BaseValueF, 0], BaseTime = row.BaseTime }; // effects take their values from such a row
        SkillValues values = new(asUnitSkill, iskilllevel: 0);

        var isPlayed = PlaySkill(SkillUses.All[iskillindex], new(this, caster, values), cause: CharFSM.NoMark);
        if (iskillindex == Actv_Thunder)
            Later(KillOneMonster, BoltDelay); // even if no effect was free to show it
        if (!isPlayed)
            return; // all effects of the skill are in use, so it is lost
        // The cues of these three skills only show them. What the other skills do to units comes from their cues, and shows no mark.
        foreach (var unit in friendly.Living)
            switch (iskillindex)
            {
                case Actv_PhysicalUp: unit.IncHP(row.BaseValueF, row.BaseTime, iskillindex); break;
                case Actv_OffrnsePower: unit.IncAtk(row.BaseValueF, row.BaseTime, iskillindex); break;
                case Actv_OffenseSpeed: unit.IncSpd(row.BaseValueF, row.BaseTime, iskillindex); break;
            }
    }

    /// <summary>Whether several monsters are so near that <see cref="Actv_Heri"/> would hit them.</summary>
    public bool IsCrowded()
    {
        var reach = GetFrontestTeamPos(TEAM_FRIENDLY).X + OwlReach;
        var monstersInReach = 0;
        foreach (var monster in enemy.LivingWithoutBase)
            if (monster.GetPosition().X < reach)
                monstersInReach++;
        return monstersInReach > 1;
    }

    void KillOneMonster()
    {
        List<CharFSM> normalMonsters = [];
        foreach (var foe in enemy.LivingWithoutBase)
            if (foe.iMType == MTYPE_Normal)
                normalMonsters.Add(foe);
        if (normalMonsters.Count > 0)
            normalMonsters[GameRandom.Range(0, normalMonsters.Count)].DieChar(iskillindex: -1);
    }
}
