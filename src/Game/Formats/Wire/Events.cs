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
    public int PopupType; // the kind of popup that a tap opens
    public int MoveType; // the place that the popup's button leads to
    public int ArticleId; // the character shown in the popup, below 0 for none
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
/// A message for the notice bar. For the type "charpromote", <c>Name</c> is the player, <c>Param1</c> the index of the character in the roster, and
/// <c>Param2</c> its new grade.
/// </summary>
public class jsonNotibarData
{
    public string Type = "", Text = "", Param1 = "", Param2 = "", Name = "";
}
