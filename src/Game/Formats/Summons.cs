namespace Game;

/// <summary>The banner of an event summon with its character.</summary>
public class JsonGachaEventData
{
    public int ID, EventType, CharID;
    public string Banner = "";
}
