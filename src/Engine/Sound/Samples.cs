using System.Runtime.CompilerServices;
using NVorbis;

namespace Engine;

/// <summary>The samples of a track, left and right in turn. Each part is unpacked when it is heard first, and then kept.</summary>
sealed class Samples
{
    /// <summary>In frames: a left and a right sample.</summary>
    const int BlockLength = 1 << 15, PartLength = 1 << 11;

    static readonly ConditionalWeakTable<Track, Samples> Kept = [];

    readonly List<float[]> blocks = [];
    readonly Track track;
    VorbisReader? reader;
    int ready;

    Samples(Track track)
    {
        this.track = track;
        reader = new(new MemoryStream(track.Ogg));
        if (reader is not { Channels: 2, SampleRate: Mixer.Rate })
            throw new InvalidDataException($"a track needs 2 channels at {Mixer.Rate} Hz, not {reader.Channels} at {reader.SampleRate}");
        End = track.Loops ? track.LoopEnd : (int)reader.TotalSamples;
    }

    /// <summary>Effects are kept as long as their track. Music is large and gone when it ends.</summary>
    public static Samples Of(Track track) => track.Loops ? new(track) : Kept.GetValue(track, track => new(track));

    public int End { get; }
    public bool Loops => track.Loops;

    /// <summary>Where the sound is after some frames; beyond the end when it is over.</summary>
    public int After(int at, int frames)
    {
        at += frames;
        return Loops && at >= End ? track.LoopStart + (at - End) % (End - track.LoopStart) : at;
    }

    /// <summary>The frames from a place on, as many as lie in one piece; none at the end.</summary>
    public ReadOnlySpan<float> From(int at, int most)
    {
        var (block, offset) = int.DivRem(at, BlockLength);
        var count = Math.Min(most, Math.Min(BlockLength - offset, End - at));
        while (ready < at + count && Unpack()) { }
        count = Math.Min(count, ready - at);
        return count > 0 ? blocks[block].AsSpan(offset * 2, count * 2) : [];
    }

    bool Unpack()
    {
        if (reader == null)
            return false;
        var (block, offset) = int.DivRem(ready, BlockLength);
        if (block == blocks.Count)
            blocks.Add(new float[BlockLength * 2]);
        var read = 0;
        try { read = reader.ReadSamples(blocks[block], offset * 2, Math.Min(PartLength, BlockLength - offset) * 2) / 2; }
        catch (Exception error) { Log.Error("A sound is broken and ends early", error); }
        ready += read;
        if (read == 0 || ready >= End)
            reader = null;
        return read > 0;
    }
}
