using Engine;

namespace Game;

/// <summary>Offers that open for a while when the player has reached something.</summary>
public partial class TimeDealMgr : Node, IScreenMgr
{
    /// <summary>Another menu was opened: a moment to show an offer.</summary>
    public static bool bChangeBotMenu;
}
