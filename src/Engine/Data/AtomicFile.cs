using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>The disk is full. It has a type of its own, because the player can do something about it.</summary>
public sealed class DiskFullException(string path) : IOException($"No room on the disk for {Path.GetFileName(path)}", DiskFull)
{
    // Error codes of Windows, which has two for a full disk.
    const int DiskFull = unchecked((int)0x80070070), HandleDiskFull = unchecked((int)0x80070027);
    // Error numbers of Linux, which .NET passes on unchanged. On macOS a full disk has the same one.
    const int NoSpace = 28, OverQuota = 122;

    internal static bool Is(Exception error) => error.HResult is DiskFull or HandleDiskFull or NoSpace or OverQuota;
}

/// <summary>Writes files atomically: after a crash or with a full disk a file has its old or its new content, never half of it.</summary>
public static partial class AtomicFile
{
    internal const string UnfinishedSuffix = ".new";

    /// <summary>Writes a new file beside the old one, then replaces that. Missing folders are created.</summary>
    /// <param name="isPrivate">Whether only this user can read the file, see <see cref="MakePrivateFile"/>.</param>
    /// <exception cref="DiskFullException">The disk is full.</exception>
    /// <exception cref="IOException">Any other failure; the old file stays.</exception>
    public static void Write(string path, ReadOnlySpan<byte> data, bool isPrivate = false)
    {
        var newFile = path + UnfinishedSuffix;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            if (isPrivate)
                MakePrivateFile(newFile);
            using (var file = File.Create(newFile))
            {
                file.Write(data);
                file.Flush(flushToDisk: true);
            }
            Replace(path, newFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(newFile))
                File.Delete(newFile);
            throw DiskFullException.Is(error) ? new DiskFullException(path) : new IOException(error.Message, error);
        }
    }

    public static void Write(string path, string text, bool isPrivate = false) => Write(path, Encoding.UTF8.GetBytes(text), isPrivate);

    /// <summary>
    /// Replaces a file by a hard link to another one, so that both need disk space only once. Such files must never be changed in place, because that
    /// would change both.
    /// </summary>
    /// <returns>False where links aren't possible: on Windows, between two disks, on some file systems. The old file stays then.</returns>
    public static bool TryLink(string path, string target)
    {
        if (OperatingSystem.IsWindows())
            return false;
        var newFile = path + UnfinishedSuffix;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.Delete(newFile); // an interrupted write may have left one
        if (Link(target, newFile) != 0)
            return false;
        Replace(path, newFile);
        File.Delete(newFile); // if path was a link to the target already, replacing has done nothing, and the new link is still there
        return true;
    }

    [LibraryImport("libc", EntryPoint = "link", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Link(string target, string path);

    /// <summary>
    /// Replaces a file by the new one. On Windows this fails while another program, such as a virus scanner, reads the file, so it is tried again for a second.
    /// </summary>
    static void Replace(string path, string newFile)
    {
        for (var retries = OperatingSystem.IsWindows() ? 50 : 0; ; retries--)
            try
            {
                File.Move(newFile, path, overwrite: true);
                return;
            }
            catch (Exception error) when (retries > 0 && (error is IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(20);
            }
    }

    /// <summary>Reads a file that another process may replace at the same moment. On Windows one of the two would fail if the reader didn't permit it.</summary>
    public static string ReadText(string path)
    {
        using StreamReader reader = new(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return reader.ReadToEnd();
    }

    /// <summary>Creates a folder that only this user can read. On Windows it gets the rights of its parent. An existing one is left unchanged.</summary>
    public static void MakePrivateFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>
    /// Creates an empty file that only this user can read. An existing one is left unchanged. On Windows it does nothing: a file has the rights of its folder
    /// there.
    /// </summary>
    public static void MakePrivateFile(string path)
    {
        if (!OperatingSystem.IsWindows() && !File.Exists(path))
        {
            const UnixFileMode onlyUser = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            FileStreamOptions options = new() { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = onlyUser };
            new FileStream(path, options).Dispose();
        }
    }

    /// <summary>The path of a file in a folder, for names that came from outside. Null if the path would leave the folder.</summary>
    public static string? PathInside(string folder, string name)
    {
        if (name.Contains('\0'))
            return null;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(root, name));
        return path.StartsWith(root, StringComparison.Ordinal) && path.Length > root.Length ? path : null;
    }
}
