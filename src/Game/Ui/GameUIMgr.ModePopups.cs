/*
 * Holds the popups that surround a battle in the side modes: results, help, rewards, boxes,
 * records and rankings. Each property builds its popup at the first read and hands it the method
 * that closes it. Many pairs only show and hide, while others chain a step to the closing, such as
 * CheckRate, CheckAutoRein or a return to the popup before. The rankings form a small path from
 * list to episodes to ranking, and bReturnRankStage decides which of the first two comes back.
 */
using Engine;

namespace Game;

/// <summary>Results, help and rewards of the dungeons, the boss challenge and the arena, and the rankings.</summary>
public partial class GameUIMgr
{
    public Popup goPopupDgResult => field ??= Frame("all_result", ClosePopupDgResult, 900);
    public Popup goPopupBossResult => field ??= Frame("all_result", ClosePopupBossResult);
    public Popup goPopupPvpResult => field ??= Frame("all_result", ClosePopupPvpResult);
    public Popup goPopupSpDgResult => field ??= Frame("all_result", ClosePopupSpDgResult, 900);
    public Popup goPopupSpDgFail => field ??= Frame("all_fail", ClosePopupSpDgFail, 620);
    public Popup goPopupSpDgHelp => field ??= Place(() => new HelpPage("help_spdg", ClosePopupSpDgHelp, "help_spdgcon1", "help_spdgcon2"));
    public Popup goPopupSpDgDiff => field ??= Frame("all_difficulty", ClosePopupSpDgDiff, 900);
    public Popup goPopupSpDgInfo => field ??= Frame("spdgpp_infotitle", ClosePopupSpDgInfo);
    public Popup goPopupSpDgReset => field ??= Frame("spdg_reset", ClosePopupSpDgReset, 520);
    public Popup goPopupPdr => field ??= Frame("spdg_pandora", ClosePopupPdr);
    public Popup goPopupPdrOpen => field ??= Frame("spdg_pandorabox", ClosePopupPdrOpen, 900);
    /// <summary>
    /// The factory runs once, so shkPandora is attached to a single window and stays with it. The
    /// window has no surface of its own and no close action, so it goes away only through
    /// ClosePanelPandoraEfc or a direct change of Active.
    /// </summary>
    public Popup goPanelPandoraEfc => field ??= Place(() =>
    {
        Window boxes = new() { Surface = null, Width = 672, Height = 672 };
        boxes.Attach(shkPandora);
        return boxes;
    });
    public Popup goPopupPvpRecordList => field ??= Frame("arena_combathistory", ClosePopupPvpRecordList);
    public Popup goPopupPvpRecord => field ??= Frame("all_record", ClosePopupPvpRecord);
    public Popup goPopupPvpHelp => field ??= Place(() => new HelpPage("arena_title", ClosePopupPvpHelp, "arena_helptext"));
    public Popup goPopupPvpRew => field ??= Frame("all_rew", ClosePopupPvpRew);
    public Popup goPopupEnemyParty => field ??= Frame("arena_enemyparty", ClosePopupEnemyParty, 700);
    public Popup goPopupChallengeStart => field ??= Frame("all_bsch", ClosePopupChallengeStart, 900);
    public Popup goPopupChallengeRew => field ??= Frame("all_rew", ClosePopupChallengeRew);
    public Popup goPopupChallengeHelp => field ??= Place(() => new HelpPage("bsch_helptitle", ClosePopupChallengeHelp, "bsch_help"));
    public Popup goPopupRankingList => field ??= Frame("all_ranking", ClosePopupRankingList, 700);
    public Popup goPopupRankingEpisode => field ??= Frame("all_ranking", ClosePopupRankingEpisode);
    public Popup goPopupRanking => field ??= Frame("all_ranking", ClosePopupRanking);

    /// <summary>The ranking was opened from the list of episodes.</summary>
    bool bReturnRankStage;

    /// <summary>A success just now: a good moment to ask for a rating.</summary>
    void CheckRate() => Return(ref bOpenRate, SettingsMgr.SCheckReview);

    public void OpenPopupDgResult() => Show(goPopupDgResult, then: () => AdvConnectMgr.SOnTutoCheck(122));
    /// <summary>
    /// The rating check comes before CheckAutoRein, and both wait until the popup is being hidden.
    /// </summary>
    public void ClosePopupDgResult() => Hide(goPopupDgResult, then: () =>
    {
        CheckRate();
        CheckAutoRein();
    });

    public void OpenPopupBossResult() => Show(goPopupBossResult);
    public void ClosePopupBossResult() => HideThenRein(goPopupBossResult);
    public void OpenPopupPvpResult() => Show(goPopupPvpResult);
    public void ClosePopupPvpResult() => HideThenRein(goPopupPvpResult);

    public void OpenPopupSpDgResult() => Show(goPopupSpDgResult);
    /// <summary>
    /// The manager finishes the result first, then the rating check follows. ClosePopupSpDgFail
    /// ends with the same manager call but leaves out CheckRate, which is meant for a success.
    /// </summary>
    public void ClosePopupSpDgResult() => Hide(goPopupSpDgResult, then: () =>
    {
        SpDgMgr.SCloseSpDgResult();
        CheckRate();
    });

    public void OpenPopupSpDgFail() => Show(goPopupSpDgFail);
    public void ClosePopupSpDgFail() => Hide(goPopupSpDgFail, then: SpDgMgr.SCloseSpDgResult);

