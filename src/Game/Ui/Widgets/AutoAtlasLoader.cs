using Engine;

namespace Game;

/// <summary>A picture whose atlas is taken only when it is first shown. Without the atlas it is hidden.</summary>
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
