using Engine;

namespace Game;

/// <summary>What the scripts of scenes ask of the game, by name.</summary>
public partial class AdvConnectMgr
{
    /// <summary>After this one the evening turns back: no stage begins anew at the end.</summary>
    const string COM_ReinNextEpisode = "ReinNextEpisode";

    static readonly Dictionary<string, Action<AdvConnectMgr, StoryLine>> Commands = new()
    {
        ["PresetSkip"] = (manager, line) => manager.PresetSkip(line.Cell(2), line.CellInt(3, None)),
        ["SaveTutorialClear"] = (manager, line) => manager.SaveTutoClear(line.CellInt(2, None)),
        ["StopScenarioSkip"] = (manager, _) => manager.advEngine.IsSkipping = false,
        ["SetPlayerName"] = (_, _) => { }, // scenes know it from their start

        ["OpenMenu"] = (manager, line) => manager.OpenMenu(line.Cell(2)),
        ["ResetBattleScene"] = (_, _) => ResetBattleScene(),
        ["ReturnToGame"] = (manager, _) => manager.ReturnToGame(),
        [COM_ReinNextEpisode] = (_, _) => ReinMgr.SNextWorldmapPlay(),

        ["SetInGameInput"] = (manager, line) => manager.SetInGameInput(line.CellInt(2, None)),
        ["SetInGameCover"] = (manager, line) => manager.SetInGameCover(line.CellInt(2)),
        ["ResetInGameCover"] = (manager, _) => manager.ResetInGameCover(),
        ["SetInGameRect"] = (manager, line) => manager.SetInGameRect(line.CellFloat(2), line.CellFloat(3), line.CellFloat(4), line.CellFloat(5)),
        ["ResetInGameRect"] = (manager, _) => manager.ResetInGameRect(),

        ["ShowVerticalWin"] = Narrate,
        ["ShowVerticalWinVoice"] = Narrate,
        ["HideVerticalWin"] = (manager, _) => manager.Tell(manager.HideVerticalWin()),

        ["SetInGameCamera"] = (_, line) => SetInGameCamera(line.Cell(2)),
        ["BattleDamZeroOn"] = (_, _) => BattleMgr.curMgr?.AllDamZero(true),
        ["BattleDamZeroOff"] = (_, _) => BattleMgr.curMgr?.AllDamZero(false),

        ["BgmSoundOn"] = (_, _) => SettingsMgr.SBgmSoundOn(),
        ["BgmSoundOff"] = (_, _) => SettingsMgr.SBgmSoundOff(),
        ["BattleSoundOn"] = (_, _) => SettingsMgr.SBattleSoundOn(),
        ["BattleSoundOff"] = (_, _) => SettingsMgr.SBattleSoundOff(),
        ["PlayBGM"] = (_, line) => BGMMgr.Instance.PlayScenarioBGM(line.Cell(2), line.CellFloat(6)),
        ["StopBGM"] = (_, line) => BGMMgr.Instance.StopScenarioBGM(line.CellFloat(6)),
        ["EndBGM"] = (_, line) => BGMMgr.Instance.EndScenarioBGM(line.CellFloat(6)),
    };

    /// <summary>For whoever checks scripts.</summary>
    public static IEnumerable<string> CommandNames => Commands.Keys;

    static readonly Dictionary<string, int> Menus = new()
    {
        ["Quest"] = GameUIMgr.Menu_Quest,
        ["Character"] = GameUIMgr.Menu_Char,
        ["Dungeon"] = GameUIMgr.Menu_Dg,
        ["Artifact"] = GameUIMgr.Menu_Booty,
        ["Shop"] = GameUIMgr.Menu_Shop,
        ["Index"] = GameUIMgr.Menu_Index,
    };

    string strLastCommand = "";

    public void OnDoCommand(StoryLine command)
    {
        strLastCommand = command.Name;
        if (Commands.TryGetValue(command.Name, out var act))
            act(this, command);
        else
            Log.Message("Unknown Message:" + command.Name);
    }

    public void OnWait(StoryLine command) => command.Waits = false;

    static void Narrate(AdvConnectMgr manager, StoryLine line) => manager.Tell(manager.ShowVerticalWin(line.Text, line.Cell(2), line.CellInt(3, 1), line.Cell(4)));

    /// <summary>The scenario that a skip leads to, and the lesson that counts as done after a skip or the end.</summary>
    void PresetSkip(string scenario, int lesson)
    {
        (strPresetScenario, iPresetTuto) = (scenario, lesson);
        stage.goBtnSkip.Active = lesson is None or 0 or 3;
    }

    /// <summary>An unknown name only closes what lies over the menu.</summary>
    void OpenMenu(string strname)
    {
        Screen.CloseAllPopup();
        if (Menus.TryGetValue(strname, out var menu) && menu != Screen.iCurMenu)
            Screen.BtnBotMenuPressed(menu);
    }

    static void ResetBattleScene()
    {
        BattleMgr.curMgr?.AllDamZero(false);
        GameMgr.curMgr?.RestartBattle();
    }

    static void SetInGameCamera(string strmode) => BattleMgr.curMgr?.MoveCamForce(strmode switch { "left" => 1, "right" => 2, _ => 0 });
}
