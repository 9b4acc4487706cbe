using Engine;

namespace Game.Tests.Boot;

public class SoundTests
{
    /// <summary>Actions, and the volumes after each in decibels: music, effects, voices, buttons.</summary>
    static readonly (string What, Action<SettingsMgr> Do, float[] Levels)[] Steps =
    [
        ("the screen is silent at first", _ => { }, [-80, -80, -80, 2]),
        ("the game begins", _ => { SettingsMgr.SBgmSoundOn(); SettingsMgr.SBattleSoundOn(); }, [-5, -8, 0, 2]),
        ("voices are listened to", _ => SettingsMgr.SBgmSoundSmall(), [-20, -8, 0, 2]),
        ("the player mutes music and wants it back", settings => { settings.SetBGMMute(); settings.SetBGMMute(); }, [-5, -8, 0, 2]),
        ("a story begins, and a popup asks for silence too", _ => { SettingsMgr.SBattleSoundOff(); SettingsMgr.SBattleSoundOff(); }, [-5, -80, -80, 2]),
        ("the player mutes effects meanwhile", settings => settings.SetSEMute(), [-5, -80, -80, -80]),
        ("the story is over", _ => SettingsMgr.SBattleSoundOn(), [-5, -80, 0, -80]),
        ("music is muted, and a new scene asks for it", settings => { settings.SetBGMMute(); SettingsMgr.SBgmSoundOff(); SettingsMgr.SBgmSoundOn(); }, [-80, -80, 0, -80]),
    ];

    [Test]
    public void A_sound_plays_only_if_settings_and_screen_allow_it()
    {
        World.Reset();
        Preferences.Open(null);
        var settings = World.Root.Add(new SettingsMgr());
        World.RunFrames(1);
        foreach (var (what, act, levels) in Steps)
        {
            act(settings);
            Assert.That(Levels, Is.EqualTo(levels), what);
        }
        // The next scene begins silent and then keeps the player's choices.
        World.Reset();
        World.Root.Add(new SettingsMgr());
        World.RunFrames(1);
        SettingsMgr.SBgmSoundOn();
        SettingsMgr.SBattleSoundOn();
        Assert.That(Levels, Is.EqualTo(new[] { -80f, -80, 0, -80 }));
    }

    static float[] Levels => [.. new[] { "bgmvolume", "efmvolume", "voicevolume", "uimvolume" }.Select(Mixer.Get)];
}
