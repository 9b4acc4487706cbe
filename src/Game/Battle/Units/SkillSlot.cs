namespace Game;

/// <summary>
/// A slot for a skill. A unit has four: one each for its own active and passive skill, and two for its partner skill, which is either active or
/// passive. The partner skill counts only while the character is one of the player's partners.
/// </summary>
/// <param name="kind">Its place on the screens, one of <c>Global.SKILL_...</c>. The two slots for the partner skill share one.</param>
sealed class SkillSlot(int kind)
{
    public int Kind => kind;

    /// <summary>Row of the skill table, -1 when there is no skill.</summary>
    public int Index = -1;

    /// <summary>Level from 0. -1 when the skill is switched off.</summary>
    public int Level = -1;

    /// <summary>Length of the cooldown in the table, in seconds.</summary>
    public float BaseCooldown;

    /// <summary>Length of the cooldown with all bonuses.</summary>
    public float Cooldown;

    /// <summary>
    /// Seconds left of the cooldown, 0 or less when it is over. One that has run out is mostly a little below 0, and one that a skill has ended is exactly 0.
    /// Keep this difference, because <see cref="StartOrLimitCooldown"/> restarts only those below 0.
    /// </summary>
    public float CooldownLeft = -1;

    /// <summary>An active skill is ready to be used.</summary>
    public bool IsReady;

    /// <summary>How often a limited skill was used, or a growing bonus has grown.</summary>
    public int TimesUsed;

    /// <summary>Events of the current normal attack. The passive skill acts when there are as many as the attack has hits.</summary>
    public int iAtkCntCur;

    public float GatheredBonus;

    /// <summary>Seconds left of this bonus, if it ends by itself.</summary>
    public float BonusTimeLeft;

    public int UsableSkill => Level >= 0 ? Index : -1;

    public SkillValues Values => new(Index, Level);

    public bool IsCooldownOver => CooldownLeft <= 0;

    /// <summary>Bonuses don't shorten the cooldown of these strong skills. Only what ends all cooldowns does.</summary>
    public bool HasFixedCooldown => Index is Global.Actv_Acid or Global.Actv_CollSu2;

    /// <summary>The first use in a battle has to wait for the whole cooldown.</summary>
    public bool StartsLate => HasFixedCooldown || Index == Global.Pasv_MagicCocoon;

    /// <param name="ilevel">Level from 1; 0 switches the skill off.</param>
    /// <param name="fleft">Seconds left from another stage. Without it a cooldown of the last battle goes on, if it is shorter.</param>
    public void Set(int iskill, int ilevel, float freuse, float factor, float? fleft = null)
    {
        Index = iskill;
        Level = ilevel - 1;
        BaseCooldown = freuse;
        SetCooldownFactor(factor);
        if (StartsLate)
            CooldownLeft = Cooldown;
        else if (fleft is { } left)
            CooldownLeft = left;
        else
            StartOrLimitCooldown();
        IsReady = CooldownLeft == 0;
    }

    public void Clear()
    {
        Index = -1;
        CooldownLeft = -1;
        IsReady = false;
    }

    public void SetCooldownFactor(float factor) => Cooldown = HasFixedCooldown ? BaseCooldown : BaseCooldown * factor;

    public void StartOrLimitCooldown()
    {
        if (CooldownLeft >= 0 && CooldownLeft <= Cooldown)
            return;
        CooldownLeft = Cooldown;
        IsReady = false;
    }

    public void ResetCounters() => (TimesUsed, GatheredBonus, BonusTimeLeft) = (0, 0, 0);
}
