using Engine;
using Game;

namespace Play.Tests.Goals;

/// <summary>Trophies of heroes, on their pages and in the list of all.</summary>
class TrophyTests : Playing
{
    sCharData firstHero = null!;

    /// <summary>The first hero of the party has been at level 60 and was summoned twelve times.</summary>
    void EarnTrophies()
    {
        var index = DataMgr.iCharBattleList[0];
        ChangePlayer(player =>
        {
            player.Play.GameDia = 100;
            var row = player.Characters.First(row => row.ID == DataMgr.charDataList[index].ID);
            (row.BestLevel, row.GetCnt) = (60, 12);
        });
        firstHero = DataMgr.charDataList[index];
    }

    void OpenTrophies()
    {
        CharMgr.curMgr!.BtnCharInfoPressedAt(DataMgr.CharIDToIndex(firstHero.ID));
        Click("char_ach");
    }

    /// <summary>The first enabled button that claims a single trophy.</summary>
    Button? ClaimButton => Screen.goPopupCharAch.Window.Tree().OfType<Button>()
        .FirstOrDefault(button => button is { IsLive: true, IsEnabled: true, Key: "all_get" });

    /// <summary>Trophies of the hero and of all heroes, diamonds, trophies of the hero's grade, and whether he has more to claim.</summary>
    string State
    {
        get
        {
            var more = CharAchMgr.SIsAchGetAvail(DataMgr.CharIDToIndex(firstHero.ID)) ? ", more" : "";
            return $"{firstHero.TrophyCnt} of {Player.GameTrophy}, {Player.GameDia} diamonds, {DataMgr.arITrophyCnt[firstHero.BaseStar]} of the grade{more}";
        }
    }

    /// <summary>Whether the button of the profile, which leads to all trophies, has a mark.</summary>
    bool IsProfileMarked => Screen.Tree().OfType<PlayerButton>().First(button => button.IsLive).Find<Badge>()!.Active;

    [Test]
    public void Each_trophy_is_paid_once([Values] bool losesReplies)
    {
        EarnTrophies();
        OpenTrophies();
        Assert.That((TakeRequests(), State), Is.EqualTo(("/achieve/char/refresh", "0 of 0, 100 diamonds, 0 of the grade, more")));
        using LossyConnection connection = new();
        if (losesReplies)
        {
            connection.RepliesToLose = 1;
            Click(ClaimButton!);
        }
        Click(ClaimButton!);
        // The last request is checked. If a reply was lost, others stand before it.
        Assert.That((TakeRequests().Split(", ")[^1], ShownPopups), Is.EqualTo(("/achieve/char", "goPopupCharInfo goPopupCharAch goPpGoodsGet")));
        PressBack();
        var first = firstHero.TrophyCnt;
        if (losesReplies)
        {
            connection.RepliesToLose = 1;
            Click("all_getall");
        }
        Click("all_getall");
        Assert.That(TakeRequests().Split(", ")[^1], Is.EqualTo("/achieve/char/all"));
        Assert.That((firstHero.TrophyCnt > first, ClaimButton == null), Is.EqualTo((true, true)));
        Assert.That(State, Is.EqualTo($"{firstHero.TrophyCnt} of {firstHero.TrophyCnt}, {Player.GameDia} diamonds, {firstHero.TrophyCnt} of the grade"));
        OnServer(player => Assert.That((player.Play.GameDia, player.Play.GameTrophy), Is.EqualTo((Player.GameDia, Player.GameTrophy))));
    }

    [Test]
    public void Claimable_trophies_come_first_and_claimed_ones_last()
    {
        EarnTrophies();
        OpenTrophies();
        Assert.That(ButtonOfFirstRow().IsEnabled);
        Click("all_getall");
        PressBack();
        Assert.That((ButtonOfFirstRow().IsEnabled, ButtonOfFirstRow().Active), Is.EqualTo((false, true)), "the next trophy isn't earned yet");

        Button ButtonOfFirstRow()
        {
            var firstRow = Screen.goPopupCharAch.Window.Tree().OfType<TaskRow>().Where(row => row.IsLive).MaxBy(row => row.Y)!;
            return firstRow.Tree().OfType<Button>().Single(button => button.Key == "all_get");
        }
    }

