using Engine;

namespace Game.Tests;

/// <summary>Bundles as a download leaves them.</summary>
static class Downloaded
{
    public static void Put(string name, string version, params BundleItem[] items)
    {
        SafeFile.Write(Downloads.PathOf(name)!, Bundle.Pack(items));
        Downloads.Note(new() { Name = name, HashVersion = version });
    }
}
