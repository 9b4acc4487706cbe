using Engine;

namespace Game;

/// <summary>
/// A character of the roster: its row of the master table, the player's progress with it, and the stats that result. README.md explains the names of
/// fields that many records have.
/// </summary>
public class sCharData
{
    public int ID;
    /// <summary>Name of the art: a number as text.</summary>
    public string Path = "";
    public string Name = "";
    /// <summary><c>EType</c> says whether it is a character or a monster, <c>BType</c> is the picture of its bullets (-1 for none).</summary>
    public int EType, BType, WType, CType, AType, PType;
    /// <summary>The rarity groups the characters in <see cref="DataMgr.newCharIndexWList"/>.</summary>
    public int Rairity, BaseStar;
    public BigInteger BaseAtk = 0, BaseDef = 0, BaseHp = 0;
    /// <summary>
    /// Chance and power of critical hits. Chances are in thousandths. <c>CrtPow</c> and <c>DamDec</c> are percentages in the table, and fractions once it is
    /// loaded.
    /// </summary>
    public int CrtRate;
    public float CrtPow;
    public int AvoidRate;
    /// <summary><c>DamDec</c> is the reduction of damage taken. Time, range and speed are in points, which the battle converts.</summary>
    public float DamDec, AtkTime, AtkRange, MoveSpd;
    /// <summary>Number of hits in an attack.</summary>
    public int AtkCnt;
    /// <summary>Indices of the skills in <see cref="DataMgr.skillDataList"/>. The third one works only while the character is a partner.</summary>
    public int PassiveSkill, ActiveSkill, KanoSkill;
    /// <summary>1 or more when the player owns the character.</summary>
    public int Level;
    /// <summary>The region that the character comes from.</summary>
    public int Area;
    /// <summary>1 if the book shows the character.</summary>
    public int IsVisibleBook;
    /// <summary>Flags of <c>Global.LimitGetType</c>: the ways in which this character can't be obtained.</summary>
    public int LimitGetType;
    public DateTime ReleaseDate;

    /// <summary><c>CharCount</c> is the number of surplus copies, which buy stars or become souls.</summary>
    public int ReinStep, CurStar, CharCount, SoulCount;
    /// <summary>In battle or on the bench (<c>Global.CSTATE_...</c>).</summary>
    public int CharState;
    /// <summary>Position in the list of the characters with the same <see cref="CharState"/>.</summary>
    public int IndexAtState;
    /// <summary>Levels of the three skills.</summary>
    public int PasvLevel, ActvLevel, KanoLevel;
    /// <summary>The five abilities. The type is the bonus that the ability gives (<c>Global.EFC_...</c>).</summary>
    public int[] arAbilType = new int[Global.AbilCount], arAbilLevel = new int[Global.AbilCount],
        arAbilMaxLevel = new int[Global.AbilCount];
    /// <summary>Handles of the bonuses that the abilities give.</summary>
    public int[] arAbilEfcIndex = new int[Global.AbilCount];
    /// <summary><c>ID</c> of the gear worn in each slot, -1 for none. These aren't levels, despite the name.</summary>
    public int[] arEquipLevel = new int[Global.GEAR_COUNT];
    /// <summary>Handles of the bonuses that the gear gives.</summary>
    public int[] arEquipEfcIndex = new int[Global.GEAR_COUNT];
    public bool KanoPlay; // the character was a partner
    public bool SayoPlay; // it has left
    public bool SummonGet; // the player has got the reward for its voices
    // What trophies are given for
    public int GetCnt; // how often the character was obtained
    public int BestLevel, BestRein; // level and rebirth step
    public int IndexSet; // how often it was put on the home screen
    public int DgWin; // wins in dungeons
    /// <summary>Wins of the last stage, by world map.</summary>
    public int[] EpWin = [];
    public int TrophyCnt;

    public BigInteger CurAtk = 0, CurDef = 0, CurHp = 0, CurPrice = 0;
    /// <summary>The health that is left in a battle. It is only noted here: battles and screens use the share of health.</summary>
    public BigInteger CurHpBattle = 0;
    /// <summary>True when the best level or rebirth step has risen and the server hasn't been told yet. A property, so that JSON leaves it out.</summary>
    public bool UpdateLv { get; set; }
}

/// <summary>A character as the server sends it. The current stats aren't sent: the game computes them.</summary>
public class dCharData : sCharData, IWireText
{
    public string _ReleaseDate = "";
    public string _BaseAtk = "", _BaseDef = "", _BaseHp = "";
    /// <summary>Type of the fifth ability. Those of the other four are the same for all characters.</summary>
    public int AbilType5;

