namespace Game;

/// <summary>Shields. Each blow meets them in the order in which they came.</summary>
public partial class CharFSM
{
    internal readonly List<Global.sProtection> protectionList = [];
    readonly List<Global.sProtectionRate> protectionRateList = [];

    /// <param name="fprotecthp">How much damage it takes, of the full health; below 0 it takes all, at 0 none.</param>
    /// <param name="freflect">The share of each blow that goes back.</param>
    /// <param name="fdamdec">What it takes off all damage; only two skills do that.</param>
    public void ShieldProtect(float fprotecthp, float ftime, float freflect, int iskillindex, float fdamdec)
    {
        if (!Fights)
            return;
        protectionList.Add(new()
        {
            fTime = ftime,
            iSkillIndex = iskillindex,
            biHp = fprotecthp switch { < 0 => -1, 0 => 0, _ => Times(biHp, fprotecthp) },
            fReflect = freflect,
            fDamDecRate = iskillindex is Global.Actv_CollTa1 or Global.Actv_CollTa3 ? fdamdec : 0,
        });
        marks.Add(Cause.Shield, iskillindex);
    }

    /// <summary>Stops each blow so many times in a hundred.</summary>
    void ShieldProtectRate(int irate, float ftime, int iskillindex)
    {
        if (!Fights)
            return;
        protectionRateList.Add(new() { fTime = ftime, iSkillIndex = iskillindex, iRate = irate });
        marks.Add(Cause.RateShield, iskillindex);
    }

    /// <summary>Leads a blow through all shields. False when nothing is left of it.</summary>
    /// <param name="amount">Before the unit's defence.</param>
    /// <param name="taken">The share of damage that the unit takes.</param>
    bool PassShields(ref BigInteger amount, ref float taken, bool isCritical, bool breflectable)
    {
        foreach (var chance in protectionRateList)
            if (Roll.Percent(chance.iRate))
                return false;
        for (var i = 0; i < protectionList.Count;)
        {
            var shield = protectionList[i];
            if (shield.biHp.IsNegative)
                return false;
            if (shield.biHp.IsZero)
            {
                taken -= shield.fDamDecRate;
                i++;
                if (!Reflect(shield, amount, breflectable))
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
            marks.Take(Cause.Shield, shield.iSkillIndex);
            if (amount > 0)
                continue;
            ShowDamage(0, isCritical);
            return false;
        }
        return true;
    }

    /// <summary>False when that has won the battle.</summary>
    bool Reflect(Global.sProtection shield, BigInteger amount, bool breflectable)
    {
        if (shield.fReflect > 0 && breflectable)
            Answer(Times(amount, shield.fReflect));
        return bBattleNow;
    }
}
