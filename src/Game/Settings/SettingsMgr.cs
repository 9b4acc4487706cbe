using Engine;

namespace Game;

/// <summary>
/// The settings and the account. Each of the other files has one topic. The popups are built in classes of their own; widgets that they share with this one
/// are fields here.
/// </summary>
public partial class SettingsMgr : Node
{
    static readonly FailureTexts FailureMessages = new() { Code = "msg_network", Parse = "msg_network", Data = "msg_network" };

    public static SettingsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Shows the time. It is also updated while the settings are closed.</summary>
    internal readonly Label lblUTCTime = new() { Style = TextStyle.Small, Color = Palette.Muted };

    /// <summary>Size of what the player can still download. Updated whenever the settings open, as files also arrive while he plays.</summary>
    internal readonly Label lblDownload = new() { Color = Palette.Gold };

    public SettingsMgr()
    {
        arBtnLanguage = [.. LanguageNames.Select((name, language) => new Tab { Width = 290, Height = 80, Text = name, OnClick = () => TglLanguageSelected(language) })];
        arBtnAccount = [.. Providers.Select(provider => new AccountRow(provider.Key, () => Link(provider.Kind, provider.Name)))];
        btnPlayerName = new() { Hue = Hue.Gold, Key = "msg_change", Icon = { Picture = "icon_dia" }, OnClick = SavePlayerName };
        goPpDataLoad = new(ConfirmLoad);
        TglLanguageSelected(Global.iLanguage);
    }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();
    public static void SMasterSoundOn() => curMgr?.MasterSoundOn();
    public static void SMasterSoundOff() => curMgr?.MasterSoundOff();
    public static void SBgmSoundOn() => curMgr?.BgmSoundOn();
    public static void SBgmSoundOff() => curMgr?.BgmSoundOff();
    public static void SBattleSoundOn() => curMgr?.BattleSoundOn();
    public static void SBattleSoundOff() => curMgr?.BattleSoundOff();
    public static void SBgmSoundSmall() => curMgr?.BgmSoundSmall();
    public static void SBgmSoundLarge() => curMgr?.BgmSoundLarge();
    public static void SShowLoginBonus(bool on) => curMgr?.ShowLoginBonus(on);
    public static void SShowTimePacks(string strleft) => curMgr?.ShowTimePacks(strleft);
    public static void SSetAchStBtn() => curMgr?.SetAchStBtn();
    public static void SCheckReview() => curMgr?.CheckReview();
    public static void SBtnViewModePressed() => curMgr?.BtnViewModePressed();
    public static void SCancelSettingsLang() => curMgr?.CancelSettingsLang();
    public static void SActionOpenDeleteAccount() => curMgr?.ActionOpenDeleteAccount();

    /// <summary>False while the home screen shows only its picture. The back key then shows the buttons again, and no window opens by itself.</summary>
    public static bool SIsIndexModeNormal => curMgr?.IsIndexModeNormal() ?? true;

    /// <summary>Sets <see cref="curMgr"/> already now, as the game screen turns the music on through it when it starts.</summary>
    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        Sounds.Apply();
        ShowOrHideNotibar();
        DataMgr.didaafdi = Device.AdvertisingId;
        UTCTimeSet();
        SetAchStBtn();
        ShowViewMode();
        ReInitAccount();
    }

    internal void ShowDownloadSize()
    {
        var missing = DataMgr.conAsset.Size + DataMgr.aniAsset.Size + DataMgr.voiceAsset.Size;
        lblDownload.Text = missing > 0 ? StringMgr.TranslateSize(StringMgr.FileSize(missing)) : "";
    }

    void UTCTimeSet() => lblUTCTime.Text = LocalizationText.GetText("setting_utctime", $"{Clock.UtcNow:HH:mm:ss}");

    static void Ask(string key, Action then, bool isLoss = false) => AskText(LocalizationText.GetText(key), then, isLoss);

    static void AskText(string question, Action then, bool isLoss)
        => GameUIMgr.SOpenPopup2Button(question, yes: LocalizationText.GetText("all_continue"), no: LocalizationText.GetText("all_cancel"), onYes: then, isLoss: isLoss);

    static void SetTimeStopped(bool isStopped)
    {
        if (isStopped)
            GTimeMgr.Instance.PauseTime();
        else
            GTimeMgr.Instance.ResumeTime();
    }
}