    [Test]
    public void Trophies_with_a_lost_reply_arrive_when_the_page_reopens()
    {
        EarnTrophies();
        OpenTrophies();
        using LossyConnection connection = new("/achieve/char/all") { RepliesToLose = 1 };
        Click("all_getall");
        PressBack();
        var (won, diamonds) = (0, (BigInteger)0);
        OnServer(player =>
        {
            var row = player.Characters.First(row => row.ID == firstHero.ID);
            (won, diamonds) = (row.TrophyCnt, player.Play.GameDia);
            row.GetCnt = 50; // earns further trophies
        });
        Click("char_ach");
        Assert.That((won > 0, diamonds > 100, State), Is.EqualTo((true, true, $"{won} of {won}, {diamonds} diamonds, {won} of the grade, more")));
        PressBack(); // closes the list of what was received
        Click("all_getall");
        OnServer(player =>
        {
            Assert.That(player.Characters.First(row => row.ID == firstHero.ID).TrophyCnt, Is.GreaterThan(won));
            Assert.That((player.Play.GameTrophy, player.Play.GameDia), Is.EqualTo((Player.GameTrophy, Player.GameDia)));
        });
    }

    [Test]
    public void Claim_all_takes_the_trophies_of_all_heroes([Values] bool losesReplies)
    {
        EarnTrophies();
        Assert.That(IsProfileMarked, Is.True);
        Raise(60);
        Screen.OpenPopupTrophy();
        World.RunFrames(2);
        using LossyConnection connection = new("/achieve/char/all") { RepliesToLose = losesReplies ? 1 : 0 };
        if (losesReplies)
        {
            Click("all_getall");
            Raise(200); // earns further trophies before the retry
        }
        Click("all_getall");
        var isAnyLeft = Enumerable.Range(0, DataMgr.charDataList.Length).Any(CharAchMgr.SIsAchGetAvail);
        Assert.That((ShownPopups, isAnyLeft), Is.EqualTo(("goPopupTrophy goPpGoodsGet", false)));
        Assert.That(Screen.goPopupTrophy.Tree().OfType<Button>().Single(button => button.Key == "all_getall").IsEnabled, Is.False);
        Assert.That(IsProfileMarked, Is.False);
        Assert.That(Player.GameTrophy, Is.GreaterThan(firstHero.TrophyCnt));
        var claimed = DataMgr.charAchList!.Sum(character => character!.achDatas.Count(trophy => trophy.iHave == Global.IHAVE_HAVE));
        OnServer(player => Assert.That((player.Play.GameTrophy, player.Play.GameDia, player.Trophies.Length), Is.EqualTo((Player.GameTrophy, Player.GameDia, claimed))));

        static void Raise(int level) // levels are known only to the game
        {
            foreach (var index in DataMgr.iCharBattleList.Where(index => index >= 0))
                (DataMgr.charDataList[index].BestLevel, DataMgr.charDataList[index].UpdateLv) = (level, true);
        }
    }

    [Test]
    public void A_trophy_earned_on_a_heros_page_marks_the_profile()
    {
        Screen.GoToChar();
        Screen.OpenPopupTrophy();
        Click("all_getall"); // those that a new player has
        Screen.CloseAllPopup();
        var hero = DataMgr.iCharBattleList[0];
        CharMgr.curMgr!.BtnCharInfoPressedAt(hero);
        Assert.That(IsProfileMarked, Is.False);
        DataMgr.charDataList[hero].CurStar = Global.STAR_Max;
        PressBack();
        Assert.That(IsProfileMarked);
    }

