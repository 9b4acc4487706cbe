using Engine;
using Game;
using Server;

namespace Play.Tests.Shop;

/// <summary>
/// A purchase, a payment receipt and a daily check in every order, the first of which is interrupted. The player must end up with everything exactly once.
/// </summary>
class InterruptedPurchaseTests : Shopping
{
    public enum Deed { Purchase, Receipt, Attendance }

    /// <summary>What happens after the server has handled the first action, whose reply is lost.</summary>
    public enum Cut { Network, Kill, NewDay, NewMonth }

    const int GoldChest = 2, MonthlyDiamonds = 21;

    readonly Dictionary<int, (int Type, long Count)> sent = [];

    static long Chest => BigInteger.ToInt64(DataMgr.GetShopGold(Row(GoldChest).ItemCount[0]));

    /// <summary>Goods by kind. Gold is rounded to chests, since the party earns a few coins after a restart.</summary>
    static long[] Held
        => [BigInteger.ToInt64(Player.GameDia), (long)Math.Round((double)BigInteger.ToInt64(Player.GameGold) / Chest), Player.NSummons, Player.SSummons, Player.DreamCoin];
    static readonly int[] Kinds = [Global.TYPE_DIA, Global.TYPE_GOLD, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON, Global.TYPE_DREAM_COIN];

    [Test]
    public void Nothing_is_paid_twice_or_lost([Values] Deed first, [Values] bool isReversed, [Values] Cut cut)
    {
        Deed[] others = [.. Enum.GetValues<Deed>().Where(deed => deed != first)];
        sent.Clear();
        GoToEve(cut == Cut.NewMonth);
        var chest = Chest;
        OnServer(player =>
        {
            player.Mails = [];
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_GOLD, 0, 3 * chest, "mailtitle_event");
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_DIA, 0, 7, "mailtitle_event");
        });
        var had = Held;

        using (LossyLine line = new() { LosesReplies = true })
            Do(first);
        if (cut >= Cut.NewDay)
            Turn();
        if (cut == Cut.Kill)
            Restart();
        Do(first);
        foreach (var deed in isReversed ? others.Reverse() : others)
        {
            if (deed == Deed.Attendance && cut < Cut.NewDay)
                Turn();
            Do(deed);
        }
        Do(Deed.Receipt);
        Restart();

        long[] left = [];
        OnServer(player => left = [.. player.Mails.Select(mail => (long)mail.ID)]);
        var came = Kinds.Select(kind => sent.Where(mail => !left.Contains(mail.Key) && mail.Value.Type == kind).Sum(mail => mail.Value.Count / (kind == Global.TYPE_GOLD ? chest : 1))).ToArray();
        Assert.That(string.Join(", ", Held.Zip(had, (now, before) => now - before)), Is.EqualTo(string.Join(", ", came.Zip([400L, 1, 0, 0, 0], (mails, bought) => mails + bought))));
    }

    void Do(Deed deed)
    {
        switch (deed)
        {
            case Deed.Purchase:
                if (Row(GoldChest).BuyCount == 0) // otherwise a retry has brought it already
                    Buy(GoldChest, "all_buy");
                if (PriceOf(MonthlyDiamonds).IsEnabled)
                    Buy(MonthlyDiamonds);
                break;
            case Deed.Receipt:
                NoteMails();
                Screen.CloseAllPopup();
                Screen.GoToIndex();
                Click("all_mailbox2");
                Until(() => !MailMgr.SbMailLoading);
                if (Texts.Contains(LocalizationText.GetText("all_recvall")))
                    Click("all_recvall");
                break;
            default:
                CheckDay();
                break;
        }
    }

    /// <summary>Sets the clock to a minute before midnight, or before the end of the month.</summary>
    void GoToEve(bool isMonth)
    {
        var today = Clock.UtcNow.AddHours(9).Date;
        MoveClock((isMonth ? new DateTime(today.Year, today.Month, 1).AddMonths(1) : today.AddDays(1)).AddHours(-9).AddMinutes(-1));
        newcomer.Reload();
        Open();
        StopEarning();
        HearNews();
    }

    static void Turn()
    {
        MoveClock(Clock.UtcNow.AddMinutes(2));
        CheckDay();
        HearNews();
    }

    /// <summary>Waits for the windows of a new day and closes them. Otherwise they would open above the shop.</summary>
    static void HearNews()
    {
        var quiet = 0;
        Until(() =>
        {
            quiet = GameUIMgr.curMgr!.IsFree && !DataMgr.IsComeback ? quiet + 1 : 0;
            GameUIMgr.curMgr.CloseAllPopup();
            return quiet > World.FrameRate / 2;
        });
    }

    /// <summary>Starts again from the save file. Everything that wasn't saved is lost.</summary>
    void Restart()
    {
        newcomer.Reload(hasSave: true);
        Open();
        StopEarning();
    }

    void NoteMails() => OnServer(player =>
    {
        foreach (var mail in player.Mails)
            sent[mail.ID] = (mail.ItemType1, mail.ItemCount1);
    });
}
