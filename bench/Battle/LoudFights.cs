/*
 * Measures how loud the game gets in four battle modes, each at normal and fivefold speed. Record
 * advances the world by a frame and then takes the sound of that frame from the mixer, so a
 * recording doesn't depend on real time. When a fight ends too early, Begin sets up another with
 * the next seed. Both share Mixer.HasDevice, which must be off while Begin starts the music and is
 * on while frames are recorded.
 */
using Content.Sound;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Records the sound of full fights as it leaves the mixer: eight heroes with all their skills, music, and the sounds of rewards meanwhile.</summary>
static class LoudFights
{
    const int RecordedSeconds = 20;

    /// <summary>Seconds of the parts whose loudness is compared.</summary>
    const int PartSeconds = 3;

    const int FramesBetweenRewards = World.FrameRate / 2;

    static readonly string[] RewardSounds = ["reward", "gem", "receive", "levelup", "jackpot", "box", "buy", "coin"];

    public static void Run()
    {
        LocalContent.InstallAll();
        Downloads.OpensAtOnce = true;
        Console.WriteLine("LUFS: the whole, its loudest three seconds and tenth of a second; dB: its highest peak; samples that are cut off");
        foreach (var (mode, music) in new[] { (BattleMode.Stage, "battle4"), (BattleMode.Challange, "longnight"), (BattleMode.Pvp, "bridge"), (BattleMode.SpDungeon, "depths") })
            foreach (var speed in new[] { 1f, 5 })
                Console.WriteLine($"{mode,-10} x{speed}: {Describe(Record(mode, speed, music))}");
    }

    static string Describe(Stereo sound)
    {
        // Max needs at least one part, so a recording must not be shorter than PartSeconds.
        var loudestPart = PartsOf(sound).Max(Loudness.Of);
        // A peak of 1 gives 0 dB, and 0.5 about -6 dB.
        var peakInDecibels = 20 * Math.Log10(Loudness.Peak(sound));
        // Left and right count separately, and a sample of exactly 1 isn't cut off.
        var clippedSamples = sound.Channels.Sum(channel => channel.Count(sample => Math.Abs(sample) > 1));
        return $"{Loudness.Of(sound),5:0.0} {loudestPart,5:0.0} {Loudness.OfLoudestMoment(sound),5:0.0} LUFS, {peakInDecibels,5:0.0} dB, {clippedSamples,5}";
    }

    static IEnumerable<Stereo> PartsOf(Stereo sound)
    {
        const int PartLength = PartSeconds * Stereo.Rate;
        // Parts don't overlap, and a rest that is too short is dropped: 20 seconds give six parts,
        // without the last two seconds.
        for (var start = 0; start + PartLength <= sound.Length; start += PartLength)
        {
            Stereo part = new(PartLength);
            sound.Left.AsSpan(start, PartLength).CopyTo(part.Left);
            sound.Right.AsSpan(start, PartLength).CopyTo(part.Right);
            yield return part;
        }
    }

    /// <summary>Records one fight after the other until the time is full.</summary>
    static Stereo Record(BattleMode mode, float speed, string music)
    {
        Stereo sound = new(RecordedSeconds * Stereo.Rate);
        // Left and right samples alternate, hence twice the samples of a frame. The length of the
        // recording has to be a multiple of a frame's samples, as the loops below check for its
        // end only between frames.
        var frame = new float[Stereo.Rate / World.FrameRate * 2];
        var recorded = 0;
        for (var seed = 1; recorded < sound.Length; seed++)
        {
            var fight = Begin(mode, seed, music);
            Clock.Scale = speed;
            while (recorded < sound.Length && fight.Won == null)
            {
                World.RunFrames(1);
                // Goes through the sounds in turn. At 30 frames a second one plays every 15
                // frames, so frame 45 gives index 3, "levelup".
                if (Clock.Frame % FramesBetweenRewards == 0)
                    EventSounds.Play(RewardSounds[Clock.Frame / FramesBetweenRewards % RewardSounds.Length]);
                // Comes after the world's frame and the reward, so that sounds which begin in this
                // frame are mixed into it.
                Mixer.Fill(frame);
                for (var i = 0; i < frame.Length; i += 2)
                {
                    sound.Left[recorded] = frame[i];
                    sound.Right[recorded] = frame[i + 1];
                    recorded++;
                }
            }
            // Switched off again for the next Begin, which starts its music without a device.
            Mixer.HasDevice = false;
        }
        return sound;
    }

    /// <summary>Begins a fight with music and battle sounds switched on.</summary>
    static Fight Begin(BattleMode mode, int seed, string music)
    {
        World.Reset();
        SoundSwitches switches = new();
        switches.Apply();
        switches.SwitchMusic(true);
        switches.SwitchBattle(true);
        var fight = mode == BattleMode.Stage
            ? Fight.Endless(seed, BattlePictures.Art)
            : Fight.Begin(seed, mode, BattlePictures.Art, minUnits: 8);
        Music.Play(DataMgr.Instance.GetLoopBGM(music)!);
        Mixer.HasDevice = true; // not before Music.Play, which would then open the track on another thread and begin late
        return fight;
    }
}
