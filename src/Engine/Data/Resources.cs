using System.Collections.Concurrent;
using System.Text;

namespace Engine;

/// <summary>The program's data files, by path without extension, such as "Xml/CharData". Some lie on the disk, others are created when they are read.</summary>
public static class Resources
{
    /// <summary>Concurrent, because files are read on other threads while more are still being added.</summary>
    static readonly ConcurrentDictionary<string, Func<Stream>> Known = [];

    static readonly ConcurrentDictionary<string, string> DiskPaths = [];

    /// <summary>Adds all files below a folder, except those that are still being written.</summary>
    public static void Add(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            if (file.EndsWith(AtomicFile.UnfinishedSuffix, StringComparison.Ordinal))
                continue;
            var path = PathOf(Path.GetRelativePath(folder, file));
            DiskPaths[path] = file;
            Known[path] = () => File.OpenRead(file);
        }
    }

    /// <summary>Deletes a damaged file. The builder makes missing files again.</summary>
    public static void Discard(string path)
    {
        if (!DiskPaths.TryRemove(path, out var file))
            return;
        Known.TryRemove(path, out _);
        World.Guard(() => File.Delete(file));
    }

    /// <summary>Adds a file that is created when it is read.</summary>
    public static void Add(string path, Func<string> text) => Add(path, () => Encoding.UTF8.GetBytes(text()));

    /// <inheritdoc cref="Add(string, Func{string})"/>
    public static void Add(string path, Func<byte[]> bytes) => Known[path] = () => new MemoryStream(bytes());

    public static bool Has(string path) => Known.ContainsKey(path);

    /// <exception cref="FileNotFoundException">No data file has this path.</exception>
    public static byte[] Bytes(string path)
    {
        using var stream = Open(path);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <inheritdoc cref="Bytes"/>
    public static string Text(string path)
    {
        using StreamReader reader = new(Open(path), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    static Stream Open(string path)
        => Known.TryGetValue(path, out var open) ? open() : throw new FileNotFoundException($"Nothing built in is called \"{path}\"");

    static string PathOf(string file) => Path.ChangeExtension(file, null).Replace('\\', '/');
}
