namespace Game;

/// <summary>Kinds of effects on a unit. The first are stats, in the order in which they are recalculated.</summary>
enum EffectKind { Atk, Def, HP, Crt, Avd, Spd, Mov, Shield, RateShield, Heal, HealOverTime, HarmOverTime, Cooldown, State, Charm, Revival }

/// <summary>The marks that show which effects work on a unit, such as a shield. Effects can share a mark: it stays until the last of them has ended.</summary>
sealed class UnitMarks(CharFSM unit, BattleMgr battle)
{
    /// <summary>A row of the table below: the mark that an effect shows.</summary>
    /// <param name="Name">Name of its effect in <see cref="EffectBook.Marks"/>.</param>
    /// <param name="Lasts">The mark stays until it is stopped.</param>
    /// <param name="Delay">Seconds until it appears.</param>
    readonly record struct MarkRow(string Name, bool Lasts = false, bool HasSound = false, float Delay = 0);

    sealed class Mark(SkillController effect)
    {
        public SkillController Effect => effect;

        /// <summary>Number of effects that show this mark now.</summary>
        public int Count;
    }

    static readonly Dictionary<(EffectKind Kind, int Skill), MarkRow> Rows = new()
    {
        [(EffectKind.Atk, Global.Actv_SwordAura)] = new("SwordAura", Lasts: true, HasSound: true),
        [(EffectKind.Atk, Global.Pasv_WorkHolic)] = new("WorkHolic", Lasts: true),
        [(EffectKind.Atk, Global.Actv_OffrnsePower)] = new("OffenceAurora"),
        [(EffectKind.Def, Global.Actv_ProtectiveBarrier)] = new("ProtectBarrier", Lasts: true, HasSound: true),
        [(EffectKind.Def, Global.Actv_BatBlood)] = new("BatDec", Lasts: true),
        [(EffectKind.Def, Global.Actv_PhysicalUp)] = new("NaturalForce"),
        [(EffectKind.HP, Global.Actv_PhysicalUp)] = new("NaturalForce"),
        [(EffectKind.Avd, Global.Actv_Twilight)] = new("TwilightBuff", Lasts: true),
        [(EffectKind.Avd, Global.Pasv_SeaFreg)] = new("SeaFreg"),
        [(EffectKind.Spd, Global.Actv_OffenseSpeed)] = new("SustainRecov"),
        [(EffectKind.Mov, Global.Pasv_Weekmaid)] = new("WeekMaid"),
        [(EffectKind.Mov, Global.Actv_BayoCharge)] = new("SustainRecovUp"),
        [(EffectKind.Shield, Global.Actv_HdProtectedBarrier)] = new("HdProtectBarrier", Lasts: true, HasSound: true),
        [(EffectKind.Shield, Global.Actv_ReflectBarrier)] = new("ReflectBarrier", Lasts: true),
        [(EffectKind.Shield, Global.Actv_ReflectBarrier2)] = new("ReflectBarrier", Lasts: true),
        [(EffectKind.Shield, Global.Actv_GuardBarrier)] = new("GuardBarrier", Lasts: true),
        [(EffectKind.Shield, Global.Actv_CollTa1)] = new("CollTa1", Lasts: true),
        [(EffectKind.Shield, Global.Actv_CollTa2)] = new("CollTa2", Lasts: true),
        [(EffectKind.Shield, Global.Actv_CollTa3)] = new("CollTa3", Lasts: true),
        [(EffectKind.Shield, Global.Pasv_Heroine)] = new("HeroineBarrier", Lasts: true),
        [(EffectKind.RateShield, Global.Pasv_ProtectGodns)] = new("ProtectGodns", Lasts: true, HasSound: true),
        [(EffectKind.Heal, Global.Pasv_ProtectAngel)] = new("RecoveryLight"),
        [(EffectKind.Heal, Global.Pasv_ProtectSanta)] = new("RecoveryLight"),
        [(EffectKind.Heal, Global.Actv_RecoveryLight)] = new("RecoveryLight"),
        [(EffectKind.Heal, Global.Actv_CallAngel)] = new("RecoveryLight"),
        [(EffectKind.Heal, Global.Actv_FirstAid)] = new("FirstAid"),
        [(EffectKind.Heal, Global.Actv_NaturalForce)] = new("NaturalForce"),
        [(EffectKind.Heal, Global.Actv_UncleanForce)] = new("UncleanForce"),
        [(EffectKind.Heal, Global.Pasv_ProtectGodns)] = new("ProtectGodnsHeal"),
        [(EffectKind.Heal, Global.Actv_CollSu3)] = new("CollSu3Heal"),
        [(EffectKind.Heal, Global.Actv_CollSu1)] = new("CollSu1"),
        [(EffectKind.Heal, Global.Pasv_Vacance)] = new("Vacance"),
        [(EffectKind.HealOverTime, Global.Actv_SustainRecoveryUp)] = new("SustainRecovUp"),
        [(EffectKind.HealOverTime, Global.Actv_SustainRecovery)] = new("SustainRecov"),
        [(EffectKind.HealOverTime, Global.Actv_VitalSea)] = new("VitalSeaHeal"),
        [(EffectKind.HarmOverTime, Global.Actv_Acid)] = new("AcidDam", Lasts: true, Delay: 0.6f),
        [(EffectKind.Cooldown, Global.Pasv_Parfait)] = new("Parfait"),
        [(EffectKind.Cooldown, Global.Pasv_SummSun)] = new("SummSun"),
        [(EffectKind.State, Global.Actv_DishKnock)] = new("DishKnockStun", Lasts: true),
        [(EffectKind.State, Global.Pasv_FrozenTime)] = new("FrozenTime"),
        [(EffectKind.Charm, Global.Pasv_MagicCocoon)] = new(Cocoon, Lasts: true),
        [(EffectKind.Revival, Global.Pasv_WonderReturn)] = new("WonderReturnRevive"),
        [(EffectKind.Revival, Global.Actv_CollSu2)] = new("CollSu2"),
        [(EffectKind.Revival, Global.Actv_CallAngel)] = new("CallAngelRevive"),
    };

