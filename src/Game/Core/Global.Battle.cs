namespace Game;

/// <summary>
/// What a unit keeps of an effect that lasts: <c>fTime</c> is the seconds left and <c>iSkillIndex</c> the skill behind it.
/// </summary>
public static partial class Global
{
    public sealed class sAutoHeal
    {
        public float fTime, fValue;
        public int iSwitch, iSkillIndex;
    }

    public sealed class sAutoRevive
    {
        public float fTime, fHp;
        /// <summary>Stays after a revival.</summary>
        public bool bKeep;
        public int iSkillIndex;
    }

    public sealed class sIncRate
    {
        public float fTime;
        public int iIncRate, iSkillIndex;
    }

    public sealed class sIncStat
    {
        public float fTime, fIncRate;
        public int iSkillIndex;
    }

    /// <summary>A shield; small ones count in <c>iHp</c>.</summary>
    public sealed class sProtection
    {
        public float fTime;
        public BigInteger biHp = 0;
        public long iHp;
        public float fReflect;
        public int iSkillIndex;
        public float fDamDecRate;
    }

    public sealed class sProtectionRate
    {
        public float fTime;
        public int iRate;
        public BigInteger biHp = 0;
        public long iHp;
        public float fReflect;
        public int iSkillIndex;
    }

    /// <summary>A stun, a burn and the like, with the blow that it deals at each step.</summary>
    public sealed class sSubEfc
    {
        public eSkillSubEfcType subEfcType;
        public int iRate;
        public float fTime;
        public BigInteger biDam = 0;
        public long iDam;
        public int iSwitch, iSkillIndex;
        /// <summary>The unit that caused it.</summary>
        public int iFrom;
        public int iCType, iAType, iCrtRate;
        public float fCrtPow, fDefIgn;
    }

    /// <summary>The enemies of one kind of stage.</summary>
    public sealed class sEnemyGroup
    {
        public List<sEnemyData> Normals = [], Middles = [], Boss = [];
        public sEnemyData? LastBoss;
    }
}
