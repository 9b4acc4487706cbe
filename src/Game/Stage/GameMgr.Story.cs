using System.Collections;

namespace Game;

/// <summary>Stories between stages: each plays before the first stage after its own, on the furthest world only.</summary>
public partial class GameMgr
{
    /// <summary>A story plays; the next stage waits for its end.</summary>
    bool bScenarioPlay;

    /// <summary>It belongs to stages that were passed in the player's absence. No other one follows before its end.</summary>
    bool bScenarioCalcSkip;

    /// <summary>Plays the next story if the player is past its stage. One that can't begin now is asked for again before the next stage.</summary>
    public void CheckScenario(int iworldmap, int imaxworldmap, long istage)
    {
        if (bScenarioCalcSkip)
            return;
        var scene = iworldmap < imaxworldmap ? null : SceneAt(iworldmap, DataMgr.iScenarioIndex);
        if (scene == null || scene.PostStage != 0 && (IsHome || GameUIMgr.curMgr is { IsTaken: true }))
            bScenarioPlay = false;
        else if (scene.PostStage < istage && (AdvConnectMgr.SPlayScenario(scene.ScenarioName, bforce: false, bclosepopup: false) || AdvConnectMgr.curMgr == null))
        {
            bScenarioPlay = AdvConnectMgr.curMgr != null; // as long as nobody tells stories, they are passed over
            DataMgr.CalcScenarioIndexNext();
            ConnectDBMgr.UpdateStageData(DataMgr.stageDatas[iworldmap - 1], false);
            SetScenarioInfo();
        }
    }

    static JsonScenarioData? SceneAt(int world, int index)
        => index >= 0 && world <= DataMgr.scenarioDataWList?.Count ? DataMgr.scenarioDataWList[world - 1].ElementAtOrDefault(index) : null;

    public void ScenarioPlayEnd()
    {
        bScenarioPlay = bScenarioCalcSkip = false;
        DataMgr.KeepScene();
        ConnectDBMgr.UpdateStageData(DataMgr.stageDatas, false);
    }

    /// <summary>A story was skipped: what it had moved on is kept.</summary>
    public void SaveCurStageData() => ConnectDBMgr.UpdateStageData(DataMgr.stageDatas[Player.CurWorldmap - 1], false);

    /// <summary>Tells the player where the story goes on. A scene whose stage he has passed plays before the next one, and needs no announcement.</summary>
    public void SetScenarioInfo()
    {
        if (Player.CurWorldmap < Player.MaxWorldmap || Player.CurWorldmap < 1)
            Hud.HideStory();
        else if (DataMgr.iScenarioIndex < -1 || Player.CurWorldmap > DataMgr.scenarioDataWList?.Count)
            Hud.ShowStoryOver();
        else if (SceneAt(Player.CurWorldmap, DataMgr.iScenarioIndex) is { } scene && scene.PostStage >= Player.Stage)
            Hud.ShowStory(scene.PostStage);
        else
            Hud.HideStory();
    }

    /// <summary>The server counts the win of a world for everyone who fought. The rebirth that follows must not cut it off.</summary>
    static IEnumerator SvPostEpClear(int worldmap, int[] battlechar) => new Request<ErrorCodeMsg>(Global.URL_EpClear)
    {
        Body = new jEpClearBody { Type = worldmap - 1, BattleChar = battlechar },
        Tries = 2,
        SignsOutBlocked = false,
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            foreach (var id in battlechar)
                if (DataMgr.CharIDToIndex(id) is >= 0 and var index)
                    DataMgr.charDataList![index].EpWin[worldmap - 1]++;
        },
    }.Send();
}
