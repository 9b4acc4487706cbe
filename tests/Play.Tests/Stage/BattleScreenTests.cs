using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>Signs and buttons above and below the battle.</summary>
class BattleScreenTests : Playing
{
    /// <summary>Finds a button without a text by its picture.</summary>
    static Button Place(string picture)
        => World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Icon.Picture == picture);

    string Seen => $"{Screen.iCurMenu} {Opened}".Trim();

    [Test]
    public void The_buttons_of_the_bars_open_their_pages()
    {
        Give(player => player.Boxes.WeaponBox = 3);
        foreach (var (picture, seen) in new[]
        {
            ("menu_settings", "1 goPopupSettings"), ("img_gearbox_small", "1 goPopupEquipBox"), ("menu_home", "6"),
        })
        {
            Screen.GoToChar();
            Click(Place(picture));
            Assert.That(Seen, Is.EqualTo(seen), picture);
            Screen.CloseAllPopup();
        }
        Screen.GoToChar();
        Click(Screen.Find<TopBar>()!.Find<PlayerMark>()!);
        Assert.That(Seen, Is.EqualTo("1 goPopupOpInfo"));
        PressBack();
        Click(Screen.Find<ResourceBar>()!.lblDia.Parent!.Find<Button>()!);
        Assert.That(Seen, Is.EqualTo("5"), "the button beside the diamonds opens the shop");
    }

    [Test]
    public void The_current_stage_is_shown()
    {
        Screen.GoToChar();
        (Player.Stage, Player.StageBest) = (41, 60);
        Until(() => !GameMgr.curMgr!.bStageChange);
        GameMgr.curMgr!.FriendlyWin();
        Until(() => !GameMgr.curMgr!.bStageChange);
        Assert.That(GameMgr.curMgr.Hud.Tree().OfType<Label>().Where(label => label.IsLive).Select(label => label.Text),
            Does.Contain("EP1").And.Contain($"STAGE {Player.Stage}").And.Contain("Best stage 60"));
    }

    [Test]
    public void An_equipped_skill_can_be_used_and_cools_down()
    {
        Screen.GoToChar();
        Until(() => BattleMgr.curMgr!.IsAvailPlayerSkill());
        var skill = (Button)SkillMgr.curMgr!.Buttons.Children[0];
        Click(skill);
        Assert.That((DataMgr.dailyData.Col1, skill.IsEnabled), Is.EqualTo((1, false)));
    }

    /// <summary>The keys are those of the texts in the shop and on gifts, which promise a speed.</summary>
    [TestCase(Global.LT_B_Accel2, "shop001")]
    [TestCase(Global.LT_B_Accel3, "shop002")]
    [TestCase(-1, "inc_game5only")]
    public void A_speed_boost_is_as_fast_as_its_text_says(int boost, string text)
    {
        var usual = GTimeMgr.Instance.GetTimeScale();
        UseTimeMgr.curMgr!.SetBoostTime(boost, TimeUtils.DT_Now.AddMinutes(1), false);
        var gain = GTimeMgr.Instance.GetTimeScale() / usual - 1;
        var promise = LocalizationText.GetText(text, 60) is var told && told.StartsWith("Double", StringComparison.Ordinal)
            ? 100
            : int.Parse(Regex.Match(told, @"(\d+)%").Groups[1].Value);
        Assert.That(gain * 100, Is.InRange(promise, promise + 10));
    }

    [Test]
    public void The_summary_of_an_absence_shows_the_players_own_party()
    {
        (Player.Stage, Player.StageBest, DataMgr.stageDatas[0].StageBest) = (20, 400, 400);
        Player.LatestConnectN = TimeUtils.DT_Now.AddHours(-2).AddSeconds(-30); // 30 s more, as a slow machine needs some until it reads them
        ConnectDBMgr.TakeAbsence();
        Open();
        Until(() => Opened == "goPopupMsgTime");
        string Line(string key)
            => ((Label)Screen.Find<OfflineWindow>()!.Tree().OfType<Label>().Single(label => label.Key == key).Parent!.Children[^1]).Text;
        Assert.That((Line("off_time")[..5], Line("off_endstage")), Is.EqualTo(("02:00", $"{Player.Stage}")));
        Assert.That(Screen.Find<OfflineWindow>()!.Find<Runners>()!.Tree().OfType<Actor>().Select(runner => runner.Name),
            Is.EqualTo(DataMgr.iCharBattleList.Take(3).Select(index => DataMgr.charDataList[index].Path)));
        Click(World.Root.Tree().OfType<HexButton>().Last(button => button.IsLive && button.Sign == HexButton.Help));
        Assert.That(Opened, Is.EqualTo("goPopupMsgTime goPopupTimeHelp"));
        PressBack();
        Click("all_ok");
        Assert.That(Opened, Is.Empty);
    }
}
