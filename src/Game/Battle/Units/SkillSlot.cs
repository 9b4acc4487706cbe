namespace Game;

/// <summary>A place for a skill: a unit has one each for its own active and passive skill, and for those of its partner.</summary>
/// <param name="kind">How screens call it: 0 for the own passive skill, 1 for the active one, 2 for the partner's.</param>
sealed class SkillSlot(int kind)
{
    public int Kind => kind;

    /// <summary>Its row of the skill table, and its level from 0; -1 when there is none.</summary>
    public int iSkill = -1, iLevel = -1;

    /// <summary>Seconds of its cooldown: as the table has them, after all cuts, and those that are left.</summary>
    public float fInitReuseTime, fReuseTime, fReuseTick = -1;

    /// <summary>An active skill waits for its chance.</summary>
    public bool bAvail;

    /// <summary>Uses of a limited skill, or how often a growing bonus has grown.</summary>
    public int iStageCnt;

    /// <summary>Hits since a passive skill last had its turn.</summary>
    public int iAtkCntCur;

    /// <summary>A bonus that grows with what happens, and its seconds left if it ends by itself.</summary>
    public float fIncRate, fIncTime;

    /// <summary>The passive skill that acts, -1 for none.</summary>
    public int Held => iLevel >= 0 ? iSkill : -1;

    public SkillValues Values => new(iSkill, iLevel);

    public bool IsCool => fReuseTick <= 0;

    /// <summary>So strong that no bonus brings them back sooner, only what ends every cooldown.</summary>
    public bool IsUncut => iSkill is Global.Actv_Acid or Global.Actv_CollSu2;

    /// <summary>Whose first use in a battle has to wait for the whole cooldown.</summary>
    public bool StartsLate => IsUncut || iSkill == Global.Pasv_MagicCocoon;

    /// <param name="ilevel">From 1; 0 switches the skill off.</param>
    /// <param name="fcut">What cooldowns are multiplied with.</param>
    /// <param name="fleft">Seconds left from another stage. Without it a cooldown of the last battle goes on, if it is shorter.</param>
    public void Set(int iskill, int ilevel, float freuse, float fcut, float? fleft = null)
    {
        (iSkill, iLevel, fInitReuseTime) = (iskill, ilevel - 1, freuse);
        Cut(fcut);
        if (StartsLate)
            fReuseTick = fReuseTime;
        else if (fleft is { } left)
            fReuseTick = left;
        else
            Limit();
        bAvail = fReuseTick == 0;
    }

    public void Clear() => (iSkill, fReuseTick, bAvail) = (-1, -1, false);

    public void Cut(float fcut) => fReuseTime = IsUncut ? fInitReuseTime : fInitReuseTime * fcut;

    /// <summary>Starts a cooldown that doesn't run, or is longer than the skill's own.</summary>
    public void Limit()
    {
        if (fReuseTick >= 0 && fReuseTick <= fReuseTime)
            return;
        (fReuseTick, bAvail) = (fReuseTime, false);
    }

    /// <summary>Takes back what it has gathered.</summary>
    public void Forget() => (iStageCnt, fIncRate, fIncTime) = (0, 0, 0);
}
