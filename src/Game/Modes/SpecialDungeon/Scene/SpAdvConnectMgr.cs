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

    /// <summary>Ignores commands that open a menu or mark a tutorial: this scene has neither.</summary>
    protected override bool Do(StoryLine command) => command.Name is "OpenMenu" or "SaveTutorialClear" || base.Do(command);

    /// <summary>Lets the wave begin that may have waited for the end of the story.</summary>
    protected override void OnEnded()
    {
        Sounds.SwitchBattle(true);
        battleMgr.bScenarioPlay = false;
    }
}
