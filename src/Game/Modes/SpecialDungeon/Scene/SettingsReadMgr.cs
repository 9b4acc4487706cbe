using Engine;

namespace Game;

/// <summary>The sound switches of the special dungeon's own scene. The player's choices are made elsewhere.</summary>
public sealed class SettingsReadMgr : Node
{
    /// <summary>For stories, which switch sounds too.</summary>
    public SoundSwitches Sounds { get; } = new();

    protected override void OnCreated()
    {
        Sounds.Apply();
        PpNotibar.SNotibarOnOff(!SettingsMgr.IsNotibarOn);
    }

    public void BgmSoundOn() => Sounds.Music(true);
    public void BgmSoundOff() => Sounds.Music(false);
    public void BattleSoundOn() => Sounds.Battle(true);
    public void BattleSoundOff() => Sounds.Battle(false);
}
