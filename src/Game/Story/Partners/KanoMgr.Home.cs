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

    void ReInitKanoIndex()
    {
        var partners = DataMgr.kanoData.arSlot.Select(DataMgr.CharOf).OfType<sCharData>(); // null for places without a partner
        Screen.homeMenu.Partners.Show([.. partners.Select(hero => hero.Path)], IsIndexKanoOn);
    }
}
