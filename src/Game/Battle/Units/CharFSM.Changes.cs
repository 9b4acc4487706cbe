namespace Game;

/// <summary>Stats that are raised or lowered for a time. Each change has its own duration, and they add up.</summary>
public partial class CharFSM
{
    /// <summary>Reduction that leaves no speed at all.</summary>
    const float Standstill = 9999;

    /// <summary>Thousandths in a percent. Chances are counted in thousandths, but some skills have theirs in percent.</summary>
    const int ThousandthsInPercent = 10;

    internal readonly List<Global.sIncStat>[] changes = [.. Enumerable.Range(0, (int)EffectKind.Mov + 1).Select(_ => new List<Global.sIncStat>())];

    /// <param name="fpercent">Share of the stat that is added. A negative one is taken off.</param>
    public void IncAtk(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Atk, fpercent, ftime, iskillindex);
    public void IncDef(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Def, fpercent, ftime, iskillindex);
    public void IncHP(float fpercent, float ftime, int iskillindex) => Change(EffectKind.HP, fpercent, ftime, iskillindex);
    public void IncSpd(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Spd, fpercent, ftime, iskillindex);
    public void IncMov(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Mov, fpercent, ftime, iskillindex);

    // Those with a float take a share, those with an int take percent: 0.3f is the same as 30. Calls name the argument to show which they mean.
    public void IncCrt(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Crt, Thousandths(fpercent), ftime, iskillindex);
    public void IncAvd(float fpercent, float ftime, int iskillindex) => Change(EffectKind.Avd, Thousandths(fpercent), ftime, iskillindex);
    public void IncCrt(int irate, float ftime, int iskillindex) => Change(EffectKind.Crt, irate * ThousandthsInPercent, ftime, iskillindex);
    public void IncAvd(int irate, float ftime, int iskillindex) => Change(EffectKind.Avd, irate * ThousandthsInPercent, ftime, iskillindex);

    /// <summary>Converts a share to thousandths. The 0.4 makes up for rounding errors.</summary>
    static float Thousandths(float share) => MathF.Floor(0.4f + share * 1000);

    void Change(EffectKind stat, float rate, float time, int skill)
    {
        if (!IsFighting)
            return;
        changes[(int)stat].Add(new() { fTime = time, fIncRate = rate, iSkillIndex = skill });
        Recalculate(stat);
        marks.Add(stat, skill);
    }

    float SumOf(EffectKind stat)
    {
        var sum = 0f;
        foreach (var change in changes[(int)stat])
            sum += change.fIncRate;
        return sum;
    }

    void Recalculate(EffectKind stat)
    {
        switch (stat)
        {
            case EffectKind.Atk: UpdateCharAtk(); break;
            case EffectKind.Def: UpdateCharDef(); break;
            case EffectKind.HP: UpdateCharHp(); break;
            case EffectKind.Crt: UpdateCharCriticalRate(); break;
            case EffectKind.Avd: UpdateCharAvoidRate(); break;
            case EffectKind.Spd: UpdateCharSpd(); break;
            case EffectKind.Mov: UpdateCharMov(); break;
        }
    }
}
