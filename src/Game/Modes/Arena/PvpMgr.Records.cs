namespace Game;

/// <summary>The player's last fights. The server sends them with each ranking.</summary>
public partial class PvpMgr
{
    jPvpRecord[] pvpRecords = [];

    public void BtnPvpRecord()
    {
        if (pvpRecords is [])
        {
            Tell("msg_nolist");
            return;
        }
        var window = Screen.goPopupPvpRecordList.Window;
        window.OnDetail = ShowPvpRecord;
        window.Show([.. pvpRecords.Select(ArenaViews.Of)]);
        Screen.OpenPopupPvpRecordList();
    }

    void ShowPvpRecord(int index)
    {
        if (pvpRecords.ElementAtOrDefault(index) is not { } fight)
            return;
        Screen.goPopupPvpRecord.Window.Show(
            fight.BattleResult == RECORD_WIN,
            new("", ArenaViews.LevelOf(fight.MyLevel), Player.PlayerName, "", "", Numbers.Text($"{fight.MyPoint:#,0}")), ArenaViews.PartyOf(fight.MyBattleChar, fight.MyBattleStar),
            ArenaViews.Of(fight).Rival, ArenaViews.PartyOf(fight.EnemyBattleChar, fight.EnemyBattleStar));
        Screen.OpenPopupPvpRecord();
    }
}
