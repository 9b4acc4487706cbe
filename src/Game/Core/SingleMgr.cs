using System.Collections;
using Engine;

namespace Game;

/// <summary>Root of the program, created once. This file has its initialisation and its end.</summary>
public sealed partial class SingleMgr : PersistentMgr<SingleMgr>
{
    const int I_REF_WIDTH = 720, I_REF_HEIGHT = 1280;

    bool isInit;

    /// <summary>True while a player is signed in. The game's clock runs then.</summary>
    public static bool B_LOGIN { get; private set; }

    /// <summary>True when the game screen has started at least once in this run.</summary>
    public static bool B_PLAY { get; private set; }

    public static int UIWidth { get; private set; } = I_REF_WIDTH;
    public static int UIHeight { get; private set; } = I_REF_HEIGHT;
    public static int UIWidthHalf => UIWidth / 2;
    public static int UIHeightHalf => UIHeight / 2;

    /// <summary>Screen units for each pixel.</summary>
    public static float UIHeightRatio { get; private set; } = 1;

    /// <summary>Resets the static state, as this object is the first of a run.</summary>
    protected override void OnCreated()
    {
        B_LOGIN = B_PLAY = B_SendNoti = false;
        LogoutMgr.ResetReason();
        DataMgr.PlayerState.Requests = new();
    }

    /// <summary>Called by the root of each scene. Only the first call initialises; later ones reset the speed of the game.</summary>
    public void Init()
    {
        if (isInit)
        {
            GTimeMgr.Instance.ResetTime();
            return;
        }
        isInit = true;
        _ = CoverSceneMgr.Instance; // creates it, so that the finger's trail shows from the first scene on
        Log.Message("Init SingleMgr");
        Global.DeviceID = Global.STR_BUILD_PLATFORM + Device.Id;
        CalcUISize();
        Label.Translate = LocalizationText.GetText;
        Button.FindSound = DataMgr.GetSound;
        SettingsMgr.ReadLanguage();
        AnalyticsMgr.EventOpenApp();
        Run(SvGetServerTime());
        Run(CheckConnectContinuous());
    }

    protected override void OnReshaped() => CalcUISize();

    /// <summary>Computes the size of the screens for the window's shape: at least the reference size in both directions.</summary>
    public static void CalcUISize() => CalcUISize(World.Width, World.Height);

    /// <inheritdoc cref="CalcUISize()"/>
    public static void CalcUISize(int width, int height)
    {
        const float referenceAspect = (float)I_REF_WIDTH / I_REF_HEIGHT;
        var aspect = (float)width / height;
        var isTaller = aspect < referenceAspect;
        UIWidth = isTaller ? I_REF_WIDTH : (int)MathF.Ceiling(aspect * I_REF_HEIGHT);
        UIHeight = isTaller ? (int)MathF.Ceiling(I_REF_WIDTH / aspect) : I_REF_HEIGHT;
        UIHeightRatio = (float)UIHeight / height;
    }

    public static void SetLogin(bool blogin)
    {
        if (blogin && !B_LOGIN)
            GPGCMgr.SSignIn(); // at the games platform of a phone
        B_LOGIN = blogin;
    }

    /// <summary>Starts external services, after the question for consent.</summary>
    public void InitializeSDK() => AdsMgr.SInit();

    /// <summary>Called when the game screen opens.</summary>
    public void Play()
    {
        if (B_PLAY)
            return;
        B_PLAY = true;
        AnalyticsMgr.EventPlayGame();
        SResetNoti();
    }

    /// <summary>True when the program shall be restarted after its end. The desktop program does that.</summary>
    public static bool StartsAgain { get; private set; }

    public void GameRestart()
    {
        StartsAgain = true;
        GameFinishWithSave();
    }

    /// <summary>Ends the program without saving.</summary>
    public void GameFinishOnly()
    {
        CoverMgr.CoverHold();
        Run(GameFinish());
    }

    /// <summary>Saves and ends the program. It ends even if saving fails.</summary>
    public void GameFinishWithSave()
    {
        World.Guard(ConnectDBMgr.SProcessAtQuit);
        GameFinishOnly();
    }

    IEnumerator GameFinish()
    {
        if (B_PLAY)
            World.Guard(SSendNoti);
        GTimeMgr.Instance.ForceStopTime();
        for (var frame = 0; frame < 5; frame++) // requests that were begun in this frame are still sent
            yield return null;
        World.Quit();
    }
}
