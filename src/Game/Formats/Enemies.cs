namespace Game;

/// <summary>An enemy unit: its row of the master table and its stats in the current stage.</summary>
public class sEnemyData
{
    public int ID;
    public string Path = "";
    /// <summary>Enemies of the same type appear on the same world maps. In the special dungeon: hero or monster (<c>Global.ETYPE_...</c>).</summary>
    public int StageType;
    /// <summary>
    /// The rank. In the special dungeon it is also the number of an enemy hero's weapon, and for a party member only that (<see cref="UnitSetup.OfSpecial"/>).
    /// </summary>
    public int MType;
    /// <summary>The classes and the units of the stats are as in <see cref="sCharData"/>.</summary>
    public int BType, CType, AType, PType;
    public BigInteger BaseAtk = 0, BaseDef = 0, BaseHp = 0;
    public int CrtRate;
    public float CrtPow;
    public int AvoidRate;
    public float DamDec, AtkTime, AtkRangeMin, AtkRangeMax, MoveSpd;
    public int AtkCnt;
    public int PassiveSkill, ActiveSkill;
    public BigInteger CurAtk = 0, CurDef = 0, CurHp = 0, CurGold = 0;

    // For the special dungeon, whose units keep their state from one stage to the next. Properties, so that JSON leaves them out.

    public int KanoSkill { get; set; }
    /// <summary>The remaining health as a fraction of the full health.</summary>
    public float fCurHp { get; set; } = 1;
    /// <summary>Seconds until the active skill and the partner skill are ready.</summary>
    public int iActiveTime { get; set; } = 10;
    public int iKanoTime { get; set; } = 10;
}

/// <summary>An enemy as the server sends it.</summary>
public class dEnemyData : sEnemyData, IWireText
{
    public string _BaseAtk = "", _BaseDef = "", _BaseHp = "";

    /// <summary>Sets the defaults for stats that the JSON doesn't contain.</summary>
    public dEnemyData() => (BaseAtk, BaseDef, BaseHp) = (100, 100, 1000);

    public static sEnemyData[] ToSEnemyDatas(dEnemyData[] rows) => RecordMapper.ToArray<sEnemyData>(rows);
}
