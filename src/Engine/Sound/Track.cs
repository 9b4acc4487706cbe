using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// A sound of a bundle: an Ogg Vorbis file. Music plays to <see cref="LoopEnd"/> and continues at <see cref="LoopStart"/>, counted in samples of one channel.
/// For an effect both are 0.
/// </summary>
public sealed record Track(byte[] Ogg, int LoopStart = 0, int LoopEnd = 0)
{
    const string BundleKind = "track";

    /// <summary>In a bundle two numbers of 4 bytes stand before the file: start and end of the loop.</summary>
    const int HeaderSize = 8;

    public bool Loops => LoopEnd > 0;

    /// <summary>Length of the whole file, played once. Its last page holds the number of samples, the first one the rate.</summary>
    public float Seconds
    {
        get
        {
            const int samplesAt = 6; // from the start of the page
            const int rateAt = 12; // from the start of the header
            const int needed = 16; // each number ends within the first 16 bytes of its page or header
            var lastPage = Ogg.AsSpan().LastIndexOf("OggS"u8);
            var header = Ogg.AsSpan().IndexOf("\u0001vorbis"u8);
            if (lastPage < 0 || header < 0 || Ogg.Length < Math.Max(lastPage, header) + needed)
                return 0;
            var samples = BinaryPrimitives.ReadInt64LittleEndian(Ogg.AsSpan(lastPage + samplesAt));
            var rate = BinaryPrimitives.ReadInt32LittleEndian(Ogg.AsSpan(header + rateAt));
            return samples / (float)rate;
        }
    }

    public static Track? Read(Bundle bundle, string name)
    {
        var item = bundle.Read(name, BundleKind);
        if (item == null || item.Data.Length <= HeaderSize)
            return null;
        var data = item.Data;
        var loopStart = BinaryPrimitives.ReadInt32LittleEndian(data.Span);
        var loopEnd = BinaryPrimitives.ReadInt32LittleEndian(data.Span[4..]);
        return new(data[HeaderSize..].ToArray(), loopStart, loopEnd);
    }

    public BundleItem ToItem(string name)
    {
        var data = new byte[HeaderSize + Ogg.Length];
        BinaryPrimitives.WriteInt32LittleEndian(data, LoopStart);
        BinaryPrimitives.WriteInt32LittleEndian(data.AsSpan(4), LoopEnd);
        Ogg.CopyTo(data, HeaderSize);
        return new(name, BundleKind, data);
    }
}
