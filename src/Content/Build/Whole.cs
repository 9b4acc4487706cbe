using Engine;
using Game;

namespace Content.Build;

/// <summary>
/// The mark of a folder in which nothing is missing. To look at each file's sources takes a third of a second, in which the player
/// sees no title; that the files are still there, a moment.
/// </summary>
static class Whole
{
    const string Name = "whole";

    /// <summary>Another program may make other files.</summary>
    static string Maker => string.Join(' ', new[] { typeof(Whole), typeof(DataMgr), typeof(World) }.Select(type => type.Module.ModuleVersionId));

    public static bool Is(string folder)
    {
        var mark = Path.Combine(folder, Name);
        try
        {
            return File.Exists(mark) && File.ReadAllLines(mark) is [var maker, .. var files]
                && maker == Maker && Array.TrueForAll(files, file => File.Exists(Path.Combine(folder, file)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) // another program clears it at this very moment, or it is another user's
        {
            return false;
        }
    }

    /// <summary>Before anything is made: the old files would else pass for those of the program that marked them.</summary>
    public static void Clear(string folder) => File.Delete(Path.Combine(folder, Name));

    public static void Mark(string folder, IEnumerable<string> files) => SafeFile.Write(Path.Combine(folder, Name), string.Join('\n', files.Prepend(Maker)));
}
