using Engine;

namespace Game;

/// <summary>The list of stories that the player knows and can play again.</summary>
public sealed class ReplayScenarioMgr : Node, IScreenMgr
{
    public static ReplayScenarioMgr? curMgr { get => field.Alive(); private set; }

    public static void SBtnOnStoryFromSettings() => curMgr?.BtnOnStoryFromSettings();

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    void BtnOnStoryFromSettings()
    {
        Screen.goPopupEpisodeList.Window.Show(
            count: DataMgr.scenarioDataWList.Count, reached: DataMgr.playData.MaxWorldmap, open: BtnOnEpisodeFromEpisodeList);
        Screen.OpenPopupEpisodeList();
    }

    void BtnOnEpisodeFromEpisodeList(int episode)
    {
        Screen.goPopupStoryList.Window.Show(
            episode, count: GetMaxIndexStory(episode), reached: GetBestIndexStory(episode), play: story => CallScenario(episode, story));
        Screen.OpenPopupStoryList();
    }

    /// <summary>Plays a story again. The lists stay open below it.</summary>
    static void CallScenario(int episode, int story)
        => AdvConnectMgr.SPlayScenario(DataMgr.scenarioDataWList[episode - 1][story - 1].ScenarioName, bforce: false, bclosepopup: false);

    static int GetMaxIndexStory(int episode) => DataMgr.scenarioDataWList[episode - 1].Count;

    /// <summary>How many stories of an episode the player knows: all before the first one that still lies ahead.</summary>
    public static int GetBestIndexStory(int episode)
    {
        var player = DataMgr.playData;
        var progress = DataMgr.stageDatas[episode - 1];
        if (progress.AllClear)
            return GetMaxIndexStory(episode);
        // Only the furthest episode isn't cleared. While the player is there, iScenarioIndex is its next story. If he has gone back to an earlier one, his best
        // stage tells which story comes next.
        var isPlayerThere = player.CurWorldmap == player.MaxWorldmap;
        if (isPlayerThere && DataMgr.iScenarioIndex >= 0)
            return DataMgr.iScenarioIndex; // the index of the next story is the number of those before it
        var next = DataMgr.scenarioDataWList[episode - 1].FindIndex(story => story.PostStage >= progress.StageBest);
        return next >= 0 ? next : GetMaxIndexStory(episode);
    }
}
