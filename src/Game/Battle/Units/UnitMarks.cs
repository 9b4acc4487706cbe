namespace Game;

/// <summary>Kinds of effects on a unit. The first are stats, in the order in which they are recalculated.</summary>
enum Cause { Atk, Def, HP, Crt, Avd, Spd, Mov, Shield, RateShield, Heal, HealOverTime, HarmOverTime, Cooldown, State, Charm, Revival }

/// <summary>The signs that show which effects work on a unit, such as a shield. Effects can share a sign: it stays until the last of them has ended.</summary>
sealed class UnitMarks(CharFSM unit, BattleMgr battle)
{
    readonly record struct Sign(string Name, bool Lasts = false, bool Sounds = false, float Delay = 0);

    sealed class Mark(SkillController effect)
    {
        public SkillController Effect => effect;
        public int Count;
    }

    static readonly Dictionary<(Cause Cause, int Skill), Sign> Signs = new()
    {
        [(Cause.Atk, Global.Actv_SwordAura)] = new("SwordAura", Lasts: true, Sounds: true),
        [(Cause.Atk, Global.Pasv_WorkHolic)] = new("WorkHolic", Lasts: true),
        [(Cause.Atk, Global.Actv_OffrnsePower)] = new("OffenceAurora"),
        [(Cause.Def, Global.Actv_ProtectiveBarrier)] = new("ProtectBarrier", Lasts: true, Sounds: true),
        [(Cause.Def, Global.Actv_BatBlood)] = new("BatDec", Lasts: true),
        [(Cause.Def, Global.Actv_PhysicalUp)] = new("NaturalForce"),
        [(Cause.HP, Global.Actv_PhysicalUp)] = new("NaturalForce"),
        [(Cause.Avd, Global.Actv_Twilight)] = new("TwilightBuff", Lasts: true),
        [(Cause.Avd, Global.Pasv_SeaFreg)] = new("SeaFreg"),
        [(Cause.Spd, Global.Actv_OffenseSpeed)] = new("SustainRecov"),
        [(Cause.Mov, Global.Pasv_Weekmaid)] = new("WeekMaid"),
        [(Cause.Mov, Global.Actv_BayoCharge)] = new("SustainRecovUp"),
        [(Cause.Shield, Global.Actv_HdProtectedBarrier)] = new("HdProtectBarrier", Lasts: true, Sounds: true),
        [(Cause.Shield, Global.Actv_ReflectBarrier)] = new("ReflectBarrier", Lasts: true),
        [(Cause.Shield, Global.Actv_ReflectBarrier2)] = new("ReflectBarrier", Lasts: true),
        [(Cause.Shield, Global.Actv_GuardBarrier)] = new("GuardBarrier", Lasts: true),
        [(Cause.Shield, Global.Actv_CollTa1)] = new("CollTa1", Lasts: true),
        [(Cause.Shield, Global.Actv_CollTa2)] = new("CollTa2", Lasts: true),
        [(Cause.Shield, Global.Actv_CollTa3)] = new("CollTa3", Lasts: true),
        [(Cause.Shield, Global.Pasv_Heroine)] = new("HeroineBarrier", Lasts: true),
        [(Cause.RateShield, Global.Pasv_ProtectGodns)] = new("ProtectGodns", Lasts: true, Sounds: true),
        [(Cause.Heal, Global.Pasv_ProtectAngel)] = new("RecoveryLight"),
        [(Cause.Heal, Global.Pasv_ProtectSanta)] = new("RecoveryLight"),
        [(Cause.Heal, Global.Actv_RecoveryLight)] = new("RecoveryLight"),
        [(Cause.Heal, Global.Actv_CallAngel)] = new("RecoveryLight"),
        [(Cause.Heal, Global.Actv_FirstAid)] = new("FirstAid"),
        [(Cause.Heal, Global.Actv_NaturalForce)] = new("NaturalForce"),
        [(Cause.Heal, Global.Actv_UncleanForce)] = new("UncleanForce"),
        [(Cause.Heal, Global.Pasv_ProtectGodns)] = new("ProtectGodnsHeal"),
        [(Cause.Heal, Global.Actv_CollSu3)] = new("CollSu3Heal"),
        [(Cause.Heal, Global.Actv_CollSu1)] = new("CollSu1"),
        [(Cause.Heal, Global.Pasv_Vacance)] = new("Vacance"),
        [(Cause.HealOverTime, Global.Actv_SustainRecoveryUp)] = new("SustainRecovUp"),
        [(Cause.HealOverTime, Global.Actv_SustainRecovery)] = new("SustainRecov"),
        [(Cause.HealOverTime, Global.Actv_VitalSea)] = new("VitalSeaHeal"),
        [(Cause.HarmOverTime, Global.Actv_Acid)] = new("AcidDam", Lasts: true, Delay: 0.6f),
        [(Cause.Cooldown, Global.Pasv_Parfait)] = new("Parfait"),
        [(Cause.Cooldown, Global.Pasv_SummSun)] = new("SummSun"),
        [(Cause.State, Global.Actv_DishKnock)] = new("DishKnockStun", Lasts: true),
        [(Cause.State, Global.Pasv_FrozenTime)] = new("FrozenTime"),
        [(Cause.Charm, Global.Pasv_MagicCocoon)] = new(Cocoon, Lasts: true),
        [(Cause.Revival, Global.Pasv_WonderReturn)] = new("WonderReturnRevive"),
        [(Cause.Revival, Global.Actv_CollSu2)] = new("CollSu2"),
        [(Cause.Revival, Global.Actv_CallAngel)] = new("CallAngelRevive"),
    };

