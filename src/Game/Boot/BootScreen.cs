using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// Base of the scenes outside the game: title, reload, logout, download. Has a progress bar with a status text, its own dialogs and the handling of
/// the back key. A scene puts its content into <see cref="content"/> and its popups into <see cref="popups"/>.
/// </summary>
public abstract partial class BootScreen : Node
{
    /// <summary>Above 0 while the scene is busy: the back key and most buttons then do nothing.</summary>
    public static int i_Loading { get; protected set; } = CountUntilStarted;

    /// <summary>Keeps <see cref="i_Loading"/> above 0 until <see cref="AcceptInput"/> subtracts it.</summary>
    const int CountUntilStarted = 100;

    /// <summary>Each scene has to call this in its <c>OnStarted</c>. Until then it counts as busy.</summary>
    protected static void AcceptInput() => i_Loading -= CountUntilStarted;

    protected readonly Node content = new() { Fill = 0 }, popups = new() { Fill = 0 };

    protected readonly Node goGroupLoading;
    protected readonly Label lblLoading;
    readonly Label lblLoadMsg;
    readonly Bar prgLoading;

    protected readonly DialogPool<QzPp1Button> arPopup1Button = new();
    protected readonly DialogPool<QzPp2Button> arPopup2Button = new();
    protected readonly PopupToast popupToast = new() { Top = 150 };
    protected readonly ConnectDBReadMgr connectDBMgr;

    /// <summary>Covers everything while the program ends or the player is signed out.</summary>
    protected readonly Cover goCover = new() { Active = false, Color = Palette.Abyss.Fade(0.6f) };

    /// <summary>Seconds for which the back key is still ignored, so that an earlier press doesn't close a new dialog.</summary>
    protected float fBackTick = BackPause;

    protected const float BackPause = 0.15f;

    protected BootScreen()
    {
        Left = Right = Top = Bottom = 0;
        lblLoadMsg = new() { Left = 4, Width = 500, Top = 0, Height = 30, Style = TextStyle.Body, Key = "loading_begin" };
        lblLoading = new() { Right = 4, Top = 0, Height = 30, Style = TextStyle.Strong, Color = Palette.Cyan };
        prgLoading = new() { Left = 0, Right = 0, Top = 37, Height = 26 };
        goGroupLoading = new() { Left = 56, Right = 56, Bottom = 98, Height = 63, Children = [lblLoadMsg, lblLoading, prgLoading] };
        connectDBMgr = new() { Toast = OpenToast };
        fProgress = 0; // shows "0%"
        Add(connectDBMgr);
        Add(content);
        Add(goGroupLoading);
        Add(new Label { Left = 56, Bottom = 33, Height = 30, Style = TextStyle.Small, Color = Palette.Muted, Text = Global.GetGameVersion() });
        Add(popups);
        // Dialogs lie above CoverMgr, so that they can be answered while it blocks the input.
        Add(new CoverMgr());
        Add(arPopup2Button);
        Add(arPopup1Button);
        Add(popupToast);
        Add(goCover);
    }

    /// <summary>Created after its children.</summary>
    protected override int CreateOrder => 1;

    /// <summary>Started before its children, so that it resets input and sound before they use them.</summary>
    protected override int StartOrder => -1;

    protected override void OnCreated()
    {
        i_Loading = CountUntilStarted;
        SingleMgr.Instance.Init();
        DataMgr.Instance.UnloadDicAssetsForce(); // the previous scene has closed without releasing its bundles
        Dialogs.Register(this, OpenPopup1Button);
    }

    /// <summary>Share of the progress bar for making the files at the very first start. Their download fills the rest.</summary>
    protected const float MakingPart = 0.9f;

    /// <summary>Progress of the start, 0 to 1. While files are being made, the bar goes no further than these are.</summary>
    protected float fProgress
    {
        get;
        set
        {
            field = value;
            prgLoading.Value = Downloads.MadeShare < 1 ? Math.Min(value, MakingPart * Downloads.MadeShare) : value;
            lblLoading.Text = StringMgr.Fill("{0:#,0%}", prgLoading.Value);
        }
    }

    protected string StatusKey { set => lblLoadMsg.Key = value; }

    protected string StatusText { set => lblLoadMsg.Text = value; }

    /// <summary>True after a step has failed for good. Its dialog is open, whose button ends the program, and no further step begins.</summary>
    protected bool bError { get; set; }

    /// <summary>Shows an error that ends the program. Only the first one is shown, as later errors mostly follow from it.</summary>
    protected void Fail(string message, string? button = null)
    {
        if (bError)
            return;
        bError = true;
        var window = arPopup1Button.FreeWindow ?? arPopup1Button.TopWindow; // if all are open, the error replaces the uppermost message
        window?.Open(message, icon: Global.TYPE_NONE, button ?? LocalizationText.GetText("all_ok"), FinishGame);
    }

    protected void FailIfFaulty(BundleDownloader download)
    {
        if (download.Fault is { } fault)
            Fail(fault.Text, fault.ButtonText);
    }

