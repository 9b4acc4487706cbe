namespace Game;

/// <summary>A character of the roster: its row of the master table, what the player made of it, and the stats that follow from both.</summary>
public class sCharData
{
    public int ID;
    /// <summary>Name of the art, the character's number as text.</summary>
    public string Path = "";
    public string Name = "";
    public int EType, BType, WType, CType, AType, PType;
    public int Rairity, BaseStar;
    public BigInteger BaseAtk = 0, BaseDef = 0, BaseHp = 0;
    public int CrtRate;
    public float CrtPow;
    public int AvoidRate;
    public float DamDec, AtkTime, AtkRange, MoveSpd;
    public int AtkCnt;
    public int PassiveSkill, ActiveSkill, KanoSkill;
    /// <summary>1 or more: the player owns the character.</summary>
    public int Level;
    public int Area, IsVisibleBook;
    /// <summary>The ways to obtain it, as flags of <c>Global.LimitGetType</c>.</summary>
    public int LimitGetType;
    public DateTime ReleaseDate;

    public int ReinStep, CurStar, CharCount, SoulCount;
    public int CharState, IndexAtState;
    public int PasvLevel, ActvLevel, KanoLevel;
    public int[] arAbilType = new int[5], arAbilLevel = new int[5], arAbilMaxLevel = new int[5];
    /// <summary>Handles of the abilities' bonuses.</summary>
    public int[] arAbilEfcIndex = new int[5];
    /// <summary>The gear worn in each slot by its <c>ID</c>, -1 for none; the name is a relic.</summary>
    public int[] arEquipLevel = new int[5];
    /// <summary>Handles of the gear's bonuses.</summary>
    public int[] arEquipEfcIndex = new int[5];
    public bool KanoPlay, SayoPlay, SummonGet;
    public int GetCnt, BestLevel, BestRein, IndexSet, DgWin;
    /// <summary>Wins per episode.</summary>
    public int[] EpWin = [];
    public int TrophyCnt;

    public BigInteger CurAtk = 0, CurDef = 0, CurHp = 0, CurPrice = 0;
    /// <summary>The health it carries from one battle into the next.</summary>
    public BigInteger CurHpBattle = 0;
    /// <summary>The level changed since the stats were last computed. A property, so that it doesn't travel.</summary>
    public bool UpdateLv { get; set; }
}

/// <summary>A character as the server sends it; the current stats have no texts and are computed here.</summary>
public class dCharData : sCharData
{
    /// <summary>Empty or "0000-00-00 00:00:00" for a character that was always there.</summary>
    public string _ReleaseDate = "";
    public string _BaseAtk = "", _BaseDef = "", _BaseHp = "";
    /// <summary>The only ability type that the server chooses.</summary>
    public int AbilType5;
}
