/*
 * Shows the player's past arena fights, first as a list and then one of them in detail. Both steps
 * read the same array, which SetRanking replaces with each reply.
 */
namespace Game;

/// <summary>The player's last fights. The server sends them with each ranking.</summary>
public partial class PvpMgr
{
    /// <summary>
    /// Never null, as SetRanking turns missing records into an empty array.
    /// </summary>
    jPvpRecord[] pvpRecords = [];

    public void BtnPvpRecord()
    {
        if (pvpRecords is [])
        {
            GameUIMgr.SShowText("msg_nolist");
            return;
        }
        var window = Screen.goPopupPvpRecordList.Window;
        window.OnDetail = ShowPvpRecord;
        window.Show([.. pvpRecords.Select(ArenaViews.RecordViewOf)]);
        Screen.OpenPopupPvpRecordList();
    }

    void ShowPvpRecord(int index)
    {
        // A new ranking may have replaced the array while the list was open, so an index beyond
        // its end opens nothing.
        var fight = pvpRecords.ElementAtOrDefault(index);
        if (fight == null)
            return;
        RankView player = new(Place: "", ArenaViews.LevelOf(fight.MyLevel), Player.PlayerName, HeroPath: "", Score: "", Numbers.Text($"{fight.MyPoint:#,0}"));
        Screen.goPopupPvpRecord.Window.Show(
            fight.BattleResult == RECORD_WIN,
            player, ArenaViews.PartyOf(fight.MyBattleChar, fight.MyBattleStar),
            ArenaViews.RecordViewOf(fight).Rival, ArenaViews.PartyOf(fight.EnemyBattleChar, fight.EnemyBattleStar));
        Screen.OpenPopupPvpRecord();
    }
}
