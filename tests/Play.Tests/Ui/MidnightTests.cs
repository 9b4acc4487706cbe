using Engine;
using Game;
using Play.Tests.Shop;

namespace Play.Tests.Ui;

/// <summary>Windows that are open at midnight must show the new day.</summary>
class MidnightTests : Shopping
{
    /// <summary>21:00 in the time zone of the game day. At the end of this day a season ends, and at the end of the next a month.</summary>
    static readonly DateTime Evening = new(2027, 1, 30, 12, 0, 0, DateTimeKind.Utc);

    static readonly Dictionary<string, (Action<MidnightTests> Open, Func<GameUIMgr, Node> Window)> Windows = new()
    {
        ["the mailbox"] = (test => test.Screen.OpenPopupMail(), screen => screen.goPopupMail),
        ["goods in the storage"] = (test => test.Screen.GoToStorageItem(), screen => screen.goPopupStorage),
        ["the month's exchange"] = (_ =>
        {
            MonthEventMgr.SOpenOpenMonthEventPopup();
            Click("event_popup003"); // opens the exchange of the event's goods into points
        }, screen => screen.goPopupEventItemConvert),
        ["a pack of the day"] = (test =>
        {
            test.Screen.GoToSpShopDay();
            Click(test.Screen.goPopupSpPack.Tree().OfType<PackCard>().First());
        }, screen => screen.goPopupSpInfo),
    };

    static IEnumerable<string> WindowNames => Windows.Keys;

    [Test]
    public void An_open_window_shows_the_new_day([ValueSource(nameof(WindowNames))] string name)
    {
        var (open, windowOf) = Windows[name];
        MoveClock(Evening);
        CheckDay();
        ChangePlayer(player => (player.Play.PayEventGoods, player.EventDungeon.MatCount) = (7, 5)); // goods that expire with the season and the month
        StopEarning();
        Buy(DailyGift); // so that the pack isn't available until the next day
        Screen.CloseAllPopup();

        open(this);
        var textsInEvening = ReadTexts();
        MoveClock(Evening.AddHours(28)); // 1:00 on the first day of the next month
        CheckDay();
        var textsOfNextMonth = ReadTexts();
        Screen.CloseAllPopup();
        open(this);
        Assert.That(textsOfNextMonth, Is.EqualTo(ReadTexts()).And.Not.EqualTo(textsInEvening), "the open window shows the same as one that is opened now");

        string[] ReadTexts()
        {
            World.RunFrames(World.FrameRate);
            UntilIdle();
            var labels = windowOf(Screen).Tree().OfType<Label>().Where(label => label.IsLive);
            return [.. labels.Select(label => label.Text).Where(text => !text.Contains("UTC"))]; // without the clock
        }
    }
}
