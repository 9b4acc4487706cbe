/*
 * Walks through the menus and side modes of the game's screen and describes in short texts what is
 * visible afterwards. Most checks compare ShownMenu and ShownPopups, which come from
 * ScreenFixture, while NamesOfActive turns the state of bars and amounts into words. The modes for
 * bosses, arena and dungeons lie over a menu, so closing one has to bring back the same menu, bars
 * and music. Other tests cover locked or missing menus and the ways back from the summons and the
 * coin shop.
 */
using Engine;

namespace Game.Tests.Ui;

/// <summary>What each menu shows, and what a change of menus closes.</summary>
public class MenuTests : ScreenFixture
{
    ResourceBar Bar => Screen.Find<ResourceBar>()!;

    [TestCase(GameUIMgr.Menu_Quest, "rebirth", 732, "bottom top battle")]
    [TestCase(GameUIMgr.Menu_Char, "rebirth", 732, "bottom top battle")]
    [TestCase(GameUIMgr.Menu_Dg, "relics", 732, "bottom top battle")]
    [TestCase(GameUIMgr.Menu_Booty, "relics", 732, "bottom")]
    [TestCase(GameUIMgr.Menu_Shop, "rebirth", 1003, "bottom")]
    [TestCase(GameUIMgr.Menu_Index, "", 732, "")]
    public void Each_menu_shows_its_bars(int menu, string amount, float barY, string bars)
    {
        Screen.BtnBotMenuPressed(menu);
        // ShownMenu holds a name, so the number of the menu is translated through the table Menus
        // before they are compared.
        Assert.That(ShownMenu, Is.EqualTo(Menus[menu]));
        World.RunFrames(1);
        Assert.That(ShownAmounts, Is.EqualTo(amount));
        Assert.That(ShownBars, Is.EqualTo(bars));
        Assert.That(Bar.Position.Y, Is.EqualTo(barY));
        Assert.That(Bar.Width, Is.EqualTo(World.Width));
    }

    /// <summary>
    /// Amounts come out in the order written here, joined by spaces, and an empty text means that
    /// none is active. A new amount has to be added here, or the tests won't notice it.
    /// </summary>
    string ShownAmounts => NamesOfActive((Bar.goResReinMid, "rebirth"), (Bar.goResArtfMid, "relics"), (Bar.goResChalMid, "coins"));
    string ShownBars => NamesOfActive((Screen.Find<MenuBar>()!, "bottom"), (Screen.Find<TopBar>()!, "top"), (Screen.Battle, "battle"));

    static string NamesOfActive(params (Node Node, string Name)[] parts)
        => string.Join(' ', parts.Where(part => part.Node.Active).Select(part => part.Name));

    [Test]
    public void Closing_a_mode_restores_the_menu_below_it(
        [Values(
            "OpenPanelBoss OpenBossMain OpenBossPlay ClosePanelBoss",
            "OpenPanelPvp OpenPvpMain OpenPvpPlay ClosePanelPvp",
            "OpenPanelEvDg OpenEvDgDiff OpenEvDgPlay ClosePanelEvDg",
            "OpenPanelPvp OpenPvpMain OpenPvpPlay ClosePopupOnScenario",
            "OpenPanelBoss OpenBossMain OpenPanelCoinShop ClosePanelCoinShop",
            "OpenPanelBoss OpenBossMain CloseAllPopup")] string steps,
        [Values(GameUIMgr.Menu_Quest, GameUIMgr.Menu_Booty, GameUIMgr.Menu_Shop, GameUIMgr.Menu_Index)] int menu)
    {
        // Gives the battle music a known name, which the description of a fight below expects at
        // its end.
        BGMMgr.Instance.SetBattleBGM("forest", fadetime: 0);
        Screen.BtnBotMenuPressed(menu);
        // Taken after the menu is open and before the first step, as this is the state that the
        // last step has to restore.
        var before = DescribeScreen();
        foreach (var step in steps.Split(' '))
        {
            // The steps are found by name and called without arguments, so each has to be a public
            // method of GameUIMgr without parameters or overloads. A misspelt name fails here with
            // a null reference.
            typeof(GameUIMgr).GetMethod(step)!.Invoke(Screen, []);
            if (step.EndsWith("Play"))
            {
                // Only the boss challenge shows coins during its fight; the other modes keep the
                // amount for rebirths.
                var amount = step == "OpenBossPlay" ? "coins" : "rebirth";
                // The text begins with a comma because no menu is shown during a fight, so
                // ShownMenu is empty. "bar" without "scenery" means that the resource bar is
                // active and the menu's header isn't.
                Assert.That(DescribeScreen(), Is.EqualTo($", {amount} at 732, bottom top battle, bar, forest"));
            }
        }
        Assert.That(DescribeScreen(), Is.EqualTo(before));

        string DescribeScreen()
        {
            var parts = NamesOfActive((Bar, "bar"), (Screen.Find<MenuHeader>()!, "scenery"));
            return $"{ShownMenu}, {ShownAmounts} at {Bar.Position.Y}, {ShownBars}, {parts}, {BGMMgr.Instance.PlayingName}";
        }
    }

    [Test]
    public void Another_menu_closes_the_side_modes_and_the_mail()
    {
        Screen.GoToChar();
        Screen.OpenPanelBoss();
        Screen.OpenPanelCoinShop();
        Screen.OpenPanelParty();
        Screen.OpenPopupMailOnly();
        Screen.GoToQuest();
        // Five windows and modes were opened over the heroes, and a single change of menu has to
        // close them together.
        Assert.That((ShownMenu, ShownPopups), Is.EqualTo(("errands", "")));
        Assert.That(Screen.IsOpenBoss() || Screen.IsOpenCoinShop() || Screen.IsOpenParty(), Is.False);
    }

