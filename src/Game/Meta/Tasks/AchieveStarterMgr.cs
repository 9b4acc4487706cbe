using System.Collections;
using Engine;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>
/// The beginner's chain: steps with a reward each, and one more for completing all. The server stores the progress,
/// so a step can only be claimed after it was reported.
/// </summary>
public sealed partial class AchieveStarterMgr : Node, IScreenMgr
{
    public static AchieveStarterMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SAddOneProgress(int icondtype) => curMgr?.AddOneProgress(icondtype);
    public static void SShowSteps(FirstStepsWindow window) => curMgr?.Open(window);

    const string Background = "volcanic";

    /// <summary>Art name of the character beside the steps.</summary>
    const string Guide = "110000";

    /// <summary>Number of requests that the player waits for.</summary>
    int iLoading;

    FirstStepsWindow? window;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;
    static sAchieveStarterData[] Steps => DataMgr.achieveStarterDataList ?? [];

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted() => ReInitItems();

    /// <summary>Shows the steps when the window opens, and sends outstanding reports again.</summary>
    void Open(FirstStepsWindow window)
    {
        this.window = window;
        if (!window.HasPictures)
            window.SetPictures(DataMgr.Instance.GetIndexBG(Background), DataMgr.Instance.GetSkDataIndex(Guide));
        ShowSteps();
        window.ToNext();
        SendReports();
    }

    void ShowSteps() => window?.Show([.. Steps.Select(ViewOf)]);

    TaskView ViewOf(sAchieveStarterData step, int index)
    {
        var target = step.BaseCond;
        var done = step.IHave == IHAVE_LOCK ? CountOf(step) : target;
        var hasPlace = !IsAvailTry(step.CondType); // despite its name, the method is true for steps without a place to go to
        return new(
            index, StateOf(index), step.Path,
            Name: LocalizationText.GetText(step.Name),
            Text: LocalizationText.GetText(step.Con),
            TaskView.ProgressOf(done, target),
            Rewards: [new(step.RewType1, step.SubType1, step.RewCnt1)],
            Take: () => BtnGetRewPressed(index),
            Go: hasPlace ? () => BtnTryPressed(index) : null);
    }

    /// <summary>The state to show. A step can't be claimed until the server knows that it is done.</summary>
    int StateOf(int index)
    {
        var state = Steps[index].IHave;
        return state == IHAVE_GET && UnconfirmedSteps.Contains(index) ? IHAVE_LOCK : state;
    }

    void ShowChange()
    {
        SetBadge();
        if (window is { IsLive: true })
            ShowSteps();
    }

    void SetBadge()
    {
        Screen.goBadgeStarter.Count = Enumerable.Range(0, Steps.Length).Count(i => StateOf(i) == IHAVE_GET);
        SettingsMgr.SSetAchStBtn(); // hides the button that opens these steps once all rewards are taken
    }

    // Rewards

    public void BtnGetRewPressed(int index)
    {
        if (iLoading == 0 && index >= 0 && index < Steps.Length && PurchaseChecks.RequireOnline())
            Run(SvPostGetReward(index));
    }

    IEnumerator SvPostGetReward(int index) => new Request<JsonEBoxGoodsData>(URL_AchieveStarter)
    {
        Body = new jIdLvBody(Steps[index].ID),
        Covers = true,
        Busy = CountLoading,
        ErrorActions = { [ERROR_503_INVALID_REQUEST] = () => HandleRefusal(index) },
        IsComplete = reply => reply.goods is { HasDiamonds: true },
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            var step = Steps[index];
            step.IHave = IHAVE_HAVE;
            curMgr?.ShowChange();
            window?.Shine(index);
            GameUIMgr.SOpenPopupGoodsGet([new(step.RewType1, step.SubType1, step.RewCnt1)], MOVE_ACHIEVE);
            if (step.CondType == COND_ClearAll && GameUIMgr.curMgr is { } screen)
                screen.bOpenRate = true; // asks for a rating when the window closes
        },
    }.Send();

    void CountLoading(bool on) => iLoading += on ? 1 : -1;

    /// <summary>Shows an error and loads the server's state, which replaces that of the game.</summary>
    void HandleRefusal(int index)
    {
        Dialogs.ShowText("error_invalidrequest");
        Run(SvGetReInitItems(index));
    }

    IEnumerator SvGetReInitItems(int refused) => new Request<JsonAchieveStarterReInitData>(URL_AchieveStarterReInit)
    {
        Covers = true,
        Busy = CountLoading,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        IsComplete = reply => reply.playStarterDatas.items is { Length: > 0 },
        Done = reply =>
        {
            UnconfirmedSteps.Clear();
            DataMgr.LoadAchieveStarterData(reply.playStarterDatas.items);
            curMgr?.ReInitItems(refused);
        },
    }.Send();
}
