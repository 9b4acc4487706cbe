using System.Runtime.CompilerServices;
using NVorbis;

namespace Engine;

/// <summary>The samples of a track. They are decoded when they are played. A frame is a left and a right sample.</summary>
abstract class Samples
{
    /// <summary>How many frames are decoded at once.</summary>
    const int BlockLength = 1 << 11;

    /// <summary>The decoded effects, as long as their tracks are in use.</summary>
    static readonly ConditionalWeakTable<Track, Samples> Effects = [];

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

    public static Samples Of(Track track) => track.Loops ? new MusicSamples(track) : Effects.GetValue(track, track => new EffectSamples(track));

    /// <summary>The frame at which the sound is over, or at which music continues with the start of its loop.</summary>
    public int End { get; }

    /// <summary>Whether the file is open. Until then the sound is silent and stays at its start.</summary>
    public virtual bool IsOpen => true;

    /// <summary>The position some frames later. Beyond <see cref="End"/> the sound is over.</summary>
    public int Advance(int position, int frames)
    {
        position += frames;
        if (track.Loops && position >= End)
            return track.LoopStart + (position - End) % (End - track.LoopStart);
        return position;
    }

    /// <summary>The samples at a position; null behind the end.</summary>
    public abstract (float Left, float Right)? FrameAt(int position);

    /// <summary>Decodes the next frames of the file. Returns their number, 0 at the end.</summary>
    int Decode(Span<float> samples)
    {
        try { return Reader.ReadSamples(samples) / 2; }
        catch (Exception error)
        {
            Log.Error("A sound is broken and ends early", error);
            return 0;
        }
    }

    /// <summary>The samples of an effect. They are kept for the next time.</summary>
    sealed class EffectSamples(Track track) : Samples(track)
    {
        readonly List<float[]> blocks = [];

        int decodedFrames;
        bool isWhole;

        public override (float Left, float Right)? FrameAt(int position)
        {
            while (position >= decodedFrames && !isWhole)
                DecodeMore();
            if (position >= decodedFrames)
                return null;
            var (block, offset) = int.DivRem(position, BlockLength);
            return (blocks[block][offset * 2], blocks[block][offset * 2 + 1]);
        }

        void DecodeMore()
        {
            var (block, offset) = int.DivRem(decodedFrames, BlockLength);
            if (block == blocks.Count)
                blocks.Add(new float[BlockLength * 2]);
            var count = Decode(blocks[block].AsSpan(offset * 2));
            decodedFrames += count;
            isWhole = count == 0;
            if (isWhole)
                Close();
        }

        /// <summary>Releases the decoder, whose code tables take more memory than most sounds.</summary>
        void Close()
        {
            reader?.Dispose();
            reader = null;
        }
    }

    /// <summary>The samples of music. Only the block that is playing is kept, because a minute takes 20 MB.</summary>
    sealed class MusicSamples : Samples
    {
        readonly float[] block = new float[BlockLength * 2];
        readonly Task? opening;

        /// <summary>The position of the block.</summary>
        int start;

        /// <summary>How many frames the block has.</summary>
        int count;

        /// <summary>
        /// PERF: opening a piece takes longer than a frame. For a device it happens on another thread, so that neither the game nor the device waits for it.
        /// </summary>
        public MusicSamples(Track track) : base(track)
        {
            if (Mixer.HasDevice)
                opening = Task.Run(() => FrameAt(0)); // the first read opens the file
        }

        public override bool IsOpen => opening == null || opening.IsCompleted;

        public override (float Left, float Right)? FrameAt(int position)
        {
            if (position < start || position >= start + count)
            {
                if (position != start + count)
                    Seek(position);
                start = position;
                count = Decode(block);
            }
            if (count == 0)
                return null;
            var offset = (position - start) * 2;
            return (block[offset], block[offset + 1]);
        }

        /// <summary>
        /// Moves to a position. The library can't seek to the last page of a file, so this seeks to a second before and decodes the frames between.
        /// </summary>
        void Seek(int position)
        {
            var from = Math.Max(0, position - Mixer.Rate);
            if (from != Reader.SamplePosition) // the library can't seek the start of a file that was just opened
            {
                try { Reader.SeekTo(from); }
                catch (Exception error) { Log.Error("A sound is broken and ends early", error); }
            }
            for (var remaining = position - from; remaining > 0;)
            {
                var skipped = Decode(block.AsSpan(0, Math.Min(remaining, BlockLength) * 2));
                if (skipped == 0)
                    return;
                remaining -= skipped;
            }
        }
    }
}
