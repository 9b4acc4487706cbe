using Engine;

namespace Game;

/// <summary>
/// State that the roster, the hero's page and the summons share. Heroes are given by their index in <see cref="DataMgr.charDataList"/>, unless said otherwise.
/// </summary>
public partial class CharMgr
{
    /// <summary>The place from which the hero's page was opened. It decides to which heroes the page's arrows lead, if to any.</summary>
    public const int
        InfoNone = -1,
        InfoBattle = 0, // party of the stages
        InfoWait = 1, // waiting room
        InfoShop = 2, // chances of a summon
        InfoNew = 3, // reveal of a summoned hero
        InfoBook = 4,
        InfoSpDg = 5, // party of the special dungeon
        InfoMail = 7, // choice of a hero in a mail
        InfoTrophy = 9, // list of trophies
        InfoParty = 11; // party of the arena or the boss challenge

    /// <summary>The modes whose values the page can show.</summary>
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

    /// <summary>The mode for which the page was opened, one of the <c>Stat...</c> above. The page's first tab can also show the others.</summary>
    public int iCurStat { get; set; } = StatStage;

    /// <summary>New heroes. They are marked in the waiting room until the player goes back from there to the party.</summary>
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
        SetUpSummonPanel();
        bLoading = false;
    }
}
