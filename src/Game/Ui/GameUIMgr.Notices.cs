using Engine;

namespace Game;

/// <summary>What happened without the player.</summary>
public partial class GameUIMgr
{
    public void OpenToast(string strmsg, float ftime) => popupToast.ShowToast(strmsg, ftime);

    /// <summary>Something can be downloaded that the player declined or never was asked about.</summary>
    static bool IsPackMissing => false;

    public void OpenPopupDataDown() { }
}
