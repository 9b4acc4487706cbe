using Engine;

namespace Game;

/// <summary>A place of the home screen behind another one. It is held only while it is seen.</summary>
/// <param name="air">Gets what drifts through it.</param>
sealed class HomePlace(string name, Action<Image?> show, Action<Image?>? air = null) : Component
{
    protected override void OnShown()
    {
        show(DataMgr.Instance.GetIndexBG(name));
        air?.Invoke(DataMgr.Instance.GetWeatherIndexBG(name));
    }

    protected override void OnHidden()
    {
        air?.Invoke(null);
        show(null);
        DataMgr.Instance.UnloadAssetIndexBG(name);
    }
}
