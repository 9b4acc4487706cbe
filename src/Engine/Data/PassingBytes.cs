using System.Buffers;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Bytes outside of the heap, for what is large and soon forgotten: the heap would keep the holes that it leaves.</summary>
sealed unsafe class PassingBytes(int length) : MemoryManager<byte>
{
    readonly PixelMemory memory = new(length);

    /// <summary>The whole file.</summary>
    public static PassingBytes Read(string path)
    {
        using FileStream file = new(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
        PassingBytes bytes = new(checked((int)file.Length));
        file.ReadExactly(bytes.GetSpan());
        return bytes;
    }

    /// <summary>Frees them where they are such: whoever took them from a bundle is the only one who reads them.</summary>
    public static void Free(ReadOnlyMemory<byte> data)
    {
        if (MemoryMarshal.TryGetMemoryManager<byte, PassingBytes>(data, out var bytes))
            bytes.Free();
    }

    public override Span<byte> GetSpan()
    {
        ObjectDisposedException.ThrowIf(memory.IsClosed, this);
        return new((void*)memory.Place, length);
    }

    public override MemoryHandle Pin(int index = 0) => new((byte*)memory.Place + index, pinnable: this);

    public override void Unpin() { }

    /// <summary>Whoever made it frees it as soon as it was read.</summary>
    public void Free() => memory.Dispose();

    protected override void Dispose(bool disposing) => Free();
}
