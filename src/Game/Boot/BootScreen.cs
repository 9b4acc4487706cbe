using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// A scene around the game: title, reload, logout, download. It has a line that tells how far the start is, dialogs of its own,
/// and an answer to the back key. What a scene shows goes into <see cref="ground"/>, its popups into <see cref="popups"/>.
/// </summary>
public abstract partial class BootScreen : Node
{
    /// <summary>Above 0 while the scene is busy: the back key and most buttons then do nothing. A scene gives the first 100 back when it has started.</summary>
    public static int i_Loading { get; protected set; } = 100;

    protected readonly Node ground = new() { Fill = 0 }, popups = new() { Fill = 0 };

    /// <summary>Status, bar and percentage. One line serves all that the scene shows behind it.</summary>
    protected readonly Node goGroupLoading;
    protected readonly Label lblLoading;
    readonly Label lblLoadMsg;
    readonly Bar prgLoading;

    protected readonly DialogPool<QzPp1Button> arPopup1Button = new();
    protected readonly DialogPool<QzPp2Button> arPopup2Button = new();
    protected readonly PopupToast popupToast = new() { Top = 150 };
    protected readonly ConnectDBReadMgr connectDBMgr;

    /// <summary>Over everything, once the program ends.</summary>
    protected readonly Cover goCover = new() { Active = false, Color = Tone.Abyss.Fade(0.6f) };

    /// <summary>Seconds for which the back key is still ignored.</summary>
    protected float fBackTick = BackPause;

    protected const float BackPause = 0.15f;

    protected BootScreen()
    {
        Left = Right = Top = Bottom = 0;
        lblLoadMsg = new() { Left = 4, Width = 500, Top = 0, Height = 30, Style = TextStyle.Body, Key = "loading_begin" };
        lblLoading = new() { Right = 4, Top = 0, Height = 30, Style = TextStyle.Strong, Color = Tone.Cyan };
        prgLoading = new() { Left = 0, Right = 0, Top = 37, Height = 26 };
        goGroupLoading = new() { Left = 56, Right = 56, Bottom = 98, Height = 63, Children = [lblLoadMsg, lblLoading, prgLoading] };
        connectDBMgr = new() { Toast = OpenToast };
        fProgress = 0;
        Add(connectDBMgr);
        Add(ground);
        Add(goGroupLoading);
        Add(new Label { Left = 56, Bottom = 33, Height = 30, Style = TextStyle.Small, Color = Tone.Muted, Text = Global.GetGameVersion() });
        Add(popups);
        // Dialogs can be answered while the input is covered: many a routine ends in one.
        Add(new CoverMgr());
        Add(arPopup2Button);
        Add(arPopup1Button);
        Add(popupToast);
        Add(goCover);
    }

    /// <summary>After all that the scene holds, and started before it.</summary>
    protected override int CreateOrder => 1;
    protected override int StartOrder => -1;

    protected override void OnCreated()
    {
        i_Loading = 100;
        SingleMgr.Instance.Init();
        DataMgr.Instance.UnloadDicAssetsForce(); // the scene before is gone, and gave nothing back
        Dialogs.OpenOn(this, (message, button, action) => OpenPopup1Button(message, -1, button, action));
    }

    /// <summary>How far the start is, 0 to 1.</summary>
    protected float fProgress
    {
        get;
        set
        {
            field = prgLoading.Value = value;
            lblLoading.Text = StringMgr.Fill("{0:#,0%}", value);
        }
    }

    /// <summary>The key of what is being done.</summary>
    protected string Status { set => lblLoadMsg.Key = value; }

    /// <summary>The same for a text that stands for itself.</summary>
    protected string StatusText { set => lblLoadMsg.Text = value; }

    /// <summary>A step has failed for good: its dialog is open, whose button ends the program, and no other step may begin.</summary>
    protected bool bError { get; set; }

