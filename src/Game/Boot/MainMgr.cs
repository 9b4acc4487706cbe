using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// The title screen: runs the start from the first picture to the game screen. This file has the order of the steps and the handling of the back key;
/// the steps are in the other parts of the class.
/// </summary>
public sealed partial class MainMgr : PackScreen
{
    public static MainMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>-1 until the server has accepted this version, then 0; 1 after the player has started the game.</summary>
    public static int i_OpenMain { get; private set; }

    /// <summary>True when the server has asked to end the game before the player has started it. The next step then shows a message and quits.</summary>
    public static bool b_Inspect;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();

    protected override void OnCreated()
    {
        base.OnCreated();
        curMgr = this;
        i_OpenMain = -1;
        b_Inspect = false;
    }

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        BGMMgr.Instance.ResetBGM();
        SoundSwitches sounds = new();
        sounds.SwitchMusic(true); // what the player has muted stays silent
        sounds.SwitchBattle(true);
        BGMMgr.Instance.PlayMainBGM(fadetime: 0);
        DataMgr.ResetAllValuemgr();
        MainTitleMgr.Instance.TitleVoicePlay();
        Later(() => goKoreanAge.Active = false, delay: 4);
        Run(RunSteps(
            LoadLocalize,
            CheckGameVer,
            CheckGDPR,
            OpenAgreement,
            InitFirstStep, // services that may only run after the player's consent
            CheckCurUser));
        AcceptInput();
    }

    /// <summary>Runs the second half of the start, from the player's press to the game screen.</summary>
    void StartGame()
    {
        i_OpenMain = 1;
        if (StopIfOver())
            return;
        ShowGroup(goGroupLoading);
        SaveFile.GiveTo(DataMgr.Instance.UserId);
        SingleMgr.SetLogin(true);
        PictureList.BeginLoading(this);
        PackList.BeginLoading(this);
        Run(SaveAssetBundleOnDisk());
        Run(RunSteps(LoadConstData, LoadSystemDataDuringStory, LoadPlayData, SaveImgOnDisk, SaveConAssetBundleOnDisk, OpenGameScene));
    }

    protected override void ReportStep(Action report) => report();

    protected override void OnVersionAccepted()
    {
        btnTransfer.Active = DataMgr.TransferOn;
        i_OpenMain = 0;
    }

    IEnumerator LoadLocalize()
    {
        StatusKey = "checking_server";
        HostText texts = new(Global.PRE_URL_ASSET + Global.SURL_Localize);
        yield return texts.Load();
        if (texts.Text == null)
        {
            Fail(HostText.FailureMessage);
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
            Fail(HostText.FailureMessage);
            yield break;
        }
        try { BanWordFilter.Instance.CreateContent(words.Text); }
        catch (Exception error) { Log.Warning($"The chat hides no words. {error.Message}"); }
    }

    /// <summary>Also ends the start, with a message, when the server has asked for that.</summary>
    protected override bool StopIfOver()
    {
        if (b_Inspect)
        {
            b_Inspect = false;
            SingleMgr.Instance.ForceStopCoroutines();
            ShowGroup(null);
            Fail(LocalizationText.GetText("msg_exitforce"));
        }
        return base.StopIfOver();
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
        {
            var isLoading = (goGroupLoading.Active || advConnectMgr.IsPlaying) && !goPpDataDown.Active;
            OpenFinishGame(isLoading ? "msg_quitstop" : "msg_quit");
        }
    }

    void OpenFinishGame(string key)
        => OpenPopup2Button(key, yesKey: "all_quit", FinishGame);

    /// <summary>The required pack can't be declined: the only alternative is to quit.</summary>
    protected override void CloseDataDownNotDown() => OpenFinishGame("msg_quit");
}
