using System.Text;

namespace Engine;

/// <summary>Told apart from other failures, because the player can do something about it.</summary>
public sealed class DiskFullException(string path) : IOException($"No room on the disk for {Path.GetFileName(path)}", DiskFull)
{
    const int DiskFull = unchecked((int)0x80070070), HandleDiskFull = unchecked((int)0x80070027);
    // Elsewhere than on Windows the system's own error numbers come through.
    const int NoSpace = 28, OverQuota = 122;

    internal static bool Is(Exception error) => error.HResult is DiskFull or HandleDiskFull or NoSpace or OverQuota;
}

/// <summary>Files that are old or new, never half written, also when the program is killed or the disk is full.</summary>
public static class SafeFile
{
    /// <summary>What the name of a file ends in while it is written.</summary>
    internal const string Unfinished = ".new";

    /// <summary>Writes beside the old file, then puts the new one in its place. Missing folders are made.</summary>
    /// <exception cref="DiskFullException">The disk is full.</exception>
    /// <exception cref="IOException">Any other failure; the old file stays.</exception>
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        var beside = path + Unfinished;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using (var file = File.Create(beside))
            {
                file.Write(data);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(beside))
                File.Delete(beside);
            throw DiskFullException.Is(error) ? new DiskFullException(path) : new IOException(error.Message, error);
        }
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Makes a folder that nobody else on this machine can read; one that exists stays as it is.</summary>
    public static void MakePrivate(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Makes an empty file that nobody else on this machine can read; one that exists stays as it is.</summary>
    public static void MakePrivateFile(string path)
    {
        if (!OperatingSystem.IsWindows() && !File.Exists(path))
            new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite }).Dispose();
    }

    /// <summary>The path of a file whose name came from outside, or nothing when that would leave the folder.</summary>
    public static string? Inside(string folder, string name)
    {
        if (name.Contains('\0'))
            return null;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(root, name));
        return path.StartsWith(root, StringComparison.Ordinal) && path.Length > root.Length ? path : null;
    }
}
