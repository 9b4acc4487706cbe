using System.Numerics;
using Engine;

namespace Game;

/// <summary>The effect of a skill, or a lasting mark on a unit.</summary>
public partial class SkillController : Node
{
    public bool bPlaying { get; private set; }

    /// <summary>The battle that its events act on.</summary>
    public BattleMgr? battleMgr;

    public void PlaySkill(float fdelay) => bPlaying = true;
    public void PlaySkill(int iteam, int index, Vector3 v3targetpos, int itarget, float fdelay) => bPlaying = true;
    public void PlaySkill(Attack attack, Vector3 v3targetpos, int itarget, float fdelay) => bPlaying = true;
    public void StopSkill() => bPlaying = false;
    public void PlaySkillSound(int index) { }
    public void PresetBuff(int ibuffnum, int irate, float ftime, float fvalue) { }
    public void PresetSubEfc(int isubnum, int irate, float ftime) { }
}
