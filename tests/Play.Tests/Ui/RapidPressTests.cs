using System.Numerics;
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>A player presses the same place in a steady rhythm, whatever opens there. For a second after it opens, a window must take no press.</summary>
class RapidPressTests : Playing
{
    static readonly int[] FramesBetweenPresses = [5, 9, 15];

    Action OpenerOf(string kind) => kind switch
    {
        "message" => () => Screen.OpenPopup1Button("!", action: Screen.GoToQuest),
        "question" => () => Screen.OpenPopup2Button("?", onYes: Screen.GoToQuest),
        "goods" => () => Screen.OpenPopupGoodsGet([new(Global.TYPE_DIA, 0, 1)], Global.MOVE_MAIL),
        "gift of the day" => Screen.OpenPopupComeback,
        "won run" => () => EndRun(end => end.ShowWin(new DungeonResult("", "", "", new Loot("icon_artf", 40, Palette.Teal, 12)))),
        "lost run" => () => EndRun(end => end.ShowLoss()),
        "way out of a land" => () => ReinMgr.bWorldmap = true, // opens the popup of a rebirth
        _ => throw new ArgumentException(kind),
    };

    /// <summary>Shows the end of a run while its result is still being sent.</summary>
    void EndRun(Action<DungeonEnd> show)
    {
        CoverMgr.CoverHold();
        Screen.OpenPopupDgResult();
        show(Screen.goPopupDgResult.Window);
        Screen.Later(CoverMgr.CoverRelease, 0.1f);
    }

    [Test]
    public void A_window_that_opens_by_itself_ignores_presses_for_a_second(
        [Values("message", "question", "goods", "gift of the day", "won run", "lost run", "way out of a land")] string kind, [ValueSource(nameof(FramesBetweenPresses))] int interval)
    {
        Screen.GoToChar();
        (Player.CurWorldmap, Player.MaxWorldmap) = (1, 2); // otherwise a story could open before the rebirth
        Screen.Screens.Add(new Cover()); // keeps the presses from the screen below
        var open = OpenerOf(kind);

        // Opens it once beforehand, to find out where its button will be.
        open();
        Until(() => ShownPopups != "");
        World.RunFrames(2 * World.FrameRate); // until all of it is there
        var button = Screen.Popups.Concat(Screen.Dialogs).SelectMany(node => node.Tree()).OfType<Button>()
            .LastOrDefault(button => button.IsLive);
        var (opened, buttonPosition) = (ShownPopups, button?.ToWorld(default) ?? default);
        Screen.CloseAllPopup();
        World.RunFrames(2 * World.FrameRate);

        Press(buttonPosition, interval, times: 4);
        open();
        Press(buttonPosition, interval, times: World.FrameRate / interval);
        Until(() => ShownPopups != ""); // some open only when the presses have ended
        Assert.That(ShownPopups, Is.EqualTo(opened));
        Press(buttonPosition, interval, times: 2 + World.FrameRate / interval);
        Until(() => ShownPopups != opened);
    }

    /// <summary>Where the buttons of the result are: "Once more", at the same place after one summon and after eleven, and "OK".</summary>
    const int OnceMoreX = 75, OkAfterOneX = 230, OkAfterElevenX = -85, ResultButtonsY = -540;

    /// <summary>
    /// The button that summons, the position of a button that will appear in the result, and how long that one takes no press. "Once more" waits longer, as
    /// it pays without a question.
    /// </summary>
    static readonly (string Button, int X, int SecondsWithoutPress)[] Summons =
    [
        ("char_1summon", OnceMoreX, 5),
        ("char_1summon", OkAfterOneX, 1),
        ("char_11summon", OnceMoreX, 5),
        ("char_11summon", OkAfterElevenX, 1),
    ];

    /// <summary>Both buttons appear where the player presses to skip the animation.</summary>
    [Test]
    public void Rapid_presses_pay_one_summon_and_leave_its_result_open(
        [ValueSource(nameof(Summons))] (string Button, int X, int SecondsWithoutPress) summon, [ValueSource(nameof(FramesBetweenPresses))] int interval)
    {
        ChangePlayer(player => player.Play.GameDia = 9000);
        Screen.GoToGacha();
        Click(summon.Button);
        Click("all_usedia");
        var before = Player.GameDia;
        var framesSinceResult = 0;
        while (framesSinceResult < summon.SecondsWithoutPress * World.FrameRate)
        {
            BackgroundJob.Finish();
            Press(new(summon.X, ResultButtonsY, 0), interval, times: 1); // at first this presses "Turn all", which is there before the result
            if (UiDriver.Find("char_moresummon") != null)
                framesSinceResult += interval;
        }
        Assert.That((Player.GameDia, UiDriver.Find("char_moresummon") != null), Is.EqualTo((before, true)));
    }

    /// <summary>The question about the price of a summon or a new name opens right below the pressed button.</summary>
    [Test]
    public void Rapid_presses_confirm_a_price_only_after_a_second([Values("char_11summon", "msg_change")] string button, [ValueSource(nameof(FramesBetweenPresses))] int interval)
    {
        ChangePlayer(player => (player.Play.GameDia, player.Play.NameChange) = (9000, 1)); // the first change of the name was free, the next costs diamonds
        Screen.GoToGacha();
        if (button == "msg_change")
        {
            SettingsMgr.curMgr!.ChangePlayerName();
            SettingsMgr.curMgr.inputPlayerName.Text = "Mirabella";
        }
        Until(() => UiDriver.Find(button) != null);
        World.RunFrames(World.FrameRate); // until its window stands still
        var buttonPosition = UiDriver.Find(button)!.ToWorld(default);
        Press(buttonPosition, interval, times: 1 + World.FrameRate / interval);
        var question = button == "msg_change" ? "goPopupPlayerName goPopupPlayerNameConfirm" : "goPopupUseDia";
        Assert.That($"{Player.GameDia} {ShownPopups}", Is.EqualTo($"9000 {question}"));
        Press(buttonPosition, interval, times: 1);
        Until(() => Player.GameDia < 9000);
    }

    /// <summary>The window stays open, but its content changes: a confirmed purchase lacks diamonds, or a second gift follows the first.</summary>
    [Test]
    public void New_content_in_the_same_window_also_ignores_presses_for_a_second([Values("question", "goods")] string kind, [ValueSource(nameof(FramesBetweenPresses))] int interval)
    {
        Screen.GoToChar();
        if (kind == "question")
            Screen.OpenPopup2Button("?", onYes: PurchaseChecks.OfferDiamonds);
        else
        {
            var open = OpenerOf(kind);
            open();
            open();
        }
        var opened = ShownPopups;
        World.RunFrames(World.FrameRate);
        var buttonPosition = UiDriver.Find("all_yes")?.ToWorld(default) ?? new(0, -400, 0); // a gift has one large button
        Press(buttonPosition, interval, times: 1 + World.FrameRate / interval);
        Assert.That((Screen.iCurMenu, ShownPopups), Is.EqualTo((GameUIMgr.Menu_Char, opened)));
    }

    static void Press(Vector3 position, int interval, int times)
    {
        for (var pressesLeft = times; pressesLeft > 0; pressesLeft--)
        {
            var x = position.X + (pressesLeft % 2 == 0 ? -20 : 20); // a finger doesn't hit the same point twice
            Input.Pointer(x, position.Y, Phase.Began);
            Input.Pointer(x, position.Y, Phase.Ended);
            World.RunFrames(interval);
        }
    }
}
