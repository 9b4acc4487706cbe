/*
 * Compares what Mixer, Music, SoundPlayer and ClickSounds produce with the decoded samples of one
 * recording. CoinLoop makes music of it, CoinPart cuts out the stretch that should be heard, and
 * Hear calls Mixer.Fill as a device would. Each call of Hear moves the playback on, so the order
 * and lengths of these calls matter, and a call whose result is dropped skips over a fade or a
 * stretch that isn't compared.
 */
using NVorbis;

namespace Engine.Tests.Sound;

/// <summary>Reads the mixer's output sample by sample in place of a sound device.</summary>
public class SoundTests : EmptyWorld
{
    /// <summary>
    /// Static fields are set in the order of the text, so this one must stay above CoinSamples,
    /// which decodes it.
    /// </summary>
    static readonly byte[] Coin = Read("coin.ogg");

    /// <summary>All samples of the file, left and right in turn.</summary>
    static readonly float[] CoinSamples = Decode(Coin);

    /// <summary>
    /// This division drops a remainder, so the tests that count in game frames rely on a sound rate
    /// that is a multiple of the frame rate.
    /// </summary>
    const int SoundFramesPerGameFrame = Mixer.Rate / World.FrameRate;

    static byte[] Read(string name)
    {
        using var file = typeof(SoundTests).Assembly.GetManifestResourceStream(name)!;
        using var bytes = new MemoryStream();
        file.CopyTo(bytes);
        return bytes.ToArray();
    }

    static float[] Decode(byte[] ogg)
    {
        using var reader = new VorbisReader(new MemoryStream(ogg));
        // TotalSamples counts each moment once, whatever the number of channels. The factor 2
        // makes room for left and right, so the file has to be stereo.
        var samples = new float[reader.TotalSamples * 2];
        int decoded = 0, count;
        // ReadSamples may return fewer samples than asked for, and returns 0 only at the end.
        do
        {
            count = reader.ReadSamples(samples, decoded, samples.Length - decoded);
            decoded += count;
        }
        while (count > 0);
        return samples;
    }

    /// <summary>A part of the file. As in the mixer, a frame of sound is a left and a right sample.</summary>
    internal static float[] CoinPart(int start, int frames) => CoinSamples[(start * 2)..((start + frames) * 2)];

    /// <summary>Music that plays the file once up to the end of the loop, and from then on only the loop.</summary>
    internal static Track CoinLoop(int start, int end) => new(Coin, start, end);

    /// <summary>The next frames that a device would play.</summary>
    /// <param name="atOnce">How many frames the device asks for at once.</param>
    static float[] Hear(int frames, int atOnce = 1000)
    {
        var heard = new float[frames * 2];
        // The last request is shorter if the sizes don't divide: 2,500 frames at 1,000 each are
        // asked for as 1,000, 1,000 and 500.
        for (var at = 0; at < frames; at += atOnce)
            Mixer.Fill(heard.AsSpan(at * 2, Math.Min(atOnce, frames - at) * 2));
        return heard;
    }

    static float Loudest(float[] samples) => samples.Max(Math.Abs);

    /// <summary>
    /// The music jumps back at frames 10,007, 17,014 and 24,021, which are never the edge of a
    /// block of 512 or 1,000. The largest size gets all 31,028 frames, with the three jumps, in one
    /// call of Fill.
    /// </summary>
    [TestCase(512), TestCase(1000), TestCase(44100)]
    public void A_loop_has_no_seam(int atOnce)
    {
        const int start = 3000, end = 10007;
        Music.Play(CoinLoop(start, end));
        var loop = CoinPart(start, end - start);
        float[] expected = [.. CoinPart(0, start), .. loop, .. loop, .. loop, .. loop];
        Assert.That(Hear(expected.Length / 2, atOnce), Is.EqualTo(expected));
        Assert.That(Music.IsPlaying);
    }

    [Test]
    public void Music_that_opens_in_the_background_plays_from_its_start()
    {
        Mixer.HasDevice = true; // only then does music open in the background
        try
        {
            Music.Play(CoinLoop(0, 5000));
            Music.Stop(fade: 1);
            Music.Play(CoinLoop(1000, 5000));
            // Only this last piece may be heard. Its loop begins at 2,000, but the piece itself
            // begins at frame 0, as the comparison below expects.
            Music.Play(CoinLoop(2000, 5000));
            Assert.That(() => Loudest(Hear(1)), Is.GreaterThan(0).After(10_000, 1), "silent until the last piece is open");
            // Silent frames at the start of the file can't be told from the wait for the music.
            // The poll above takes one frame at a time and stops after the first audible one, so
            // the next frame is firstAudible + 1. Halving turns the index of a sample into that of
            // its frame.
            var firstAudible = Array.FindIndex(CoinSamples, sample => sample != 0) / 2;
            Assert.That(Hear(2000), Is.EqualTo(CoinPart(firstAudible + 1, 2000)), "the first audible frame has ended the wait");
        }
        finally
        {
            Mixer.HasDevice = false;
        }
    }

