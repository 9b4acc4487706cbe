/*
 * Assigns sounds to effects by name. The table is written by sound, for easy editing, and is
 * turned round once into a dictionary by effect, which SoundOf asks. The two lists give the names
 * on either side of the table.
 */
namespace Content.Art.Effects;

/// <summary>Sounds of the effects. An effect plays its sound with the earliest of its <see cref="EffectRecipe.Hits"/>, or at its beginning if it has none.</summary>
public static class EffectSounds
{
    /// <summary>
    /// Effect names are separated by exactly one space and must match in full, including case.
    /// Variants need their own entry: "VitalSea" doesn't cover "VitalSeaHeal".
    /// </summary>
    static readonly (string Sound, string Effects)[] Table =
    [
        ("sword", "Swing SwordWave Cutting SwordTechnique CruelWield SurpriseAttack SummDagger Throwing SawWave PlayerSwordSummons"),
        ("lance", "DeepPoke SpearRetribute WhiteSpear DeathScythe"),
        ("thud", "Wield DamSwing DeathGrip Basket SurpBox CoconutBomb"),
        ("gun", "HeadShot ContFiring BoundShot DeclareDeath"),
        ("laser", "PhotonShot ChargeLaser TripleLaser PenetBeam TunaLaser"),
        ("flame", "FlameAmulet FlameExplos FireShot LavaErupt CollAt2 CollAt3"),
        ("explosion", "CarrotBomb SearchDestroy SearchDestroyEX FlashExplos Supernova SupernovaEX CollAt1 PlayerHeli PlayerVolcano"),
        ("frost", "IceBomb FreezShot GlassRain SnowWillow FrozenTime"),
        ("thunder", "Lightning LightningTofu ElecStorm DarkStorm ElectSonic PlayerThunderstroke"),
        ("splash", "Geyser TunaRain BeachServe VitalSea VitalSeaHeal SeaFreg Vacance"),
        ("gale", "Lady LeafAttack CamelliaPurse NaturalForce SustainRecovUp WeekMaid PlayerTornado"),
        ("spirit", "Ghost TunaGhost Terror BatBlood Noise MagicExplos DarkSwordKill UncleanForce PoisonSwamp Acid Twilight"),
        ("blessing", "DivineJudge WrathOfGod CallAngel CallAngelRevive WonderReturn WonderReturnRevive CollSu2"),
        ("heal", "VitalSong RecoveryLight FirstAid SustainRecov ProtectGodnsHeal CollSu1 CollSu3 CollSu3Heal Parfait"),
        ("shield", "UncleanProtect ProtectBarrier HdProtectBarrier GuardBarrier ReflectBarrier ProtectGodns CollTa1 CollTa2 CollTa3"),
        ("buff", "SwordAura OffenceAurora SummSun PlayerPhysicalUp PlayerOffensePower PlayerOffenseSpeed"),
        ("stun", "DishKnock"),
    ];

    /// <summary>
    /// Must stand below the table, which has to be filled first. An effect listed twice, even under
    /// the same sound, makes the constructor throw, and the class then fails at its first use.
    /// </summary>
    static readonly Dictionary<string, string> SoundByEffect = new(
        from row in Table
        from effect in row.Effects.Split(' ')
        select KeyValuePair.Create(effect, row.Sound));

    /// <summary>
    /// Follows the order of the table, and names each sound once because each has a single row.
    /// </summary>
    public static IEnumerable<string> Sounds => Table.Select(row => row.Sound);

    /// <summary>
    /// An effect missing here is one for which SoundOf returns null.
    /// </summary>
    public static IEnumerable<string> EffectsWithSound => SoundByEffect.Keys;

    /// <summary>The sound of an effect; null if it is silent.</summary>
    public static string? SoundOf(string effect) => SoundByEffect.GetValueOrDefault(effect);
}
