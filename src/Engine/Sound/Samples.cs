using System.Runtime.CompilerServices;
using NVorbis;

namespace Engine;

/// <summary>The samples of a track, left and right in turn, unpacked when they are heard.</summary>
abstract class Samples
{
    /// <summary>What is unpacked at once, in frames: a left and a right sample.</summary>
    const int PartLength = 1 << 11;

    static readonly ConditionalWeakTable<Track, Samples> Kept = [];

    readonly Track track;
    VorbisReader? reader;

    Samples(Track track)
    {
        this.track = track;
        End = track.Loops ? track.LoopEnd : (int)Reader.TotalSamples;
    }

    VorbisReader Reader => reader ??= Open();

    VorbisReader Open()
    {
        VorbisReader opened = new(new MemoryStream(track.Ogg));
        return opened is { Channels: 2, SampleRate: Mixer.Rate } ? opened
            : throw new InvalidDataException($"a track needs 2 channels at {Mixer.Rate} Hz, not {opened.Channels} at {opened.SampleRate}");
    }

    public static Samples Of(Track track) => track.Loops ? new Music(track) : Kept.GetValue(track, track => new Effect(track));

    public int End { get; }
    public bool Loops => track.Loops;

    /// <summary>Until then it is silent, and waits at its start.</summary>
    public virtual bool IsOpen => true;

    /// <summary>Where the sound is after some frames; beyond the end when it is over.</summary>
    public int After(int at, int frames)
    {
        at += frames;
        return Loops && at >= End ? track.LoopStart + (at - End) % (End - track.LoopStart) : at;
    }

    /// <summary>The frames from a place on, as many as lie in one piece; none at the end.</summary>
    public abstract ReadOnlySpan<float> From(int at, int most);

    /// <summary>The next frames of the file, or those from a place on; none at its end.</summary>
    int Read(Span<float> into, int? from = null)
    {
        try
        {
            if (from is { } place)
                Reader.SeekTo(place);
            return Reader.ReadSamples(into) / 2;
        }
        catch (Exception error)
        {
            Log.Error("A sound is broken and ends early", error);
            return 0;
        }
    }

    /// <summary>The file's code tables take more memory than most sounds: once all is unpacked they can go.</summary>
    void Close()
    {
        reader?.Dispose();
        reader = null;
    }

    /// <summary>Stays for the next time, as long as its track.</summary>
    sealed class Effect(Track track) : Samples(track)
    {
        readonly List<float[]> parts = [];
        int ready;
        bool isWhole;

        public override ReadOnlySpan<float> From(int at, int most)
        {
            while (ready <= at && !isWhole)
                Unpack();
            var (part, offset) = int.DivRem(at, PartLength);
            var count = Math.Min(Math.Min(most, PartLength - offset), ready - at);
            return count > 0 ? parts[part].AsSpan(offset * 2, count * 2) : [];
        }

        void Unpack()
        {
            var (part, offset) = int.DivRem(ready, PartLength);
            if (part == parts.Count)
                parts.Add(new float[PartLength * 2]);
            var read = Read(parts[part].AsSpan(offset * 2));
            ready += read;
            if (isWhole = read == 0)
                Close();
        }
    }

    /// <summary>Only the part that is playing: a minute takes 20 MB.</summary>
    sealed class Music : Samples
    {
        readonly float[] part = new float[PartLength * 2];
        readonly Task? opening;
        int first, count;

        /// <summary>PERF: to open a piece takes longer than a frame, so neither the game nor the device waits for it. Who records gets it at once.</summary>
        public Music(Track track) : base(track) => opening = Mixer.HasDevice ? Task.Run(() => { From(0, 1); }) : null;

        public override bool IsOpen => opening is not { IsCompleted: false };

        public override ReadOnlySpan<float> From(int at, int most)
        {
            if (at < first || at >= first + count)
            {
                if (at != first + count)
                    Seek(at);
                (first, count) = (at, Read(part));
            }
            var ready = Math.Min(Math.Min(most, first + count - at), End - at);
            return ready > 0 ? part.AsSpan((at - first) * 2, ready * 2) : [];
        }

        /// <summary>The library finds no place on the last page of a file, so it looks for an earlier one and reads on from there.</summary>
        void Seek(int at)
        {
            var from = Math.Max(0, at - Mixer.Rate);
            Read([], from);
            for (int left = at - from, read; left > 0 && (read = Read(part.AsSpan(0, Math.Min(left, PartLength) * 2))) > 0; left -= read) { }
        }
    }
}
