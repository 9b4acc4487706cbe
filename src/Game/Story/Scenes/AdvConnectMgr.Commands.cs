using Engine;

namespace Game;

/// <summary>The commands that scripts of scenes can give to the game, by name.</summary>
public partial class AdvConnectMgr
{
    /// <summary>The command that begins a rebirth. A scene that ends with it doesn't restart the stage.</summary>
    const string COM_ReinNextEpisode = "ReinNextEpisode";

    static readonly Dictionary<string, Action<AdvConnectMgr, StoryLine>> Commands = new()
    {
        ["PresetSkip"] = (manager, line) => manager.PresetSkip(line),
        ["SaveTutorialClear"] = (manager, line) => manager.SaveTutoClear(line.CellInt(2, None)),

        ["OpenMenu"] = (manager, line) => manager.OpenMenu(line.Cell(2)),
        ["ResetBattleScene"] = (_, _) => ResetBattleScene(),
        [COM_ReinNextEpisode] = (_, _) => ReinMgr.SNextWorldmapPlay(),

        ["SetInGameInput"] = (manager, line) => manager.SetInGameInput(line.CellInt(2, None)),
        ["SetInGameCover"] = (manager, line) => manager.SetInGameCover(line.CellInt(2)),
        ["ResetInGameCover"] = (manager, _) => manager.ResetInGameCover(),
        ["SetInGameRect"] = (manager, line) => manager.SetInGameRect(line.CellFloat(2), line.CellFloat(3), line.CellFloat(4), line.CellFloat(5)),
        ["ResetInGameRect"] = (manager, _) => manager.ResetInGameRect(),

        ["SetInGameCamera"] = (_, line) => SetInGameCamera(line.Cell(2)),
    };

    /// <summary>For the content check, which reads the scripts.</summary>
    public static IEnumerable<string> CommandNames => [.. CommonNames, .. Commands.Keys];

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

    protected override bool Do(StoryLine command)
    {
        strLastCommand = command.Name;
        if (!Commands.TryGetValue(command.Name, out var act))
            return base.Do(command);
        act(this, command);
        return true;
    }

    /// <summary>
    /// Sets the scene that follows a skip, and the number of the lesson that is being taught. The script of a lesson is stored until its end: if the game is
    /// closed before, the next start teaches it again.
    /// </summary>
    void PresetSkip(StoryLine command)
    {
        base.Do(command);
        iPresetTuto = command.CellInt(3, None);
        if (iPresetTuto == None)
            return;
        Preferences.SetText(Global.PREFS_Lesson, advEngine.Scenario);
        Preferences.Save();
    }

    /// <summary>Opens a menu by its name, and closes all that lies over it. With an unknown name it only does the latter.</summary>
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

    /// <summary>Shows the player's base ("left") or the enemy's ("right"). Any other mode lets the camera follow the fighting again.</summary>
    static void SetInGameCamera(string strmode) => BattleMgr.curMgr?.MoveCamForce(strmode switch { "left" => 1, "right" => 2, _ => 0 });
}
