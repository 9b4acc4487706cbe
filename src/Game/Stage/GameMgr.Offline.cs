namespace Game;

/// <summary>The campaign goes on while the player is away: back to the best stage, never beyond it.</summary>
public partial class GameMgr
{
    /// <summary>Time and gold of the absences that are told together: a machine may wake up several times before the player is back.</summary>
    (long Seconds, BigInteger Gold) unread;

    public void OfflineBattle(long totalsec)
    {
        if (totalsec < Global.OfflineCalcMin)
            return;
        var (seconds, gold) = GameUIMgr.SIsAbsenceUnread ? unread : (0, 0);
        unread = (seconds + totalsec, gold + QuestMgr.SbiOfflineQuest);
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
        GameUIMgr.SOpenPopupMsgTime(unread.Seconds, Player.Stage, limit, speed, unread.Gold.ToStringFormat(0),
            QuestMgr.SGetOfflineQGold(Hour).ToStringFormat(0), QuestMgr.SGetOfflineQGold(Global.OfflineCalcMax).ToStringFormat(0));
    }

    const int Hour = 3600;

    void GoOnAt(long stage)
    {
        Player.Stage = stage;
        bAbil5 = false;
        // Another mode keeps the field; the campaign goes on at the new stage when it gives it back.
        if (Mode != BattleMode.Stage)
            return;
        Halt(bresetstate: false);
        Run(AnotherStage());
    }
}
