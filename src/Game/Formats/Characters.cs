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
        new(0, "113076", "Rook", etype: 0, btype: -1, wtype: 0, ctype: 1, atype: 0, ptype: 0, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 15, crtPow: 150, avoidRate: 15, damDec: 25, atkTime: 4, atkRange: 1.14f, moveSpd: 4.77f, atkCnt: 2, passive: 7, active: 65),
        new(1, "114050", "Linnet", etype: 0, btype: 5, wtype: 1, ctype: 1, atype: 0, ptype: 2, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 15, crtPow: 150, avoidRate: 5, damDec: 8, atkTime: 5, atkRange: 4.81f, moveSpd: 3.88f, atkCnt: 3, passive: 15, active: 37),
        new(2, "114051", "Brand", etype: 0, btype: -1, wtype: 0, ctype: 1, atype: 0, ptype: 1, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 20, crtPow: 250, avoidRate: 15, damDec: 25, atkTime: 4, atkRange: 1.13f, moveSpd: 4.51f, atkCnt: 1, passive: 22, active: 85),
        new(3, "115070", "Sable", etype: 0, btype: 2, wtype: 2, ctype: 0, atype: 0, ptype: 2, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 20, crtPow: 250, avoidRate: 5, damDec: 5, atkTime: 3, atkRange: 6.92f, moveSpd: 2.97f, atkCnt: 3, passive: 73, active: 36),
        new(4, "115246", "Corvin", etype: 0, btype: 0, wtype: 1, ctype: 1, atype: 0, ptype: 1, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 25, crtPow: 250, avoidRate: 5, damDec: 8, atkTime: 5, atkRange: 3.25f, moveSpd: 3.8f, atkCnt: 3, passive: 16, active: 29),
        new(5, "116171", "Marrow", etype: 0, btype: 5, wtype: 1, ctype: 1, atype: 0, ptype: 1, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 25, crtPow: 250, avoidRate: 5, damDec: 8, atkTime: 5, atkRange: 3.35f, moveSpd: 3.79f, atkCnt: 3, passive: 9, active: 82),
        new(6, "116253", "Pell", etype: 0, btype: 3, wtype: 1, ctype: 0, atype: 0, ptype: 2, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 15, crtPow: 150, avoidRate: 5, damDec: 8, atkTime: 5, atkRange: 4.86f, moveSpd: 4.17f, atkCnt: 1, passive: 6, active: 38),
        new(7, "115286", "Quill", etype: 0, btype: 2, wtype: 2, ctype: 0, atype: 0, ptype: 2, star: 5, atk: 80, def: 30, hp: 500,
            crtRate: 20, crtPow: 250, avoidRate: 5, damDec: 5, atkTime: 3, atkRange: 6.98f, moveSpd: 3.2f, atkCnt: 2, passive: 13, active: 45),
        new(8, "185002", "AzureDrake", etype: 1, btype: -1, wtype: 1, ctype: 0, atype: 0, ptype: 2, star: 5, atk: 80, def: 50, hp: 1000,
            crtRate: 20, crtPow: 250, avoidRate: 5, damDec: 5, atkTime: 3, atkRange: 2.8f, moveSpd: 3.8f, atkCnt: 2, passive: 66, active: 53),
    ];
}
