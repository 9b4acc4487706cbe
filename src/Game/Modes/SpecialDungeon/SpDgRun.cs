using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// What the server hears of a run. It keeps the run: each result is told until it is answered, and one that is refused never happened.
/// Meanwhile the player may do something else, but nothing in the dungeon.
/// </summary>
static class SpDgRun
{
    public static bool IsAsked => DataMgr.mine.IsRunAsked;

    static jPlaySpDgData Run => DataMgr.spDgPlayData!;

    /// <summary>A fight begins: all that it changes counts only when the server knows of it.</summary>
    public static void Keep()
        => (DataMgr.mine.acceptedRun, DataMgr.mine.acceptedHeroes) = (Copy.To<jPlaySpDgData>(Run), Copy.All<jSpCharData>(DataMgr.spCharList!));

    /// <summary>As if it had never been fought. The answer may come when another dungeon is open, which begins with a run of its own.</summary>
    static void Restore(int dungeon)
    {
        if (dungeon == DataMgr.spDungeon.ID)
            (DataMgr.spDgPlayData, DataMgr.spCharList) = (DataMgr.mine.acceptedRun, DataMgr.mine.acceptedHeroes);
    }

    /// <param name="freed">Runs once: at the end, or when the player gets the screen back before there is an answer.</param>
    public static ModeRequest<T> Ask<T>(string path, object? body, Func<T, bool> isComplete, Action<T> done, Action? freed, Action? refused = null, RunStep step = RunStep.Change) where T : class
    {
        var asker = DataMgr.mine;
        return new(path, step)
        {
            Body = body,
            Says = { [ERROR_503_INVALID_DATA] = "msg_notspdg", [ERROR_503_DISCREPANT_DETAIL] = "msg_notspdg" },
            IsComplete = isComplete,
            Done = done,
            Late = Free,
            Ended = end =>
            {
                if (end == End.Fatal)
                    CoverSceneMgr.Instance.CoverOff(); // the last dialog lies below it
                if (asker != DataMgr.mine || end == End.Fatal)
                    return;
                if (end == End.Failed)
                    refused?.Invoke();
                SpDgMgr.SShowRun();
                Free();
            },
        };

        void Free()
        {
            var act = freed;
            freed = null;
            act?.Invoke();
        }
    }

    /// <summary>What the player sees of a cleared room.</summary>
    public static IMoment Clear()
    {
        var stage = SpDgUnits.Stage;
        Loot[] chests = stage.RewConst > 0 ? [new("box", stage.RewConst, Tone.Azure, 12, DataMgr.Instance.GetAtlasSpDungeon(0))] : [];
        return new DungeonResult(LocalizationText.GetText(stage.StageName), SpDgUnits.NameOf(Run.CurDiff, Run.CurStage), LocalizationText.GetText("all_clear"), chests);
    }

    /// <summary>A room is cleared.</summary>
    public static IEnumerator SvPostWin(List<sEnemyData> friendlies, Action? freed = null) => Tell<jPlaySpDgData>(
        Global.URL_SpDgClear, new(DataMgr.spDungeon.ID, Run.CurDiff, Run.CurStage, Run.CurEnemyCnt, friendlies),
        reply => reply is { arICharIndex: not null, arFEnemyHp: not null, arIEnemySTime: not null }, DataMgr.LoadPlaySpDgData, freed);

    /// <summary>A fight is lost. The room stays as far as it was fought for.</summary>
    public static IEnumerator SvPostLose(List<sEnemyData> friendlies) => TellState(Global.URL_SpDgFail, friendlies, null);

    /// <summary>The player has left a fight.</summary>
    public static IEnumerator SvPostSave(List<sEnemyData> friendlies, Action? freed = null) => TellState(Global.URL_SpDgSave, friendlies, freed);

    static IEnumerator TellState(string path, List<sEnemyData> friendlies, Action? freed) => Tell<ErrorCodeMsg>(
        path, new(DataMgr.spDungeon.ID, Run.CurDiff, Run.CurStage, Run.CurEnemyCnt, friendlies, Run.arFEnemyHp!, Run.arIEnemySTime!, Run.fBossHp, Run.iBossSTime),
        reply => reply.code == 0, _ => { }, freed);

    static IEnumerator Tell<T>(string path, JsonSpDgSaveData result, Func<T, bool> isComplete, Action<T> done, Action? freed) where T : class
        => Ask(path, result, isComplete, done, freed, refused: () => Restore(result.DgType), RunStep.Result).Send();
}
