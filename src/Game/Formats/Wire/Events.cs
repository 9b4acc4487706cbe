using Engine;

namespace Game;

/// <summary>An event in the list of banners.</summary>
public class jEventData : IWireText
{
    public int ID;
    public string EventName = "";
    /// <summary>The greatest date for an event without end, whose text is empty.</summary>
    public DateTime LimitDate = DateTime.MaxValue;
    public int SortOrder, BannerType;
    /// <summary>What a tap opens: a kind of popup, and the place its button goes to. The article is the hero shown with it (below 0: none).</summary>
    public int PopupType, MoveType, ArticleId;
    public string SmallPath = "", Path = "", LargePath = "";
    public JsonIdLvLData? Rewards;
    [TextOf(nameof(LimitDate))] public string LimitTime = "";

    void IJsonSteps.BeforeWrite()
    {
        WireText.Write(this);
        if (LimitDate == DateTime.MaxValue)
            LimitTime = "";
    }
}

/// <summary>A message for the notice bar. With the type "charpromote" it tells a player's name, the roster index of a character and its new grade.</summary>
public class jsonNotibarData
{
    public string Type = "", Text = "", Param1 = "", Param2 = "", Name = "";
}
