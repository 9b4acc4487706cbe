using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>What the use operations demand of every template: its aim and the events that apply what they preset.</summary>
public static class EffectCheck
{
    static readonly Dictionary<string,
        int> Traces = new()
        {
            ["TripleLaser"] = 3, ["DivineJudge"] = 4, ["LavaErupt"] = 5, ["SummDagger"] = 3, ["LeafAttack"] = 8, ["SearchDestroy"] = 1,
            ["SearchDestroyEX"] = 1
        };

    const string FromCaster = "HeadShot FlameExplos BoundShot PhotonShot DeclareDeath ContFiring SawWave FlameAmulet BeachServe TunaGhost DishKnock PlayerVolcano PlayerThunderstroke";
    const string NoHit = "UncleanProtect VitalSong PoisonSwamp DarkSwordKill BatBlood Twilight";
    const string ShareOfHealth = "DeathScythe SwordTechnique SearchDestroy SearchDestroyEX DarkSwordKill";
    const string OneBuff = "UncleanProtect SwordWave BoundShot ElecStorm Cutting DeathGrip FireShot DarkStorm CollAt2 BatBlood Twilight VitalSong";
    const string TwoBuffs = "FreezShot IceBomb";
    const string Wounds = "SurpriseAttack FlameExplos DeepPoke SawWave FlameAmulet MagicExplos CollAt3 PoisonSwamp PlayerVolcano PlayerSwordSummons";
    const string Pushes = "PenetBeam WhiteSpear Lady TunaLaser PlayerTornado";
    const string Holds = "CarrotBomb WrathOfGod DivineJudge DeclareDeath Noise CruelWield SummDagger Ghost ElectSonic Basket DishKnock";

    const string Stay = "ProtectBarrier HdProtectBarrier ReflectBarrier SwordAura GuardBarrier ProtectGodns CollTa1 CollTa2 CollTa3 HeroineBarrier AcidDam MagicCocoon DishKnockStun WorkHolic BatDec TwilightBuff ImPhysic ImMagic goFrozen";
    const string Carried = Stay + " Acid CallAngelRevive CoconutBomb CollSu1 CollSu2 CollSu3Heal FirstAid FrozenTime NaturalForce OffenceAurora Parfait ProtectGodnsHeal RecoveryLight SeaFreg SummSun SustainRecov SustainRecovUp TunaRain UncleanForce Vacance VitalSeaHeal WeekMaid WonderReturnRevive";

    static bool In(string list, string name) => list.Split(' ').Contains(name);

    /// <summary>Everything that is wrong with the effects, in words.</summary>
    public static IEnumerable<string> Faults() =>
    [
        .. OfSkills(Effects.Skills.All), .. OfUnits(Marks.All),
        .. Effects.Skills.All.Concat(Marks.All).Select(e => (e.Name,
            Time: Hides(e))).Where(x => x.Time > 0.2).Select(x => $"{x.Name}: hides its unit for {x.Time:0.00} s"),
    ];

    /// <summary>The longest time in seconds for which an effect covers the unit it stands on.</summary>
    static double Hides(EffectRecipe effect)
    {
        var (longest, since) = (0.0, 0.0);
        using var bitmap = new SKBitmap(60, 60);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(30, (Marks.All.Contains(effect) ? 92 : 52) - effect.Lift); // a character's face, a monster's middle
        for (var time = 0.0; time < effect.Seconds; time += 1 / 30.0)
        {
            canvas.Clear();
            var way = effect.Fly?.Sample((float)time).Way ?? 1;
            foreach (var (i, layer) in effect.Layers.Index())
                if (layer.Plane == Plane.Front && layer.Spot != Spot.Start)
                    canvas.At(layer.Spot == Spot.Root ? (way - 1) * 130 : 0, 0, 1, () => layer.DrawAt(canvas, time, i * 31));
            var covered = 0;
            for (var y = 14; y < 46; y++)
                for (var x = 12; x < 48; x++)
                    if (bitmap.GetPixel(x, y).Alpha > 150)
                        covered++;
            since = covered > 32 * 36 * 0.6 ? since + 1 / 30.0 : 0;
            longest = Math.Max(longest, since);
        }
        return longest;
    }

    static IEnumerable<string> OfSkills(IReadOnlyCollection<EffectRecipe> effects)
    {
        var names = Uses.Names.ToList();
        foreach (var name in names.Except(effects.Select(e => e.Name)))
            yield return $"{name}: missing";
        foreach (var name in effects.Select(e => e.Name).Except(names))
            yield return $"{name}: no skill of that name";
        foreach (var e in effects.Where(e => names.Contains(e.Name)))
            foreach (var fault in Skill(e))
                yield return $"{e.Name}: {fault}";
    }

    /// <summary>The units' marks: two of them strike, the others only show.</summary>
    static IEnumerable<string> OfUnits(IReadOnlyCollection<EffectRecipe> effects)
    {
        foreach (var name in Carried.Split(' ').Except(effects.Select(e => e.Name)))
            yield return $"{name}: missing";
        foreach (var e in effects)
        {
            if (!In(Carried, e.Name))
                yield return $"{e.Name}: no unit carries it";
            if (e.Lasting != In(Stay, e.Name))
                yield return $"{e.Name}: {(e.Lasting ? "nothing stops it" : "must stay until it is stopped")}";
            string[] wanted = e.Name switch { "TunaRain" => ["SetDamage", "SetBuff1"], "CoconutBomb" => ["SetBuff1", "SetSubEfc1"], _ => [] };
            foreach (var fault in Events(e, wanted))
                yield return $"{e.Name}: {fault}";
        }
    }

