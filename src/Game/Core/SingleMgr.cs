using System.Collections;
using Engine;

namespace Game;

/// <summary>Root of the program: one for the whole run. This file holds its set-up and its end.</summary>
public sealed partial class SingleMgr : LastingMgr<SingleMgr>
{
    const int I_REF_WIDTH = 720, I_REF_HEIGHT = 1280;

    bool isInit;

    /// <summary>A player is signed in: the clock of the game runs.</summary>
    public static bool B_LOGIN { get; private set; }

    /// <summary>The game screen has started at least once in this run.</summary>
    public static bool B_PLAY { get; private set; }

    public static int UIWidth { get; private set; } = I_REF_WIDTH;
    public static int UIHeight { get; private set; } = I_REF_HEIGHT;
    public static int UIWidthHalf => UIWidth / 2;
    public static int UIHeightHalf => UIHeight / 2;

    /// <summary>Units of the screens for one pixel.</summary>
    public static float UIHeightRatio { get; private set; } = 1;

    /// <summary>The run begins with this object.</summary>
    protected override void OnCreated()
    {
        B_LOGIN = B_PLAY = B_SendNoti = false;
        LogoutMgr.Begin();
        DataMgr.mine.Turns = new();
    }

    /// <summary>Each scene's root calls it; all but the first call only set the game's speed again.</summary>
    public void Init()
    {
        if (isInit)
        {
            GTimeMgr.Instance.ResetTime();
            return;
        }
        isInit = true;
        _ = CoverSceneMgr.Instance; // lights the finger from the first scene on
        Log.Message("Init SingleMgr");
        Global.DeviceID = "G" + Device.Id;
        CalcUISize();
        Label.Translate = LocalizationText.GetText;
        Button.FindSound = DataMgr.GetSound;
        SettingsMgr.ReadLanguage();
        AnalyticsMgr.EventOpenApp();
        Run(SvGetServerTime());
        Run(CheckConnectContinuous());
    }

    protected override void OnReshaped() => CalcUISize();

    /// <summary>The size of the screens for a window of this shape: never narrower or lower than the reference.</summary>
    public static void CalcUISize() => CalcUISize(World.Width, World.Height);

    /// <inheritdoc cref="CalcUISize()"/>
    public static void CalcUISize(int width, int height)
    {
        var aspect = (float)width / height;
        (UIWidth, UIHeight) = aspect < 0.5625f
            ? (I_REF_WIDTH, (int)MathF.Ceiling(I_REF_WIDTH / aspect))
            : ((int)MathF.Ceiling(aspect * I_REF_HEIGHT), I_REF_HEIGHT);
        UIHeightRatio = (float)UIHeight / height;
    }

    public static void SetLogin(bool blogin)
    {
        if (blogin && !B_LOGIN)
            GPGCMgr.SSignIn();
        B_LOGIN = blogin;
    }

    /// <summary>Starts what the program gets from outside, once the player has been asked for consent.</summary>
    public void InitializeSDK() => AdsMgr.SInit();

    /// <summary>The game screen is open.</summary>
    public void Play()
    {
        if (B_PLAY)
            return;
        B_PLAY = true;
        AnalyticsMgr.EventPlayGame();
        SResetNoti();
    }

    /// <summary>The program that ends is to begin anew, by whoever runs it.</summary>
    public static bool StartsAgain { get; private set; }

    /// <summary>Saves, and starts the program once more.</summary>
    public void GameRestart()
    {
        StartsAgain = true;
        GameFinishWithSave();
    }

    /// <summary>Ends the program as it is.</summary>
    public void GameFinishOnly()
    {
        CoverMgr.CoverHold();
        Run(GameFinish());
    }

    /// <summary>Saves, then ends the program in any case: nothing else is left to the player.</summary>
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
        for (var frame = 0; frame < 5; frame++)
            yield return null;
        World.Quit();
    }
}
