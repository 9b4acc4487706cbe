namespace Game;

/// <summary>Shields. A hit first meets those that stop it with a chance, then all others in the order in which they were added.</summary>
public partial class CharFSM
{
    internal readonly List<Global.sProtection> protectionList = [];
    readonly List<Global.sProtectionRate> protectionRateList = [];

    /// <summary>Values of <c>fprotecthp</c> below. A shield that takes nothing only weakens or reflects the hits.</summary>
    public const float ShieldTakesAll = -1, ShieldTakesNothing = 0;

    /// <param name="fprotecthp">Damage that the shield takes, as a share of the unit's full health. Below 0 it takes all damage, at 0 none.</param>
    /// <param name="freflect">Share of each hit that is reflected.</param>
    /// <param name="fdamdec">Share by which the shield lowers all damage.</param>
    public void ShieldProtect(float fprotecthp, float ftime, float freflect, int iskillindex, float fdamdec)
    {
        if (!IsFighting)
            return;
        protectionList.Add(new()
        {
            fTime = ftime,
            iSkillIndex = iskillindex,
            biHp = fprotecthp switch { < 0 => -1, 0 => 0, _ => Times(biHp, fprotecthp) },
            fReflect = freflect,
            fDamDecRate = iskillindex is Global.Actv_CollTa1 or Global.Actv_CollTa3 ? fdamdec : 0, // a rule, though all other skills pass 0 anyway
        });
        marks.Add(EffectKind.Shield, iskillindex);
    }

    /// <summary>Adds a shield that stops a hit with a chance of <paramref name="irate"/> percent.</summary>
    void ShieldProtectRate(int irate, float ftime, int iskillindex)
    {
        if (!IsFighting)
            return;
        protectionRateList.Add(new() { fTime = ftime, iSkillIndex = iskillindex, iRate = irate });
        marks.Add(EffectKind.RateShield, iskillindex);
    }

    /// <summary>Passes a hit through all shields. False when no damage is left, or a reflection has ended the battle.</summary>
    /// <param name="amount">Damage before the unit's defence.</param>
    bool PassShields(ref BigInteger amount, ref float takenShare, bool isCritical, bool breflectable)
    {
        foreach (var chance in protectionRateList)
            if (Roll.Percent(chance.iRate))
                return false;
        var i = 0;
        while (i < protectionList.Count)
        {
            var shield = protectionList[i];
            var takesAll = shield.biHp.IsNegative;
            if (takesAll)
                return false;
            var takesNothing = shield.biHp.IsZero; // it only weakens or reflects the hit
            if (takesNothing)
            {
                takenShare -= shield.fDamDecRate;
                i++;
                var isFightOn = Reflect(shield, amount, breflectable);
                if (!isFightOn)
                    return false;
                continue;
            }
            if (shield.biHp > amount)
            {
                shield.biHp -= amount;
                ShowDamage(0, isCritical);
                Reflect(shield, amount, breflectable);
                return false;
            }
            amount -= shield.biHp;
            protectionList.RemoveAt(i);
            marks.Remove(EffectKind.Shield, shield.iSkillIndex);
            if (amount > 0)
                continue;
            ShowDamage(0, isCritical);
            return false;
        }
        return true;
    }

    /// <summary>Reflects a part of a hit. False when that has ended the battle.</summary>
    bool Reflect(Global.sProtection shield, BigInteger amount, bool breflectable)
    {
        if (shield.fReflect > 0 && breflectable)
            ReflectDamage(Times(amount, shield.fReflect));
        return bBattleNow;
    }
}
