using Engine;

namespace Game;

/// <summary>The buttons that lead to a run (<see cref="ChallengeRun"/>), and the panel below its fight.</summary>
public partial class BossChallengeMgr
{
    /// <summary>Score for a defeated boss.</summary>
    public const int BSCH_SCORE_TRANS = 10000;

    internal readonly Label lblPlayBossWave = new() { Style = TextStyle.Strong, MaxWidth = 130 },
        lblPlayBossReward = new() { Style = TextStyle.Strong, MaxWidth = 84 };

    /// <summary>Shown when the run can't bring more coins, as the fight goes on after that.</summary>
    internal readonly Label lblPlayBossMax = new() { Key = "all_max", Style = TextStyle.Strong, Color = Palette.Gold, MaxWidth = 130 };

    internal FightPanel fightPanel => field ??= Screen.groupPanelBossPlay.Add(new FightPanel(Screen.AskToLeave,
        lblPlayBossWave, new Row { Height = 40, Gap = 6, Children = [new Sprite { Width = 40, Height = 40, Picture = "icon_challengecoin" }, lblPlayBossReward] }, lblPlayBossMax));

    public void BtnBossChallengeGo() => IfThereAreEntries(() =>
    {
        Screen.goPopupChallengeStart.Window.Show(
            Numbers.Text($"{Own.BossRatingMax:#,0}"), isHighest: Own.BossRatingMax >= Difficulty!.BossRatingLimit, canSkip: Own.BossRatingMax > 0);
        SetBossChallengeAtkUI();
        PartyMgr.SPreloadBossParty();
        Screen.OpenPopupChallengeStart();
    });

    public void BtnBossChallengeStart()
    {
        Screen.ClosePopupChallengeStart();
        IfThereAreEntries(() => PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS));
    }

    void IfThereAreEntries(Action act) => IfOpen(() =>
    {
        if (Own.BossJoin < 1)
            GameUIMgr.SShowText("msg_nojoin");
        else if (PurchaseChecks.RequireNoPendingRequests())
            act();
    });

    /// <summary>Starts the run with a party. The entries are checked once more, as time has passed while it was chosen.</summary>
    void StartChallenge(int[] charids) => IfThereAreEntries(() =>
    {
        if (Network.IsReachable)
            new ChallengeRun(charids).StartBossChallenge();
        else
            GameUIMgr.SShowText("msg_checknetwork");
    });

    internal static string ChallengeTitle => $"{LocalizationText.GetText("all_bsch")} · {SGetStageName()}";

    /// <summary>Preloads the large figure of the first boss, which the animations show soon.</summary>
    internal static void PreloadBoss() => DataMgr.Instance.PreloadCharAnim(BossOf(0).Path, blarge: true);

    /// <summary>Ends the run if the game screen closes, also at the end of the program. The next start then sends the report.</summary>
    protected override void OnHidden()
    {
        if (CurrentRun is { IsAllowed: true })
            FinishChallenge();
    }

    public void FinishChallenge() => GameMgr.SLeaveRun();

    /// <summary>Gets the rewards of the best score once more, without a fight.</summary>
    public void BtnSkipChallenge() => IfThereAreEntries(() =>
    {
        ResetBossChallengeAds(); // a skipped run uses up the bonus, too
        const int Skipped = 1;
        Run(ChallengeRun.SvPostBsChClear(new() { dataId = Own.CharID, dataLv = Skipped, dataLv2 = Own.BossRatingMax }, Own.BossRatingMax, party: []));
    });
}
