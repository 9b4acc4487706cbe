/*
 * Forms the surface through which a battle drives one unit: set-up, reads, flow, hits and stat
 * changes. Bodies here are empty or return constants, apart from the position and the node for the
 * health bar; the working rules are in the skill, shield, state and stat parts of the class.
 * Set-up depends on order: skills come first, then stats, which read the passive slots, then any
 * health carried over.
 */
using System.Numerics;
using Engine;

namespace Game;

// What the battle calls. The bodies move into files of their own as they are written.
public partial class CharFSM
{
    // Set-up
    public void SetLocalScale(int imtype) { }
    public void SetLocalPosition(Vector3 v3pos) { }
    public void SetCharacter(Figure? da, Controller? animController, Track? acAttack) { }
    public void SetDungeon(bool bdg, bool bevdg, bool bspdg) { }
    public void SetFrontRight(bool bfrontright) { }
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, float fsrtimeadd) { }
    public void SetSkill(int ipassive, int ipassivelevel, float fpsvreuse, int iactive, int iactivelevel, float factivereuse, int iactivereuse, float fsrtimeadd) { }
    public void SetKanoSkill(int iskilltype, int iskillindex, int iskilllevel, float fskillreuse) { }
    public void SetKanoSkill(int iskilltype, int iskillindex, int iskilllevel, float fskillreuse, float iskillreuse) { }
    /// <summary>
    /// The level counts from 1 but the slot stores it from 0, so 3 is kept as 2.
    /// </summary>
    public void SetKanoSkillLv(int iskilllevel) { }
    /// <summary>
    /// Takes a share, not seconds: 0.5 on a cooldown of 8 seconds leaves 4, and 0 makes the skill
    /// ready. The skills must be set before, as their lengths are scaled.
    /// </summary>
    public void SetSkillStartTime(float fstarttime) { }
    public void SetCharInfo(
        int ibullet, BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp, int icrtrate, float fcrtpow, int iavdrate, float fdamdec,
        float fatktime, float fatkrange, float fmovespd, int iatkcnt)
    { }
    /// <summary>
    /// Avoidance comes before critical rate here, and range before attack time, the reverse of
    /// SetCharInfo. Swapped arguments of the same type still compile.
    /// </summary>
    public void SetCharInfoPvp(
        int ibullet, int iatkcnt, long iatkpw, long idefpw, long ihp, int iavdrate, int icrtrate, float fcrtpow, float fdamdec,
        float fatkrange, float fatktime, float fmovespd, int iavdrateadd, int icrtrateadd, float fcrtpowadd, float fdamdecadd,
        float fatkrangeadd, float fatktimeadd, float fmovespdadd, float fdefignadd, float facpowadd)
    { }
    /// <summary>
    /// Call it after the stats are set, because that fills the health bar again. A share of 0.25 of
    /// 500 leaves 125.
    /// </summary>
    public void SetCharHpForce(float fhp) { }

    // Reads
    public Vector3 GetPosition() => WorldPosition;
    /// <summary>What the bar follows.</summary>
    public Node GetHpTrf() => this;
    public BigInteger GetCharAtkBattle() => 0;
    public BigInteger GetCharHpBattle() => 0;
    public long GetCharHpBattleL() => 0;
    /// <summary>
    /// Share of full health as the bar holds it, not an amount.
    /// </summary>
    public float GetCharHpFloat() => 0;
    public int GetReuseActive() => 0;
    public int GetReuseKano() => 0;

    // Flow
    public void StartBattle() { }
    public void StopBattle() { }
    public void ResetBattle() { }
    public void OnSpawn() { }
    public void SetClear() { }
    public void SetDead(bool bforce) { }
    public void DieChar(int iskillindex) { }
    public void ResetStateSkill(bool bresetskill, bool bresetskillcool) { }
    public void ResetStateRevive(bool bresetskill) { }
    public float GetForceImprRate() => 0;
    public void SetForceImpr(float frate) { }
    public void SetAbsoluteGrasp(int icnt) { }
    public void OnPasvFriendlyDie() { }
    public void OnPasvEnemyDie() { }

    // What hits it
    public bool SetDamage(Attack attack, int ibullet = -1, bool breflectable = true) => false;
    public bool SetDamageHpRate(Attack attack, float fdamrate, bool bfullhp, bool breflectable = true) => false;
    /// <param name="attack">Its amount is the damage of each step.</param>
    public void SetUnusual(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex) { }
    public void SetHeal(float fhealrate, int iskillindex) { }
    public void DecActiveReuseTime(float fdectime, bool bforce, bool bincludedead, int iskillindex) { }
    public void IncAtk(float fpercent, float ftime, int iskillindex) { }
    public void IncDef(float fpercent, float ftime, int iskillindex) { }
    public void IncHP(float fpercent, float ftime, int iskillindex) { }
    public void IncSpd(float fpercent, float ftime, int iskillindex) { }
    public void IncMov(float fpercent, float ftime, int iskillindex) { }
    public void IncCrt(float fpercent, float ftime, int iskillindex) { }
    public void IncAvd(float fpercent, float ftime, int iskillindex) { }

    // Stats that changed outside
    public void UpdateCharInfo(BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp) { }
    public void UpdateCharAtk() { }
    public void UpdateCharDef() { }
    /// <summary>
    /// With half the health left, a rise of the full value from 500 to 800 leaves 400. The full
    /// value never falls below 1.
    /// </summary>
    public void UpdateCharHp() { }
    public void UpdateCharCriticalRate() { }
    public void UpdateCharCriticalPow() { }
    public void UpdateCharDamDec() { }
    public void UpdateCharAvoidRate() { }
    /// <summary>
    /// Time is divided by speed: 2 seconds at speed 1.25 become 1.6.
    /// </summary>
    public void UpdateCharSpd() { }
    /// <summary>
    /// Range passives are already in the base value, so a change to them needs the stats set again.
    /// </summary>
    public void UpdateCharRange() { }
    public void UpdateCharMov() { }
    public void UpdateCharDefIgn() { }
    public void UpdateCharSRTime() { }
}
