using Engine;

namespace Game;

/// <summary>A place of the home screen behind another one. It is held only while it is seen.</summary>
sealed class HomePlace(string name, Action<Image?> show) : Component
{
    protected override void OnShown() => show(DataMgr.Instance.GetIndexBG(name));

    protected override void OnHidden()
    {
        show(null);
        DataMgr.Instance.UnloadAssetIndexBG(name);
    }
}
