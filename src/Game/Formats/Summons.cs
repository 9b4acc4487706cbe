namespace Game;

/// <summary>A present after so many summons: the <c>ID</c> is their number.</summary>
public class sGachaFiftyData
{
    public int ID, ItemType, SubType, ItemCnt;
}

/// <summary>A summon present as the server sends it.</summary>
public class dGachaFiftyData : sGachaFiftyData;

/// <summary>The banner of an event summon with its character.</summary>
public class JsonGachaEventData
{
    public int ID, EventType, CharID;
    public string Banner = "";
}
