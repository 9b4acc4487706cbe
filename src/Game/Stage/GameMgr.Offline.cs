namespace Game;

/// <summary>The campaign goes on while the player is away: back to the best stage, never beyond it.</summary>
public partial class GameMgr
{
    public void OfflineBattle(long totalsec)
    {
        if (totalsec < Global.OfflineCalcMin || AdsMgr.B_ADS_PLAY || GameUIMgr.B_SubScene)
            return;
        var gold = QuestMgr.SbiOfflineQuest;
        var limit = DataMgr.CalcLimitOffStage(Player.CurWorldmap);
        var speed = (1 + SSpdMgr.Instance.fTotalPercent) * DataMgr.constData.OFFLINE_Speed;
        if (Player.Stage < limit)
        {
            var target = Math.Min(Player.Stage + (long)(speed * (totalsec / 60)), limit);
            GoOnAt(Math.Min(target, Map.MaxStage));
            if (target > Map.MaxStage)
            {
                SingleMgr.Instance.Run(SvPostEpClear(Player.CurWorldmap, DeployedCharacters));
                if (OfferRebirth())
                    return;
            }
        }
        GameUIMgr.SOpenPopupMsgTime(totalsec, Player.Stage, limit, speed, gold.ToStringFormat(0),
            QuestMgr.SGetOfflineQGold(Hour).ToStringFormat(0), QuestMgr.SGetOfflineQGold(Global.OfflineCalcMax).ToStringFormat(0));
    }

    const int Hour = 3600;

    void GoOnAt(long stage)
    {
        var start = Player.Stage;
        Player.Stage = stage;
        bAbil5 = false;
        // Another mode keeps the field; the campaign goes on at the new stage when it gives it back.
        if (Mode == BattleMode.Stage)
            Halt(bresetstate: false);
        PlayPassedStory(start);
        if (Mode == BattleMode.Stage)
            Run(AnotherStage());
    }

    /// <summary>The first story between the two stages. The next stage waits for its end.</summary>
    void PlayPassedStory(long start)
    {
        if (DataMgr.stageDatas[Player.CurWorldmap - 1].StageBest >= Player.Stage
            || DataMgr.CalcScenarioStage(Player.CurWorldmap, start, Player.Stage) is not (>= 0 and var index))
            return;
        DataMgr.iScenarioIndex = index;
        if (!AdvConnectMgr.SPlayScenario(DataMgr.scenarioDataWList![Player.CurWorldmap - 1][index].ScenarioName, bforce: false, bclosepopup: false))
            return;
        bScenarioPlay = bScenarioCalcSkip = true;
        DataMgr.CalcScenarioIndexNext();
        SetScenarioInfo();
    }
}
