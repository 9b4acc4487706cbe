using Engine;

namespace Game;

/// <summary>What roster, hero's page and summons share. Heroes are told by their place in <see cref="DataMgr.charDataList"/>, if nothing else is said.</summary>
public partial class CharMgr
{
    /// <summary>From where the hero's page was opened: the arrows lead through that list.</summary>
    public const int InfoNone = -1, InfoBattle = 0, InfoWait = 1, InfoShop = 2, InfoNew = 3, InfoBook = 4, InfoSpDg = 5, InfoMail = 7, InfoTrophy = 9, InfoParty = 11;

    /// <summary>For which mode the page counts a hero's values.</summary>
    public const int StatBase = 0, StatStage = 1, StatDg = 2, StatSpDg = 3, StatPvp = 4, StatBsCh = 5;

    /// <summary>Something is being bought, or the screen hasn't started: its buttons do nothing.</summary>
    public bool bLoading = true;

    /// <summary>One of the <c>Info...</c> above.</summary>
    public int iInfoMode = InfoNone;

    /// <summary>Whom the page shows, and to whom it returns when it closes; -1 for nobody.</summary>
    public int iCurChar = -1, iCurCharBef = -1;

    /// <summary>One of the <c>Stat...</c> above.</summary>
    public int iCurStat { get; set; } = StatStage;

    /// <summary>Heroes who came since the party was last looked at.</summary>
    public static List<int> iNewList => DataMgr.mine.iNewList;

    /// <summary>The waiting room's list is out of date.</summary>
    public bool bReInitWait;

    /// <summary>The manager of the open screen, which shows what an answer has brought. It may be another one than that which has asked.</summary>
    CharMgr Shown => curMgr ?? this;

    protected override void OnCreated()
    {
        curMgr = this;
        bLoading = true;
    }

    protected override void OnStarted()
    {
        IStatScreen.Current = this;
        Screen.MenuPanels[GameUIMgr.Menu_Char].Content = new Node { Fill = 0, Children = [partyList = new(this), waitingRoom = new(this, Screen) { Active = false }] };
        ReInitBattleItems();
        SetReInitCharWait();
        StartSummons();
        bLoading = false;
    }
}
