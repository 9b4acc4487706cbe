using Engine;

namespace Game;

/// <summary>
/// The language. A new one is stored, told to the server and read at the next start: pictures and notes of the server come in it
/// too, so the game begins anew.
/// </summary>
public partial class SettingsMgr
{
    /// <summary>The languages by their own names, in the order of <see cref="Global.arStrLangName"/>.</summary>
    static readonly string[] LanguageNames =
        ["English", "한국어", "Español", "Português", "Deutsch", "Français", "Русский", "Italiano", "日本語", "简体中文", "繁體中文", "Bahasa Indonesia"];

    internal readonly Tab[] arBtnLanguage;

    /// <summary>Marked, but not saved yet.</summary>
    int iSelectedLanguage = Global.iLanguage;

    internal static string LanguageName => LanguageNames[Global.iLanguage];

    /// <summary>The language to begin with, an index into <see cref="Global.arStrLangName"/>: English, unless the device speaks one of East Asia.</summary>
    public static int GetSystemLanguage() => Array.IndexOf(Global.arStrLangName, Device.Locale switch
    {
        ("ko", _) => "KO",
        ("ja", _) => "JA",
        ("zh", "TW" or "HK" or "MO") => "TW",
        ("zh", _) => "CN",
        _ => "EN",
    });

    /// <summary>The player's language. The very first start takes that of the device.</summary>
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
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_langrestart"), -1,
                LocalizationText.GetText("all_yes"), LocalizationText.GetText("all_no"), SaveSettingsLang, CancelSettingsLang);
    }

    public void SaveSettingsLang()
    {
        Global.iLanguage = iSelectedLanguage;
        DataPassManager.Instance.PostChangeLangInfo(Global.iLanguage);
        PushTopics.MoveLanguage();
        Preferences.SetInt(Global.PREFS_Language, Global.iLanguage);
        Preferences.Save();
        CoverMgr.CoverHold();
        Later(CheckLangChange, 1);
    }

    /// <summary>Restarts the game as soon as the server knows. Without a network it hears of it at the next start.</summary>
    void CheckLangChange()
    {
        if (DataPassManager.Instance.IsChangingLang() && Network.IsReachable)
            Later(CheckLangChange, 0.5f);
        else
            SingleMgr.Instance.GameRestart();
    }

    /// <summary>
    /// Shows what is loaded in the current language. Labels with a key follow by themselves; of what managers put together most waits for the
    /// next start. The player's choice doesn't come here: with it the game begins anew.
    /// </summary>
    /// <param name="bdetail">Changes nothing any more.</param>
    public void ChangeLanguage(bool bdetail)
    {
        LocalizationText.SetLanguage(Global.arStrLangName[Global.iLanguage]);
        UTCTimeSet();
        foreach (var write in Screens)
            write(bdetail);
    }

    static readonly Action<bool>[] Screens =
    [
        _ => GameMgr.SLocalization(), _ => GameUIMgr.SLocalization(), _ => AdvConnectMgr.SLocalization(),
        AchieveMgr.SLocalization, DailyQuestMgr.SLocalization, MissionMgr.SLocalization, AchieveStarterMgr.SLocalization, CharMgr.SLocalization,
        QuestMgr.SLocalization, BootyMgr.SLocalization, StorageMgr.SLocalization,
        PlayerSkillMgr.SLocalization, BookMgr.SLocalization, IndexMgr.SLocalization,
        _ => FilterMgr.SLocalization(), _ => FlyRewMgr.SLocalization(),
        GoalStageMgr.SLocalization,
        _ => KanoMgr.SLocalization(), _ => ReplayVoiceMgr.SLocalization(),
        ReplayScenarioMgr.SLocalization, ReinMgr.SLocalization, MailMgr.SLocalization, ShopMgr.SLocalization, EventMgr.SLocalization,
    ];
}
