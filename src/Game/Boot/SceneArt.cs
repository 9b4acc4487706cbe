using Engine;

namespace Game;

/// <summary>A built-in atlas that is open only while its scene exists. Those of scenes outside the game are large, and the game doesn't need them.</summary>
sealed class SceneArt(string name) : Component
{
    OpenBundle? bundle;

    public static bool Has(string name) => Resources.Has(PathOf(name));

    public Atlas? Atlas => Bundle?.Atlas($"{name}_atlas");

    public Figure? Figure(string name) => Bundle?.Figure(name);

    static readonly Dictionary<string, OpenBundle> readAhead = [];

    /// <summary>Reads an atlas on the calling thread, which can be any. The game's thread calls the returned action before it creates the scene.</summary>
    public static Action ReadAhead(string name) => DataMgr.ReadBuiltIn(PathOf(name), readAhead);

    OpenBundle? Bundle => bundle ??= TakeReadAhead() ?? DataMgr.OpenBuiltIn(PathOf(name));

    OpenBundle? TakeReadAhead()
    {
        readAhead.Remove(PathOf(name), out var read);
        return read;
    }

    protected override void OnRemoved() => bundle?.Dispose();

    static string PathOf(string name) => $"Atlas/{name}_atlas";
}
