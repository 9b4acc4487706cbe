namespace Game;

/// <summary>Up to five numbers, mostly the ID of a thing and its level; the path decides what they mean. Some replies are made of them too.</summary>
public class jIdLvBody
{
    public int dataId, dataLv, dataLv2, dataLv3, dataLv4;

    public jIdLvBody() { }

    public jIdLvBody(int dataId, int dataLv = 0, int dataLv2 = 0, int dataLv3 = 0, int dataLv4 = 0)
        => (this.dataId, this.dataLv, this.dataLv2, this.dataLv3, this.dataLv4) = (dataId, dataLv, dataLv2, dataLv3, dataLv4);
}

/// <summary>The same behind the slot or kind to which the numbers belong.</summary>
public class jTypeIdLv
{
    public int dataType, dataId, dataLv, dataLv2, dataLv3;
}

/// <summary>Goods of an event: their type, sub-type and number.</summary>
public class jIdLvLBody
{
    public int dataId, dataLv;
    public long dataLv2;
}

public class JsonIdLvLData : JsonItems<jIdLvLBody>;

/// <summary>Texts that the player typed or chose.</summary>
public class jIdDescBody
{
    public int dataId;
    public string strDesc = "", strDesc2 = "", strDesc3 = "";
}

/// <summary>The end of an arena fight: opponent, result and length, and the best damage of either side.</summary>
public class jIdLvDescBody
{
    public int dataId, dataLv, dataLv2, dataLv3;
    public string strDesc = "", strDesc2 = "";
}

/// <summary>The end of a boss challenge: shown character, 1 for a skipped one, progress, stars and rebirths of the party.</summary>
public class jIdLvCharBody
{
    public int dataId, dataLv, dataLv2, dataLv3, dataLv4;
    public int[] BattleChar = [];
}

public class jIdEvBody
{
    public int ID, Goods;
}

public class jIdVoiceRwBody
{
    public int dataId;
}

public class jAttendBody
{
    public int locale;
    public string clientVer = "";
    /// <summary>The game's <see cref="sPlayData.ConnectCount"/>.</summary>
    public long connects;
}

public class jDgClearBody
{
    public int Type, DgDiff;
    /// <summary>What the relic points are multiplied with. The event dungeon gives none and sends 0.</summary>
    public float AddArtfPoint = 1;
    public int[] BattleChar = [];
}

public class jEpClearBody
{
    /// <summary>The world map's number less 1.</summary>
    public int Type;
    public int[] BattleChar = [];
}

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

/// <summary>An advertisement that was shown, and what it gave.</summary>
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
            -1 => "FAIL",
            -2 => "SKIP",
            _ => "none",
        };
    }
}

/// <summary>Rebirth points spent on a character, or brought by a rebirth. The points are texts with letter units, as the player sees them.</summary>
public class jLogReinBody
{
    public string prevReinPoint = "", reinPointDelta = "";
    public int schId, prevLevel, levelDelta;
    /// <summary>The ability that was raised; 0 for the character itself.</summary>
    public int subtype;
}

/// <summary>The entries left to the daily dungeons and the countdown to the next. Below 0 the server told none.</summary>
public class jIdLtBody
{
    public int dataId;
    public jLimitTimeData? leftTimeData;
}

/// <summary>The same after an advertisement, with the number of those that still pay today.</summary>
public class jIdDgAdsBody
{
    public int DgJoin, DgRefreshAds;
    public jLimitTimeData? leftTimeData;
}
