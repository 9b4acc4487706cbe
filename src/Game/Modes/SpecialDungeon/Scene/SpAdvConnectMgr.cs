namespace Game;

/// <summary>Stories in the special dungeon's own scene.</summary>
public sealed class SpAdvConnectMgr : StoryBridge
{
    readonly SpBattleMgr battleMgr;
    readonly SettingsReadMgr settingsMgr;

    public SpAdvConnectMgr(SpBattleMgr battle, SettingsReadMgr settings)
    {
        (battleMgr, settingsMgr) = (battle, settings);
        foreach (var elsewhere in new[] { "OpenMenu", "SetPlayerName", "SaveTutorialClear" })
            Commands[elsewhere] = _ => { };
    }

    protected override SoundSwitches Sounds => settingsMgr.Sounds;
    protected override BattleMgr Battle => battleMgr;

    /// <summary>The wave may have waited for it.</summary>
    protected override void Ended() => battleMgr.bScenarioPlay = false;
}
