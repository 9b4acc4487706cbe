using Engine;

namespace Game;

/// <summary>The party screen of every battle mode.</summary>
public partial class PartyMgr : Node, IScreenMgr
{
    public static PartyMgr? curMgr { get => field.Alive(); private set; }

    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();
    public static void SCloseParty() => curMgr?.CloseParty();
    public static void SOpenPartySettings(int imode) => curMgr?.OpenPartySettings(imode);

    /// <summary>A hero is new, has risen by a star, or by a step of rebirth. All are told by their place in the table.</summary>
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);
    public static void SChangePartyRein(int icharindex) => curMgr?.ChangePartyRein(icharindex);

    /// <summary>The mode that the open screen serves; -1 while it is closed.</summary>
    public static int SGetMode() => curMgr?.iMode ?? -1;

    int iMode { get; set; } = -1;

    partial void CheckPartyRefresh();
    partial void CloseParty();
    partial void OpenPartySettings(int imode);
    partial void AddPartyChar(int icharindex);
    partial void ChangePartyStar(int icharindex);
    partial void ChangePartyRein(int icharindex);
}
