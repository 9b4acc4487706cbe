using System.Security.Cryptography;
using System.Text;

namespace Content.Build;

/// <summary>Hashes of the source files that this program was built from. The builder compares them to find files that a change may have touched.</summary>
static class SourceSums
{
    static readonly (string File, string Hash)[] All = [.. Read()];

    /// <summary>Hash of some source files together with other data.</summary>
    /// <param name="paths">The beginnings of the files' paths, such as "Art/Figures".</param>
    public static string HashOf(string[] paths, string otherData)
    {
        var text = new StringBuilder(otherData);
        foreach (var (file, hash) in All)
            if (paths.Any(path => file.StartsWith(path, StringComparison.Ordinal)))
                text.Append(hash);
        return HashOf(text.ToString());
    }

    public static string HashOf(string text) => HashOf(Encoding.UTF8.GetBytes(text));

    public static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..16];

    /// <summary>Reads the list that Content.csproj embeds: a line "path|hash" for each source file.</summary>
    static IEnumerable<(string, string)> Read()
    {
        using StreamReader list = new(typeof(SourceSums).Assembly.GetManifestResourceStream("sources")!);
        while (list.ReadLine() is { } line)
        {
            var parts = line.Split('|');
            // The engine's drawing code is listed as "Paint", beside the folders of this project.
            yield return (parts[0].Replace('\\', '/').Replace("../Engine/", ""), parts[1]);
        }
    }
}
