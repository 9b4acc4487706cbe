using System.Collections;
using Engine;

namespace Game;

/// <summary>The entry to the special dungeon: its card, opening and closing its screens, and the end of its time.</summary>
public partial class SpDgMgr
{
    readonly EventCard goBtnSpDg = new(Palette.Teal);

    /// <summary>Set by the dungeon's own scene. The next game screen opens the special dungeon at its start, and clears this.</summary>
    public static bool OPEN_SPDG { get => DataMgr.PlayerState.OPEN_SPDG; set => DataMgr.PlayerState.OPEN_SPDG = value; }

    /// <summary>The menu from which the player went to the dungeon's own scene.</summary>
    public static int iReturnMenu = GameUIMgr.Menu_Index;

    /// <summary>Where the player goes after that scene, one of <c>Global.MOVE_...</c>.</summary>
    public static int iReturnMove = Global.MOVE_SPDG;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        goBtnSpDg.OnClick = Screen.OpenPanelSpDg;
        DungeonMgr.curMgr!.AddEvent(goBtnSpDg);
        SetSpDg();
        if (OPEN_SPDG)
            Run(ReturnToMenu());
        OPEN_SPDG = false;
    }

    static IEnumerator ReturnToMenu()
    {
        yield return null; // waits until the game screen has started
        Screen.BtnBotMenuPressed(iReturnMenu);
        var isTargetClosed = iReturnMove == Global.MOVE_SPDG && !SpDgUnits.IsOpen; // the dungeon has ended while the player was in its scene
        if (!isTargetClosed)
            Screen.GoToMove(iReturnMove);
        yield return null; // waits until the menu is shown
        CoverSceneMgr.Instance.CoverOffManual();
    }

    /// <summary>Shows the dungeon if another one has opened, or closes it if it is over.</summary>
    public void SetSpDg()
    {
        CloseScreens();
        (iSpDgDiff, iCurPdr) = (-1, -1);
        goBtnSpDg.Active = SpDgUnits.IsOpen;
        if (!goBtnSpDg.Active)
            return;
        var boss = SpDgUnits.BossOf(DataMgr.spDgStageWList[0][^1]); // that of the last room of the easiest difficulty
        goBtnSpDg.Show(DataMgr.spDungeon.DgName, SpDgUnits.IconsOf(boss.Path), boss.Path);
        LoopShopEvent();
        SetDiff(Own.CurDiff, Own.BestDiff);
    }

    /// <summary>Called each second. Shows the time that is left, and closes the dungeon at its end.</summary>
    void LoopShopEvent()
    {
        if (!goBtnSpDg.Active)
            return;
        if (DataMgr.spDungeon.EndAt <= TimeUtils.DT_Now)
            CloseSpDg(bmsgpopup: IsFighting);
        else
            goBtnSpDg.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(DataMgr.spDungeon.EndAt));
    }

    /// <summary>Closes the dungeon at its end; a second call does nothing. A fight in progress ends and isn't reported.</summary>
    public void CloseSpDg(bool bmsgpopup)
    {
        if (!goBtnSpDg.Active)
            return;
        if (bmsgpopup)
            GameUIMgr.SShowText("msg_prepareopen");
        goBtnSpDg.Active = false;
        if (Screen.IsOpenSpDgPlay())
        {
            CurrentRun?.FinishSpDungeon();
            Screen.ClosePanelSpDgPlay();
            Screen.BtnBotMenuPressed(GameUIMgr.Menu_Index); // a player who was fighting goes home
        }
        else
            CloseScreens();
    }

    static void CloseScreens()
    {
        if (Screen.IsOpenSpDgParty())
            Screen.ClosePanelSpDgParty();
        if (Screen.IsOpenSpDg())
            Screen.ClosePanelSpDg();
        foreach (var popup in new Popup[] { Screen.goPopupSpDgReset, Screen.goPopupSpDgDiff, Screen.goPopupSpDgInfo, Screen.goPopupPdr, Screen.goPopupPdrOpen })
            popup.Active = false;
    }
}
