using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// The title: everything from the first picture to the game screen. This file holds the order of the start and the ways out; the
/// steps have files of their own.
/// </summary>
public sealed partial class MainMgr : PackScreen
{
    public static MainMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>How far the player is: -1 until the server has let the game in, 1 from the click that starts the game.</summary>
    public static int i_OpenMain { get; private set; }

    /// <summary>The server has asked for the end while nobody played: whoever wants to start is told so.</summary>
    public static bool b_Inspect;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();

    protected override void OnCreated()
    {
        base.OnCreated();
        (curMgr, i_OpenMain, b_Inspect) = (this, -1, false);
    }

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        BGMMgr.Instance.ResetBGM();
        SoundSwitches sounds = new(); // what the player has muted isn't heard here either
        sounds.Music(true);
        sounds.Battle(true);
        BGMMgr.Instance.PlayMainBGM(0, true);
        DataMgr.ResetAllValuemgr();
        MainTitleMgr.Instance.TitleVoicePlay();
        Later(() => goKoreanAge.Active = false, 4);
        Run(InTurn(LoadLocalize, CheckGameVer, CheckGDPR, OpenAgreement, InitFirstStep, CheckCurUser));
        i_Loading -= 100;
    }

    /// <summary>From the click to the game.</summary>
    void StartGame()
    {
        i_OpenMain = 1;
        if (IsOver())
            return;
        Show(goGroupLoading);
        SaveFile.GiveTo(DataMgr.Instance.strUserToken);
        SingleMgr.SetLogin(true);
        Run(SaveAssetBundleOnDisk());
        Run(InTurn(LoadConstData, LoadSystemData, LoadPlayData, SaveImgOnDisk, SaveConAssetBundleOnDisk, OpenGameScene));
    }

    protected override void Count(Action step) => step();

    protected override void LetIn() => (btnTransfer.Active, i_OpenMain) = (DataMgr.TransferOn, 0);

    IEnumerator LoadLocalize()
    {
        Status = "checking_server";
        HostText texts = new(Global.PRE_URL_ASSET + Global.SURL_Localize);
        yield return texts.Load();
        if (texts.Text == null)
        {
            Fail(HostText.Failure);
            yield break;
        }
        try { LocalizationText.CreateContent(texts.Text); }
        catch (Exception error) { Log.Warning($"The built-in texts stay. {error.Message}"); }
        Run(LoadBanWord());
    }

    IEnumerator LoadBanWord()
    {
        HostText words = new(Global.PRE_URL_ASSET + Global.SURL_BanWord);
        yield return words.Load();
        if (words.Text == null)
        {
            Fail(HostText.Failure);
            yield break;
        }
        try { BanWordFilter.Instance.CreateContent(words.Text); }
        catch (Exception error) { Log.Warning($"The chat hides no words. {error.Message}"); }
    }

    /// <summary>An end that the server asked for comes before anything else.</summary>
    protected override bool IsOver()
    {
        if (b_Inspect)
        {
            (b_Inspect, Global.bForceQuit) = (false, true);
            SingleMgr.Instance.ForceStopCoroutines();
            Show(null);
            Fail(LocalizationText.GetText("msg_exitforce"));
        }
        return base.IsOver();
    }

    protected override bool IgnoresBack => base.IgnoresBack || CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn();

    protected override void PressBack()
    {
        if (goPpInspect.Active)
            return;
        if (goPpDataLoad.Active)
            goPpDataLoad.Active = false;
        else if (goPpAccount.Active)
            goPpAccount.Active = false;
        else
            OpenFinishGame((goGroupLoading.Active || advConnectMgr.IsPlaying) && !goPpDataDown.Active ? "msg_quitstop" : "msg_quit");
    }

    void OpenFinishGame(string key)
        => OpenPopup2Button(LocalizationText.GetText(key), -1, LocalizationText.GetText("all_quit"), LocalizationText.GetText("all_cancel"), FinishGame);

    /// <summary>There is no way to decline but to leave.</summary>
    protected override void CloseDataDownNotDown() => OpenFinishGame("msg_quit");
}
