namespace Game;

/// <summary>The skills that the unit carries, and their cooldowns.</summary>
public partial class CharFSM
{
    readonly SkillSlot active = new(1), passive = new(0), kanoActive = new(2), kanoPassive = new(2);

    /// <summary>The unit's own before its partner's, as everywhere.</summary>
    readonly SkillSlot[] slots, actives, passives;

    /// <summary>How much faster skills come back to a unit without an account.</summary>
    float fSRTimeAdd;

    float CooldownCut => HasAccount ? SRTimeMgr.Instance.GetDecPercent(iCharIndex, false) : 1 / (fSRTimeAdd + 1);

    /// <summary>Comes before the partner's skill, and both before the stats.</summary>
    /// <param name="fsrtimeadd">How much faster skills come back.</param>
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, float fsrtimeadd)
        => SetSkill(ipassive, ipassivelevel, fpsvreuse, iactive, iactivelevel, factivereuse, null, fsrtimeadd);

    /// <param name="iactivereuse">Seconds left from an earlier stage.</param>
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, int? iactivereuse, float fsrtimeadd)
    {
        fSRTimeAdd = fsrtimeadd;
        active.Set(iactive, iactivelevel, factivereuse, CooldownCut, iactivereuse);
        passive.Set(ipassive, ipassivelevel, fpsvreuse, CooldownCut);
        marks.Show("ImPhysic", ipassive == Global.Pasv_ImPhysic);
        marks.Show("ImMagic", ipassive == Global.Pasv_ImMagic);
    }

    /// <param name="iskilltype"><see cref="Global.SKILL_PASV"/> or anything else for an active one.</param>
    /// <param name="iskillreuse">Seconds left from an earlier stage.</param>
    public void SetKanoSkill(int iskilltype, int iskillindex, int iskilllevel, float fskillreuse, float? iskillreuse = null)
    {
        var (slot, other) = iskilltype == Global.SKILL_PASV ? (kanoPassive, kanoActive) : (kanoActive, kanoPassive);
        slot.Set(iskillindex, iskilllevel, fskillreuse, CooldownCut, iskillreuse);
        other.Clear();
    }

    /// <summary>The partner came, grew or left in the middle of a battle.</summary>
    public void SetKanoSkillLv(int iskilllevel)
    {
        foreach (var slot in slots)
            if (slot.Kind == kanoActive.Kind && slot.iSkill >= 0) // an empty one would get the cooldown of the former skill
            {
                slot.iLevel = iskilllevel - 1;
                slot.Limit();
            }
    }

    /// <summary>Begins with a share of each cooldown.</summary>
    public void SetSkillStartTime(float fstarttime)
    {
        foreach (var slot in slots)
        {
            if (slot.iSkill < 0)
                continue;
            slot.fReuseTick = slot.fReuseTime * fstarttime;
            slot.bAvail = slot.fReuseTick == 0;
            ReportTime(slot);
        }
    }

    /// <summary>New lengths of the cooldowns; those that run go on as they are.</summary>
    public void UpdateCharSRTime()
    {
        foreach (var slot in slots)
            slot.Cut(CooldownCut);
    }

    /// <summary>Seconds left, each begun one in full.</summary>
    public int GetReuseActive() => (int)MathF.Ceiling(active.fReuseTick);
    public int GetReuseKano() => (int)MathF.Ceiling((kanoPassive.iSkill >= 0 ? kanoPassive : kanoActive).fReuseTick);

    /// <summary>Shortens the cooldowns that run.</summary>
    /// <param name="bforce">Also those that are <see cref="SkillSlot.IsUncut"/>.</param>
    public void DecActiveReuseTime(float fdectime, bool bforce, bool bincludedead, int iskillindex)
    {
        if (!Fights)
            return;
        marks.Add(Cause.Cooldown, iskillindex);
        // A skill that goes off in here can start another cooldown, which must stay whole.
        Span<bool> runs = stackalloc bool[slots.Length];
        for (var i = 0; i < slots.Length; i++)
            runs[i] = !slots[i].IsCool && (bforce || !slots[i].IsUncut);
        for (var i = 0; i < slots.Length; i++)
            if (runs[i])
                Shorten(slots[i], fdectime);
    }

    /// <summary>An active skill that is ready by that goes off at once; a passive one waits for its occasion.</summary>
    void Shorten(SkillSlot slot, float time)
    {
        slot.fReuseTick = Math.Max(slot.fReuseTick - time, 0);
        if (slot.IsCool && actives.Contains(slot))
            Ready(slot);
        else
            ReportTime(slot);
    }

    /// <summary>The share of its cooldown after which an active skill first comes in a battle.</summary>
    const float FirstShare = 0.5f;

    void ResetCooldowns(bool all)
    {
        RestartLate();
        if (!all)
            return;
        if (active.iSkill == Global.Actv_DashMow)
            (active.fReuseTick, active.bAvail) = (0, true);
        else if (!active.StartsLate)
            (active.fReuseTick, active.bAvail) = (FirstShare * active.fReuseTime, false);
        ReportTime(active);
        if (!kanoActive.StartsLate)
            Restart(kanoActive);
    }

    void RestartLate()
    {
        foreach (var slot in slots)
            if (slot.StartsLate)
                Restart(slot);
    }

    void Restart(SkillSlot slot)
    {
        (slot.fReuseTick, slot.bAvail) = (slot.fReuseTime, false);
        ReportTime(slot);
    }

    void Ready(SkillSlot slot)
    {
        (slot.fReuseTick, slot.bAvail) = (0, true);
        ReportTime(slot);
        CheckSkill(slot);
    }

    /// <summary>A skill that the unit doesn't have leaves its place on the screen to the partner's other one.</summary>
    void ReportTime(SkillSlot slot)
    {
        if (slot.iSkill >= 0)
            battleMgr.UpdateCharSkillTime(iTeam, iIndex, slot.Kind, slot.fReuseTick, slot.fReuseTime);
    }

    bool Holds(int ipassive) => passive.Held == ipassive || kanoPassive.Held == ipassive;

    void ShowSkill(SkillSlot skill) => battleMgr.ShowSkillText(GetDmgTrfPos(), skill.iSkill);
}
