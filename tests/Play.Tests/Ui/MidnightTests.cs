using Engine;
using Game;
using Play.Tests.Shop;

namespace Play.Tests.Ui;

/// <summary>Windows that are open at midnight must show the new day.</summary>
class MidnightTests : Shopping
{
    /// <summary>At the end of this day a season ends, and at the end of the next a month.</summary>
    static readonly DateTime Evening = new(2027, 1, 30, 12, 0, 0, DateTimeKind.Utc);

    static readonly Dictionary<string, (Action<MidnightTests> Open, Func<GameUIMgr, Node> Place)> Places = new()
    {
        ["the mailbox"] = (test => test.Screen.OpenPopupMail(), screen => screen.goPopupMail),
        ["goods in the storage"] = (test => test.Screen.GoToStorageItem(), screen => screen.goPopupStorage),
        ["the month's exchange"] = (_ =>
        {
            MonthEventMgr.SOpenOpenMonthEventPopup();
            Click("event_popup003");
        }, screen => screen.goPopupEventItemConvert),
        ["a pack of the day"] = (test =>
        {
            test.Screen.GoToSpShopDay();
            Click(test.Screen.goPopupSpPack.Tree().OfType<PackCard>().First());
        }, screen => screen.goPopupSpInfo),
    };

    static IEnumerable<string> Names => Places.Keys;

    [Test]
    public void An_open_window_shows_the_new_day([ValueSource(nameof(Names))] string name)
    {
        var (open, place) = Places[name];
        MoveClock(Evening);
        CheckDay();
        Give(player => (player.Play.PayEventGoods, player.EventDungeon.MatCount) = (7, 5));
        StopEarning();
        Buy(101);
        Screen.CloseAllPopup();
        string[] Seen()
        {
            World.RunFrames(World.FrameRate);
            Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
            return [.. place(Screen).Tree().OfType<Label>().Where(label => label.IsLive && !label.Text.Contains("UTC")).Select(label => label.Text)];
        }

        open(this);
        var evening = Seen();
        MoveClock(Evening.AddHours(28));
        CheckDay();
        var morning = Seen();
        Screen.CloseAllPopup();
        open(this);
        Assert.That(morning, Is.EqualTo(Seen()).And.Not.EqualTo(evening));
    }
}
