using System.Numerics;

namespace Game;

/// <summary>Passive skills that react to events of the battle.</summary>
public partial class CharFSM
{
    /// <summary>
    /// Seconds after a sniper's shot for which the camera isn't told where the fighting is. It shows his target for longer, because it waits before it
    /// returns.
    /// </summary>
    const float SnipeView = 0.1f;

    /// <summary>Distance from the opposing base at which a sniper's shot starts. It is the same wherever he stands.</summary>
    const float SnipeDistance = 1;

    bool IsInStage => !bDungeon && !bChallange && !bPvp;

    void OnPasvStartBattle()
    {
        if (!IsFighting)
            return;
        var isSniper = ownPassive.UsableSkill is Global.Pasv_Sniper or Global.Pasv_Sniper2;
        if (isSniper && !IsInStage)
            return; // snipers only shoot in stages. A rule: elsewhere a sniper's partner skill doesn't act either
        foreach (var pasv in passives)
            switch (pasv.UsableSkill)
            {
                case Global.Pasv_SummSun when pasv.TimesUsed < pasv.Values.I1:
                    pasv.TimesUsed++;
                    ShowSkill(pasv);
                    battleMgr.UseSkill(Global.Pasv_SummSun, CasterValuesFor(pasv));
                    break;
                case Global.Pasv_TunaGhost when pasv.TimesUsed < pasv.Values.I0 && Roll.Percent(pasv.Values.I1):
                    pasv.TimesUsed++;
                    battleMgr.UseSkill(Global.Pasv_TunaGhost, CasterValuesFor(pasv));
                    break;
                case Global.Pasv_Sniper or Global.Pasv_Sniper2 when IsInStage && Roll.Percent(pasv.Values.I1):
                    Snipe(pasv);
                    break;
            }
    }

    void Snipe(SkillSlot pasv)
    {
        var slot = battleMgr.GetTargetSpawn(iTeam);
        if (slot < 0)
            return;
        var place = battleMgr.GetTargetPos(iTeam, slot);
        battleMgr.MoveCam(place, SnipeView);
        ShowSkill(pasv);
        // A sniper's shot has the level of his active skill. Fired by a partner skill, it has the level of that skill.
        var level = pasv == ownPassive ? ownActive.Level : pasv.Level;
        var start = place + new Vector3(GetPosition().X > place.X ? SnipeDistance : -SnipeDistance, 0, 0);
        battleMgr.UseSkill(Global.Actv_DeclareDeath, new(AttackWith(biAtk), level, v3pos: start, itarget: slot));
    }

    /// <summary>Called when a unit of the own side has died.</summary>
    public void OnPasvFriendlyDie()
    {
        if (IsDead())
            return;
        foreach (var pasv in passives)
            if (pasv.UsableSkill is Global.Pasv_ProtectSanta or Global.Pasv_ProtectAngel && pasv.IsCooldownOver)
            {
                RestartCooldown(pasv);
                ShowSkill(pasv);
                battleMgr.SetTargetHealAll(iTeam, pasv.Values.F0, pasv.UsableSkill);
            }
    }

    /// <summary>Called when a unit of the other side has died.</summary>
    public void OnPasvEnemyDie()
    {
        if (IsDead())
            return;
        foreach (var pasv in passives)
            switch (pasv.UsableSkill)
            {
                case Global.Pasv_EqualExchange when hpBar.GetValue() > pasv.Values.F0:
                    pasv.TimesUsed++;
                    pasv.GatheredBonus = pasv.Values.F1 * pasv.TimesUsed;
                    SetDamagePureHpRate(pasv.Values.F0);
                    UpdateCharAtk();
                    break;
                case Global.Pasv_ContractDevil:
                    pasv.TimesUsed = Math.Min(pasv.TimesUsed + 1, pasv.Values.I0);
                    pasv.GatheredBonus = pasv.Values.F0 * pasv.TimesUsed;
                    pasv.BonusTimeLeft = pasv.Values.Time;
                    UpdateCharAtk();
                    UpdateCharMov();
                    break;
            }
    }

    void OnPasvAvoid()
    {
        foreach (var pasv in passives)
            if (pasv.UsableSkill == Global.Pasv_Dash && pasv.TimesUsed < pasv.Values.I0)
            {
                pasv.TimesUsed++;
                pasv.GatheredBonus = pasv.Values.F0 * pasv.TimesUsed;
                UpdateCharAtk();
            }
    }

    /// <summary>Bonus on attack and defence that this unit gives to each unit of its side.</summary>
    public float GetForceImprRate() => PassiveBonusOf(ForceSkills, addsPartnerSkill: true);

    public void SetForceImpr(float frate)
    {
        fForceImpr = frate;
        UpdateCharAtk();
        UpdateCharDef();
    }

    /// <param name="icnt">Number of units in the middle row of its side.</param>
    public void SetAbsoluteGrasp(int icnt)
    {
        fAbsoluteGrasp = PassiveBonusOf(GraspSkills, addsPartnerSkill: true) * icnt;
        UpdateCharAtk();
    }

    static readonly int[] ForceSkills = [Global.Pasv_ForceImpr], GraspSkills = [Global.Pasv_AbsoluteGrasp];

    /// <summary>Plays the part of <see cref="Global.Actv_TunaRain"/> that hits this unit: damage and less defence.</summary>
    public void PlayTunaRain(Attack attack, float fdecdef, float ftime, float fdelay)
    {
        var rain = marks.EffectOf(UnitMarks.TunaRain);
        rain.PresetBuff(ibuffnum: 1, ftime, fdecdef);
        rain.PlaySkill(attack, new(this), fdelay);
    }

    /// <summary>Plays the bomb of <see cref="Global.Actv_CoconutBomb"/> that hits this unit: it lowers prime stats and can stun.</summary>
    /// <param name="ipercent">Chance of the stun.</param>
    /// <param name="ftime">Seconds for which the stats are lower.</param>
    /// <param name="ftime2">Seconds of the stun.</param>
    public void PlayCoconutBomb(Attack attack, float fdecprime, int ipercent, float ftime, float ftime2, float fdelay)
    {
        var bomb = marks.EffectOf(UnitMarks.CoconutBomb);
        bomb.PresetBuff(ibuffnum: 1, ftime, fdecprime);
        bomb.PresetSubEfc(isubnum: 1, ipercent, ftime2);
        bomb.PlaySkill(attack, new(this), fdelay);
    }
}
