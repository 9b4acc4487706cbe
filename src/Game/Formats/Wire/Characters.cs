namespace Game;

/// <summary>A character of the player. <see cref="sCharData"/> explains the fields.</summary>
public class jCharData
{
    public int ID, Level, ReinStep, CurStar, CharCount, SoulCount;
    public int PasvLevel, ActvLevel, KanoLevel;
    public int AbilLevel1, AbilLevel2, AbilLevel3, AbilLevel4, AbilLevel5;
    public int AbilMaxLevel1, AbilMaxLevel2, AbilMaxLevel3, AbilMaxLevel4, AbilMaxLevel5;
    /// <summary><c>ID</c> of the gear worn in each slot, -1 for none. These aren't levels, despite the name.</summary>
    public int EquipLevel1, EquipLevel2, EquipLevel3, EquipLevel4, EquipLevel5;
    public bool KanoPlay, SayoPlay, SummonGet;
    public int GetCnt, BestLevel, BestRein, IndexSet, DgWin;
    public int[] EpWin = [];
    public int TrophyCnt, CharState;

    public jCharData() { }

    /// <summary>The short form for uploads: only what the game itself changes.</summary>
    public jCharData(sCharData character)
    {
        (ID, Level, ReinStep, CharState) = (character.ID, character.Level, character.ReinStep, character.CharState);
        if (character.arAbilLevel is [var attack, var defence, var health, var prime, ..])
            (AbilLevel1, AbilLevel2, AbilLevel3, AbilLevel4) = (attack, defence, health, prime);
        if (character.arEquipLevel is [var weapon, var armour, var necklace, var ring, var earring])
            (EquipLevel1, EquipLevel2, EquipLevel3, EquipLevel4, EquipLevel5) = (weapon, armour, necklace, ring, earring);
    }
}

public class JsonCharData : JsonItems<jCharData>;

/// <summary>One character of a multiple summon.</summary>
public class jCharsData
{
    public jCharData? charData;
    public bool isNewChar;
}

/// <summary>The reply to a summon or to another change of one character: its new state, and the player's currencies.</summary>
public class JsonCharGoodsData : IWireText
{
    public jCharData? charData;
    public bool isNewChar;
    /// <summary>
    /// Summons counted towards the next gift: of the general summon and of the events A to C. Below 0 for the kinds that the reply isn't about.
    /// </summary>
    public int iContCount50, iContEventACount50, iContEventBCount50, iContEventCCount50;
    public jGoodsData? goods;
    public DateTime ServerDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
}

/// <summary>The reply to eleven summons, in their order.</summary>
public class JsonCharsGoodsData
{
    public jCharsData[]? charDatas;
    /// <summary>As in <see cref="JsonCharGoodsData"/>.</summary>
    public int iContCount50, iContEventACount50, iContEventBCount50, iContEventCCount50;
    public jGoodsData? goods;
    public string serverTime = ""; // the game doesn't read it
}

/// <summary>The reply when a mail gives a character, with the remaining mails.</summary>
public class JsonCharMailGoodsData
{
    public jCharData? charData;
    public bool isNewChar;
    public JsonMailData? mailDatas;
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
}

/// <summary>A character that the general summon offers.</summary>
public class jCharPickData
{
    /// <summary>The place in the offer.</summary>
    public int ID;
    /// <summary>The character's <c>ID</c>, not an index.</summary>
    public int CharIndex;

    public CharPickData ToCharPickData() => RecordMapper.To<CharPickData>(this);
}

public class JsonCharPickData : JsonItems<jCharPickData>;

/// <summary>A new offer of the general summon.</summary>
public class JsonCharRefreshData : JsonOffers
{
    public JsonCharPickData? generalPickupDatas;
    public jDailyData? dailyData;
    /// <summary>When the player may ask for the next offer, as the text of a date.</summary>
    public string CharPickupRefreshTime = "";
}

/// <summary>The chance of a character in a summon, in ten-thousandths.</summary>
public class jRateData
{
    public int ID, Prob;
    public bool IsPickup;
}

public class JsonCharAchData : JsonItems<dCharAchData>;

public class JsonCharAchPlayData : JsonItems<dCharAchPlayData>;

/// <summary>A character's trophies, and the counts on which they depend.</summary>
public class JsonCharAchRefreshData
{
    public dCharAchPlayData? charAchDatas;
    public dCharData? charData;
}

/// <summary>The reply to claimed trophies of a character.</summary>
public class JsonCharAchGoodsData : JsonCharAchRefreshData
{
    public int GameTrophy;
    public dEquipData? equipData;
    public jGoodsData? goods;
}
