namespace Game;

/// <summary>The skills that the unit carries, and their cooldowns.</summary>
public partial class CharFSM
{
    readonly SkillSlot
        ownActive = new(Global.SKILL_ACTV), ownPassive = new(Global.SKILL_PASV),
        kanoActive = new(Global.SKILL_KANO), kanoPassive = new(Global.SKILL_KANO);

    /// <summary>In each, the unit's own skill comes before its partner skill. Rules in which only one of the two counts rely on this order.</summary>
    readonly SkillSlot[] slots, actives, passives;

    /// <summary>The slot that has the partner skill. At most one of the two is in use.</summary>
    SkillSlot PartnerSlot => kanoPassive.Index >= 0 ? kanoPassive : kanoActive;

    /// <summary>Bonus on the speed of cooldowns, for units without the account's bonuses.</summary>
    float fSRTimeAdd;

    /// <summary>
    /// Factor of the length of cooldowns. Keep both formulas: a bonus is subtracted from 1, but in the arena the length is divided by 1 + the bonus.
    /// </summary>
    float CooldownFactor => UsesAccountBonuses ? SRTimeMgr.Instance.GetDecPercent(iCharIndex, bpvp: false) : 1 / (fSRTimeAdd + 1);

    /// <summary>
    /// Sets the unit's own skills. Must be called before <see cref="SetKanoSkill"/>, which uses the same bonus on cooldowns, and both before the stats
    /// are set, because passive skills raise them.
    /// </summary>
    /// <param name="fsrtimeadd">Bonus on the speed of cooldowns: their lengths are divided by 1 + this.</param>
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, float fsrtimeadd)
        => SetSkill(ipassive, ipassivelevel, fpsvreuse, iactive, iactivelevel, factivereuse, iactivereuse: null, fsrtimeadd);

    /// <param name="factivereuse">Length of the active skill's cooldown in seconds.</param>
    /// <param name="iactivereuse">Seconds that an earlier stage left of this cooldown.</param>
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, int? iactivereuse, float fsrtimeadd)
    {
        fSRTimeAdd = fsrtimeadd;
        ownActive.Set(iactive, iactivelevel, freuse: factivereuse, CooldownFactor, fleft: iactivereuse);
        ownPassive.Set(ipassive, ipassivelevel, fpsvreuse, CooldownFactor);
        marks.Show("ImPhysic", ipassive == Global.Pasv_ImPhysic);
        marks.Show("ImMagic", ipassive == Global.Pasv_ImMagic);
    }

    /// <param name="iskilltype"><see cref="Global.SKILL_PASV"/> or anything else for an active one.</param>
    /// <param name="fskillreuse">Length of the cooldown in seconds.</param>
    /// <param name="iskillreuse">Seconds that an earlier stage left of it.</param>
    public void SetKanoSkill(int iskilltype, int iskillindex, int iskilllevel, float fskillreuse, float? iskillreuse = null)
    {
        var (slot, other) = iskilltype == Global.SKILL_PASV ? (kanoPassive, kanoActive) : (kanoActive, kanoPassive);
        slot.Set(iskillindex, iskilllevel, freuse: fskillreuse, CooldownFactor, fleft: iskillreuse);
        other.Clear();
    }

    /// <summary>Updates the level of the partner skill during a battle; 0 if the character isn't a partner.</summary>
    public void SetKanoSkillLv(int iskilllevel)
    {
        if (PartnerSlot.Index < 0)
            return; // an empty slot would start the cooldown of its former skill
        PartnerSlot.Level = iskilllevel - 1;
        PartnerSlot.StartOrLimitCooldown();
        // A passive partner skill can raise these chances, and the set-up has calculated them without it.
        UpdateCharCriticalRate();
        UpdateCharAvoidRate();
    }

    /// <summary>Starts all cooldowns with a share of their lengths.</summary>
    public void SetSkillStartTime(float fstarttime)
    {
        foreach (var slot in slots)
        {
            if (slot.Index < 0)
                continue;
            slot.CooldownLeft = slot.Cooldown * fstarttime;
            slot.IsReady = slot.CooldownLeft == 0;
            ReportCooldown(slot);
        }
    }

    /// <summary>Updates the lengths of the cooldowns. Those that run aren't changed.</summary>
    public void UpdateCharSRTime()
    {
        foreach (var slot in slots)
            slot.SetCooldownFactor(CooldownFactor);
    }

    /// <summary>Seconds left of the cooldown, rounded up.</summary>
    public int GetReuseActive() => (int)MathF.Ceiling(ownActive.CooldownLeft);
    public int GetReuseKano() => (int)MathF.Ceiling(PartnerSlot.CooldownLeft);

    /// <summary>Shortens the cooldowns that run.</summary>
    /// <param name="bforce">Also shortens the cooldowns with <see cref="SkillSlot.HasFixedCooldown"/>.</param>
    /// <param name="bincludedead">Not used: the cooldowns of dead units never change here.</param>
    public void DecActiveReuseTime(float fdectime, bool bforce, bool bincludedead, int iskillindex)
    {
        if (!IsFighting)
            return;
        marks.Add(EffectKind.Cooldown, iskillindex);
        // A skill that becomes ready acts at once and can start another cooldown. That one must not be shortened, so note first which ones run.
        Span<bool> isShortened = stackalloc bool[slots.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var canBeShortened = bforce || !slots[i].HasFixedCooldown;
            isShortened[i] = canBeShortened && !slots[i].IsCooldownOver;
        }
        for (var i = 0; i < slots.Length; i++)
            if (isShortened[i])
                ShortenCooldown(slots[i], fdectime);
    }

    /// <summary>Shortens a cooldown. An active skill that becomes ready is used at once; a passive one waits for its occasion.</summary>
    void ShortenCooldown(SkillSlot slot, float time)
    {
        slot.CooldownLeft = Math.Max(slot.CooldownLeft - time, 0);
        if (slot.IsCooldownOver && actives.Contains(slot))
            MakeReady(slot);
        else
            ReportCooldown(slot);
    }

    /// <summary>Share of its cooldown that the unit's own active skill has to wait for its first use in a battle.</summary>
    const float FirstShare = 0.5f;

    /// <param name="all">Restarts the cooldowns of all active skills, not only of those with <see cref="SkillSlot.StartsLate"/>.</param>
    void ResetCooldowns(bool all)
    {
        RestartLateCooldowns();
        if (!all)
            return;
        var shareLeft = ownActive switch
        {
            { Index: Global.Actv_DashMow } => 0,
            { StartsLate: true } => 1,
            _ => FirstShare,
        };
        ownActive.CooldownLeft = shareLeft * ownActive.Cooldown;
        ownActive.IsReady = shareLeft == 0;
        ReportCooldown(ownActive);
        if (!kanoActive.StartsLate)
            RestartCooldown(kanoActive); // a partner skill always has to wait for the whole cooldown
    }

    void RestartLateCooldowns()
    {
        foreach (var slot in slots)
            if (slot.StartsLate)
                RestartCooldown(slot);
    }

    void RestartCooldown(SkillSlot slot)
    {
        slot.CooldownLeft = slot.Cooldown;
        slot.IsReady = false;
        ReportCooldown(slot);
    }

    /// <summary>Ends the cooldown of an active skill, and uses the skill if that is possible now.</summary>
    void MakeReady(SkillSlot slot)
    {
        slot.CooldownLeft = 0;
        slot.IsReady = true;
        ReportCooldown(slot);
        CheckSkill(slot);
    }

    /// <summary>Reports a cooldown to the screen. Empty slots don't, because the two slots for the partner skill share one place there.</summary>
    void ReportCooldown(SkillSlot slot)
    {
        if (slot.Index >= 0)
            battleMgr.UpdateCharSkillTime(iTeam, iIndex, slot.Kind, slot.CooldownLeft, slot.Cooldown);
    }

    bool HasPassive(int ipassive) => ownPassive.UsableSkill == ipassive || kanoPassive.UsableSkill == ipassive;

    void ShowSkill(SkillSlot skill) => battleMgr.ShowSkillText(GetDmgTrfPos(), skill.Index);
}
