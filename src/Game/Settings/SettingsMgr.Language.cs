using Engine;

namespace Game;

/// <summary>
/// The language. A new one is stored and sent to the server, and the game restarts: pictures and texts of the server also depend on the language.
/// </summary>
public partial class SettingsMgr
{
    /// <summary>The languages by their own names, in the order of <see cref="Global.arStrLangName"/>.</summary>
    static readonly string[] LanguageNames =
        ["English", "한국어", "Español", "Português", "Deutsch", "Français", "Русский", "Italiano", "日本語", "简体中文", "繁體中文", "Bahasa Indonesia"];

    internal readonly Tab[] arBtnLanguage;

    /// <summary>The language that is marked, but not saved yet.</summary>
    int iSelectedLanguage = Global.iLanguage;

    internal static string LanguageName => LanguageNames[Global.iLanguage];

    /// <summary>
    /// The language of the first start, an index into <see cref="Global.arStrLangName"/>: English, unless the device uses Korean, Japanese or Chinese. The
    /// player chooses any other in the settings.
    /// </summary>
    public static int GetSystemLanguage() => Array.IndexOf(Global.arStrLangName, Device.Locale switch
    {
        ("ko", _) => "KO",
        ("ja", _) => "JA",
        ("zh-Hant", _) or ("zh", "Hant" or "TW" or "HK" or "MO") => "TW",
        ("zh-Hans" or "zh", _) => "CN",
        _ => "EN",
    });

    public static void ReadLanguage()
    {
        if (!Preferences.Has(Global.PREFS_Language))
            Preferences.SetInt(Global.PREFS_Language, GetSystemLanguage());
        Global.iLanguage = Math.Clamp(Preferences.GetInt(Global.PREFS_Language), 0, Global.arStrLangName.Length - 1);
        LocalizationText.SetLanguage(Global.arStrLangName[Global.iLanguage]);
    }

    public void TglLanguageSelected(int language)
    {
        arBtnLanguage[iSelectedLanguage].IsChosen = false;
        arBtnLanguage[language].IsChosen = true;
        iSelectedLanguage = language;
    }

    public void CancelSettingsLang() => TglLanguageSelected(Global.iLanguage);

    public void TrySaveSettingsLang()
    {
        if (iSelectedLanguage == Global.iLanguage)
            GameUIMgr.curMgr?.ClosePopupLang();
        else
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_langrestart"), onYes: SaveSettingsLang, onNo: CancelSettingsLang);
    }

    public void SaveSettingsLang()
    {
        Global.iLanguage = iSelectedLanguage;
        DataPassManager.Instance.PostChangeLangInfo(Global.iLanguage);
        PushTopics.MoveLanguage();
        Preferences.SetInt(Global.PREFS_Language, Global.iLanguage);
        Preferences.Save();
        CoverMgr.CoverHold(); // until the restart
        Later(CheckLangChange, 1);
    }

    /// <summary>Restarts the game as soon as the server knows the language. Without a network the server is told at the next start.</summary>
    void CheckLangChange()
    {
        if (DataPassManager.Instance.IsChangingLang() && Network.IsReachable)
            Later(CheckLangChange, 0.5f);
        else
            SingleMgr.Instance.GameRestart();
    }

    /// <summary>
    /// Shows the open screens in the current language, except most texts that managers have put together. The game doesn't call it: it restarts after
    /// another language was chosen.
    /// </summary>
    /// <param name="bdetail">Has no effect: the managers that get it don't use it.</param>
    public void ChangeLanguage(bool bdetail)
    {
        LocalizationText.SetLanguage(Global.arStrLangName[Global.iLanguage]); // labels with a key follow
        UTCTimeSet();
        GameMgr.SLocalization();
        AdvConnectMgr.SLocalization();
        PlayerSkillMgr.SLocalization(bdetail);
        EventMgr.SLocalization(bdetail);
    }
}
