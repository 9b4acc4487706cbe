using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

sealed partial class PlayerState
{
    /// <summary>Indices of steps whose newest progress the server doesn't know yet. They are sent one after the other.</summary>
    public readonly SortedSet<int> UnconfirmedSteps = [];
}

/// <summary>The progress of the beginner's chain, and its reports to the server.</summary>
public partial class AchieveStarterMgr
{
    static SortedSet<int> UnconfirmedSteps => DataMgr.PlayerState.UnconfirmedSteps;

    bool isSending;

    /// <summary>The progress that follows from the player's state; -1 for conditions that are counted by events.</summary>
    public static long GetCurProgress(int icond) => icond switch
    {
        COND_ReinCnt => Player.ReinCount,
        COND_CharRein => Player.HighestCharRein,
        // This step counts forgings, which the player's state doesn't contain. Each raises gear by one grade, so the highest grade is a lower limit.
        COND_EquipLevel => Player.HighestEquipLv,
        COND_AdsCnt => Player.AdsCount <= long.MaxValue ? BigInteger.ToInt64(Player.AdsCount) : 0, // a larger number is damaged, and counts as 0
        COND_AttendCnt => Player.AttendCount,
        COND_CharEvoCnt => DataMgr.iMaxEvoCnt,
        COND_AccountLink => SettingsMgr.IsLinked ? 1 : 0,
        COND_CharSlot => Player.BattleSlot - CNT_BattleSlotBase,
        COND_BootySlot => Player.BootySlot - DataMgr.constData.BOOTY_SlotMin,
        COND_NameChange => Player.NameChange,
        COND_ClearAll => StarterAllClear() ? 1 : 0,
        _ => -1,
    };

    static long CountOf(sAchieveStarterData step) => Math.Max(step.Progress, GetCurProgress(step.CondType));

    /// <summary>True when all other steps are done, claimed or not.</summary>
    public static bool StarterAllClear() => Steps.Where(step => step.CondType != COND_ClearAll).All(step => step.IHave != IHAVE_LOCK);

    /// <summary>Counts an event for the step with this condition.</summary>
    void AddOneProgress(int icondtype)
    {
        var index = DataMgr.AchStCondToIndex(icondtype);
        if (index < 0 || Steps[index].IHave != IHAVE_LOCK)
            return;
        // The first reply of a day can arrive twice, so days are taken from the player's state instead of being counted here.
        Steps[index].Progress = icondtype == COND_AttendCnt ? Player.AttendCount : Steps[index].Progress + 1;
        UpdateAndQueueReport(index);
        ShowChange();
        SendReports();
    }

    /// <summary>Reports steps for which the player's state is ahead of the known progress.</summary>
    /// <param name="refused">Index of a step that the server has just refused. It isn't sent again, as the server would refuse it again.</param>
    void ReInitItems(int refused = -1)
    {
        foreach (var (index, step) in Steps.Index())
            if (index != refused && step.IHave == IHAVE_LOCK && step.Progress < GetCurProgress(step.CondType))
                UpdateAndQueueReport(index);
        ShowChange();
        SendReports();
    }

    /// <summary>Makes a step claimable if its target is reached, and queues the report of its progress.</summary>
    void UpdateAndQueueReport(int index)
    {
        var step = Steps[index];
        if (CountOf(step) >= step.BaseCond)
            step.IHave = IHAVE_GET;
        UnconfirmedSteps.Add(index);
    }

    void SendReports()
    {
        if (!isSending && UnconfirmedSteps.Count > 0)
            Run(SendAll());
    }

    /// <summary>Sends the reports one after the other. It stops at the first that fails; the rest is sent the next time.</summary>
    IEnumerator SendAll()
    {
        isSending = true;
        while (UnconfirmedSteps.Count > 0)
        {
            var index = UnconfirmedSteps.Min;
            var isReceived = false;
            yield return SvPostStarterAlter(index, Steps[index].IHave, (int)CountOf(Steps[index]), received: () => isReceived = true);
            if (!isReceived)
                break;
        }
        isSending = false;
    }

    /// <summary>
    /// Sends a report in the background, as it can take long without a network. Only a refusal shows a message. After any other failure the report is sent
    /// again.
    /// </summary>
    IEnumerator SvPostStarterAlter(int index, int ihave, int iprogress, Action received) => new Request<ErrorCodeMsg>(URL_AchieveStarterAlter)
    {
        Body = new jIdLvBody(Steps[index].ID, ihave, iprogress),
        AsksForNetwork = false,
        FailureTexts = FailureTexts.None,
        ErrorActions = { [ERROR_503_INVALID_REQUEST] = () => HandleRefusal(index) },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            received();
            var isStillCurrent = Steps[index].IHave == ihave && (int)CountOf(Steps[index]) == iprogress;
            if (isStillCurrent) // otherwise the step has advanced since the report was sent, and is reported again
                UnconfirmedSteps.Remove(index);
            if (StarterAllClear())
                SAddOneProgress(COND_ClearAll); // the step for completing all others
            curMgr?.ShowChange(); // through curMgr, as another screen may be open by now, or none
        },
    }.Send();
}