    /// <summary>Runs the steps one after the other and stops when one fails. The failed step has shown an error by then.</summary>
    protected IEnumerator RunSteps(params Func<IEnumerator>[] steps)
    {
        foreach (var step in steps)
        {
            if (StopIfOver())
                yield break;
            yield return step();
        }
    }

    /// <summary>Reports a finished step to the analytics. Only the title does so, as the other scenes don't begin a new start.</summary>
    protected virtual void ReportStep(Action report) { }

    /// <summary>Returns true when no further step may begin. Called before each step.</summary>
    protected virtual bool StopIfOver() => bError || Global.bForceQuit;

    /// <summary>A request that the game can't start without.</summary>
    protected Request<T> StartUpRequest<T>(string path, Func<T, bool> isComplete) where T : class => new(path)
    {
        Tries = 3,
        Headers = [(Global.HEADER_Language, Global.arStrLangName[Global.iLanguage])],
        FailureTexts = FailureTexts.StartUp(FinishGame),
        QuitActions = FatalExits,
        IsComplete = isComplete,
        Ended = StopIfFatal,
    };

    /// <summary>The request for the player's whole state. The server creates the account at the first such request.</summary>
    protected Request<JsonAllData> PlayDataRequest(FailureTexts failureTexts) => new(Global.URL_PlayData)
    {
        Tries = 3,
        Headers = [(Global.HEADER_Language, Global.arStrLangName[Global.iLanguage]), (Global.HEADER_PushToken, MainMgr.strPushToken)],
        FailureTexts = failureTexts,
        ErrorTexts = { [ERROR_503_CANNOT_CREATE_NEW_USER] = new(FailureText.ServerMessage, FinishGame) },
        QuitActions = FatalExits,
        // A complete reply has the player's diamonds and the list of characters: all of the game, also those whom the player doesn't have. The first
        // one has ID 0.
        IsComplete = reply => reply is { playData._GameDia: { Length: > 0 }, charDatas.items: [{ ID: < 1 }, ..] },
        Ended = StopIfFatal,
    };

    /// <summary>For <see cref="Request{T}.Ended"/>: after a fatal end no further step begins.</summary>
    protected void StopIfFatal(RequestOutcome outcome) => bError |= outcome == RequestOutcome.Fatal;

    /// <summary>Actions of the buttons in dialogs for fatal errors. Unlike in the game they save nothing, as no player is loaded yet.</summary>
    protected Dictionary<eErrorCode, Action> FatalExits => new()
    {
        [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = GoToLogoutScene,
        [ERROR_503_BLOCK_USER] = FinishGame,
        [ERROR_503_NEW_CLIENT] = FinishGame,
    };

    static void GoToLogoutScene()
    {
        CoverMgr.CoverHold();
        Scenes.Load("LogoutScene");
    }

    /// <summary>Moves the bar on by one percent each time, for work without measurable steps.</summary>
    protected IEnumerator FillBar(float to)
    {
        const float tolerance = 0.001f; // sums of hundredths aren't exact: without it a whole bar would take 101 frames
        while (fProgress < to)
        {
            var next = fProgress + 0.01f;
            fProgress = next < to - tolerance ? next : to;
            yield return null;
        }
    }

    /// <summary>Opens a message with one button. Does nothing when all windows are in use.</summary>
    /// <inheritdoc cref="Dialogs.Opener"/>
    public void OpenPopup1Button(string message, string? button = null, Action? action = null)
        => arPopup1Button.FreeWindow?.Open(message, icon: Global.TYPE_NONE, button ?? LocalizationText.GetText("all_ok"), action);

    /// <summary>Opens a question with two buttons, of which one cancels. Does nothing when all windows are in use.</summary>
    /// <param name="isLoss">"Yes" loses something for good, so the golden button is the one that keeps it.</param>
    public void OpenPopup2Button(string questionKey, string yesKey, Action onYes, bool isLoss = false)
        => arPopup2Button.FreeWindow?.Open(
            LocalizationText.GetText(questionKey), icon: Global.TYPE_NONE,
            LocalizationText.GetText(yesKey), LocalizationText.GetText("all_cancel"), onYes, actionno: null, isLoss);

    public void OpenToast(string message, float seconds) => popupToast.ShowToast(message, seconds);

    /// <summary>Ends the program without saving.</summary>
    public void FinishGame()
    {
        goCover.Active = true;
        SingleMgr.Instance.GameFinishOnly();
    }

    protected override void OnFrame()
    {
        fBackTick -= Clock.RealStep;
        if (fBackTick > 0 || IgnoresBack || !Input.IsBack)
            return;
        if (arPopup1Button.TopWindow is { } message)
            message.BtnYesPressed();
        else if (arPopup2Button.TopWindow is { } question)
            question.BtnNoPressed();
        else
            PressBack();
    }

    protected virtual bool IgnoresBack => i_Loading > 0 || goCover.Active;

    /// <summary>Handles the back key when no dialog is open.</summary>
    protected virtual void PressBack() { }
}
