using Desktop;
using Engine;
using Game;

namespace Play.Tests.Social;

/// <summary>Each button that shows an advertisement, with each way in which one ends. Gifts and the offers over the battle have tests of their own.</summary>
class EveryAdTests : Playing
{
    /// <param name="Open">Opens the place with the button.</param>
    /// <param name="CountRewards">How often the player has got the reward.</param>
    /// <param name="Asks">Whether a question must be confirmed before the advertisement.</param>
    readonly record struct Place(Action<EveryAdTests> Open, Func<long> CountRewards, bool Asks = false);

    static readonly Dictionary<string, Place> Places = new()
    {
        ["an errand runs by itself"] = new(test =>
        {
            DataMgr.questDataList[0].Level = 1;
            QuestMgr.curMgr!.ResetItems();
            test.Screen.GoToQuest();
        }, () => DataMgr.iQuestAuto),
        ["a rebirth"] = new(test =>
        {
            test.ChangePlayer(player => player.Play.ReinCount = 1);
            UntilBattleIsReady();
            (Player.Stage, Player.StageBest) = (137, 137); // far enough for a rebirth
            test.Screen.GoToQuest();
            ReinMgr.SBtnReinPressed();
        }, () => Player.ReinCount - 1),
        ["other relics"] = new(test =>
        {
            test.ChangePlayer(player => player.Play.BootyRefreshAds = 1);
            test.Screen.GoToBooty();
            Click("all_buyrelic");
        }, () => 1 - Player.BootyRefreshAds, Asks: true),
        ["entries of dungeons"] = new(test =>
        {
            test.ChangePlayer(player => (player.Play.DgJoin, player.Play.DgRefreshAds) = (1, 1));
            test.SetDungeonsOpen(true);
            Click("all_dungeon");
        }, () => 1 - Player.DgRefreshAds, Asks: true),
        ["a stronger party against bosses"] = new(test =>
        {
            AAtkMgr.Instance.SetAddBsCh(false);
            test.Screen.OpenPopupChallengeStart();
            BossChallengeMgr.SFailBossChallengeAtk(); // shows that the bonus is missing, as after a failed advertisement
        }, () => AAtkMgr.Instance.GetAddBsCh() ? 1 : 0),
    };

    static IEnumerable<string> Names => Places.Keys;

    /// <summary>The button for an advertisement that a press would reach. Errands below the edge of the list have such buttons too.</summary>
    static Button? AdButton => World.Root.Tree().OfType<Button>().LastOrDefault(button =>
        button is { IsLive: true, IsEnabled: true }
        && Input.ObjectAt(button.WorldPosition) == button
        && button.Tree().OfType<Sprite>().Any(icon => icon is { IsLive: true, Picture: "icon_ad" }));

    [TearDown]
    public void Reconnect() => Network.IsReachable = true;

    [Test]
    public void Each_ad_pays_once_and_only_when_watched([ValueSource(nameof(Names))] string name, [Values] AdEnd end, [Values] bool isOnline)
    {
        var place = Places[name];
        place.Open(this);
        SetAdEnd(end);
        Until(() => AdButton != null, () => $"no button among {string.Join(" | ", Texts)}");
        UntilWindowStandsStill();
        var button = AdButton!;
        Network.IsReachable = isOnline;
        Input.Tap(button);
        Input.Tap(button); // a second press must show no second advertisement
        World.RunFrames(5);
        if (place.Asks)
            Click("all_yes");
        Until(() => !CoverMgr.IsCoverOn() && !WebRequest.IsAnyOpen && !ReinMgr.SIsRein);
        Network.IsReachable = true;
        var isPaid = isOnline && end == AdEnd.Watched;
        Assert.That(AdsShown, Is.EqualTo(isOnline ? 1 : 0));
        Assert.That(place.CountRewards(), Is.EqualTo(isPaid ? 1 : 0));
        if (isPaid)
            return;
        while (UiDriver.Find("all_ok") != null)
            Click("all_ok");
        Until(() => AdButton != null, () => "the advertisement can't be asked for again");
    }
}