    /// <summary>The first failure is the one to tell, whatever else is open; others come in its wake.</summary>
    protected void Fail(string strmsg, string? stryes = null)
    {
        if (!bError)
            (arPopup1Button.Free ?? arPopup1Button.Open)?.Open(strmsg, -1, stryes ?? LocalizationText.GetText("all_ok"), FinishGame);
        bError = true;
    }

    protected bool HasFailed(Fetch fetch)
    {
        if (fetch.Fault is { } fault)
            Fail(fault.Text, fault.Button);
        return fetch.Fault != null;
    }

    /// <summary>One step after the other, until one fails: then the player has been told, and nothing follows.</summary>
    protected IEnumerator InTurn(params Func<IEnumerator>[] steps)
    {
        foreach (var step in steps)
        {
            if (IsOver())
                yield break;
            yield return step();
        }
    }

    /// <summary>Counts how far a start has come. Who returns to the game from another scene was counted at the title.</summary>
    protected virtual void Count(Action step) { }

    /// <summary>Asked before each step.</summary>
    protected virtual bool IsOver() => bError || Global.bForceQuit;

    /// <summary>A request that the game can't start without.</summary>
    protected Request<T> StartUp<T>(string path, Func<T, bool> isComplete) where T : class => new(path)
    {
        Tries = 3,
        Headers = [(Global.HEADER_Language, Global.arStrLangName[Global.iLanguage])],
        Words = RequestWords.StartUp(FinishGame),
        Quits = FatalExits,
        IsComplete = isComplete,
        Ended = Stop,
    };

    /// <summary>The player's whole state. The server begins an account when it is first asked for it.</summary>
    protected Request<JsonAllData> PlayData(RequestWords words) => new(Global.URL_PlayData)
    {
        Tries = 3,
        Headers = [(Global.HEADER_Language, Global.arStrLangName[Global.iLanguage]), (Global.HEADER_PushToken, MainMgr.strPushToken)],
        Words = words,
        Says = { [ERROR_503_CANNOT_CREATE_NEW_USER] = new(RequestWord.Server, FinishGame) },
        Quits = FatalExits,
        IsComplete = reply => reply is { playData._GameDia: { Length: > 0 }, charDatas.items: [{ ID: < 1 }, ..] },
        Ended = Stop,
    };

    /// <summary>For <see cref="Request{T}.Ended"/>: nothing follows a request that only the end of the program answers.</summary>
    protected void Stop(End end) => bError |= end == End.Fatal;

    /// <summary>Nothing is saved on these ways out: no player is loaded yet.</summary>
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

    /// <summary>Moves the bar on by a hundredth each time, where the work has no steps that it could show.</summary>
    protected IEnumerator FillBar(float to, Wait? pause = null)
    {
        while (fProgress < to)
        {
            fProgress = Math.Min(to, fProgress + 0.01f);
            yield return pause;
        }
    }

    /// <summary>Does nothing when all windows are open.</summary>
    /// <param name="icon">Goods to show beside the text, -1 for none.</param>
    public void OpenPopup1Button(string strmsg, int icon = -1, string? stryes = null, Action? actionyes = null)
        => arPopup1Button.Free?.Open(strmsg, icon, stryes ?? LocalizationText.GetText("all_ok"), actionyes);

    /// <inheritdoc cref="OpenPopup1Button"/>
    public void OpenPopup2Button(string strmsg, int icon, string stryes, string strno, Action? actionyes, Action? actionno = null, bool isLoss = false)
        => arPopup2Button.Free?.Open(strmsg, icon, stryes, strno, actionyes, actionno, isLoss);

    public void OpenToast(string strmsg, float ftime) => popupToast.ShowToast(strmsg, ftime);

    /// <summary>Ends the program as it is.</summary>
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
        if (arPopup1Button.Open is { } message)
            message.BtnYesPressed();
        else if (arPopup2Button.Open is { } question)
            question.BtnNoPressed();
        else
            PressBack();
    }

    protected virtual bool IgnoresBack => i_Loading > 0 || goCover.Active;

    /// <summary>The back key, when no dialog is open to take it.</summary>
    protected virtual void PressBack() { }
}
