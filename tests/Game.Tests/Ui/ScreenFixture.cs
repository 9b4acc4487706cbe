using Engine;

namespace Game.Tests.Ui;

/// <summary>Base of tests with the game screen alone: the managers of most areas are missing, and no battle runs.</summary>
public abstract class ScreenFixture
{
    protected GameUIMgr Screen { get; private set; } = null!;

    [SetUp]
    public void Open()
    {
        World.Reset();
        Log.Sink = (_, text) => { };
        Preferences.Open(null);
        CoverMgr.CoverReset();
        var texts = Text("off_speed", "{0} a minute, {1} an hour")
            + Text("won", "{0} {1} {2}")
            + Text("msg_confirmbuy", "Pay {0} for it?")
            + Text("all_cntea", "{0} pieces");
        LocalizationText.CreateContent($"<Localize><Texts>{texts}</Texts></Localize>");
        static string Text(string key, string text) => $"<TextKey name='{key}'><EN>{text}</EN></TextKey>";
        DataMgr.playData = new() { PlayerName = "Aurelia" };
        DataMgr.equipData = new();
        (DataMgr.spDungeon, DataMgr.bossChallenge) = (new() { ID = -1 }, new() { ID = -1 }); // -1: there is none
        Screen = new() { Managers = { new GameMgr(new BattleMgr()) { Active = false } } };
        World.Root.Add(Screen);
        World.RunFrames(10);
    }

    [TearDown]
    public void Close()
    {
        World.Reset();
        CoverMgr.CoverReset();
        GameUIMgr.i_Loading = 100; // as before a game screen has started
    }

    /// <summary>Names of the menus by their numbers, such as <see cref="GameUIMgr.Menu_Quest"/>. Number 4 has no menu.</summary>
    protected static readonly string[] Menus = ["errands", "heroes", "dungeons", "relics", "none", "shop", "home"];

    /// <summary>Name of the open menu; "" while a mode covers it.</summary>
    protected string ShownMenu => string.Join(' ', Menus.Where((_, menu) => Screen.MenuPanels[menu].Active));

    /// <summary>Names of the open popups, dialogs and toasts.</summary>
    protected string ShownPopups
    {
        get
        {
            var dialogs = Screen.Dialogs.Tree().Where(node => node is QzPp1Button or PopupToast);
            var open = Screen.Popups.Concat(dialogs).Where(node => node.Active);
            return string.Join(' ', open.Select(node => node is Popup ? node.Name : node.GetType().Name));
        }
    }

    /// <summary>Presses the topmost popup button with this text.</summary>
    protected void Click(string text)
    {
        Input.Tap(Screen.Popups.Tree().OfType<Button>().Last(button => button.IsLive && HasText(button)));
        World.RunFrames(3);

        bool HasText(Button button) => button.Tree().OfType<Label>().Any(label => label.IsLive && label.Text == text);
    }

    protected void PressBack()
    {
        Input.Key(Keys.Escape);
        World.RunFrames(1);
        Input.Key(Keys.Escape, down: false);
        World.RunFrames(6); // until the next press counts
    }
}