    /// <summary>The reply to one button got lost. The other button claims the same trophy, the only one of a new hero.</summary>
    /// <param name="lost">The button whose reply got lost: for "one" trophy or for "all".</param>
    /// <param name="next">The button that is pressed next. "all in the list" is that of the list of all heroes.</param>
    [TestCase("one", "all")]
    [TestCase("all", "one")]
    [TestCase("one", "all in the list")]
    public void After_a_lost_reply_either_claim_button_brings_the_trophies(string lost, string next)
    {
        var index = DataMgr.iCharBattleList[^1]; // "claim all" comes to other heroes before this one
        CharMgr.curMgr!.BtnCharInfoPressedAt(index);
        Click("char_ach");
        using LossyConnection connection = new("/achieve/char", "/achieve/char/all") { RepliesToLose = 1 };
        Claim(lost);
        if (next == "all in the list")
        {
            Screen.CloseAllPopup();
            Screen.OpenPopupTrophy();
        }
        Claim(next);
        Until(() => ShownPopups.EndsWith("goPpGoodsGet"));
        Assert.That((Messages.Count, CharAchMgr.SIsAchGetAvail(index)), Is.EqualTo((1, false)), "no claim was refused");
        OnServer(player => Assert.That((player.Play.GameTrophy, player.Play.GameDia), Is.EqualTo((Player.GameTrophy, Player.GameDia))));

        void Claim(string button)
        {
            if (button == "one")
                Click(ClaimButton!);
            else
                Click("all_getall");
        }
    }

    /// <summary>The sign-out removes the heroes while "claim all" still goes through them.</summary>
    [Test]
    public void No_cover_stays_when_another_device_plays()
    {
        EarnTrophies();
        Screen.OpenPopupTrophy();
        AsAnotherDevice(() =>
        {
            Click("all_getall");
            Until(() => Messages.Contains(LocalizationText.GetText("error_multicon")));
            Assert.That(CoverMgr.IsCoverOn(), Is.False);
        });
    }

    [Test]
    public void The_trophy_list_opens_each_hero_and_follows_his_claims()
    {
        EarnTrophies();
        Click(Screen.Tree().OfType<PlayerButton>().First(button => button.IsLive));
        Click("goods_trophy");
        Assert.That(ShownPopups, Is.EqualTo("goPopupTrophy"));
        var available = DataMgr.arITrophyMaxGrade[firstHero.BaseStar];
        Assert.That(TextsOf(CellOf(firstHero)), Has.Member($"0/{available}"));
        Click(CellOf(firstHero));
        Click("char_ach");
        Click("all_getall");
        PressBack(); // closes what was received, then the hero's trophies and his page
        PressBack();
        PressBack();
        Assert.That((ShownPopups, CellOf(firstHero).Find<Badge>()!.Active), Is.EqualTo(("goPopupTrophy", false)));
        Assert.That(TextsOf(CellOf(firstHero)), Has.Member($"{firstHero.TrophyCnt}/{available}"));

        // Heroes with one star are at the top of the list, where they can be pressed.
        var stranger = DataMgr.charDataList.First(character => character.Level < 1 && character.BaseStar == 1);
        Click(CellOf(stranger));
        Click("char_ach");
        Assert.That(Screen.goPopupCharAch.Find<RecycledList<TaskRow>>()!.Count, Is.Positive, "the trophies of a hero who isn't owned can be looked at");
        Assert.That(ClaimButton, Is.Null);
        PressBack(); // closes the hero's trophies, his page, and the list
        PressBack();
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupOpInfo"));

        TrophyCell CellOf(sCharData character)
            => Screen.goPopupTrophy.Tree().OfType<TrophyCell>()
                .Single(cell => cell.Tree().OfType<Label>().Any(label => label.Key == character.Name));
        static IEnumerable<string> TextsOf(Node node) => node.Tree().OfType<Label>().Select(label => label.Text);
    }
}
