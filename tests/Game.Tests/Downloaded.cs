using Engine;

namespace Game.Tests;

/// <summary>Writes bundles to disk as a download does.</summary>
static class Downloaded
{
    public static void Put(string name, string version, params BundleItem[] items)
    {
        AtomicFile.Write(Downloads.PathOf(name)!, Bundle.Pack(items));
        Downloads.MarkComplete(new() { Name = name, HashVersion = version });
    }
}
