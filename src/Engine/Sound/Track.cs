using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// A sound of a bundle: an Ogg Vorbis file. Music plays to <see cref="LoopEnd"/> and continues at <see cref="LoopStart"/>, counted in samples of one channel.
/// For an effect both are 0.
/// </summary>
public sealed record Track(byte[] Ogg, int LoopStart = 0, int LoopEnd = 0)
{
    const string Kind = "track";

    public bool Loops => LoopEnd > 0;

    /// <summary>Length of the whole file, played once. Its last page holds the number of samples, the first one the rate.</summary>
    public float Seconds
    {
        get
        {
            var (last, first) = (Ogg.AsSpan().LastIndexOf("OggS"u8), Ogg.AsSpan().IndexOf("\u0001vorbis"u8));
            return last < 0 || first < 0 || Ogg.Length < Math.Max(last, first) + 16 ? 0
                : BinaryPrimitives.ReadInt64LittleEndian(Ogg.AsSpan(last + 6)) / (float)BinaryPrimitives.ReadInt32LittleEndian(Ogg.AsSpan(first + 12));
        }
    }

    /// <summary>The sound of that name in a bundle; null when there is none.</summary>
    public static Track? Read(Bundle bundle, string name) => bundle.Read(name, Kind) is { Data: { Length: > 8 } data }
        ? new(data[8..].ToArray(), BinaryPrimitives.ReadInt32LittleEndian(data.Span), BinaryPrimitives.ReadInt32LittleEndian(data.Span[4..]))
        : null;

    public BundleItem ToItem(string name)
    {
        var data = new byte[8 + Ogg.Length];
        BinaryPrimitives.WriteInt32LittleEndian(data, LoopStart);
        BinaryPrimitives.WriteInt32LittleEndian(data.AsSpan(4), LoopEnd);
        Ogg.CopyTo(data, 8);
        return new(name, Kind, data);
    }
}
