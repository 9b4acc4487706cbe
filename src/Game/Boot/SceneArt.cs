using Engine;

namespace Game;

/// <summary>An atlas of the program itself that is open only as long as its scene. Those around the game are large, and the game has no use for them.</summary>
sealed class SceneArt(string name) : Component
{
    OpenBundle? open;

    public static bool Has(string name) => Resources.Has(PathOf(name));

    public Atlas? Atlas => Open?.Atlas($"{name}_atlas");

    public Figure? Figure(string name) => Open?.Figure(name);

    OpenBundle? Open => open ??= DataMgr.OpenBuiltIn(PathOf(name));

    protected override void OnRemoved() => open?.Dispose();

    static string PathOf(string name) => $"Atlas/{name}_atlas";
}
