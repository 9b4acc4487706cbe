namespace Game;

/// <summary>Records of the battle: groups of enemies, and lasting effects on units.</summary>
public static partial class Global
{
    /// <summary>The enemies from which the stages of a world map choose.</summary>
    public sealed class sEnemyGroup
    {
        public readonly List<sEnemyData> Normals = [], Middles = [], Boss = [];
        public sEnemyData? LastBoss;
    }

    public abstract class sLasting
    {
        /// <summary>Seconds left.</summary>
        public float fTime;

        /// <summary>Index of the skill that caused it, -1 for none.</summary>
        public int iSkillIndex;
    }

    /// <summary>A change of a stat: a fraction of it, or thousandths for chances.</summary>
    public sealed class sIncStat : sLasting
    {
        public float fIncRate;
    }

    /// <summary>An effect that acts once a second.</summary>
    public abstract class sRepeating : sLasting
    {
        /// <summary>A unit updates its effects five times a second.</summary>
        const int TicksPerSecond = 5;

        /// <summary>Number of updates until the effect acts again.</summary>
        int iSwitch = TicksPerSecond;

        /// <summary>Counts a tick. Returns true for the one at which the effect acts.</summary>
        public bool CountTick()
        {
            if (--iSwitch > 0)
                return false;
            iSwitch = TicksPerSecond;
            return true;
        }
    }

    /// <summary>Heals or hurts by a fraction of the full health.</summary>
    public sealed class sAutoHeal : sRepeating
    {
        public float fValue;
    }

    /// <summary>An effect such as stun or burn, with the attack that it repeats.</summary>
    public sealed class sSubEfc : sRepeating
    {
        public eSkillSubEfcType subEfcType;
        public Attack Attack;
    }

    public sealed class sAutoRevive : sLasting
    {
        /// <summary>The fraction of the full health with which the unit revives.</summary>
        public float fHp;

        /// <summary>True when it isn't removed at the end of a battle.</summary>
        public bool bKeep;
    }

    /// <summary>A shield.</summary>
    public sealed class sProtection : sLasting
    {
        /// <summary>The damage that it still absorbs. 0: absorbs none and only has its other effects; below 0: absorbs all.</summary>
        public BigInteger biHp = 0;

        /// <summary>The fraction of each attack's damage that is reflected.</summary>
        public float fReflect;

        /// <summary>The fraction by which the shield lowers all damage.</summary>
        public float fDamDecRate;
    }

    /// <summary>Blocks attacks with a chance in percent.</summary>
    public sealed class sProtectionRate : sLasting
    {
        public int iRate;
    }
}
