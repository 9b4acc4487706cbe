using Engine;

namespace Game;

/// <summary>
/// The player's main state. "Game..." is the current balance of a currency, "Use..." the amount spent so far;
/// their sum is the amount ever received. Currencies without "Game" in their name are balances too.
/// </summary>
public record sPlayData
{
    /// <summary>The present stage, the best one, and the best one at a rebirth.</summary>
    public long Stage, StageBest, StageRein;
    /// <summary>The operator is the figure that stands for the player. It has only one type.</summary>
    public int OperatorType, OperatorLevel;
    public string PlayerName = "";
    /// <summary>How often the name was changed.</summary>
    public int NameChange;
    /// <summary>The player's picture and title: <c>ID</c>s in <see cref="DataMgr.opIconDataList"/>.</summary>
    public int PlayerIcon, PlayerClass;
    /// <summary>Character and background of the home screen; -1 for the default.</summary>
    public int IndexChar, IndexBg;
    /// <summary>Unlocked places in battle and for relics.</summary>
    public int BattleSlot, BootySlot;
    /// <summary>Entries left to the daily dungeons.</summary>
    public int DgJoin;
    /// <summary>By how much purchases have raised the upper limit of <see cref="DgJoin"/> for good.</summary>
    public int AddDgJoin;
    /// <summary>Advertisements left today for a new relic offer and for more dungeon entries.</summary>
    public int BootyRefreshAds, DgRefreshAds;

    /// <summary>Tickets for normal summons (N) and for special ones (S).</summary>
    public int NSummons;
    public long UseNSummons;
    public int SSummons;
    public long UseSSummons;
    public int GameTrophy;
    public int PayEventGoods, UsePayEventGoods;
    public BigInteger GameGold = 0, UseGold = 0;
    public BigInteger GameDia = 0, UseDia = 0;
    public BigInteger GameReinPoint = 0, UseReinPoint = 0;
    /// <summary>The <c>ID</c> of the last <see cref="jOwnGoods"/> added to gold and rebirth points.</summary>
    public int OwnGoods;
    public BigInteger GameArtfPoint = 0, UseArtfPoint = 0;
    public long ChallengeCoin, UseChallengeCoin;
    public int DreamCoin;
    public BigInteger UseDreamCoin = 0;
    /// <summary>Tickets for the arena.</summary>
    public int PvpJoin;
    public long UsePvpJoin;
    public int ArenaCoin;
    public long UseArenaCoin;

    /// <summary>Number of rebirths.</summary>
    public long ReinCount;
    /// <summary>Number of advertisements watched. <c>StageCount</c> isn't used.</summary>
    public BigInteger StageCount = 0, AdsCount = 0;
    public long DgCount, DgWinCount;
    public long PvpCount, PvpWinCount, PvpLoseCount;
    /// <summary>The present world map and the furthest one, from 1.</summary>
    public int CurWorldmap, MaxWorldmap;
    /// <summary>The highest values so far, for achievements. That of gear is its grade, not a level.</summary>
    public int HighestCharLv, HighestCharRein, HighestCharStar, HighestEquipLv, HighestEBoxCnt;
    /// <summary>In seconds.</summary>
    public BigInteger PlayTime = 0;
    /// <summary>Counts the same as <see cref="PlayTime"/>, and isn't read.</summary>
    public long EpisodeTime;

    /// <summary>How new this state is: of save file and server, the later one wins at a start.</summary>
    public DateTime LatestConnect;
    /// <summary>The time until which errands and battles are paid.</summary>
    public DateTime LatestConnectN;
    /// <summary>Number of game days that have begun in the game. The attendance check reports it to the server.</summary>
    public long ConnectCount;
    // Attendance
    public int AttendGrade; // completed boards
    public int AttendCount; // days on the present board
    public int AttendContCount; // days in a row
    public int AttendGet; // not used
    public int AttendStarterCount; // days on the beginner's board
    /// <summary>Not used.</summary>
    public int RecodeBuff;
    /// <summary>True while gifts wait for a player who was away for a long time.</summary>
    public bool IsComeback;

    /// <summary>Free and bought diamonds, counted separately. Texts of the server, shown unchanged.</summary>
    public string _FreeGameDia = "", _FreeUseDia = "", _PreGameDia = "", _PreUseDia = "";

    public sPlayData() { }

    /// <summary>The operator's level up to which his bonuses grow.</summary>
    public const int MaxOpLevel = 50;

    /// <summary>The operator's level for a best stage: one level for each hundred stages.</summary>
    public static int OperatorLevelAt(long stage) => (int)Math.Min(stage / 100 + 1, int.MaxValue);

    /// <summary>The player from the local database. Fields without a column get default values.</summary>
    public sPlayData(PlayData row)
    {
        RecordMapper.Fill(this, from: row, without: PlayData.FieldsWithoutColumn);
        IndexChar = -1; // the default character
        IndexBg = 1; // the first background, which is free
        _FreeGameDia = _FreeUseDia = _PreGameDia = _PreUseDia = "0";
    }

