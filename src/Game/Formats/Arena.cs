namespace Game;

/// <summary>A party member as it stands in the arena. Its stats are frozen there; <c>ID</c> -1 is an empty place.</summary>
public class sBattleCharInfo
{
    public int ID = -1;
    public int ReinStep, CurStar, PasvLevel, ActvLevel, KanoLevel;
    public long CurAtk, CurDef, CurHp;
    public int AvdRate, CrtRate;
    public float CrtPow, DamDec, Range, Mov, Spd, DefIgn, SRTime, AcPow;
    /// <summary>The health left in the fight, and the damage dealt in it.</summary>
    public long BattleHp, Deal;
}

/// <summary>An opponent's character in the result of an arena fight; "...Add" comes on top of the master table's values.</summary>
public class sPvpCharData : IWireText
{
    public int ID, ReinStep, CurStar;
    public BigInteger CurAtk = 0, CurDef = 0, CurHp = 0;
    public float SRTimeAdd;
    public int CrtRateAdd;
    public float CrtPowAdd;
    public int AvoidRateAdd;
    public float DamDecAdd, DefIgnAdd, AtkTimeAdd, AtkRangeAdd, MoveSpdAdd;
    public int PasvLevel, ActvLevel, KanoLevel;
    public string _CurAtk = "", _CurDef = "", _CurHp = "";
}

/// <summary>A line of a ranking.</summary>
public class sRankData(long rank, long playerId, int icon, string name, long score, bool own) : ListRow
{
    public long Rank = rank, PlayerID = playerId;
    public int PlayerIcon = icon;
    public string PlayerName = name;
    public long Score = score;
    /// <summary>The line is the player's own.</summary>
    public bool MyData = own;

    public sRankData(long rank, long playerId, int icon, string name, long score, long ownId)
        : this(rank, playerId, icon, name, score, own: playerId == ownId) { }
}
