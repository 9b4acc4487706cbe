using System.Runtime.CompilerServices;
using NVorbis;

namespace Engine;

/// <summary>The samples of a track, left and right in turn. They are decoded when they are played.</summary>
abstract class Samples
{
    /// <summary>How many frames are decoded at once.</summary>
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

    /// <summary>Whether the file is open. Until then the sound is silent and stays at its start.</summary>
    public virtual bool IsOpen => true;

    /// <summary>The position after some frames. Beyond <see cref="End"/> the sound is over.</summary>
    public int After(int at, int frames)
    {
        at += frames;
        return Loops && at >= End ? track.LoopStart + (at - End) % (End - track.LoopStart) : at;
    }

    /// <summary>The frames from a position on, as many as one block holds; none at the end.</summary>
    public abstract ReadOnlySpan<float> From(int at, int most);

    /// <summary>Decodes the next frames of the file, or those from a position on. Returns their number, 0 at the end.</summary>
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

    /// <summary>Releases the decoder once everything is decoded: its code tables take more memory than most sounds.</summary>
    void Close()
    {
        reader?.Dispose();
        reader = null;
    }

    /// <summary>The samples of an effect. They are kept for the next time, as long as the track is.</summary>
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
            isWhole = read == 0;
            if (isWhole)
                Close();
        }
    }

    /// <summary>The samples of music. Only the part that is playing is kept, because a minute takes 20 MB.</summary>
    sealed class Music : Samples
    {
        readonly float[] part = new float[PartLength * 2];
        readonly Task? opening;
        int first, count;

        /// <summary>
        /// PERF: opening a piece takes longer than a frame. For a device it happens on another thread, so that neither the game nor the device waits for it.
        /// </summary>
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

        /// <summary>Moves to a position. The library finds none on the last page of a file, so this looks for an earlier one and reads on from there.</summary>
        void Seek(int at)
        {
            var from = Math.Max(0, at - Mixer.Rate);
            if (from != Reader.SamplePosition) // the library can't seek the start of a file that was just opened
                Read([], from);
            for (var left = at - from; left > 0;)
            {
                var read = Read(part.AsSpan(0, Math.Min(left, PartLength) * 2));
                if (read == 0)
                    return;
                left -= read;
            }
        }
    }
}
