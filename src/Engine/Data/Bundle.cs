using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

public sealed record BundleItem(string Name, string Kind, ReadOnlyMemory<byte> Data);

/// <summary>Many small assets in one file. The whole file is read when it opens, so it can be replaced or deleted while the bundle is in use.</summary>
public sealed class Bundle : IDisposable
{
    // The first bytes of each file. The last of them is the version of the format.
    static readonly byte[] Signature = "BNDL\u0001"u8.ToArray();

    /// <summary>
    /// Locked by <see cref="Read"/> and <see cref="Take"/>, because several threads read pictures at once (<see cref="ConvertAll"/>). Nothing else is called
    /// meanwhile.
    /// </summary>
    readonly Dictionary<(string Name, string Kind), BundleItem> items = [];

    /// <summary>
    /// The largest scale at which its pictures are shown: 0.7 if one that is 100 units wide never covers more than 70 units of the screen. They are unpacked
    /// at no higher resolution than that needs; 0 keeps the full one.
    /// </summary>
    public float LargestScale { get; }

    /// <summary>Whether something waits for its pictures. Then all cores unpack them, otherwise only one, which leaves the others to the game.</summary>
    public bool IsAwaited { get; init; }

    /// <summary>
    /// Converts each entry of a list, such as the pages of an atlas, on all cores if <see cref="IsAwaited"/> is set. The results are in the order of the list.
    /// </summary>
    public TTo[] ConvertAll<TFrom, TTo>(IEnumerable<TFrom> list, Func<TFrom, TTo> convert)
    {
        var entries = list.ToArray();
        if (!IsAwaited)
            return Array.ConvertAll(entries, entry => convert(entry));
        var results = new TTo[entries.Length];
        Parallel.For(0, entries.Length, i => results[i] = convert(entries[i]));
        return results;
    }

    /// <exception cref="InvalidDataException">The bytes are no bundle, incomplete or damaged.</exception>
    public unsafe Bundle(ReadOnlySpan<byte> file, float largestScale = 0)
    {
        LargestScale = largestScale;
        var end = file.Length - sizeof(uint);
        if (end < Signature.Length || !file.StartsWith(Signature))
            throw new InvalidDataException("It is no bundle");
        if (BitConverter.ToUInt32(file[end..]) != Checksum(file[..end]))
            throw new InvalidDataException("It is damaged or cut");
        fixed (byte* start = file)
        {
            using BinaryReader reader = new(new UnmanagedMemoryStream(start + Signature.Length, end - Signature.Length));
            var count = reader.ReadInt32();
            for (var i = 0; i < count; i++)
            {
                var name = reader.ReadString();
                var kind = reader.ReadString();
                items.Add((name, kind), new(name, kind, ReadData(reader, kind)));
            }
        }
    }

    /// <summary>Puts the data of pictures outside the garbage-collected heap, because it is freed as soon as the picture is unpacked.</summary>
    static ReadOnlyMemory<byte> ReadData(BinaryReader reader, string kind)
    {
        var length = reader.ReadInt32();
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("An item is longer than the file"); // checked before memory is allocated for it
        var isPicture = kind is Image.BundleKind or Atlas.PageKind;
        if (!isPicture || length == 0)
            return reader.ReadBytes(length);
        NativeBuffer bytes = new(length);
        reader.BaseStream.ReadExactly(bytes.GetSpan());
        return bytes.Memory;
    }

    /// <summary>Opens a bundle file. Returns null and logs the reason if the file is missing or damaged.</summary>
    public static Bundle? Open(string path, float largestScale = 0)
    {
        try
        {
            var file = NativeBuffer.Read(path);
            try { return new(file.GetSpan(), largestScale); }
            finally { file.Free(); }
        }
        catch (Exception error)
        {
            Log.Error($"The bundle {Path.GetFileName(path)} doesn't open: {error.Message}");
            return null;
        }
    }

    /// <summary>Builds a bundle file. The same items give the same bytes, whatever their order.</summary>
    public static byte[] Pack(IEnumerable<BundleItem> items)
    {
        var sorted = items.OrderBy(item => item.Name, StringComparer.Ordinal).ThenBy(item => item.Kind, StringComparer.Ordinal).ToArray();
        MemoryStream file = new();
        using BinaryWriter writer = new(file, Encoding.UTF8);
        writer.Write(Signature);
        writer.Write(sorted.Length);
        foreach (var item in sorted)
        {
            writer.Write(item.Name);
            writer.Write(item.Kind);
            writer.Write(item.Data.Length);
            writer.Write(item.Data.Span);
        }
        writer.Write(Checksum(file.GetBuffer().AsSpan(0, (int)file.Length)));
        return file.ToArray();
    }

    /// <summary>All items by name and then kind, except pictures that <see cref="Take"/> has removed. Empty after <see cref="Dispose"/>.</summary>
    public IEnumerable<BundleItem> Items => items.Values;

    public BundleItem? Read(string name, string kind)
    {
        lock (items)
            return items.GetValueOrDefault((name, kind));
    }

    /// <summary>Removes a picture from the bundle and returns it, because an unpacked picture no longer needs its data.</summary>
    internal BundleItem? Take(string name, string kind)
    {
        lock (items)
            return items.Remove((name, kind), out var item) ? item : null;
    }

    public void Dispose() => items.Clear(); // the memory of pictures that were never taken is freed by its finalizer

    /// <summary>Checksum that detects damage by a transfer or a disk. It is CRC-32C, because processors have an instruction for it.</summary>
    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = 0;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
