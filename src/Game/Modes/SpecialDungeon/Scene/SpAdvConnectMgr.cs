using Engine;

namespace Game;

/// <summary>Stories in the special dungeon's own scene.</summary>
public sealed class SpAdvConnectMgr : StoryBridge
{
    readonly SpBattleMgr battleMgr;
    readonly SettingsReadMgr settingsMgr;

    public SpAdvConnectMgr(SpBattleMgr battle, SettingsReadMgr settings)
    {
        (battleMgr, settingsMgr) = (battle, settings);
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Add(stage);
    }

    protected override SoundSwitches Sounds => settingsMgr.Sounds;
    protected override BattleMgr Battle => battleMgr;

    protected override bool Do(StoryLine command)
    {
        if (command.Name is "OpenMenu" or "SaveTutorialClear")
            return true; // known, but without effect: this scene has no menus and no tutorials
        return base.Do(command);
    }

    /// <summary>Lets the wave begin that may have waited for the end of the story.</summary>
    protected override void OnEnded()
    {
        Sounds.SwitchBattle(true);
        battleMgr.bScenarioPlay = false;
    }
}
