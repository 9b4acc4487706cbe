using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

sealed partial class Mine
{
    /// <summary>First steps of which the server hasn't heard the newest. They wait here until it has, one after the other.</summary>
    public readonly SortedSet<int> UntoldSteps = [];
}

/// <summary>How far the beginner has come, and the way in which the server hears of it.</summary>
public partial class AchieveStarterMgr
{
    static SortedSet<int> UntoldSteps => DataMgr.mine.UntoldSteps;

    bool isTelling;

    /// <summary>What the player's state says of it; -1 where only the events count.</summary>
    public static long GetCurProgress(int icond) => icond switch
    {
        COND_ReinCnt => Player.ReinCount,
        COND_CharRein => Player.HighestCharRein,
        COND_EquipLevel => Player.HighestEquipLv,
        COND_AdsCnt => long.TryParse($"{Player.AdsCount}", out var films) ? films : 0,
        COND_AttendCnt => Player.AttendCount,
        COND_CharEvoCnt => DataMgr.iMaxEvoCnt,
        COND_AccountLink => SettingsMgr.IsLinked ? 1 : 0,
        COND_CharSlot => Player.BattleSlot - CNT_BattleSlotBase,
        COND_BootySlot => Player.BootySlot - DataMgr.constData.BOOTY_SlotMin,
        COND_NameChange => Player.NameChange,
        COND_ClearAll => StarterAllClear() ? 1 : 0,
        _ => -1,
    };

    static long ProgressOf(sAchieveStarterData step) => Math.Max(step.Progress, GetCurProgress(step.CondType));

    /// <summary>All but the last are done, claimed or not.</summary>
    public static bool StarterAllClear() => Steps.All(step => step.CondType == COND_ClearAll || step.IHave != IHAVE_LOCK);

    /// <summary>Something that the chain counts has just happened.</summary>
    void AddOneProgress(int icondtype)
    {
        if (DataMgr.AchStCondToIndex(icondtype) is not (>= 0 and var index) || Steps[index].IHave != IHAVE_LOCK)
            return;
        // A day's news may arrive twice: days are only those that the player's state counts.
        Steps[index].Progress = icondtype == COND_AttendCnt ? Player.AttendCount : Steps[index].Progress + 1;
        Tell(index);
        ShowChange();
        TellServer();
    }

    /// <summary>The player may have come further than the server knows.</summary>
    /// <param name="refused">The server has just refused this one, and would do so again.</param>
    void ReInitItems(int refused = -1)
    {
        for (var i = 0; i < Steps.Length; i++)
            if (i != refused && Steps[i].IHave == IHAVE_LOCK && Steps[i].Progress < GetCurProgress(Steps[i].CondType))
                Tell(i);
        ShowChange();
        TellServer();
    }

    void Tell(int index)
    {
        var step = Steps[index];
        if (ProgressOf(step) >= step.BaseCond)
            step.IHave = IHAVE_GET;
        UntoldSteps.Add(index);
    }

    void TellServer()
    {
        if (!isTelling && UntoldSteps.Count > 0)
            Run(TellAll());
    }

    /// <summary>What fails stays for the next time.</summary>
    IEnumerator TellAll()
    {
        isTelling = true;
        for (var isHeard = true; isHeard && UntoldSteps.Count > 0;)
        {
            isHeard = false;
            var index = UntoldSteps.Min;
            yield return SvPostStarterAlter(index, Steps[index].IHave, (int)ProgressOf(Steps[index]), () => isHeard = true);
        }
        isTelling = false;
    }

    /// <summary>Runs unseen, since the player asked for nothing and what fails is told again. His buttons don't wait for it: without a network it lasts.</summary>
    IEnumerator SvPostStarterAlter(int index, int ihave, int iprogress, Action heard) => new Request<ErrorCodeMsg>(URL_AchieveStarterAlter)
    {
        Body = new jIdLvBody(Steps[index].ID, ihave, iprogress),
        AsksForNetwork = false,
        Words = RequestWords.None,
        Reacts = { [ERROR_503_INVALID_REQUEST] = () => Refused(index) },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            heard();
            if ((Steps[index].IHave, (int)ProgressOf(Steps[index])) == (ihave, iprogress))
                UntoldSteps.Remove(index);
            if (StarterAllClear())
                SAddOneProgress(COND_ClearAll);
            curMgr?.ShowChange(); // another screen may be open than the one that told, or none
        },
    }.Send();
}
