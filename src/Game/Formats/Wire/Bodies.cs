namespace Game;

/// <summary>Up to five numbers, mostly an ID and a level. Their meaning depends on the path of the request. Some replies use them too.</summary>
public class jIdLvBody
{
    public int dataId, dataLv, dataLv2, dataLv3, dataLv4;

    public jIdLvBody() { }

    public jIdLvBody(int dataId, int dataLv = 0, int dataLv2 = 0, int dataLv3 = 0, int dataLv4 = 0)
        => (this.dataId, this.dataLv, this.dataLv2, this.dataLv3, this.dataLv4) = (dataId, dataLv, dataLv2, dataLv3, dataLv4);
}

/// <summary>Like <see cref="jIdLvBody"/>, with the slot or kind that the numbers belong to.</summary>
public class jTypeIdLv
{
    public int dataType, dataId, dataLv, dataLv2, dataLv3;
}

/// <summary>Goods of an event.</summary>
public class jIdLvLBody
{
    public int dataId; // type
    public int dataLv; // sub-type
    public long dataLv2; // amount
}

public class JsonIdLvLData : JsonItems<jIdLvLBody>;

/// <summary>Texts that the player typed or chose.</summary>
public class jIdDescBody
{
    public int dataId;
    public string strDesc = "", strDesc2 = "", strDesc3 = "";
}

/// <summary>The end of an arena fight.</summary>
public class jIdLvDescBody
{
    public int dataId; // opponent
    public int dataLv; // result
    public int dataLv2; // duration in seconds
    public int dataLv3; // not used
    public string strDesc = "", strDesc2 = ""; // highest damage of the player's side and of the opponent's
}

/// <summary>The end of a boss challenge.</summary>
public class jIdLvCharBody
{
    public int dataId; // displayed character
    public int dataLv; // 1 if skipped
    public int dataLv2; // score
    public int dataLv3, dataLv4; // sums of the party's stars and of its rebirth steps
    public int[] BattleChar = [];
}

/// <summary>For the monthly event: its <c>ID</c> or that of a reward, and how many event goods are converted.</summary>
public class jIdEvBody
{
    public int ID, Goods;
}

/// <summary>The character whose voice lines the player has heard.</summary>
public class jIdVoiceRwBody
{
    public int dataId;
}

public class jAttendBody
{
    /// <summary>The time zone, in hours from UTC.</summary>
    public int locale;
    public string clientVer = "";
    /// <summary>The game's <see cref="sPlayData.ConnectCount"/>.</summary>
    public long connects;
}

/// <summary>A won run. <c>Type</c> is the daily dungeon, or the season of the event dungeon.</summary>
public class jDgClearBody
{
    public int Type, DgDiff;
    /// <summary>Factor of the relic points. The event dungeon gives none and sends 0.</summary>
    public float AddArtfPoint = 1;
    public int[] BattleChar = [];
}

/// <summary>A won story battle.</summary>
public class jEpClearBody
{
    /// <summary>The world map's number less 1.</summary>
    public int Type;
    /// <summary><c>ID</c>s of the party.</summary>
    public int[] BattleChar = [];
}

/// <summary>The party that enters a stage of the special dungeon. <c>DgType</c> is the season.</summary>
public class jDgPartyBody
{
    public int DgType, DgDiff, DgStage;
    public int[] CharIDs = [];
}

public class jPlayerNameBody
{
    public string prevPlayerName = "none", playerName = "none";
}

public class jPlayerIconBody
{
    public int playerIcon;
}

/// <summary>Report of an advertisement that was shown, and of its reward.</summary>
public class jLogAdsBody
{
    public string vendor = "none", place = "none", reward = "none";

    public jLogAdsBody() { }

    public jLogAdsBody(int network, string place, int rewardType, string count)
    {
        vendor = network switch
        {
            0 => "AdMob",
            1 => "AdNet",
            2 => "Ad(X)",
            _ => "none",
        };
        this.place = place;
        reward = rewardType switch
        {
            Global.TYPE_GOLD => $"GOLD {count}",
            Global.TYPE_DIA => $"DIA {count}",
            Global.TYPE_REIN => $"REIN {count}",
            Global.TYPE_BOOST => $"TIME {count}",
            Global.TYPE_EBOX => $"EBOX {count}",
            -1 => "FAIL", // the advertisement wasn't shown
            -2 => "SKIP", // the player closed it
            _ => "none",
        };
    }
}

/// <summary>Report of rebirth points spent on a character or gained by a rebirth. The points are texts with unit letters, as displayed.</summary>
public class jLogReinBody
{
    public string prevReinPoint = "", reinPointDelta = "";
    /// <summary><c>schId</c> is the character's <c>ID</c>, -1 for a rebirth.</summary>
    public int schId, prevLevel, levelDelta;
    /// <summary>Index of the ability that was raised; 0 for the character itself.</summary>
    public int subtype;
}

/// <summary>The entries left to the daily dungeons and the countdown to the next.</summary>
public class jIdLtBody
{
    /// <summary>The number of entries, not an ID. Below 0 when the server didn't send it.</summary>
    public int dataId;
    public jLimitTimeData? leftTimeData;
}

/// <summary>The entries left after an advertisement, and how many more advertisements give entries today.</summary>
public class jIdDgAdsBody
{
    public int DgJoin, DgRefreshAds;
    public jLimitTimeData? leftTimeData;
}
