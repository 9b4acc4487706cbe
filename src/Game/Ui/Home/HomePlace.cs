using System.Collections;
using Engine;

namespace Game;

/// <summary>A place of the home screen behind another one. It is held only while it is seen.</summary>
/// <param name="air">Gets what drifts through it.</param>
sealed class HomePlace(string name, Action<Image?> show, Action<Image?>? air = null) : Component
{
    protected override void OnShown()
    {
        Take();
        if (!DataMgr.Instance.HaveAssetIndexBg(name))
            Run(TakeLate());
    }

    void Take()
    {
        show(DataMgr.Instance.GetIndexBG(name));
        air?.Invoke(DataMgr.Instance.GetWeatherIndexBG(name));
    }

    /// <summary>On the first evening pictures come while their screens are open.</summary>
    IEnumerator TakeLate()
    {
        do
            yield return new WaitForRealSeconds(1);
        while (!DataMgr.Instance.HaveAssetIndexBg(name));
        Take();
    }

    protected override void OnHidden()
    {
        air?.Invoke(null);
        show(null);
        DataMgr.Instance.UnloadAssetIndexBG(name);
    }
}
