using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows a place of the home screen as the background of another screen. Its bundle is held only while it is visible.</summary>
/// <param name="show">Shows the picture of the place; null removes it.</param>
/// <param name="showWeather">The same for the weather that drifts over it.</param>
sealed class HomePlace(string name, Action<Image?> show, Action<Image?>? showWeather = null) : Component
{
    protected override void OnShown()
    {
        Acquire();
        if (!DataMgr.Instance.HaveAssetIndexBg(name))
            Run(AcquireLate());
    }

    void Acquire()
    {
        show(DataMgr.Instance.GetIndexBG(name));
        showWeather?.Invoke(DataMgr.Instance.GetWeatherIndexBG(name));
    }

    /// <summary>Waits until the place is downloaded. After the very first start pictures arrive while their screens are open.</summary>
    IEnumerator AcquireLate()
    {
        do
            yield return new WaitForRealSeconds(1);
        while (!DataMgr.Instance.HaveAssetIndexBg(name));
        Acquire();
    }

    protected override void OnHidden()
    {
        showWeather?.Invoke(null);
        show(null);
        DataMgr.Instance.UnloadAssetIndexBG(name);
    }
}
