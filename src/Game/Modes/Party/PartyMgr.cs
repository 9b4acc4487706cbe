using Engine;

namespace Game;

/// <summary>The party screen of every battle mode.</summary>
public partial class PartyMgr : Node
{
    public static PartyMgr? curMgr { get => field.Alive(); private set; }

    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();
    public static void SCloseParty() => curMgr?.CloseParty();
    public static void SOpenPartySettings(int imode) => curMgr?.OpenPartySettings(imode);

    partial void CheckPartyRefresh();
    partial void CloseParty();
    partial void OpenPartySettings(int imode);
}
