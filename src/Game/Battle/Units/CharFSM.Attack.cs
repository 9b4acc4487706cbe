namespace Game;

/// <summary>
/// Normal attacks. They hit at the events of the figure's clip. Passive skills act once for each attack. They count the events for this, so they act
/// more rarely with a substitute figure, whose clip has a single event.
/// </summary>
public partial class CharFSM
{
    /// <summary>
    /// Share of damage that passive skills add to the next normal hits. A rule: it stays for later battles, until another character takes the slot.
    /// </summary>
    float fAddDamPsv;

    /// <summary>Handles the events of the figure's clips. The game's own figures only use "AttackFire" and "skill".</summary>
    public override bool HandleCue(string name, int value)
    {
        switch (name)
        {
            case "AttackSound": battleMgr.PlayAttackSound(asAttack); return true;
            case "AttackFire" or "attack": AttackFire(); return true;
            case "skill": SkillFire(); return true;
            default: return false;
        }
    }

    void AttackFire()
    {
        if (state == eState.Skill)
        {
            SkillFire();
            return;
        }
        if (state != eState.Attack)
            return;
        battleMgr.PlayAttackSound(asAttack);
        if (ownPassive.UsableSkill == Global.Pasv_PenetForce)
            fAddDamPsv = LowHealthBonus(ownPassive);
        if (kanoPassive.UsableSkill == Global.Pasv_PenetForce)
            fAddDamPsv += LowHealthBonus(kanoPassive); // a rule: as a partner skill, its bonus grows with each hit on a weakened target
        var isSubstituteFigure = !bSamePath;
        var shotsInEvent = isSubstituteFigure ? iAtkCnt : 1; // its clip has a single event for all hits
        for (var shot = 0; shot < shotsInEvent; shot++)
        {
            // Calculated for each shot, because the one before can have changed the unit's attack.
            var damage = fAddDamPsv > 0 ? Times(biAtkNormal, 1 + fAddDamPsv) : biAtkNormal;
            battleMgr.FireBullet(iBulletType, AttackWith(damage), iTargetIndex);
        }

        var isVictimAlive = HasTarget;
        if (!isVictimAlive)
            SearchTarget(); // the new target wasn't hit, so isVictimAlive stays false
        foreach (var pasv in passives)
        {
            pasv.iAtkCntCur++;
            var isAttackComplete = pasv.iAtkCntCur >= iAtkCnt;
            if (!isAttackComplete)
                continue;
            pasv.iAtkCntCur = 0;
            isVictimAlive = OnPasvAttack(pasv, isVictimAlive);
        }
    }

    /// <summary>Deals the hit of <see cref="Global.Actv_DashMow"/>, the skill with which the unit runs to its target.</summary>
    void SkillFire()
    {
        var dash = Array.Find(actives, static skill => skill.Index == Global.Actv_DashMow);
        if (dash == null)
            return;
        battleMgr.PlayAttackSound(asAttack);
        battleMgr.UseSkill(Global.Actv_DashMow, CasterValuesFor(dash) with { faddpow = GetCharAcPow() });
    }

    float LowHealthBonus(SkillSlot pasv)
    {
        var lowHealth = pasv.Values.BaseF1;
        return battleMgr.GetTargetHp(iTeam, iTargetIndex) <= lowHealth ? pasv.Values.F0 : 0;
    }

    /// <summary>Lets a passive skill act after an attack.</summary>
    /// <param name="isVictimAlive">Whether the unit that was hit still lives.</param>
    /// <returns>Whether it lives afterwards.</returns>
    bool OnPasvAttack(SkillSlot pasv, bool isVictimAlive)
    {
        if (pasv.UsableSkill < 0)
            return isVictimAlive;
        var skill = pasv.UsableSkill;
        var values = pasv.Values;
        switch (skill)
        {
            case Global.Pasv_Reload when Roll.Percent(values.I1) && !ownActive.IsCooldownOver:
                ShowSkill(pasv);
                DecActiveReuseTime(values.I0, bforce: false, bincludedead: false, NoMark);
                break;
            case Global.Pasv_AddDamage:
                fAddDamPsv = 0;
                if (!Roll.Percent(values.I0))
                    break;
                ShowSkill(pasv);
                fAddDamPsv = values.F0;
                break;
            case Global.Pasv_Lightning when isVictimAlive && Roll.Percent(values.I0):
                ShowSkill(pasv);
                battleMgr.UseSkill(skill, CasterValuesFor(pasv));
                break;
            case Global.Pasv_HeartPop when isVictimAlive && Roll.Percent(values.I0):
                ShowSkill(pasv);
                battleMgr.DecTargetSpd(iTeam, iTargetIndex, values.F0, values.Time, NoMark);
                battleMgr.DecTargetMov(iTeam, iTargetIndex, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_CursedHand or Global.Pasv_DecImmune when isVictimAlive && Roll.Percent(values.I0):
                ShowSkill(pasv);
                battleMgr.DecTargetDef(iTeam, iTargetIndex, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_Lethargy when Roll.Percent(values.I0): // also weakens the next target, if the last one is dead
                ShowSkill(pasv);
                battleMgr.DecTargetAtk(iTeam, iTargetIndex, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_BobbingGame when isVictimAlive:
                var isKilled = battleMgr.SetTargetDie(iTeam, iTargetIndex, values.I0, imaxrate: values.BaseI1, Global.MTYPE_Middle, skill);
                if (!isKilled)
                    break;
                SearchTarget();
                return false;
            case Global.Pasv_Picnic or Global.Pasv_BloodyHill or Global.Pasv_SeaFreg or Global.Pasv_FrozenTime or Global.Pasv_Parfait
                or Global.Pasv_WorkHolic or Global.Pasv_Vacance or Global.Pasv_Weekmaid or Global.Pasv_ThisWorld when pasv.IsCooldownOver:
                RestartCooldown(pasv);
                ShowSkill(pasv);
                OnPasvReady(pasv);
                break;
        }
        return isVictimAlive;
    }

    /// <summary>Uses a passive skill with the first hit after its cooldown.</summary>
    void OnPasvReady(SkillSlot pasv)
    {
        var skill = pasv.UsableSkill;
        var values = pasv.Values;
        switch (skill)
        {
            case Global.Pasv_Picnic:
                battleMgr.DecMovAll(iTeam, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_BloodyHill:
                battleMgr.DecDefAll(iTeam, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_Weekmaid:
                battleMgr.DecMovAll(iTeam, Standstill, values.Time, skill);
                break;
            case Global.Pasv_WorkHolic or Global.Pasv_ThisWorld:
                IncAtk(values.F0, values.Time, skill);
                IncDef(values.F0, values.Time, skill);
                if (skill == Global.Pasv_ThisWorld)
                    IncHP(values.F0, values.Time, skill);
                break;
            default:
                battleMgr.UseSkill(skill, CasterValuesFor(pasv));
                break;
        }
    }
}