    public void OpenPopupSpDgHelp() => Show(goPopupSpDgHelp);
    public void ClosePopupSpDgHelp() => Hide(goPopupSpDgHelp);
    public void OpenPopupSpDgDiff() => Show(goPopupSpDgDiff);
    public void ClosePopupSpDgDiff() => Hide(goPopupSpDgDiff);
    public void OpenPopupSpDgInfo() => Show(goPopupSpDgInfo);
    public void ClosePopupSpDgInfo() => Hide(goPopupSpDgInfo);
    public void OpenPopupSpDgReset() => Show(goPopupSpDgReset);
    public void ClosePopupSpDgReset() => Hide(goPopupSpDgReset);

    /// <summary>The boxes can be opened as long as the dungeon is.</summary>
    public void OpenPopupPdr()
    {
        // Without a running dungeon or without play data nothing opens and the player gets no
        // message. As in OpenSpDg, the moment of EndAt already counts as over.
        if (DataMgr.spDungeon is { ID: >= 0 } dungeon && dungeon.EndAt > TimeUtils.DT_Now && DataMgr.spDgPlayData != null)
            Show(goPopupPdr, then: SpDgMgr.SCheckPdrReInit);
    }

    public void ClosePopupPdr() => Hide(goPopupPdr);
    public void OpenPopupPdrOpen() => Show(goPopupPdrOpen);
    /// <summary>
    /// Leads back to the list of boxes by way of OpenPopupPdr, so the list returns only if the
    /// dungeon still runs. ClosePopupPdrOpenOnly is the way to close without that return.
    /// </summary>
    public void ClosePopupPdrOpen() => Hide(goPopupPdrOpen, then: OpenPopupPdr);
    public void ClosePopupPdrOpenOnly() => Hide(goPopupPdrOpen);

    /// <summary>Something inside wants to get out.</summary>
    readonly ObjectShake shkPandora = new();

    public void OpenPanelPandoraEfc()
    {
        // The first read of the property builds the window and attaches the shaker, so this has to
        // precede SetShake for the shaking to have a target.
        goPanelPandoraEfc.Active = true;
        shkPandora.SetShake(4);
    }

    public void ClosePanelPandoraEfc()
    {
        goPanelPandoraEfc.Active = false;
        // The shaker outlives the hidden window, so its strength is set back from 4 to 0 here and
        // not left for the next opening.
        shkPandora.SetShake(0);
    }

    public void OpenPopupPvpRecordList() => Show(goPopupPvpRecordList);
    public void ClosePopupPvpRecordList() => Hide(goPopupPvpRecordList);
    /// <summary>
    /// The record takes the place of the list, and ClosePopupPvpRecord swaps them back, so the list
    /// is the only way in and out that this pair provides for.
    /// </summary>
    public void OpenPopupPvpRecord() => Swap(goPopupPvpRecordList, goPopupPvpRecord);
    public void ClosePopupPvpRecord() => Swap(goPopupPvpRecord, goPopupPvpRecordList);
    public void OpenPopupPvpHelp() => Show(goPopupPvpHelp);
    public void ClosePopupPvpHelp() => Hide(goPopupPvpHelp);
    public void OpenPopupPvpRew() => Show(goPopupPvpRew);
    public void ClosePopupPvpRew() => Hide(goPopupPvpRew);
    public void OpenPopupEnemyParty() => goPopupEnemyParty.Active = true;

    /// <summary>
    /// Switches Active directly, but still calls CheckAutoRein, as the closing of the arena's
    /// result does through HideThenRein.
    /// </summary>
    public void ClosePopupEnemyParty()
    {
        goPopupEnemyParty.Active = false;
        CheckAutoRein();
    }

    public void OpenPopupChallengeStart() => Show(goPopupChallengeStart);
    public void ClosePopupChallengeStart() => Hide(goPopupChallengeStart);
    public void OpenPopupChallengeRew() => Show(goPopupChallengeRew);
    public void ClosePopupChallengeRew() => Hide(goPopupChallengeRew);
    public void OpenPopupChallengeHelp() => Show(goPopupChallengeHelp);
    public void ClosePopupChallengeHelp() => Hide(goPopupChallengeHelp);

    public void OpenPopupRankingList() => Show(goPopupRankingList);
    public void ClosePopupRankingList() => HideThenRein(goPopupRankingList);

    public void OpenPopupRankingEpisode()
    {
        // From now on RankingMenu means the episodes, so a ranking opened next replaces them and
        // returns to them.
        bReturnRankStage = true;
        Swap(goPopupRankingList, goPopupRankingEpisode);
    }

    public void ClosePopupRankingEpisode()
    {
        // Must be cleared on the way back to the list. If it stayed true, a ranking opened from
        // the list would try to swap out the episodes and would return to them.
        bReturnRankStage = false;
        Swap(goPopupRankingEpisode, goPopupRankingList);
    }

    /// <summary>
    /// Evaluated at each read, so the flag must not change while a ranking is open. Example: the
    /// list opens the episodes (true), a ranking opens and closes back to the episodes, and closing
    /// those (false) shows the list. A ranking opened directly from the list finds false and
    /// returns to the list.
    /// </summary>
    Popup RankingMenu => bReturnRankStage ? goPopupRankingEpisode : goPopupRankingList;
    public void OpenPopupRanking() => Swap(RankingMenu, goPopupRanking);
    public void ClosePopupRanking() => Swap(goPopupRanking, RankingMenu);
}
