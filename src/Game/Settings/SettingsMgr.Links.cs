using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>Links to web pages, mails to the makers of the game, and the request for a rating.</summary>
public partial class SettingsMgr
{
    public void OpenCommunity() => ExternalLinks.OpenPage(Settings.Current.ForumPage);
    public void OpenTWPage() => ExternalLinks.OpenPage(Global.MURL_TWPage);
    public void OpenAgreements() => ExternalLinks.OpenPage(Global.MURL_Agreements);
    public void OpenPolicy() => ExternalLinks.OpenPage(Global.MURL_Policy);

    public void ContactGame() => Contact("Game", "email_game");
    public void ContactIAP() => Contact("Payment", "email_iap");
    public void ContactOpinion() => Contact("Opinion", "email_opinion");
    public void ContactEtc() => Contact("Etc", "email_etc");

    /// <param name="kind">Sorts the mails for those who get them, so it is the same in every language.</param>
    /// <param name="key">Key of the subject. The key of the text is the same with "_con" at the end.</param>
    static void Contact(string kind, string key)
    {
        var (graphics, driver, shaders) = Device.Graphics;
        var advertisingId = DataMgr.didaafdi;
        var body = LocalizationText.GetText(key + "_con",
            DataMgr.playData.PlayerName, DataMgr.PlayerCode, Device.Model, Device.System, RuntimeInformation.ProcessArchitecture, Device.Processors,
            Device.MemoryMegabytes, graphics, driver, shaders, advertisingId, Global.GetGameVersion(), Global.I_GAME_VER);
        if (!ExternalLinks.WriteMail(Settings.Current.ContactAddress, $"[{kind}] {LocalizationText.GetText(key)}", $"{body} {Global.HValue_OSType}"))
            Log.Message("FAILURE : Contact " + kind);
    }

    /// <summary>Asks for a rating after a success, once for each account.</summary>
    void CheckReview()
    {
        if (Preferences.GetInt(Global.PREFS_RATE) != 1)
            AskForReview();
    }

    public void OpenReview()
    {
        CoverMgr.CoverHold();
        Later(CoverMgr.CoverRelease, 2); // until the browser is there, so that a second press doesn't open the page again
        AskForReview();
        ExternalLinks.OpenPage(Global.MURL_Update); // the page from which players get the game
        GameUIMgr.curMgr?.ClosePopupRate();
    }

    /// <summary>Notes that the player was asked, and lets the store ask for a rating, if the device has one.</summary>
    static void AskForReview()
    {
        Preferences.SetInt(Global.PREFS_RATE, 1);
        Preferences.Save();
        Device.AskForReview();
    }
}
