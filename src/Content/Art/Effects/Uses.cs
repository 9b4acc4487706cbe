/*
 * Sorts use operations by where their effect goes: one table feeds both the list of known names
 * and the lookup of a single name.
 */
namespace Content.Art.Effects;

/// <summary>At whom a use operation aims. Shown: no events, the operation itself acts.</summary>
public enum Cause { Target, Several, Place, Caster, Ally, Shown, Operator, Unit }

/// <summary>What the use operations do with each effect: where they put it.</summary>
public static class Uses
{
    /// <summary>
    /// Exactly one space may stand between names, because Split keeps empty entries and would turn
    /// a double space into an empty name.
    /// </summary>
    static readonly (Cause Cause, string Pools)[] Causes =
    [
        (Cause.Target, "Lightning HeadShot SurpriseAttack BoundShot SpearRetribute ContFiring ChargeLaser DeepPoke FlameAmulet CruelWield PoisonSwamp CollAt2 Basket DarkSwordKill"),
        (Cause.Several, "TripleLaser DivineJudge LavaErupt SummDagger LeafAttack SearchDestroy SearchDestroyEX SnowWillow CamelliaPurse BeachServe DishKnock"),
        (Cause.Place, "CarrotBomb DeathScythe WrathOfGod FlameExplos FreezShot PhotonShot DeclareDeath Wield DeathGrip SawWave IceBomb FlashExplos FireShot MagicExplos SwordTechnique LightningTofu Ghost ElectSonic CollAt1 CollAt3 GlassRain TunaGhost Supernova SupernovaEX Geyser"),
        (Cause.Caster, "UncleanProtect SwordWave PenetBeam ElecStorm Cutting Noise DamSwing Swing DarkStorm WhiteSpear Lady TunaLaser SurpBox BatBlood Twilight"),
        (Cause.Ally, "VitalSong"),
        (Cause.Shown, "Throwing VitalSea CallAngel Terror CollSu3 WonderReturn TunaRain CoconutBomb PlayerPhysicalUp PlayerOffensePower PlayerOffenseSpeed"),
        (Cause.Operator, "PlayerHeli PlayerVolcano PlayerThunderstroke PlayerTornado PlayerSwordSummons"),
    ];

    /// <summary>
    /// Runs in table order and splits the text again at each enumeration.
    /// </summary>
    public static IEnumerable<string> Names => Causes.SelectMany(c => c.Pools.Split(' '));

    /// <summary>
    /// Matches whole names, case included, and the first row wins. A name in no row gives Unit;
    /// without that default, First would throw.
    /// </summary>
    public static Cause CauseOf(string name) => Causes.Where(c => c.Pools.Split(' ').Contains(name)).Select(c => c.Cause).DefaultIfEmpty(Cause.Unit).First();
}