    [Test]
    public void Leaving_a_fight_for_another_menu_needs_a_confirmation()
    {
        Screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg);
        Screen.OpenPanelDgPlay();
        Screen.GoToShopItem();
        // The first call only asks: the dungeons stay open below the question, and the jump to the
        // shop happens when yes is pressed.
        Assert.That((ShownMenu, ShownPopups), Is.EqualTo(("dungeons", "QzPp2Button")));
        Screen.Find<DialogPool<QzPp2Button>>()!.TopWindow!.BtnYesPressed();
        Assert.That((ShownMenu, ShownPopups), Is.EqualTo(("shop", "")));
    }

    [Test]
    public void Summons_opened_from_home_lead_back_home()
    {
        Screen.GoToMove(Global.MOVE_GACHAEVENT); // as an event at home does
        Screen.GoToMove(Global.MOVE_GACHATICKET); // opens them a second time, as the lesson does
        // The summons belong to the heroes' menu, so that is the one shown although the player
        // came from home. The second opening mustn't replace home as the way back.
        Assert.That((ShownMenu, Bar.Active, Screen.Battle.Active), Is.EqualTo(("heroes", false, false)));
        Screen.CloseCharBuy();
        Assert.That((ShownMenu, Screen.bPnCharBuy), Is.EqualTo(("home", false)));
        Screen.GoToGacha();
        Screen.GoToQuest(); // the player leaves to another menu
        Screen.GoToGacha();
        World.RunFrames(1);
        Assert.That(Input.ObjectAt(new(150, 33, 0)), Is.InstanceOf<NightSky>(), "the party's buttons lie below and can't be pressed");
        Screen.CloseCharBuy();
        // Leaving for the errands drops the way back home. The summons opened after that were
        // reached from another menu, so closing them ends at the heroes, with bar and battle
        // visible again.
        Assert.That((ShownMenu, Bar.Active, Screen.Battle.Active), Is.EqualTo(("heroes", true, true)));
    }

    [TestCase(false, TestName = "The coin shop leads back to the boss challenge")]
    [TestCase(true, TestName = "The coin shop leads to the heroes when the boss challenge is over")]
    public void Closing_the_coin_shop_leads_back_to_the_boss_challenge(bool isOver)
    {
        Screen.GoToChar();
        DataMgr.bossChallenge = new() { ID = 1, EndAt = TimeUtils.DT_Now.AddMinutes(isOver ? -1 : 1) };
        (DataMgr.playBsChData, DataMgr.bsChGroup) = (new(), new()); // without these it doesn't open
        Screen.OpenPanelBoss();
        Screen.OpenPanelCoinShop();
        Screen.ClosePanelCoinShop();
        // An open boss challenge covers the menus, so ShownMenu is empty then. With an end one
        // minute ago it doesn't reopen, and the heroes from which it was started appear.
        Assert.That((Screen.IsOpenBoss(), ShownMenu), Is.EqualTo((!isOver, isOver ? "heroes" : "")));
    }

    /// <summary>
    /// The three cases change one condition at a time: a valid ID with time left opens, while an
    /// end in the past or an ID of -1 leaves the player at home.
    /// </summary>
    [TestCase(1, 1, true)]
    [TestCase(1, -1, false, TestName = "A special dungeon that is over doesn't open")]
    [TestCase(-1, 1, false, TestName = "A special dungeon that doesn't exist doesn't open")]
    public void The_special_dungeon_opens_only_while_it_runs(int id, int minutesLeft, bool opens)
    {
        DataMgr.spDungeon = new() { ID = id, EndAt = TimeUtils.DT_Now.AddMinutes(minutesLeft) };
        DataMgr.spDgPlayData = new(); // without the player's run it doesn't open
        Screen.GoToMove(Global.MOVE_SPDG);
        Assert.That((Screen.IsOpenSpDg(), ShownMenu), Is.EqualTo((opens, opens ? "" : "home")));
    }

    [Test]
    public void The_dungeon_menu_is_locked_before_its_tutorial()
    {
        Screen.GoToDungeon();
        Assert.That(ShownMenu, Is.EqualTo("relics"), "the lesson that opens the dungeons begins there");
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        // The lock is judged anew here, after the lesson has been stored as done. The order
        // matters, as the second attempt relies on both.
        Screen.CheckBotMenu();
        Screen.GoToDungeon();
        Assert.That(ShownMenu, Is.EqualTo("dungeons"));
    }

    /// <summary>
    /// A jump without a target has two outcomes: arena and month event tell the player by a passing
    /// message, while the subpage of the shop and the unknown number -1 change nothing and stay
    /// silent.
    /// </summary>
    [TestCase(Global.MOVE_SHOP_DIA, "shop", "")]
    [TestCase(Global.MOVE_ARENA, "home", "PopupToast", TestName = "A missing arena shows a message")]
    [TestCase(Global.MOVE_EVENT_MAYDAY, "home", "PopupToast", TestName = "A missing month event shows a message")]
    [TestCase(Global.MOVE_SHOP_ITEM_SUB, "home", "")]
    [TestCase(-1, "home", "")]
    public void GoToMove_opens_the_right_menu(int move, string menu, string popup)
    {
        Screen.GoToMove(move);
        Assert.That((ShownMenu, ShownPopups), Is.EqualTo((menu, popup)));
    }
}
