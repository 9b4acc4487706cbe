namespace Game;

/// <summary>The values of a skill at a level, which counts from 0. What the numbers I0 to F1 mean is different for each skill.</summary>
public readonly record struct SkillValues(sSkillData Row, int iskilllevel)
{
    public SkillValues(int iskillindex, int iskilllevel) : this(DataMgr.skillDataList[iskillindex], iskilllevel) { }

    public int I0 => Row.BaseValueI[0] + Row.IncValueI[0] * iskilllevel;
    public int I1 => Row.BaseValueI[1] + Row.IncValueI[1] * iskilllevel;
    public float F0 => Row.BaseValueF[0] + Row.IncValueF[0] * iskilllevel;
    public float F1 => Row.BaseValueF[1] + Row.IncValueF[1] * iskilllevel;
    public float Time => Row.BaseTime + Row.IncTime * iskilllevel;

    // The same numbers without what the level adds, for the few rules that ignore it.
    public int BaseI0 => Row.BaseValueI[0];
    public int BaseI1 => Row.BaseValueI[1];
    public float BaseF1 => Row.BaseValueF[1];
}