    /// <summary>Minimum length of <see cref="sCharData.EpWin"/>. It leaves room for further world maps.</summary>
    internal const int MinEpWinLength = 14;

    /// <summary>Sets the defaults for stats that the JSON doesn't contain.</summary>
    public dCharData() => (BaseAtk, BaseDef, BaseHp) = (100, 100, 1000);

    dCharData(
        int id, string path, string name, int etype, int btype, int wtype, int ctype, int atype, int ptype, int star,
        long atk, long def, long hp, int crtRate, float crtPow, int avoidRate, float damDec,
        float atkTime, float atkRange, float moveSpd, int atkCnt, int passive, int active)
    {
        (ID, Path, Name) = (id, path, name);
        (EType, BType, WType, CType, AType, PType) = (etype, btype, wtype, ctype, atype, ptype);
        BaseStar = CurStar = star;
        BaseAtk = CurAtk = atk;
        BaseDef = CurDef = def;
        BaseHp = CurHp = hp;
        (CrtRate, CrtPow, AvoidRate, DamDec) = (crtRate, crtPow, avoidRate, damDec);
        (AtkTime, AtkRange, MoveSpd, AtkCnt) = (atkTime, atkRange, moveSpd, atkCnt);
        (PassiveSkill, ActiveSkill) = (passive, active);
        PasvLevel = ActvLevel = KanoLevel = Level = 1;
    }

    void IJsonSteps.BeforeWrite()
    {
        AbilType5 = arAbilType[4];
        WireText.Write(this);
    }

    void IJsonSteps.AfterRead()
    {
        arAbilType = [Global.EFC_IndexIncAtk, Global.EFC_IndexIncDef, Global.EFC_IndexIncHp, Global.EFC_IndexIncPrime, AbilType5];
        WireText.Read(this);
    }

    public static sCharData ToSCharData(dCharData row)
    {
        var character = RecordMapper.FitArrays(RecordMapper.To<sCharData>(row));
        if (character.EpWin.Length < MinEpWinLength)
            Array.Resize(ref character.EpWin, MinEpWinLength);
        return character;
    }

    public static sCharData[] ToSCharDatas(dCharData[] rows) => Array.ConvertAll(rows, ToSCharData);

    /// <summary>Built-in opponents of the special dungeon, used when the server sends none.</summary>
    public static dCharData[] LocalSpDgEnemy() =>
    [
        // ID, path, name, EType, BType, WType, CType, AType, PType, star, attack, defence, health, CrtRate, CrtPow, AvoidRate, DamDec,
        // AtkTime, AtkRange, MoveSpd, AtkCnt, passive skill, active skill
        new(0, "113076", "Rook", 0, -1, 0, 1, 0, 0, 5, 80, 30, 500, 15, 150, 15, 25, 4, 1.14f, 4.77f, 2, 7, 65),
        new(1, "114050", "Linnet", 0, 5, 1, 1, 0, 2, 5, 80, 30, 500, 15, 150, 5, 8, 5, 4.81f, 3.88f, 3, 15, 37),
        new(2, "114051", "Brand", 0, -1, 0, 1, 0, 1, 5, 80, 30, 500, 20, 250, 15, 25, 4, 1.13f, 4.51f, 1, 22, 85),
        new(3, "115070", "Sable", 0, 2, 2, 0, 0, 2, 5, 80, 30, 500, 20, 250, 5, 5, 3, 6.92f, 2.97f, 3, 73, 36),
        new(4, "115246", "Corvin", 0, 0, 1, 1, 0, 1, 5, 80, 30, 500, 25, 250, 5, 8, 5, 3.25f, 3.8f, 3, 16, 29),
        new(5, "116171", "Marrow", 0, 5, 1, 1, 0, 1, 5, 80, 30, 500, 25, 250, 5, 8, 5, 3.35f, 3.79f, 3, 9, 82),
        new(6, "116253", "Pell", 0, 3, 1, 0, 0, 2, 5, 80, 30, 500, 15, 150, 5, 8, 5, 4.86f, 4.17f, 1, 6, 38),
        new(7, "115286", "Quill", 0, 2, 2, 0, 0, 2, 5, 80, 30, 500, 20, 250, 5, 5, 3, 6.98f, 3.2f, 2, 13, 45),
        new(8, "185002", "AzureDrake", 1, -1, 1, 0, 0, 2, 5, 80, 50, 1000, 20, 250, 5, 5, 3, 2.8f, 3.8f, 2, 66, 53),
    ];
}
