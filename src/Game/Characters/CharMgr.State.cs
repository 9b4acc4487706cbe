using Engine;

namespace Game;

/// <summary>
/// State that the roster, the hero's page and the summons share. Heroes are given by their index in <see cref="DataMgr.charDataList"/>, unless said otherwise.
/// </summary>
public partial class CharMgr
{
    /// <summary>The list from which the hero's page was opened. Its arrows lead through it.</summary>
    public const int InfoNone = -1, InfoBattle = 0, InfoWait = 1, InfoShop = 2, InfoNew = 3, InfoBook = 4, InfoSpDg = 5, InfoMail = 7,
        InfoTrophy = 9, InfoParty = 11;

    /// <summary>The mode whose values the page shows.</summary>
    public const int
        StatBase = 0, // none: the values of the table
        StatStage = 1,
        StatDg = 2, // daily dungeons
        StatSpDg = 3, // special dungeon
        StatPvp = 4, // arena
        StatBsCh = 5; // boss challenge

    /// <summary>A request is on its way, or the screen hasn't started yet. Most buttons do nothing meanwhile.</summary>
    public bool bLoading = true;

    /// <summary>One of the <c>Info...</c> above.</summary>
    public int iInfoMode = InfoNone;

    /// <summary>The hero of the page; -1 for none.</summary>
    public int iCurChar = -1;

    /// <summary>The hero who is the current one again when the page closes; -1 for none.</summary>
    public int iCurCharBef = -1;

    /// <summary>One of the <c>Stat...</c> above.</summary>
    public int iCurStat { get; set; } = StatStage;

    /// <summary>Heroes who have come since the player looked at the party last.</summary>
    public static List<int> iNewList => DataMgr.PlayerState.iNewList;

    /// <summary>The waiting room's list is out of date.</summary>
    public bool bReInitWait;

    /// <summary>The manager of the current screen, which shows the result of a reply. It can be another one than the manager that sent the request.</summary>
    CharMgr CurrentMgr => curMgr ?? this;

    protected override void OnCreated()
    {
        curMgr = this;
        bLoading = true;
    }

    protected override void OnStarted()
    {
        IStatScreen.Current = this;
        partyList = new(this);
        waitingRoom = new(this, Screen) { Active = false };
        Screen.MenuPanels[GameUIMgr.Menu_Char].Content = new Node { Fill = 0, Children = [partyList, waitingRoom] };
        ReInitBattleItems();
        SetReInitCharWait();
        StartSummons();
        bLoading = false;
    }
}