    [Test]
    public void An_effect_plays_to_its_end_and_again_from_its_start()
    {
        var speaker = World.Root.Add(new Node()).Attach(new SoundPlayer());
        speaker.Play();
        Assert.That(speaker.IsPlaying, Is.False, "a SoundPlayer without a sound doesn't play");
        speaker.Track = new(Coin);
        speaker.Play();
        Assert.That(Hear(CoinSamples.Length / 2), Is.EqualTo(CoinSamples));
        Assert.That(speaker.IsPlaying);
        // The sound has given its last sample above but still counts as playing. It ends when the
        // mixer asks for more, so Hear must stand before IsPlaying in this tuple.
        Assert.That((Loudest(Hear(10)), speaker.IsPlaying), Is.EqualTo((0f, false)));
        speaker.Play();
        Assert.That(Hear(2000), Is.EqualTo(CoinPart(0, 2000)));
        speaker.Play();
        // The sound that was cut off fades out during these frames and would mix with the new one,
        // so the comparison starts at frame 1,000.
        Hear(1000);
        Assert.That(Hear(1000), Is.EqualTo(CoinPart(1000, 1000)), "the sound that was still playing has ended");
        speaker.Node.Remove();
        Assert.That(speaker.IsPlaying, Is.False);
        Hear(1000);
        Assert.That(Loudest(Hear(1000)), Is.Zero);
    }

    [Test]
    public void A_slower_sound_has_samples_between_those_of_its_file()
    {
        World.Root.Add(new Node()).Attach(new SoundPlayer { Track = new(Coin) }).Play(speed: 0.5f);
        Assert.That(Hear(5000), Is.EqualTo(Enumerable.Range(0, 10000).Select(Expected)).Within(1e-6));

        static float Expected(int sample)
        {
            // Heard frame 5 lies at 2.5 in the file, so it is the mean of file frames 2 and 3 on
            // the same side.
            var (frame, side) = int.DivRem(sample, 2);
            var before = CoinSamples[frame / 2 * 2 + side];
            var after = CoinSamples[(frame + 1) / 2 * 2 + side]; // the same sample for every second frame
            return (before + after) / 2;
        }
    }

    /// <summary>
    /// The factor is 10 to the power of decibels / 20, so -20 gives 0.1 and 6.0206 gives 2. At -80
    /// that would still be 0.0001, but complete silence is expected.
    /// </summary>
    [TestCase(0f, 0f, 1f)]
    [TestCase(-20f, 0f, 0.1f)]
    [TestCase(6.0206f, 0f, 2f, TestName = "volumes above 0 are louder")]
    [TestCase(-80f, 0f, 0f, TestName = "silence")]
    [TestCase(0f, -80f, 0f, TestName = "the master volume silences every sound")]
    public void Volumes_are_decibels(float own, float master, float factor)
    {
        Mixer.SetVolume("efmvolume", own);
        Mixer.SetVolume("mastervolume", master);
        World.Root.Add(new Node()).Attach(new SoundPlayer { Volume = "efmvolume", Track = new(Coin) }).Play();
        Assert.That(Hear(5000), Is.EqualTo(CoinPart(0, 5000).Select(sample => sample * factor)).Within(1e-5));
    }

    [TestCase(true, TestName = "The sound of an event replaces the click")]
    [TestCase(false, TestName = "Clicks in quick succession don't add up")]
    public void A_click_plays_only_one_sound(bool causesEvent)
    {
        var button = World.Root.Add(new Button { Sound = new(Coin) });
        if (causesEvent)
            button.OnClick = () => ClickSounds.PlayEvent(new(Coin));
        else
            button.Click(); // the first of two clicks
        button.Click();
        Hear(500); // the first sound fades
        // Both sounds start at the same moment with the same recording. If both went on, each
        // sample would be twice as large as expected.
        Assert.That(Hear(2000), Is.EqualTo(CoinPart(500, 2000)).Within(1e-6));
    }

