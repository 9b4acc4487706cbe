using Engine;

namespace Game;

/// <summary>A picture whose atlas is taken only when it is first seen. Without the atlas there is none.</summary>
public sealed class AutoAtlasLoader(Func<Atlas?> load, string strLoadSpriteName) : Component
{
    bool bLoad;

    protected override void OnShown()
    {
        if (bLoad)
            return;
        bLoad = true;
        if (load() is { } atlas && Node is Sprite sprite)
            (sprite.Atlas, sprite.Picture) = (atlas, strLoadSpriteName);
        else
            Node.Active = false;
    }
}
