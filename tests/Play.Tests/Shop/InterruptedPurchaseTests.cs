using Engine;
using Game;
using Server;

namespace Play.Tests.Shop;

/// <summary>
/// A purchase, the receipt of mails and the check of the day in every order, the first of which is interrupted. The player must end up with everything
/// exactly once.
/// </summary>
class InterruptedPurchaseTests : Shopping
{
    public enum Step { Purchase, Mails, Attendance }

    /// <summary>What happens after the server has handled the first action, whose reply is lost.</summary>
    public enum Interruption { LostReply, Kill, NewDay, NewMonth }

    /// <summary>ID of 500 diamonds, which can be bought once a month.</summary>
    const int MonthlyDiamonds = 21;

    /// <summary>All mails that the player could receive, by ID.</summary>
    readonly Dictionary<int, (int Type, long Count)> mailsSeen = [];

    static long GoldInChest => BigInteger.ToInt64(DataMgr.GetShopGold(Product(GoldChest).ItemCount[0]));

    static readonly int[] Kinds = [Global.TYPE_DIA, Global.TYPE_GOLD, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON, Global.TYPE_DREAM_COIN];

    /// <summary>The player's goods of these <see cref="Kinds"/>. Gold is rounded to chests, since the party earns a few coins after a restart.</summary>
    static long[] Held =>
    [
        BigInteger.ToInt64(Player.GameDia),
        (long)Math.Round((double)BigInteger.ToInt64(Player.GameGold) / GoldInChest),
        Player.NSummons,
        Player.SSummons,
        Player.DreamCoin,
    ];

    /// <summary>What the purchase changes: 500 diamonds for the month, 100 of which pay for the chest.</summary>
    static readonly long[] ChangesByPurchase = [400, 1, 0, 0, 0];

    [Test]
    public void Nothing_is_paid_twice_or_lost([Values] Step first, [Values] bool isReversed, [Values] Interruption interruption)
    {
        Step[] others = [.. Enum.GetValues<Step>().Where(step => step != first)];
        var isNewDayAfterFirst = interruption is Interruption.NewDay or Interruption.NewMonth;
        mailsSeen.Clear();
        GoToEvening(isEndOfMonth: interruption == Interruption.NewMonth);
        var goldInChest = GoldInChest; // the amount depends on the stage
        OnServer(player =>
        {
            player.Mails = [];
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_GOLD, subType: 0, 3 * goldInChest, "mailtitle_event");
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_DIA, subType: 0, 7, "mailtitle_event");
        });
        var heldBefore = Held;

        using (LossyConnection connection = new() { LosesReplies = true })
            Do(first); // a daily check needs no new day here: only its reply has to get lost
        if (isNewDayAfterFirst)
            PassMidnight();
        if (interruption == Interruption.Kill)
            Restart();
        Do(first); // the player tries again
        foreach (var step in isReversed ? others.Reverse() : others)
        {
            // The check brings gifts only on a new day, so midnight passes before it.
            if (step == Step.Attendance && !isNewDayAfterFirst)
                PassMidnight();
            Do(step);
        }
        Do(Step.Mails); // a later step may have sent more
        Restart();

        int[] mailsLeft = [];
        OnServer(player => mailsLeft = [.. player.Mails.Select(mail => mail.ID)]);
        var received = mailsSeen.Where(mail => !mailsLeft.Contains(mail.Key)).Select(mail => mail.Value).ToArray();
        var expected = Kinds.Select((kind, i) => heldBefore[i] + ChangesByPurchase[i] + CountReceived(kind));
        Assert.That(Held, Is.EqualTo(expected));

        // Counts gold in chests, as Held does.
        long CountReceived(int kind)
            => received.Where(mail => mail.Type == kind).Sum(mail => kind == Global.TYPE_GOLD ? mail.Count / goldInChest : mail.Count);
    }

    void Do(Step step)
    {
        switch (step)
        {
            case Step.Purchase:
                if (Product(GoldChest).BuyCount == 0) // otherwise a retry has brought it already
                    Buy(GoldChest, "all_buy");
                if (BuyButtonOf(MonthlyDiamonds).IsEnabled)
                    Buy(MonthlyDiamonds);
                break;
            case Step.Mails:
                RememberMails();
                Screen.CloseAllPopup();
                Screen.GoToIndex();
                Click("all_mailbox2");
                Until(() => !MailMgr.SbMailLoading);
                if (ShowsText("all_recvall"))
                    Click("all_recvall");
                break;
            default:
                CheckDay();
                break;
        }
    }

    /// <summary>Sets the clock to a minute before midnight of this day, or of the last day of the month.</summary>
    void GoToEvening(bool isEndOfMonth)
    {
        const int HoursAheadOfUtc = 9; // the game's time zone
        var today = Clock.UtcNow.AddHours(HoursAheadOfUtc).Date;
        var midnight = isEndOfMonth ? new DateTime(today.Year, today.Month, 1).AddMonths(1) : today.AddDays(1);
        MoveClock(midnight.AddHours(-HoursAheadOfUtc).AddMinutes(-1));
        newcomer.Reload();
        OpenGameScreen();
        StopEarning();
        CloseDailyWindows();
    }

    static void PassMidnight()
    {
        MoveClock(Clock.UtcNow.AddMinutes(2));
        CheckDay();
        CloseDailyWindows();
    }

    /// <summary>Waits for the windows of a new day and closes them. Otherwise they would open above the shop.</summary>
    static void CloseDailyWindows()
    {
        var framesWithoutWindow = 0;
        Until(() => framesWithoutWindow > World.FrameRate / 2, eachFrame: () =>
        {
            var isWindowDue = !GameUIMgr.curMgr!.IsUncovered || DataMgr.IsComeback;
            framesWithoutWindow = isWindowDue ? 0 : framesWithoutWindow + 1;
            GameUIMgr.curMgr.CloseAllPopup();
        });
    }

    /// <summary>Starts again from the save file. Everything that wasn't saved is lost.</summary>
    void Restart()
    {
        newcomer.Reload(usesSaveFile: true);
        OpenGameScreen();
        StopEarning();
    }

    void RememberMails() => OnServer(player =>
    {
        foreach (var mail in player.Mails)
            mailsSeen[mail.ID] = (mail.ItemType1, mail.ItemCount1);
    });
}
