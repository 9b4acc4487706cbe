namespace Game;

/// <summary>Records of the battle: what a stage draws its enemies from, and what a unit keeps of an effect that lasts.</summary>
public static partial class Global
{
    /// <summary>The enemies that a world map's stages draw from.</summary>
    public sealed class sEnemyGroup
    {
        public readonly List<sEnemyData> Normals = [], Middles = [], Boss = [];
        public sEnemyData? LastBoss;
    }

    public abstract class sLasting
    {
        /// <summary>Seconds left.</summary>
        public float fTime;

        /// <summary>The skill behind it, -1 for none.</summary>
        public int iSkillIndex;
    }

    /// <summary>A change of a stat: a share of it, or thousandths of a chance.</summary>
    public sealed class sIncStat : sLasting
    {
        public float fIncRate;
    }

    /// <summary>An effect that acts once a second.</summary>
    public abstract class sRepeating : sLasting
    {
        const int TicksBetween = 5;

        int iSwitch = TicksBetween;

        public bool IsDue()
        {
            if (--iSwitch > 0)
                return false;
            iSwitch = TicksBetween;
            return true;
        }
    }

    /// <summary>Heals, or wounds, by a share of the full health.</summary>
    public sealed class sAutoHeal : sRepeating
    {
        public float fValue;
    }

    /// <summary>A stun, a burn and the like, with the blow that it deals.</summary>
    public sealed class sSubEfc : sRepeating
    {
        public eSkillSubEfcType subEfcType;
        public Attack Attack;
    }

    public sealed class sAutoRevive : sLasting
    {
        public float fHp;
        /// <summary>Stays from battle to battle.</summary>
        public bool bKeep;
    }

    /// <summary>A shield.</summary>
    public sealed class sProtection : sLasting
    {
        /// <summary>The damage that it still takes. One of 0 takes none and only does the rest, one below 0 takes all.</summary>
        public BigInteger biHp = 0;

        /// <summary>The share of each blow that goes back.</summary>
        public float fReflect;
        public float fDamDecRate;
    }

    /// <summary>Stops each blow so many times in a hundred.</summary>
    public sealed class sProtectionRate : sLasting
    {
        public int iRate;
    }
}
