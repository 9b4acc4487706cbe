using Engine;

namespace Game;

/// <summary>An event with its banner.</summary>
public class jEventData : IWireText
{
    public int ID;
    public string EventName = "";
    /// <summary><see cref="DateTime.MaxValue"/> for an event without end, whose text is empty.</summary>
    public DateTime LimitDate = DateTime.MaxValue;
    public int SortOrder, BannerType;
    /// <summary>The kind of popup that a tap opens, the place that its button leads to, and the character shown in it (below 0: none).</summary>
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

/// <summary>
/// A message for the notice bar. The type "charpromote" has a player's name, the index of a character in the roster, and its new grade.
/// </summary>
public class jsonNotibarData
{
    public string Type = "", Text = "", Param1 = "", Param2 = "", Name = "";
}
