using static Game.Global;

namespace Game;

/// <summary>
/// Skills with a delayed second step. Its strength is fixed when the skill is used, even if the caster dies. Its
/// targets are those who are there when it comes.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Seconds until a hero comes back with <see cref="Pasv_WonderReturn"/>.</summary>
    const float ReturnDelay = 0.5f;

    /// <summary>Seconds until the throws of <see cref="Actv_TunaRain"/> and <see cref="Actv_CoconutBomb"/> come down.</summary>
    const float RainDelay = 1.3f;

    /// <summary>Delays in seconds by the target's slot, so that not all are hit at once.</summary>
    static readonly float[] TunaDelays = [0, 0.15f, 0.3f], CoconutDelays = [0, 0.1f, 0.2f];

    /// <summary>Skills that wait for their second step.</summary>
    readonly Queue<SkillInUse> bsWonderReturn = [], bsTunaRain = [], bsCoconutBomb = [];

    void PlanSecondStep(int iskill, SkillInUse skill)
    {
        switch (iskill)
        {
            case Pasv_WonderReturn when bBattle: // a hero who dies after the end of the battle doesn't come back
                bsWonderReturn.Enqueue(skill);
                Later(PlaySkillWonderReturn, ReturnDelay);
                break;
            case Actv_TunaRain:
                bsTunaRain.Enqueue(skill);
                Later(PlaySkillTunaRain, RainDelay);
                break;
            case Actv_CoconutBomb:
                bsCoconutBomb.Enqueue(skill);
                Later(PlaySkillCoconutBomb, RainDelay);
                break;
        }
    }

    void PlaySkillWonderReturn()
    {
        if (TakeDue(bsWonderReturn) is { } skill)
            SideOf(skill.Team).Slots[skill.Caster.Attack.iIndex].SetRevive(skill.Values.F0, GetRevivePosX(skill.Team), Pasv_WonderReturn);
    }

    void PlaySkillTunaRain()
    {
        if (TakeDue(bsTunaRain) is not { } skill)
            return;
        var tuna = skill.Caster.Attack with { biDamage = skill.Power };
        foreach (var foe in Foes(skill.Team).Living)
            foe.PlayTunaRain(tuna, fdecdef: skill.Values.F1, ftime: skill.Values.Time, fdelay: TunaDelays[foe.iIndex % TunaDelays.Length]);
    }

    void PlaySkillCoconutBomb()
    {
        if (TakeDue(bsCoconutBomb) is not { } skill)
            return;
        var values = skill.Values;
        foreach (var foe in Foes(skill.Team).Living)
        {
            var delay = CoconutDelays[foe.iIndex % CoconutDelays.Length];
            foe.PlayCoconutBomb(skill.Caster.Attack, fdecprime: values.F0, ipercent: values.I0, ftime: values.Time, ftime2: values.I1, delay);
        }
    }

    /// <summary>The skill whose second step is due. Null when the battle has ended.</summary>
    SkillInUse? TakeDue(Queue<SkillInUse> waiting)
    {
        if (!bBattle)
        {
            waiting.Clear();
            return null;
        }
        return waiting.TryDequeue(out var skill) ? skill : null;
    }

    void CancelSecondSteps()
    {
        foreach (var waiting in new[] { bsWonderReturn, bsTunaRain, bsCoconutBomb })
            waiting.Clear();
        CancelLater(PlaySkillWonderReturn);
        CancelLater(PlaySkillTunaRain);
        CancelLater(PlaySkillCoconutBomb);
        CancelLater(KillOneMonster); // the second step of the operator's Actv_Thunder
    }
}
