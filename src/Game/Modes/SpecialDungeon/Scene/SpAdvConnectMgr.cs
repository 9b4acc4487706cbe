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

    /// <summary>Here is no menu, and nothing to learn.</summary>
    protected override bool Do(StoryLine command) => command.Name is "OpenMenu" or "SaveTutorialClear" || base.Do(command);

    /// <summary>The wave may have waited for it.</summary>
    protected override void Ended()
    {
        Sounds.Battle(true);
        battleMgr.bScenarioPlay = false;
    }
}
