using Engine;

namespace Game;

/// <summary>Applies the player's sound settings in the special dungeon's own scene, where they can't be changed.</summary>
public sealed class SettingsReadMgr : Node
{
    /// <summary>The switches of this scene. Stories use them, too, to turn music and battle sounds off and on.</summary>
    public SoundSwitches Sounds { get; } = new();

    protected override void OnCreated()
    {
        Sounds.Apply();
        PpNotibar.SNotibarOnOff(off: !SettingsMgr.IsNotibarOn);
    }

    public void BgmSoundOn() => Sounds.SwitchMusic(true);
    public void BgmSoundOff() => Sounds.SwitchMusic(false);
    public void BattleSoundOn() => Sounds.SwitchBattle(true);
    public void BattleSoundOff() => Sounds.SwitchBattle(false);
}
