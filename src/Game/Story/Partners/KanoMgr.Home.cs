using Engine;

namespace Game;

/// <summary>Shows the partners on the home screen, unless the player hides them.</summary>
public partial class KanoMgr
{
    public static void SIndexKanoPressed() => curMgr?.IndexKanoPressed();

    static bool IsIndexKanoOn => Preferences.GetInt(Global.PREFS_KanoOnOff, 1) == 1;

    void IndexKanoPressed()
    {
        Preferences.SetInt(Global.PREFS_KanoOnOff, IsIndexKanoOn ? 0 : 1);
        Preferences.Save();
        ReInitKanoIndex();
    }

    void ReInitKanoIndex() => Screen.homeMenu.Partners.Show(
        [.. DataMgr.kanoData.arSlot.Select(DataMgr.CharOf).OfType<sCharData>().Select(hero => hero.Path)], IsIndexKanoOn);
}
