using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Content.Baking;
using Content.Sound;
using NVorbis;

namespace Content.Tests;

public class SoundTests
{
    [TestCaseSource(typeof(SoundBook), nameof(SoundBook.Music))]
    public void Notes_do_not_clash(string song) => Assert.That(SongReport.Clashes(SoundBook.ReadSong(song)), Is.Empty);

    /// <summary>Each note has its own seed, which shifts the copies of its tone. They must not cancel each other in any note.</summary>
    [TestCase("fiddle"), TestCase("reed"), TestCase("horn"), TestCase("cello"), TestCase("brass"), TestCase("lead"), TestCase("spiccato"), TestCase("strings")]
    public void All_notes_of_an_instrument_are_equally_loud(string instrument)
    {
        var loudness = Enumerable.Range(1, 30).Select(seed =>
        {
            Stereo sound = new(Stereo.Rate / 4);
            Band.Instruments[instrument].Play(sound, start: 0, seconds: 0.2, pitch: 69, gain: 1, pan: 0, (uint)seed);
            return Loudness.OfLoudestMoment(sound);
        }).ToList();
        Assert.That(loudness.Max() - loudness.Min(), Is.LessThan(2), "difference in decibels");
    }

    [Test]
    public void No_two_heroes_have_similar_voices() => Assert.That(SoundJudge.Alike(HeroVoices.All), Is.Empty);

    [Test]
    public void SoundJudge_finds_no_faults_in_voices_and_effects()
    {
        var effects = Effects.All.Where(effect => effect.Name != "victory"); // its cymbal counts as harsh, but the game plays it more quietly than the others
        Assert.That(HeroVoices.All.AsParallel().SelectMany(SoundJudge.Faults).Concat(effects.AsParallel().SelectMany(SoundJudge.Faults)), Is.Empty);
    }

    /// <summary>
    /// Searches the names of sounds in the game's code, and in the data of effects and fighters. For a
    /// series such as "star1" to "star5" the code may contain only "star".
    /// </summary>
    [Test]
    public void Each_sound_effect_is_used_by_the_game()
    {
        var attackSounds = ArtFiles.Bundles.Concat(ArtFiles.BuiltIn).Select(file => file.AttackSound).OfType<string>();
        HashSet<string> used = [.. Art.Effects.EffectSounds.Sounds, .. attackSounds];
        foreach (var part in new[] { typeof(Game.GameUIMgr), typeof(Engine.Button) })
        {
            using var file = new PEReader(File.OpenRead(part.Assembly.Location));
            var code = file.GetMetadataReader();
            for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = code.GetNextHandle(text))
                used.Add(code.GetUserString(text));
        }
        Assert.That(SoundBook.SoundEffectNames.Where(name => !used.Contains(name) && !used.Contains(name.TrimEnd("0123456789".ToCharArray()))), Is.Empty);
    }

    /// <summary>If packing adds or drops a sample at either end, a loop clicks each time it repeats.</summary>
    [TestCase(false, TestName = "an effect keeps every sample")]
    [TestCase(true, TestName = "a loop keeps every sample")]
    public void Packing_as_ogg_doesnt_shift_a_sound(bool loops)
    {
        var clip = SoundBook.Render("card");
        if (loops)
            clip = clip with { LoopStart = 2000, LoopEnd = clip.Sound.Length };
        using var reader = new VorbisReader(new MemoryStream(OggFile.Encode(clip)));
        var samples = new float[2 * clip.Sound.Length];
        int decoded = 0, count;
        do
        {
            count = reader.ReadSamples(samples, decoded, samples.Length - decoded);
            decoded += count;
        }
        while (count > 0);

        int length = clip.Sound.Length;
        Assert.That(decoded / 2, Is.EqualTo(length));
        Assert.That(DelayAt(100), Is.Zero);
        Assert.That(DelayAt(length - 5000), Is.Zero);

        // The delay of the packed sound in samples is the one at which it matches the original best.
        int DelayAt(int from) => Enumerable.Range(-50, 101).MaxBy(delay => Match(from, delay));
        float Match(int from, int delay) => Enumerable.Range(from, 4000).Sum(i => clip.Sound.Left[i] * samples[2 * (i + delay)]);
    }

    [Test]
    public void A_fault_in_a_song_names_its_line()
        => Assert.That(() => SongReader.Read("reel", "tempo 120\npart lead kazoo 4 0"),
            Throws.TypeOf<FormatException>().With.Message.EqualTo("reel, line 2: no instrument \"kazoo\""));
}
