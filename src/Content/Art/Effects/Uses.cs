using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>At whom a use operation aims. Shown: no events, the operation itself acts.</summary>
public enum Cause { Target, Several, Place, Caster, Ally, Shown, Operator, Unit }

/// <summary>What the use operations do with each effect: where they put it.</summary>
public static class Uses
{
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

    public static IEnumerable<string> Names => Causes.SelectMany(c => c.Pools.Split(' '));

    public static Cause CauseOf(string name) => Causes.Where(c => c.Pools.Split(' ').Contains(name)).Select(c => c.Cause).DefaultIfEmpty(Cause.Unit).First();

    /// <summary>The place of a cast. <paramref name="targets"/>: feet of those it aims at, nearest first; <paramref name="scale"/>: the figures' scale against <see cref="Player.Figure"/>.</summary>
    public static Cast Place(Effect effect, SKPoint caster, SKPoint[] targets, float scale = 1)
    {
        var ahead = effect.Name is "Cutting" or "Noise" ? 0.2f * Player.SceneUnit : 0;
        var atCaster = effect.Fly is null && CauseOf(effect.Name) is (Cause.Caster or Cause.Shown or Cause.Operator or Cause.Several);
        var to = atCaster ? caster + new SKPoint(ahead * scale, 0) : targets[0];
        return new(caster + new SKPoint(effect.Start.X * scale, effect.Start.Y * scale), to - new SKPoint(0, effect.Lift * scale), targets) { Scale = scale };
    }
}