    public PlayData ToPlayData()
    {
        var row = RecordMapper.To<PlayData>(this, without: PlayData.OwnColumns);
        row.ID = 1;
        return row;
    }

    public dPlayData ToDPlayData() => RecordMapper.To<dPlayData>(this);
}

/// <summary>The player's state as requests and replies hold it. <see cref="sPlayData.UseDreamCoin"/> has no text field, so it isn't sent.</summary>
public record dPlayData : sPlayData, IWireText
{
    public string _GameGold = "", _UseGold = "";
    public string _GameDia = "", _UseDia = "";
    public string _GameReinPoint = "", _UseReinPoint = "";
    public string _GameArtfPoint = "", _UseArtfPoint = "";
    public string _StageCount = "", _AdsCount = "", _PlayTime = "";
    public string _LatestConnect = "", _LatestConnectN = "";

    public sPlayData ToSPlayData() => RecordMapper.To<sPlayData>(this);
}

/// <summary>The player's row in the local database, with big numbers as decimal texts. Only the server stores the fields without a column.</summary>
public class PlayData
{
    /// <summary>Columns that aren't filled from <see cref="sPlayData"/>: it lacks them, or (<see cref="PvpJoin"/>) only the server counts them.</summary>
    internal static readonly string[] OwnColumns = [nameof(ID), nameof(PvpJoin), nameof(GamePromPoint), nameof(UsePromPoint)];

    /// <summary>Fields of <see cref="sPlayData"/> that only the server stores.</summary>
    internal static readonly string[] FieldsWithoutColumn =
    [
        nameof(sPlayData.NameChange), nameof(sPlayData.PlayerClass), nameof(sPlayData.IndexChar), nameof(sPlayData.IndexBg),
        nameof(sPlayData.AddDgJoin), nameof(sPlayData.BootyRefreshAds), nameof(sPlayData.DgRefreshAds), nameof(sPlayData.GameTrophy),
        nameof(sPlayData.PayEventGoods), nameof(sPlayData.UsePayEventGoods), nameof(sPlayData.ChallengeCoin), nameof(sPlayData.UseChallengeCoin),
        nameof(sPlayData.DreamCoin), nameof(sPlayData.UseDreamCoin), nameof(sPlayData.PvpJoin), nameof(sPlayData.UsePvpJoin),
        nameof(sPlayData.ArenaCoin), nameof(sPlayData.UseArenaCoin), nameof(sPlayData.AttendStarterCount), nameof(sPlayData.RecodeBuff),
        nameof(sPlayData.IsComeback), nameof(sPlayData._FreeGameDia), nameof(sPlayData._FreeUseDia), nameof(sPlayData._PreGameDia),
        nameof(sPlayData._PreUseDia),
    ];

    // The defaults fill existing rows when a column is added. New players get the values of ConnectDBMgr.NewPlayData.
    [Key] public int ID;
    [Required, Default(1)] public long Stage, StageBest, StageRein;
    [Required, Default(0)] public int OperatorType;
    [Required, Default(1)] public int OperatorLevel;
    [Required] public string PlayerName = "";
    [Required, Default(0)] public int PlayerIcon;
    [Required, Default(4)] public int BattleSlot, BootySlot;
    [Required, Default(2)] public int DgJoin;
    [Required, Default(5)] public int PvpJoin;
    [Required, Default(1)] public int NSummons;
    [Required, Default(1)] public long UseNSummons;
    [Required, Default(1)] public int SSummons;
    [Required, Default(1)] public long UseSSummons;
    [Required, Default(0)] public string GameGold = "0", UseGold = "0", GameDia = "0", UseDia = "0";
    [Required, Default(0)] public string GameReinPoint = "0", UseReinPoint = "0", GamePromPoint = "0", UsePromPoint = "0";
    [Required, Default(0)] public int OwnGoods;
    [Required, Default(0)] public string GameArtfPoint = "0", UseArtfPoint = "0";
    [Required, Default(0)] public long ReinCount;
    [Required, Default(0)] public string StageCount = "0", AdsCount = "0";
    [Required, Default(0)] public long DgCount, DgWinCount, PvpCount, PvpWinCount, PvpLoseCount;
    [Required, Default(1)] public int CurWorldmap, MaxWorldmap;
    [Required, Default(1)] public int HighestCharLv;
    [Required, Default(0)] public int HighestCharRein;
    [Required, Default(1)] public int HighestCharStar, HighestEquipLv;
    [Required, Default(0)] public int HighestEBoxCnt;
    [Required, Default(0)] public string PlayTime = "0";
    [Required, Default(0)] public long EpisodeTime;
    [Required] public DateTime LatestConnect, LatestConnectN;
    [Required, Default(0)] public long ConnectCount;
    [Required, Default(1)] public int AttendGrade;
    [Required, Default(0)] public int AttendCount, AttendContCount;
    [Required, Default(1)] public int AttendGet;
}
