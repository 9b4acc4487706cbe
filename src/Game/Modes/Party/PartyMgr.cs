using Engine;

namespace Game;

/// <summary>The party screen of every battle mode.</summary>
public partial class PartyMgr : Node
{
    public static PartyMgr? curMgr { get => field.Alive(); private set; }

    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();
    public static void SCloseParty() => curMgr?.CloseParty();
    public static void SOpenPartySettings(int imode) => curMgr?.OpenPartySettings(imode);

    /// <summary>The mode that the open screen serves; -1 while it is closed.</summary>
    public static int SGetMode() => curMgr?.iMode ?? -1;

    int iMode { get; set; } = -1;

    partial void CheckPartyRefresh();
    partial void CloseParty();
    partial void OpenPartySettings(int imode);
}
