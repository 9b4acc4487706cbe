using System.Collections;

namespace Game;

/// <summary>
/// Plays the stories between stages. Each scene follows a stage (<c>PostStage</c>) and plays before the next one. Stories play only in the
/// furthest world.
/// </summary>
public partial class GameMgr
{
    /// <summary>Whether a story plays. The next stage waits for its end.</summary>
    internal bool bScenarioPlay;

    /// <summary>
    /// Plays the next story if the player is past its stage. One that can't begin now is asked for again before the next stage.
    /// </summary>
    public void CheckScenario(long istage)
    {
        var scene = DataMgr.NextScene;
        var opensWorld = scene?.PostStage == 0; // only such a scene also plays over the home screen
        var waitsForBattleView = IsHome && !opensWorld;
        if (scene == null || IsPlayerBusy || waitsForBattleView)
        {
            bScenarioPlay = false; // the stage begins at once, even if the story after a special dungeon still plays
            return;
        }
        // If no story begins below, bScenarioPlay stays as it is: the story after a special dungeon may still play, and then the stage waits for its end.
        if (scene.PostStage >= istage)
            return;
        var hasStories = AdvConnectMgr.curMgr != null; // without a manager for stories they are skipped
        if (hasStories)
        {
            var hasBegun = AdvConnectMgr.SPlayScenario(scene.ScenarioName, bforce: false, bclosepopup: false);
            if (!hasBegun)
                return;
        }
        bScenarioPlay = hasStories;
        DataMgr.CalcScenarioIndexNext();
        SaveCurStageData();
        SetScenarioInfo();
    }

    /// <summary>
    /// Whether a story would cover something that the player uses. After the last stage of a world neither a popup, the choice of a party nor the chat delays
    /// it: the offer of the rebirth covers them, too, and leads to a world with other stories.
    /// </summary>
    bool IsPlayerBusy
    {
        get
        {
            var screen = GameUIMgr.curMgr;
            if (screen == null)
                return false;
            if (screen.MustNotBeInterrupted)
                return true;
            var isChoosingParty = screen.IsOpenParty() || screen.IsOpenSpDgParty();
            var hasPopup = screen.IsPopupOpen || screen.bPnCharBuy;
            var isChatting = screen.goPanelChat.Active;
            return (isChoosingParty || hasPopup || isChatting) && !bEpLastStageClear;
        }
    }

    public void ScenarioPlayEnd()
    {
        bScenarioPlay = false;
        DataMgr.SaveNextScene();
        ConnectDBMgr.UpdateStageData(DataMgr.stageDatas);
        if (bEpLastStageClear)
            CheckScenario(Player.Stage + 1); // plays the story after the last stage, which no other stage follows
    }

    public void SaveCurStageData() => ConnectDBMgr.UpdateStageData(DataMgr.stageDatas[Player.CurWorldmap - 1]);

    /// <summary>Shows the stage at which the story goes on. A scene whose stage is passed plays before the next one, and needs no announcement.</summary>
    public void SetScenarioInfo()
    {
        if (DataMgr.iScenarioIndex == DataMgr.StoryOver)
            Hud.ShowStoryOver();
        else if (DataMgr.NextScene is { } scene && scene.PostStage >= Player.Stage)
            Hud.ShowStory(scene.PostStage);
        else
            Hud.HideStory();
    }

    /// <summary>Reports that a world was won, which the server counts for each hero who fought.</summary>
    static IEnumerator SvPostEpClear(int worldmap, int[] battlechar) => new Request<ErrorCodeMsg>(Global.URL_EpClear)
    {
        Body = new jEpClearBody { Type = worldmap - 1, BattleChar = battlechar },
        IsQueued = true,
        MustBeDelivered = true,
        Tries = 2,
        SignsOutBlocked = false, // the game ends for a blocked player, but his data stays
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            foreach (var id in battlechar)
                if (DataMgr.CharOf(id) is { } character)
                    character.EpWin[worldmap - 1]++;
        },
    }.Send();
}
