using System.Collections;

namespace Game;

/// <summary>Stories between stages: each plays before the first stage after its own, on the furthest world only.</summary>
public partial class GameMgr
{
    /// <summary>A story plays; the next stage waits for its end.</summary>
    bool bScenarioPlay;

    /// <summary>Plays the next story if the player is past its stage. One that can't begin now is asked for again before the next stage.</summary>
    public void CheckScenario(long istage)
    {
        if (DataMgr.NextScene is not { } scene || scene.PostStage != 0 && (IsHome || GameUIMgr.curMgr is { IsTaken: true }))
            bScenarioPlay = false;
        else if (scene.PostStage < istage && (AdvConnectMgr.SPlayScenario(scene.ScenarioName, bforce: false, bclosepopup: false) || AdvConnectMgr.curMgr == null))
        {
            bScenarioPlay = AdvConnectMgr.curMgr != null; // as long as nobody tells stories, they are passed over
            DataMgr.CalcScenarioIndexNext();
            SaveCurStageData();
            SetScenarioInfo();
        }
    }

    public void ScenarioPlayEnd()
    {
        bScenarioPlay = false;
        DataMgr.KeepScene();
        ConnectDBMgr.UpdateStageData(DataMgr.stageDatas, false);
        if (bEpLastStageClear) // no stage follows, before which the next could be told
            CheckScenario(Player.Stage + 1);
    }

    /// <summary>A story was skipped: what it had moved on is kept.</summary>
    public void SaveCurStageData() => ConnectDBMgr.UpdateStageData(DataMgr.stageDatas[Player.CurWorldmap - 1], false);

    /// <summary>Tells the player where the story goes on. A scene whose stage he has passed plays before the next one, and needs no announcement.</summary>
    public void SetScenarioInfo()
    {
        if (DataMgr.iScenarioIndex == DataMgr.StoryOver)
            Hud.ShowStoryOver();
        else if (DataMgr.NextScene is { } scene && scene.PostStage >= Player.Stage)
            Hud.ShowStory(scene.PostStage);
        else
            Hud.HideStory();
    }

    /// <summary>The server counts the win of a world for everyone who fought. The rebirth that follows must not cut it off.</summary>
    static IEnumerator SvPostEpClear(int worldmap, int[] battlechar) => new Request<ErrorCodeMsg>(Global.URL_EpClear)
    {
        Body = new jEpClearBody { Type = worldmap - 1, BattleChar = battlechar },
        IsInTurn = true,
        MustBeTold = true,
        Tries = 2,
        SignsOutBlocked = false,
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            foreach (var id in battlechar)
                if (DataMgr.CharOf(id) is { } who)
                    who.EpWin[worldmap - 1]++;
        },
    }.Send();
}
