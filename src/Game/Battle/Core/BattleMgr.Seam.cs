/*
 * Gives units and skills the calls they make on a battle: its flow, its display, the search for
 * targets, and damage, states and heals. The commands have empty bodies and the queries return
 * constants, so no call here reads or changes the teams, and the order of calls has no effect. A
 * query for one slot answers -1, which is not a valid index; a query for several answers null or
 * an empty array, depending on the method. The virtual methods are where a derived battle can put
 * in its own behaviour.
 */
using System.Numerics;
using Engine;

namespace Game;

// What units and skills call. The bodies move into files of their own as they are written.
public partial class BattleMgr
{
    // Flow
    public void AddTeamCnt(int iteam, int idieindex) { }
    public void SubTeamCnt(int iteam, int idieindex) { }
    /// <summary>
    /// A constant, independent of bBattle, so a loop that waits for true here would not end.
    /// </summary>
    public bool IsBattleFinish() => false;
    /// <summary>
    /// GetTarget calls this when it has found neither a unit nor a base, so an override can run
    /// many times during target searches and has to bear repeated calls.
    /// </summary>
    public virtual void CheckBattle() { }
    public void DecEnemyHp(int index, float fhp) { }
    public void SetFrontPos(Vector3 v3worldpos) { }
    public void SetFrontEnemyPos(Vector3 v3worldpos) { }
    public void MoveCam(Vector3 v3worldpos, float fendtime) { }
    /// <summary>
    /// X 0 lies halfway between the two bases, at -0.65 and 0.65.
    /// </summary>
    public float GetRevivePosX(int iteam) => 0;

    // Display
    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, BigInteger bidmg) { }
    /// <summary>
    /// An int or long amount binds to this overload, because long converts implicitly to BigInteger
    /// but not the other way round.
    /// </summary>
    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, long idmg) { }
    public void ShowSubText(Vector3 v3pos, int iatkteam, Global.eSubText subtext) { }
    public void ShowSkillText(Vector3 v3pos, int iskillindex) { }
    public void ShowHeal(Vector3 v3pos, int iatkteam, BigInteger biheal) { }
    public void ShowHeal(Vector3 v3pos, int iatkteam, long iheal) { }
    public void PlaySkillVoice(int index) { }
    public void UpdateCharSkillTime(int iteam, int index, int iskilltype, float ftick, float ftime) { }
    public virtual void UpdateCharItem(int index) { }
    public virtual void UpdateEnemyItem(int index) { }
    public virtual void AddDeal(int iteam, int ifrom, BigInteger bideal) { }
    public int GetDeadCharNum(int iteam) => 0;

    // Targets
    public virtual int GetTarget(int iatkteam, Vector3 v3pos) => -1;
    /// <summary>
    /// Null instead of an array of icnt entries, so callers test for it before they index.
    /// </summary>
    public virtual int[]? GetTargets(int iatkteam, Vector3 v3pos, int icnt) => null;
    public int[]? GetTargets(int iatkteam, Vector3 v3pos, int icnt, float flimit) => null;
    public int GetTargetRandom(int iatkteam, bool bspawn, int iboss) => -1;
    /// <summary>
    /// Empty whatever icnt is: with icnt 3 the length is still 0, so callers go by Length and not
    /// by the count they asked for.
    /// </summary>
    public int[] GetTargetRandom(int iatkteam, int icnt, bool bspawn, int iboss) => [];
    public int GetTeamRandom(int iatkteam, bool bspawn) => -1;
    public int[] GetTeamsRandom(int iatkteam, int icnt, bool bspawn) => [];
    /// <summary>
    /// 1 is a full share of health, so a test such as "below 0.5" fails.
    /// </summary>
    public float GetTeamLowHpValue(int iatkteam) => 1;
    public int GetTeamLowHp(int iatkteam) => -1;
    public int GetEnemyLowHp(int iatkteam) => -1;
    public virtual int[]? GetTeamsLowHp(int iatkteam, int icnt) => null;
    public BigInteger GetTeamHighAtk(int iatkteam) => 0;
    public bool GetTargetAlive(int iatkteam, int itarget) => false;
    /// <summary>
    /// The default vector is (0, 0, 0), a point on the field and not a mark for "no position".
    /// </summary>
    public virtual Vector3 GetTargetPos(int iatkteam, int itarget) => default;
    public virtual Vector3 GetTeamPos(int iatkteam, int itarget) => default;
    public Vector3 GetFrontestTeamPos(int iatkteam) => default;
    public virtual int GetTargetSpawn(int iatkteam) => -1;
    public float GetTargetHp(int iatkteam, int itarget) => 0;
    /// <summary>
    /// With 0 as the distance, a check against any limit of 0 or more passes.
    /// </summary>
    public static float CalcDistance(Vector3 v3pos1, Vector3 v3pos2) => 0;

    // Damage and states. An attack always goes to the side opposite to its own.
    public void FireBullet(int ibullettype, Attack attack, int itarget) { }
    /// <summary>
    /// The default health bounds span all finite floats, so leaving them out sets no limit.
    /// Defaults are compiled into the callers, which need a rebuild when one changes.
    /// </summary>
    public void SetTargetDamage(Attack attack, int itarget, int ibullet = -1, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }
    public void SetTargetDamageNoReflect(Attack attack, int itarget) { }
    public void SetTargetDamageInside(Attack attack, Bounds bounds, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }
    public void SetTargetDamageAll(Attack attack, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }
    public void SetTargetDamageRateInside(Attack attack, int irate, BigInteger biatk2, Bounds bounds) { }
    public void SetTargetDamageRateAll(Attack attack, int irate, BigInteger biatk2) { }
    public void SetTargetDamageHpRate(Attack attack, int itarget, float fdamrate, bool bfullhp, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }
    public void SetTargetDamageInsideHpRate(Attack attack, float fdamrate, bool bfullhp, Bounds bounds, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }
    public void SetTargetDamageAllHpRate(Attack attack, float fdamrate, bool bfullhp, float fhpfrom = float.MinValue, float fhpto = float.MaxValue) { }

    /// <param name="attack">Its amount is the damage of each step.</param>
    public void SetTargetSubEfc(Attack attack, int itarget, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex) { }
    /// <summary>
    /// The area takes the place of the slot, but stands after the time and not second.
    /// </summary>
    public void SetTargetSubEfcInside(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, Bounds bounds, int iskillindex) { }
    public void SetTargetSubEfcAll(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex) { }

    // Heals, cooldowns, kills; the stat changes are generated below
    public void SetTargetHeal(int iatkteam, int itarget, float fpercent, int iskillindex) { }
    public void SetTargetHealInside(int iatkteam, float fpercent, Bounds bounds, int iskillindex) { }
    public void SetTargetHealAll(int iatkteam, float fpercent, int iskillindex) { }
    public void DecActiveReuseTimeAll(int iatkteam, float fdectime, int iskillindex) { }
    public void DecActiveReuseTimeAllExc(int iatkteam, float fdectime, int iexception, int iskillindex) { }
    public bool SetTargetDie(int iatkteam, int itarget, int irate, int imaxrate, int imtypelimit, int iskillindex) => false;
}
