using static Game.Global;

namespace Game;

/// <summary>The operator's skills. They act for the friendly side, with the strength of its best fighter.</summary>
public partial class BattleMgr
{
    /// <summary>Until the first bolts strike.</summary>
    const float BoltDelay = 0.4f;

    /// <summary>With each battle, and when the operator puts one on.</summary>
    public void PreparePlayerSkills()
    {
        for (var slot = 0; slot < sPlayerSKillSlot.Count; slot++)
            if (DataMgr.playerskillslotData?[slot] is >= 0 and var skill)
                PrepareSkill(Actv_Heri + skill);
    }

    /// <summary>Conditions and cooldown are the button's.</summary>
    /// <param name="iskillindex"><see cref="Actv_Heri"/> and those that follow.</param>
    public void UseSkillPlayer(int iskillindex)
    {
        var row = DataMgr.playerskillDataList![iskillindex - Actv_Heri];
        Attack blow = new(TEAM_FRIENDLY, -1, CTYPE_NONE, ATYPE_NONE, 0, 1, 1, GetTeamHighAtk(TEAM_FRIENDLY));
        Cast cast = new(blow, 0, default, faddpow: OSkillMgr.Instance.fTotalPercent);
        SkillValues values = new(new sSkillData { BaseValueF = [row.BaseValueF, 0], BaseTime = row.BaseTime }, 0);

        var isPlayed = PlaySkill(SkillUses.All[iskillindex], new(this, cast, values), -1);
        if (iskillindex == Actv_Thunder)
            Later(KillOneMonster, BoltDelay);
        if (!isPlayed)
            return;
        foreach (var unit in friendly.All)
            switch (iskillindex)
            {
                case Actv_PhysicalUp: unit.IncHP(row.BaseValueF, row.BaseTime, iskillindex); break;
                case Actv_OffrnsePower: unit.IncAtk(row.BaseValueF, row.BaseTime, iskillindex); break;
                case Actv_OffenseSpeed: unit.IncSpd(row.BaseValueF, row.BaseTime, iskillindex); break;
            }
    }

    /// <summary>Only one of the common ones can fall this way.</summary>
    void KillOneMonster()
    {
        List<CharFSM> common = [];
        foreach (var foe in enemy.Units)
            if (foe.iMType == MTYPE_Normal)
                common.Add(foe);
        if (common.Count > 0)
            common[Engine.Chance.Range(0, common.Count)].DieChar(-1);
    }
}
