using System.Security.Cryptography;
using System.Text;

namespace Content.Build;

/// <summary>Hashes of the source files that this program was built from. The builder compares them to find files that a change may have touched.</summary>
static class SourceSums
{
    static readonly (string File, string Sum)[] All = [.. Read()];

    /// <param name="folders">The beginnings of paths, such as "Art/Figures".</param>
    public static string Of(string[] folders, string more)
    {
        var text = new StringBuilder(more);
        foreach (var (file, sum) in All)
            if (folders.Any(folder => file.StartsWith(folder, StringComparison.Ordinal)))
                text.Append(sum);
        return Of(Encoding.UTF8.GetBytes(text.ToString()));
    }

    public static string Of(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..16];

    static IEnumerable<(string, string)> Read()
    {
        using StreamReader list = new(typeof(SourceSums).Assembly.GetManifestResourceStream("sources")!);
        while (list.ReadLine() is { } line)
        {
            var parts = line.Split('|');
            yield return (parts[0].Replace('\\', '/').Replace("../Engine/", ""), parts[1]);
        }
    }
}
