using Content.Sound;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Records the sound of full fights as it leaves the mixer: eight heroes with all their skills, music, and the sounds of rewards meanwhile.</summary>
static class LoudFights
{
    const int Seconds = 20, Window = 3;

    /// <summary>Sounds of rewards, two in a second.</summary>
    static readonly string[] Rewards = ["reward", "gem", "receive", "levelup", "jackpot", "box", "buy", "coin"];

    public static void Run()
    {
        LocalContent.InstallAll();
        Downloads.OpensAtOnce = true;
        Console.WriteLine("LUFS: the whole, its loudest three seconds and tenth of a second; dB: its highest peak; samples that are cut off");
        foreach (var (mode, music) in new[] { (BattleMode.Stage, "battle4"), (BattleMode.Challange, "longnight"), (BattleMode.Pvp, "bridge"), (BattleMode.SpDungeon, "depths") })
            foreach (var speed in new[] { 1f, 5 })
                Console.WriteLine($"{mode,-10} x{speed}: {Tell(Record(mode, speed, music))}");
    }

    static string Tell(Stereo sound)
        => $"{Loudness.Of(sound),5:0.0} {Windows(sound).Max(Loudness.Of),5:0.0} {Loudness.Top(sound),5:0.0} LUFS, "
            + $"{20 * Math.Log10(Loudness.Peak(sound)),5:0.0} dB, {sound.Channels.Sum(channel => channel.Count(sample => Math.Abs(sample) > 1)),5}";

    static IEnumerable<Stereo> Windows(Stereo sound)
    {
        for (var at = 0; at + Window * Stereo.Rate <= sound.Length; at += Window * Stereo.Rate)
        {
            Stereo part = new(Window * Stereo.Rate);
            sound.Left.AsSpan(at, part.Length).CopyTo(part.Left);
            sound.Right.AsSpan(at, part.Length).CopyTo(part.Right);
            yield return part;
        }
    }

    /// <summary>Records one fight after the other until the time is full.</summary>
    static Stereo Record(BattleMode mode, float speed, string music)
    {
        Stereo sound = new(Seconds * Stereo.Rate);
        var frame = new float[Stereo.Rate / World.FrameRate * 2];
        for (int at = 0, seed = 1; at < sound.Length; seed++)
        {
            World.Reset();
            SoundSwitches switches = new();
            switches.Apply();
            switches.Music(true);
            switches.Battle(true);
            var fight = mode == BattleMode.Stage
                ? Fight.Endless(seed, BattlePictures.Art)
                : Fight.Begin(seed, mode, BattlePictures.Art, fewest: 8);
            Music.Play(DataMgr.Instance.GetLoopBGM(music)!);
            Mixer.HasDevice = true; // not before Music.Play, which would then open the track on another thread and begin late
            Clock.Scale = speed;
            while (at < sound.Length && fight.Won == null)
            {
                World.RunFrames(1);
                if (Clock.Frame % (World.FrameRate / 2) == 0)
                    EventSounds.Play(Rewards[Clock.Frame / (World.FrameRate / 2) % Rewards.Length]);
                Mixer.Fill(frame);
                for (var i = 0; i < frame.Length; i += 2, at++)
                    (sound.Left[at], sound.Right[at]) = (frame[i], frame[i + 1]);
            }
            Mixer.HasDevice = false;
        }
        return sound;
    }
}
