using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// Reports each fight of a run to the server, which keeps the run. A result is sent until it is answered; if the server refuses it, the fight is undone
/// here. Until then the player can't go on in the dungeon, but he can play everything else.
/// </summary>
static class SpDgReports
{
    static jPlaySpDgData RunState => DataMgr.spDgPlayData!;

    /// <summary>Remembers how the run stands before a fight, in case the server refuses its result.</summary>
    public static void RememberState()
    {
        DataMgr.PlayerState.acceptedRun = RecordMapper.To<jPlaySpDgData>(RunState);
        DataMgr.PlayerState.acceptedHeroes = RecordMapper.ToArray<jSpCharData>(DataMgr.spCharList!);
    }

    /// <summary>Undoes the fight, unless another dungeon has opened since, which has a run of its own.</summary>
    static void Restore(int dungeon)
    {
        if (dungeon != DataMgr.spDungeon.ID)
            return;
        DataMgr.spDgPlayData = DataMgr.PlayerState.acceptedRun;
        DataMgr.spCharList = DataMgr.PlayerState.acceptedHeroes;
    }

    /// <summary>A request that changes the run. After it the new state is shown.</summary>
    /// <param name="undo">Only for reports of fights, which are sent until they are answered: undoes the fight here if the server refuses the report.</param>
    public static ModeRequest<T> RequestOf<T>(string path, object? body, Func<T, bool> isComplete, Action<T> done, Action? undo = null) where T : class
    {
        var isReport = undo != null;
        var sender = DataMgr.PlayerState;
        return new(path)
        {
            Body = body,
            MustBeDelivered = isReport,
            ErrorTexts = { [ERROR_503_INVALID_DATA] = "msg_notspdg", [ERROR_503_DISCREPANT_DETAIL] = "msg_notspdg" },
            IsComplete = isComplete,
            Done = done,
            Failed = code =>
            {
                if (code != NONE) // without an answer a report is sent again
                    undo?.Invoke();
            },
            Ended = outcome =>
            {
                if (outcome == RequestOutcome.Fatal)
                    CoverSceneMgr.Instance.CoverOff(); // otherwise it would hide the last dialog
                else if (sender == DataMgr.PlayerState) // otherwise another player has signed in
                    SpDgMgr.SShowRun();
            },
        };
    }

    public static IMoment ClearAnimation()
    {
        var stage = SpDgUnits.Stage;
        Loot[] chests = stage.RewConst > 0
            ? [new("box", stage.RewConst, Palette.Azure, MaxPieces: 12, SpDgUnits.CommonPictures)]
            : [];
        var room = SpDgUnits.NameOf(RunState.CurDiff, RunState.CurStage);
        return new DungeonResult(LocalizationText.GetText(stage.StageName), room, LocalizationText.GetText("all_clear"), chests);
    }

    /// <summary>Reports a cleared room.</summary>
    public static IEnumerator SvPostWin(List<sEnemyData> friendlies) => Report<jPlaySpDgData>(
        Global.URL_SpDgClear, new(DataMgr.spDungeon.ID, RunState.CurDiff, RunState.CurStage, RunState.CurEnemyCnt, friendlies),
        isComplete: reply => reply is { arICharIndex: not null, arFEnemyHp: not null, arIEnemySTime: not null }, done: DataMgr.LoadPlaySpDgData);

    /// <summary>Reports a lost fight and the state of the room, from which the next fight continues.</summary>
    public static IEnumerator SvPostLose(List<sEnemyData> friendlies) => ReportState(Global.URL_SpDgFail, friendlies);

    /// <summary>Reports that the player has left a fight, and the state of the room.</summary>
    public static IEnumerator SvPostSave(List<sEnemyData> friendlies) => ReportState(Global.URL_SpDgSave, friendlies);

    static IEnumerator ReportState(string path, List<sEnemyData> friendlies) => Report<ErrorCodeMsg>(
        path, new(DataMgr.spDungeon.ID, RunState.CurDiff, RunState.CurStage, RunState.CurEnemyCnt, friendlies,
            RunState.arFEnemyHp!, RunState.arIEnemySTime!, RunState.fBossHp, RunState.iBossSTime),
        isComplete: reply => reply.code == 0, done: _ => { });

    static IEnumerator Report<T>(string path, JsonSpDgSaveData result, Func<T, bool> isComplete, Action<T> done) where T : class
        => RequestOf(path, result, isComplete, done, undo: () => Restore(result.DgType)).Send();
}
