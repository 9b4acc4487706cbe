using Engine;

namespace Game;

/// <summary>The way in and out: the dungeon's card, its screens, and what happens when its time is over.</summary>
public partial class SpDgMgr
{
    readonly EventCard goBtnSpDg = new(Tone.Teal);

    /// <summary>The player comes back from the dungeon's own scene: its screen opens once.</summary>
    public static bool OPEN_SPDG;

    /// <summary>The menu from which he went there.</summary>
    public static int iReturnMenu = GameUIMgr.Menu_Index;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        goBtnSpDg.OnClick = Screen.OpenPanelSpDg;
        DungeonMgr.curMgr!.AddEvent(goBtnSpDg);
        SetSpDg();
        if (OPEN_SPDG)
            Later(Return, 0);
        OPEN_SPDG = false;
    }

    /// <summary>Once the game screen has started.</summary>
    void Return()
    {
        Screen.BtnBotMenuPressed(iReturnMenu);
        if (SpDgUnits.IsOpen)
            Screen.OpenPanelSpDg();
    }

    /// <summary>Another dungeon has opened, or the last one is over.</summary>
    public void SetSpDg()
    {
        CloseScreens();
        (iSpDgDiff, iCurPdr) = (-1, -1);
        goBtnSpDg.Active = SpDgUnits.IsOpen;
        if (!goBtnSpDg.Active)
            return;
        var boss = SpDgUnits.BossOf(DataMgr.spDgStageWList![0][^1]);
        goBtnSpDg.Show(DataMgr.spDungeon.DgName, IconsOf(boss.Path), boss.Path);
        LoopShopEvent();
        SetDiff(Own.CurDiff, Own.BestDiff);
    }

    /// <summary>Heroes fight on both sides.</summary>
    internal static Atlas? IconsOf(string path) => DataMgr.IsCharacterAnim(path) ? DataMgr.Instance.GetAtlasCharIcon() : DataMgr.Instance.GetAtlasEnemyIcon();

    /// <summary>Each second.</summary>
    void LoopShopEvent()
    {
        if (!goBtnSpDg.Active)
            return;
        if (DataMgr.spDungeon.EndAt <= TimeUtils.DT_Now)
            CloseSpDg(bPlay);
        else
            goBtnSpDg.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(DataMgr.spDungeon.EndAt));
    }

    /// <summary>The dungeon is over, once. A fight that is on ends, and the server hears nothing of it.</summary>
    public void CloseSpDg(bool bmsgpopup)
    {
        if (!goBtnSpDg.Active)
            return;
        if (bmsgpopup)
            Tell("msg_prepareopen");
        goBtnSpDg.Active = false;
        if (Screen.IsOpenSpDgPlay())
        {
            bPlay = false;
            GameMgr.curMgr!.FinishSpDungeon();
            Screen.ClosePanelSpDgPlay();
            Screen.BtnBotMenuPressed(GameUIMgr.Menu_Index);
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