    /// <summary>Marks that stay when the unit dies: a charm that will revive it, and a rain that still falls.</summary>
    public const string Cocoon = "MagicCocoon", TunaRain = "TunaRain";

    /// <summary>The effect of <see cref="Global.Actv_CoconutBomb"/> on each unit that it hits.</summary>
    public const string CoconutBomb = "CoconutBomb";

    public static IEnumerable<(string Name, bool Lasts)> All =>
    [
        .. Rows.Values.Select(static row => (row.Name, row.Lasts)).Distinct(),
        ("ImPhysic", true), ("ImMagic", true), ("goFrozen", true), ("Acid", false), (TunaRain, false), (CoconutBomb, false),
    ];

    /// <summary>Names of the marks that a skill can show on a unit.</summary>
    public static IEnumerable<string> NamesOf(int iskillindex) => iskillindex switch
    {
        Global.Actv_TunaRain => [TunaRain],
        Global.Actv_CoconutBomb => [CoconutBomb],
        Global.Actv_Acid => ["Acid", "AcidDam"],
        _ => Rows.Where(row => row.Key.Skill == iskillindex).Select(row => row.Value.Name).Distinct(),
    };

    /// <summary>
    /// Marks of changed stats, shields, heals and cooldowns, which one unit can show for its whole party (<see cref="SharedMarks"/>).
    /// Stuns and the like are shown on each unit.
    /// </summary>
    static readonly HashSet<string> Shareable = [.. Rows.Where(row => IsShareable(row.Key.Kind)).Select(row => row.Value.Name)];

    static bool IsShareable(EffectKind kind)
        => kind is not (EffectKind.HarmOverTime or EffectKind.State or EffectKind.Charm or EffectKind.Revival);

    readonly Dictionary<string, Mark> marks = [];

    internal void ForEachShareable(Action<CharFSM, string, SkillController> call)
    {
        foreach (var (name, mark) in marks)
            if (mark.Effect.Active && Shareable.Contains(name))
                call(unit, name, mark.Effect);
    }

    /// <summary>Shows the mark of an effect that has started.</summary>
    public void Add(EffectKind kind, int iskillindex)
    {
        if (!Rows.TryGetValue((kind, iskillindex), out var row))
            return;
        var mark = MarkOf(row.Name);
        if (row.Lasts)
            mark.Count++;
        mark.Effect.PlaySkill(row.Delay);
        if (row.HasSound)
            mark.Effect.PlaySkillSound();
    }

    /// <summary>Removes the mark of an effect that has ended, unless another one shares it.</summary>
    public void Remove(EffectKind kind, int iskillindex)
    {
        if (Rows.TryGetValue((kind, iskillindex), out var row) && row.Lasts && marks.TryGetValue(row.Name, out var mark))
        {
            mark.Count = Math.Max(mark.Count - 1, 0);
            if (mark.Count == 0)
                mark.Effect.StopSkill();
        }
    }

    public void Play(string name) => MarkOf(name).Effect.PlaySkill(fdelay: 0);
    public void PlaySound(string name) => MarkOf(name).Effect.PlaySkillSound();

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

    /// <summary>Removes all marks, except those that stay when the unit dies.</summary>
    public void Clear()
    {
        foreach (var name in marks.Keys)
            if (name is not (Cocoon or TunaRain))
                Stop(name);
    }

    /// <summary>The effect of a mark. Created when it is first needed, because most units never show most of them.</summary>
    public SkillController EffectOf(string name) => MarkOf(name).Effect;

    Mark MarkOf(string name)
    {
        if (marks.TryGetValue(name, out var known))
            return known;
        Mark mark = new(unit.Add(new SkillController(battle, EffectBook.Marks, name)));
        marks.Add(name, mark);
        return mark;
    }
}
