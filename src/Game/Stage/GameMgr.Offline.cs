namespace Game;

/// <summary>Moves the campaign on by the time that the player was away, but never beyond his best stage.</summary>
public partial class GameMgr
{
    /// <summary>
    /// Seconds and gold of the absences that the player hasn't read about. They are added up, as a machine may wake up several times before he is
    /// back.
    /// </summary>
    (long Seconds, BigInteger Gold) unreadAbsences;

    public void OfflineBattle(long totalsec)
    {
        if (totalsec < Global.OfflineCalcMin)
            return;
        var (seconds, gold) = GameUIMgr.SIsAbsenceUnread ? unreadAbsences : (0, 0);
        unreadAbsences = (seconds + totalsec, gold + QuestMgr.SbiOfflineQuest);
        var limit = DataMgr.CalcLimitOffStage(Player.CurWorldmap); // the best stage, which may have been reached in a later world
        var speedBonus = SSpdMgr.Instance.fTotalPercent; // 0.2 for 20 %
        var stagesPerMinute = (1 + speedBonus) * DataMgr.constData.OFFLINE_Speed;
        if (Player.Stage < limit)
        {
            var stagesWon = (long)(stagesPerMinute * (totalsec / 60));
            var target = Math.Min(Player.Stage + stagesWon, limit);
            ContinueAt(Math.Min(target, Map.MaxStage));
            var isWorldWon = target > Map.MaxStage;
            if (isWorldWon)
            {
                SingleMgr.Instance.Run(SvPostEpClear(Player.CurWorldmap, DeployedCharacters));
                var opensAtOnce = OfferRebirth();
                if (opensAtOnce)
                    return; // the offer opens instead of the report
            }
        }
        GameUIMgr.SOpenPopupMsgTime(unreadAbsences.Seconds, Player.Stage, limit, stagesPerMinute,
            questgold: unreadAbsences.Gold.ToStringFormat(0),
            goldhour: QuestMgr.SGetOfflineQGold(Hour).ToStringFormat(0),
            gold48: QuestMgr.SGetOfflineQGold(Global.OfflineCalcMax).ToStringFormat(0));
    }

    const int Hour = 3600;

    void ContinueAt(long stage)
    {
        Player.Stage = stage;
        bAbil5 = false; // only a win brings a burst
        // While another mode has the field, only the number changes. The campaign goes on at the new stage when it gets the field back.
        if (Mode != BattleMode.Stage)
            return;
        Halt(bresetstate: false);
        Run(AnotherStage());
    }
}
