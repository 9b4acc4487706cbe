using System.Buffers;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Bytes outside the garbage-collected heap, for large data that is needed only briefly. In the heap it would leave holes.</summary>
sealed unsafe class NativeBuffer(int length) : MemoryManager<byte>
{
    readonly UnmanagedMemory memory = new(length);

    public static NativeBuffer Read(string path)
    {
        using FileStream file = new(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
        NativeBuffer bytes = new(checked((int)file.Length));
        file.ReadExactly(bytes.GetSpan());
        return bytes;
    }

    /// <summary>
    /// Frees the data if it lies in such a buffer. Only for data that <see cref="Bundle.Take"/> has removed from its bundle, because nobody else reads that.
    /// </summary>
    public static void Free(ReadOnlyMemory<byte> data)
    {
        if (MemoryMarshal.TryGetMemoryManager<byte, NativeBuffer>(data, out var bytes))
            bytes.Free();
    }

    public override Span<byte> GetSpan()
    {
        ObjectDisposedException.ThrowIf(memory.IsClosed, this);
        return new((void*)memory.Address, length);
    }

    public override MemoryHandle Pin(int index = 0) => new((byte*)memory.Address + index, pinnable: this);

    public override void Unpin() { } // this memory never moves, so nothing was pinned

    /// <summary>To be called by the owner as soon as the bytes were read.</summary>
    public void Free() => memory.Dispose();

    protected override void Dispose(bool disposing) => Free();
}