    /// <summary>Signs that stay when the unit dies: a charm that will revive it, and a rain that still falls.</summary>
    public const string Cocoon = "MagicCocoon", TunaRain = "TunaRain";

    /// <summary>The effect of <see cref="Global.Actv_CoconutBomb"/> on each unit that it hits.</summary>
    public const string CoconutBomb = "CoconutBomb";

    /// <summary>Names of all signs, and whether each stays until it is stopped.</summary>
    public static IEnumerable<(string Name, bool Lasts)> All =>
    [
        .. Signs.Values.Select(static sign => (sign.Name, sign.Lasts)).Distinct(),
        ("ImPhysic", true), ("ImMagic", true), ("goFrozen", true), ("Acid", false), (TunaRain, false), (CoconutBomb, false),
    ];

    /// <summary>Names of the signs that a skill can show on a unit.</summary>
    public static IEnumerable<string> NamesOf(int iskillindex) => iskillindex switch
    {
        Global.Actv_TunaRain => [TunaRain],
        Global.Actv_CoconutBomb => [CoconutBomb],
        Global.Actv_Acid => ["Acid", "AcidDam"],
        _ => Signs.Where(sign => sign.Key.Skill == iskillindex).Select(sign => sign.Value.Name).Distinct(),
    };

    /// <summary>
    /// Signs of changed stats, shields, heals and cooldowns, which one unit can show for its whole party (<see cref="SharedMarks"/>).
    /// Stuns and the like are shown on each unit.
    /// </summary>
    static readonly HashSet<string> Shareable =
        [.. Signs.Where(sign => sign.Key.Cause is not (Cause.HarmOverTime or Cause.State or Cause.Charm or Cause.Revival)).Select(sign => sign.Value.Name)];

    readonly Dictionary<string, Mark> marks = [];

    /// <summary>Calls back with each of these signs that the unit shows now.</summary>
    internal void EachShareable(Action<string, SkillController> call)
    {
        foreach (var (name, mark) in marks)
            if (mark.Effect.Active && Shareable.Contains(name))
                call(name, mark.Effect);
    }

    /// <summary>Shows the sign of an effect that has started.</summary>
    public void Add(Cause cause, int iskillindex)
    {
        if (!Signs.TryGetValue((cause, iskillindex), out var sign))
            return;
        var mark = Of(sign.Name);
        if (sign.Lasts)
            mark.Count++;
        mark.Effect.PlaySkill(sign.Delay);
        if (sign.Sounds)
            mark.Effect.PlaySkillSound();
    }

    /// <summary>Removes the sign of an effect that has ended, unless another one shares it.</summary>
    public void Remove(Cause cause, int iskillindex)
    {
        if (!Signs.TryGetValue((cause, iskillindex), out var sign) || !sign.Lasts || !marks.TryGetValue(sign.Name, out var mark))
            return;
        mark.Count = Math.Max(mark.Count - 1, 0);
        if (mark.Count == 0)
            mark.Effect.StopSkill();
    }

    public void Play(string name) => Of(name).Effect.PlaySkill(0);
    public void PlaySound(string name) => Of(name).Effect.PlaySkillSound();

    public void Show(string name, bool on)
    {
        if (on)
            Play(name);
        else
            Stop(name);
    }

    public void Stop(string name)
    {
        if (!marks.TryGetValue(name, out var mark))
            return;
        mark.Count = 0;
        mark.Effect.StopSkill();
    }

    /// <summary>Removes all signs, except those that stay when the unit dies.</summary>
    public void Clear()
    {
        foreach (var name in marks.Keys)
            if (name is not (Cocoon or TunaRain))
                Stop(name);
    }

    /// <summary>The effect of a sign. Created when it is first needed, because most units never show most of them.</summary>
    public SkillController EffectOf(string name) => Of(name).Effect;

    Mark Of(string name)
    {
        if (!marks.TryGetValue(name, out var mark))
            marks[name] = mark = new(unit.Add(new SkillController(battle, EffectBook.Marks, name)));
        return mark;
    }
}
