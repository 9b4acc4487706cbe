using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>Ways out of the game: pages, mails to the people who make it, and a rating.</summary>
public partial class SettingsMgr
{
    public void OpenCommunity() => WayOut.ToPage(Settings.Current.ForumPage);
    public void OpenTWPage() => WayOut.ToPage(Global.MURL_TWPage);
    public void OpenAgreements() => WayOut.ToPage(Global.MURL_Agreements);
    public void OpenPolicy() => WayOut.ToPage(Global.MURL_Policy);

    public void ContactGame() => Contact("Game", "email_game");
    public void ContactIAP() => Contact("Payment", "email_iap");
    public void ContactOpinion() => Contact("Opinion", "email_opinion");
    public void ContactEtc() => Contact("Etc", "email_etc");

    /// <param name="kind">Sorts the mails where they arrive, so it is the same in every language.</param>
    /// <param name="key">The subject; the body's key ends in "_con".</param>
    static void Contact(string kind, string key)
    {
        var (graphics, driver, shaders) = Device.Graphics;
        var body = LocalizationText.GetText(key + "_con",
            DataMgr.playData.PlayerName, DataMgr.diubf, Device.Model, Device.System, RuntimeInformation.ProcessArchitecture, Device.Processors, Device.MemoryMegabytes,
            graphics, driver, shaders, DataMgr.didaafdi, Global.GetGameVersion(), Global.I_GAME_VER);
        if (!WayOut.ToMail(Settings.Current.ContactAddress, $"[{kind}] {LocalizationText.GetText(key)}", $"{body} {Global.HValue_OSType}"))
            Log.Message("FAILURE : Contact " + kind);
    }

    /// <summary>After a good moment, once in the life of an account.</summary>
    void CheckReview()
    {
        if (Preferences.GetInt(Global.PREFS_RATE) != 1)
            AskForReview();
    }

    public void OpenReview()
    {
        CoverMgr.CoverHold();
        Later(CoverMgr.CoverRelease, 2);
        AskForReview();
        WayOut.ToPage(Global.MURL_Update);
        GameUIMgr.curMgr?.ClosePopupRate();
    }

    static void AskForReview()
    {
        Preferences.SetInt(Global.PREFS_RATE, 1);
        Preferences.Save();
        Device.AskForReview();
    }
}