    [Test]
    public void Music_crossfades_to_the_next_track()
    {
        Music.Play(CoinLoop(0, 5000));
        Hear(5000);
        Music.Play(CoinLoop(5000, 10000), fade: 1);
        Assert.That(Hear(9100), Is.Not.EqualTo(CoinPart(0, 9100)), "both pieces are heard");
        Hear(Mixer.Rate - 9100);
        // The new piece has played its 10,000 frames once, and then only the last 5,000. After this second of 44,100 it is at frame 9,100 again.
        Assert.That(Hear(900), Is.EqualTo(CoinPart(9100, 900)).Within(1e-6), "only the second is left, at full strength");
        Music.Stop(fade: 1);
        // IsPlaying is false as soon as Stop is called, though the fade is still heard for a
        // second.
        Assert.That(Music.IsPlaying, Is.False);
        Assert.That(Loudest(Hear(5000)), Is.GreaterThan(0.01f));
        // Only 5,000 of the fade's 44,100 frames have passed, so the silence after the next 500
        // comes from EndFade.
        Music.EndFade();
        Hear(500);
        Assert.That(Loudest(Hear(5000)), Is.Zero);
    }

    /// <summary>Screens may ask for two pieces in the same frame.</summary>
    [Test]
    public void A_piece_that_was_never_heard_doesnt_end_the_fade_of_the_one_before()
    {
        Music.Play(CoinLoop(0, 5000));
        Hear(1000);
        Music.Play(CoinLoop(0, 5000), fade: 1);
        Music.Stop(fade: 1);
        // By the end of the check, 7,000 of the 44,100 frames of the first piece's fade have
        // passed, so it must still be audible.
        Hear(2000);
        Assert.That(Loudest(Hear(5000)), Is.GreaterThan(0.01f), "the first piece is still fading out");
    }

    [Test]
    public void Paused_music_fades_and_continues_where_it_stopped()
    {
        Music.Play(CoinLoop(0, 5000));
        Hear(1000);
        World.Pause();
        // The music moves on while it fades, so it stops at frame 2,000, and Resume continues from
        // there. Both samples of a frame get the same share: 500 and 501 belong to frame 250 and
        // have 0.25.
        Assert.That(Hear(1000), Is.EqualTo(CoinPart(1000, 1000).Select((sample, i) => sample * (1 - ShareAt(i)))).Within(1e-5));
        Assert.That(Loudest(Hear(1000)), Is.Zero);
        World.Resume();
        Assert.That(Hear(1000), Is.EqualTo(CoinPart(2000, 1000).Select((sample, i) => sample * ShareAt(i))).Within(1e-5));
        Assert.That(Hear(1000), Is.EqualTo(CoinPart(3000, 1000)).Within(1e-6));

        // How much of a fade over 1,000 frames has passed at a sample.
        static float ShareAt(int sample) => sample / 2 / 1000f;
    }

    [Test]
    public void Without_a_device_sounds_end_after_their_length()
    {
        var speaker = World.Root.Add(new Node()).Attach(new SoundPlayer { Track = new(Coin) });
        Clock.Scale = 0; // sounds go on while game time stands still
        speaker.Play();
        Music.Play(CoinLoop(0, 5000));
        var frames = 0;
        // The limit ends the test if the sound never does.
        while (speaker.IsPlaying && frames < 1000)
        {
            World.Frame();
            frames++;
        }
        // Rounded up, because a sound that ends within a game frame is noticed only when that
        // frame has run.
        Assert.That(frames, Is.EqualTo((int)Math.Ceiling(CoinSamples.Length / 2 / (double)SoundFramesPerGameFrame)));
        Assert.That(Music.IsPlaying, "music plays in a loop");
    }

    [Test]
    public void Music_that_began_without_a_device_is_heard_from_where_it_is_when_one_comes()
    {
        Music.Play(CoinLoop(0, 20000));
        World.RunFrames(4);
        // Each game frame without a device has moved the music on by its share of sound frames, so
        // four of them are missing here.
        Assert.That(Hear(2000), Is.EqualTo(CoinPart(4 * SoundFramesPerGameFrame, 2000)));
        Assert.That(TakeLog(), Is.Empty);
    }

    [Test]
    public void A_sound_that_cant_be_read_is_silent()
    {
        var speaker = World.Root.Add(new Node()).Attach(new SoundPlayer { Track = new([1, 2, 3]) });
        speaker.Play();
        Assert.That(speaker.IsPlaying, Is.False);
        Assert.That(TakeLog(), Does.StartWith("ERROR A sound can't be read"));
        speaker.Track = new(Coin[..(Coin.Length / 2)]);
        speaker.Play();
        // The length counts samples, so as a number of frames it is twice the whole file, and far
        // more than half a file can fill.
        Hear(CoinSamples.Length);
        Assert.That(speaker.IsPlaying, Is.False, "half a file ends");
    }
}