    static IEnumerable<string> Skill(EffectRecipe e)
    {
        var cause = Uses.CauseOf(e.Name);
        Aim[] aims = cause switch
        {
            Cause.Target => [Aim.Single],
            Cause.Several => [Aim.Count],
            Cause.Operator => [Aim.Range, Aim.All],
            Cause.Shown => [e.Aim],
            _ => [Aim.Range]
        };
        if (!aims.Contains(e.Aim))
            yield return $"aims at {e.Aim}, not {aims[0]}";
        if (e.Aim == Aim.Range && cause != Cause.Shown && e.Box.IsEmpty)
            yield return "Range without a box";
        if (Traces.TryGetValue(e.Name, out var traces) && e.Trace != traces)
            yield return $"{e.Trace} trace points, not {traces}";
        if (In(FromCaster, e.Name) != e.Fly is not null)
            yield return In(FromCaster, e.Name) ? "must fly from the caster" : "gets no start to fly from";

        if (e.Fly is { } fly && e.Hits.Any(h => h.Name.StartsWith("Set") && h.At < fly.At + fly.For - 0.001))
            yield return "hits before it has arrived";

        var wanted = new List<string>();
        if (cause != Cause.Shown && !In(NoHit, e.Name))
            wanted.Add("SetDamage");
        if (In(ShareOfHealth, e.Name))
            wanted.Add("SetSubdamage");
        if (e.Name == "PhotonShot")
            wanted.Add("SetSubdamageBtwHp");
        if (e.Name == "VitalSong")
            wanted.Add("SetHeal");
        if (In(OneBuff, e.Name) || In(TwoBuffs, e.Name))
            wanted.Add("SetBuff1");
        if (In(TwoBuffs, e.Name))
            wanted.Add("SetBuff2");
        if (In(Wounds, e.Name) || In(Pushes, e.Name) || In(Holds, e.Name))
            wanted.Add("SetSubEfc1");
        if (e.Name == "PlayerSwordSummons")
            wanted.Add("SetSubEfc2");
        foreach (var fault in Events(e, wanted))
            yield return fault;

        var share = In(ShareOfHealth, e.Name) ? SubDam.Rate : e.Name == "PhotonShot" ? SubDam.Point : SubDam.None;
        if (e.SubDam != share)
            yield return $"extra damage {e.SubDam}, not {share}";
        var supports = cause is Cause.Ally || e.Name is "UncleanProtect" or "Twilight";
        foreach (var (buff, used) in new[] { (e.Buff1, wanted.Contains("SetBuff1")), (e.Buff2, wanted.Contains("SetBuff2")) })
            if (used != (buff != Buff.None) || used && supports != buff.ToString().StartsWith("Inc"))
                yield return $"buff kind {buff}";
        if (e.Buff1 != Buff.None && e.Buff1 == e.Buff2)
            yield return "two buffs of one kind";
        Status[] kinds = In(Wounds, e.Name) ? [Status.Burn, Status.Poison, Status.Blood] : In(Pushes, e.Name) ? [Status.Push] : In(Holds, e.Name) ? [Status.Stun,
            Status.Silence, Status.Frozen] : [Status.None];
        if (!kinds.Contains(e.Status1))
            yield return $"status {e.Status1}";
        if (e.Status2 != (e.Name == "PlayerSwordSummons" ? Status.Push : Status.None))
            yield return $"second status {e.Status2}";
    }

    /// <summary>Rules that hold for every timeline.</summary>
    static IEnumerable<string> Events(EffectRecipe e, ICollection<string> wanted)
    {
        string[] free = ["PlaySkillSound", "ShakeCamera", "StopSkill"];
        var events = e.Events.ToList();
        foreach (var name in wanted.Except(events.Select(x => x.Name)))
            yield return $"{name} is missing";
        foreach (var name in events.Select(x => x.Name).Except(wanted).Except(free))
            yield return $"{name} has nothing to apply";
        if (events[^1].Name != "StopSkill" || events.Count(x => x.Name == "StopSkill") != 1)
            yield return "StopSkill must come once, at the end";
        if (events.Any(x => x.At < 0 || x.At > e.Seconds + 0.001))
            yield return "an event lies outside the timeline";
        if (e.Seconds is < 0.6 or > 2.5)
            yield return $"lasts {e.Seconds} s";
        foreach (var layer in e.Layers.Where(l => !l.Loops && l.At + l.For > e.Seconds + 0.001))
            yield return $"{layer.GetType().Name} at {layer.At} is cut off by {layer.At + layer.For - e.Seconds:0.00} s";
        if (e.Lasting != e.Layers.Any(l => l.Loops))
            yield return "a lasting mark needs looping pieces, others may have none";
        if (e.Layers.Any(l => l.Spot == Spot.Each) && e.Trace == 0)
            yield return "no trace points for its pieces";
    }
}
