using Engine;
using Game;

namespace Content.Build;

/// <summary>
/// The file that marks a folder as complete. Comparing every file with its sources takes a third of a second, in which the player sees no
/// title. Checking the mark, and that the files still exist, takes a moment.
/// </summary>
static class CompletionMark
{
    const string Name = "whole";

    /// <summary>Identifies the build of the program by its assemblies that make files, with one type of each. Another build may make other files.</summary>
    static string Maker
        => string.Join(' ', new[] { typeof(CompletionMark), typeof(DataMgr), typeof(World) }.Select(type => type.Module.ModuleVersionId));

    public static bool Exists(string folder)
    {
        var mark = Path.Combine(folder, Name);
        try
        {
            if (!File.Exists(mark))
                return false;
            var lines = File.ReadAllLines(mark); // the maker, then all files
            var isOwn = lines.Length > 0 && lines[0] == Maker;
            return isOwn && lines.Skip(1).All(file => File.Exists(Path.Combine(folder, file)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) // another program deletes it, or it is another user's
        {
            return false;
        }
    }

    /// <summary>
    /// Removes the mark before any file is made. Otherwise, if the work is interrupted, the version of the program that wrote the mark would take the
    /// mixture of old and new files for complete.
    /// </summary>
    public static void Clear(string folder) => File.Delete(Path.Combine(folder, Name));

    public static void Write(string folder, IEnumerable<string> files)
        => AtomicFile.Write(Path.Combine(folder, Name), string.Join('\n', files.Prepend(Maker)));
}
