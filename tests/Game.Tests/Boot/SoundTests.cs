/*
 * Checks how the player's mute choices combine with what the current screen asks for. A channel
 * has its normal level while both allow it and drops to -80 otherwise; buttons follow the effects
 * choice but ignore the screen. The first test walks one long sequence in which each step builds
 * on the state before it, and the second listens to the samples that the mixer really produces.
 */
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Boot;

public class SoundTests
{
    [Test]
    public void A_sound_plays_only_if_settings_and_screen_allow_it()
    {
        World.Reset();
        Preferences.Open(null);
        var settings = AddSettings();
        ExpectVolumes(music: -80, effects: -80, voices: -80, buttons: 2, "the screen is silent at first");

        SettingsMgr.SBgmSoundOn();
        SettingsMgr.SBattleSoundOn();
        ExpectVolumes(music: -5, effects: -8, voices: 0, buttons: 2, "the game begins");

        SettingsMgr.SBgmSoundSmall();
        ExpectVolumes(music: -20, effects: -8, voices: 0, buttons: 2, "the player listens to voices");

        settings.SetBGMMute();
        // SetBGMMute is a toggle: the first call mutes and this one unmutes, returning to -5
        // instead of the lowered -20.
        settings.SetBGMMute();
        ExpectVolumes(music: -5, effects: -8, voices: 0, buttons: 2, "the player mutes music and wants it back, which also ends the lowering");

        SettingsMgr.SBattleSoundOff();
        SettingsMgr.SBattleSoundOff();
        ExpectVolumes(music: -5, effects: -80, voices: -80, buttons: 2, "a story begins, and a popup asks for silence too");

        settings.SetSEMute();
        ExpectVolumes(music: -5, effects: -80, voices: -80, buttons: -80, "the player mutes effects meanwhile");

        // Requests for silence aren't counted, so one call ends both. Voices return to 0, while
        // effects stay at -80 because of the player's mute.
        SettingsMgr.SBattleSoundOn();
        ExpectVolumes(music: -5, effects: -80, voices: 0, buttons: -80, "the story is over, and one call undoes both");

        settings.SetBGMMute();
        SettingsMgr.SBgmSoundOff();
        SettingsMgr.SBgmSoundOn();
        ExpectVolumes(music: -80, effects: -80, voices: 0, buttons: -80, "music is muted, and a new scene asks for it");

        // The preferences aren't opened again here, so the new settings node has to pick up both
        // mutes from them.
        World.Reset();
        AddSettings();
        SettingsMgr.SBgmSoundOn();
        SettingsMgr.SBattleSoundOn();
        ExpectVolumes(music: -80, effects: -80, voices: 0, buttons: -80, "the next scene keeps the player's choices");
    }

    [Test]
    public void What_the_player_mutes_isnt_heard()
    {
        World.Reset();
        Preferences.Open(null);
        var settings = AddSettings();
        SettingsMgr.SBgmSoundOn();
        var track = MusicTests.ReadTrack();
        // Music and button sounds run through different channels, so each is paired with the
        // toggle that must silence it.
        foreach (var (play, mute) in new (Action, Action)[]
        {
            (() => Music.Play(track), settings.SetBGMMute),
            (new Button { Sound = track }.PlaySound, settings.SetSEMute),
        })
        {
            play();
            Assert.That(IsAnythingHeard());
            mute();
            IsAnythingHeard(); // the sound fades out
            Assert.That(IsAnythingHeard(), Is.False);
        }
        World.Reset();
    }

    static bool IsAnythingHeard()
    {
        // Each call takes the next stretch of sound from the mixer, so a second call hears what
        // follows the first.
        var samples = new float[Mixer.Rate];
        Mixer.Fill(samples);
        return samples.Any(sample => sample != 0);
    }

    static SettingsMgr AddSettings()
    {
        var settings = World.Root.Add(new SettingsMgr());
        // The frame lets the new node start before volumes are changed or read.
        World.RunFrames(1);
        return settings;
    }

    /// <summary>Volumes are in decibels; -80 is silence.</summary>
    static void ExpectVolumes(float music, float effects, float voices, float buttons, string reason)
    {
        // The order must match the array of expected values below.
        float[] volumes = [Mixer.GetVolume("bgmvolume"), Mixer.GetVolume("efmvolume"), Mixer.GetVolume("voicevolume"), Mixer.GetVolume("uimvolume")];
        Assert.That(volumes, Is.EqualTo(new[] { music, effects, voices, buttons }), reason);
    }
}
