using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Something in a bundle: data of a kind, by name. Never code.</summary>
public sealed record BundleItem(string Name, string Kind, ReadOnlyMemory<byte> Data);

/// <summary>Many small assets in one file. Read whole when it opens, so the file can be replaced or deleted meanwhile.</summary>
public sealed class Bundle : IDisposable
{
    // The last byte is the version of the format.
    static readonly byte[] Mark = "BNDL\u0001"u8.ToArray();

    readonly Dictionary<(string Name, string Kind), BundleItem> items = [];

    /// <summary>How many units of the screen a unit of its pictures takes at most; they are unpacked no sharper than that needs. 0 leaves them as they are.</summary>
    public float Shown { get; }

    /// <summary>Whether somebody waits for its pictures. Then all cores unpack them, otherwise only one, which leaves the others to the game.</summary>
    public bool IsAwaited { get; init; }

    /// <summary>Makes something of each part, on as many cores as <see cref="IsAwaited"/> says. The results keep the order of the parts.</summary>
    public TTo[] Each<TFrom, TTo>(IEnumerable<TFrom> parts, Func<TFrom, TTo> make)
    {
        var all = parts.ToArray();
        if (!IsAwaited)
            return Array.ConvertAll(all, part => make(part));
        var made = new TTo[all.Length];
        Parallel.For(0, all.Length, i => made[i] = make(all[i]));
        return made;
    }

    /// <exception cref="InvalidDataException">The bytes are no bundle, or a part of one, or changed on their way.</exception>
    public unsafe Bundle(ReadOnlySpan<byte> file, float shown = 0)
    {
        Shown = shown;
        var end = file.Length - sizeof(uint);
        if (end < Mark.Length || !file.StartsWith(Mark))
            throw new InvalidDataException("It is no bundle");
        if (BitConverter.ToUInt32(file[end..]) != Sum(file[..end]))
            throw new InvalidDataException("It is damaged or cut");
        fixed (byte* start = file)
        {
            using BinaryReader reader = new(new UnmanagedMemoryStream(start + Mark.Length, end - Mark.Length));
            for (var left = reader.ReadInt32(); left > 0; left--)
            {
                var (name, kind) = (reader.ReadString(), reader.ReadString());
                items.Add((name, kind), new(name, kind, Data(reader, kind)));
            }
        }
    }

    /// <summary>The data of pictures lies outside of the heap, as it is freed as soon as the picture is unpacked.</summary>
    static ReadOnlyMemory<byte> Data(BinaryReader reader, string kind)
    {
        var length = reader.ReadInt32();
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("An item is longer than the file"); // before there is room made for it
        if (kind is not (Image.Kind or Atlas.PageKind) || length == 0)
            return reader.ReadBytes(length);
        PassingBytes bytes = new(length);
        reader.BaseStream.ReadExactly(bytes.GetSpan());
        return bytes.Memory;
    }

    /// <summary>Nothing, and a line in the log, when the file is missing or broken.</summary>
    public static Bundle? Open(string path, float shown = 0)
    {
        try
        {
            var file = PassingBytes.Read(path);
            try { return new(file.GetSpan(), shown); }
            finally { file.Free(); }
        }
        catch (Exception error)
        {
            Log.Error($"The bundle {Path.GetFileName(path)} doesn't open: {error.Message}");
            return null;
        }
    }

    /// <summary>The file's bytes, the same for the same items in whatever order they come.</summary>
    public static byte[] Pack(IEnumerable<BundleItem> items)
    {
        var sorted = items.OrderBy(item => item.Name, StringComparer.Ordinal).ThenBy(item => item.Kind, StringComparer.Ordinal).ToArray();
        MemoryStream file = new();
        using BinaryWriter writer = new(file, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(sorted.Length);
        foreach (var item in sorted)
        {
            writer.Write(item.Name);
            writer.Write(item.Kind);
            writer.Write(item.Data.Length);
            writer.Write(item.Data.Span);
        }
        writer.Write(Sum(file.GetBuffer().AsSpan(0, (int)file.Length)));
        return file.ToArray();
    }

    /// <summary>All items but the pictures that were taken out, by name and then kind; nothing once it is closed.</summary>
    public IEnumerable<BundleItem> Items => items.Values;

    /// <summary>The item, or nothing when the bundle has none of that name and kind.</summary>
    public BundleItem? Read(string name, string kind)
    {
        lock (items)
            return items.GetValueOrDefault((name, kind));
    }

    /// <summary>The same for a picture: unpacked it lives on without its data, so the bundle lets go of that.</summary>
    internal BundleItem? Take(string name, string kind)
    {
        lock (items)
            return items.Remove((name, kind), out var item) ? item : null;
    }

    /// <summary>Closes the bundle and lets go of its data: whatever is read from it now is absent.</summary>
    public void Dispose() => items.Clear();

    /// <summary>Finds what a transfer or a disk broke; the processor has an instruction for it.</summary>
    static uint Sum(ReadOnlySpan<byte> bytes)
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
