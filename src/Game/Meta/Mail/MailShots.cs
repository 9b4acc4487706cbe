/*
 * Lists the pictures to take of the mailbox and of the choices it leads to. Each shot opens the
 * mailbox, fills it with the same sample mails and then runs its own action, which may empty the
 * box, open a mail or mark a tile. The actions find mails by position, so the order of the samples
 * matters.
 */
using Engine;
using static Game.Global;

namespace Game;

public abstract class MailShots : IShots
{
    /// <summary>Positions of two mails in the sample box.</summary>
    const int HeroChoice = 3, RelicChoice = 9;

    public static IEnumerable<Shot> All =>
    [
        Open("box", _ => { }),
        Open("empty", mail => ShowMails([])),
        Open("choice-hero", mail =>
        {
            // Position 3 is a TYPE_CSUMMON mail of sub-type 5, so the choice offers characters
            // whose BaseStar is 5.
            mail.GetMailItem(HeroChoice);
            Mark<CharSelItem>(2);
        }),
        Open("choice-hero-before", mail => mail.GetMailItem(HeroChoice)),
        Open("choice-relic", mail =>
        {
            // Position 9 is a TYPE_CBOOTY mail of sub-type 4, so the relics offered have a
            // BaseStar of 4.
            mail.GetMailItem(RelicChoice);
            Mark<BootySelItem>(2);
        }),
    ];

    static Shot Open(string name, Action<MailMgr> act) => ScreenShots.Shot("mail/" + name, before: 0.1f, screen =>
    {
        // Unlike OpenPopupMail this sends no request, so no reply from the server replaces the
        // samples.
        screen.OpenPopupMailOnly();
        ShowMails(
        [
            Mail("mailtitle_boss", TYPE_DIA, subType: 0, count: 500, days: 29),
            Mail("mailtitle_attend", TYPE_SSUMMON, subType: 0, count: 1, days: 28),
            Mail("mailtitle_arena", TYPE_EBOX, subType: 0, count: 20, days: 21),
            Mail("mailtitle_summons", TYPE_CSUMMON, subType: 5, count: 1, days: 14), // HeroChoice
            Mail("mailtitle_shop", TYPE_GOLD, subType: 9, count: 845, days: 9), // the sub-type of gold is a power of ten: 845 billion
            Mail("mailtitle_slot", TYPE_DREAM_COIN, subType: 0, count: 1, days: 0.12),
            Mail("mailtitle_archive", TYPE_ARTF, subType: 0, count: 12000, days: 2),
            Mail("mailtitle_event", TYPE_CSUMMON_SET, SUBTYPE_SUMMON_ID + DataMgr.charDataList[5].ID, count: 1, days: 2),
            Mail("mailtitle_goal", TYPE_CSUMMON_X4, subType: 5, count: 1, days: 2),
            Mail("mailtitle_goal", TYPE_CBOOTY, subType: 4, count: 1, days: 2), // RelicChoice
            Mail("mailtitle_goal", TYPE_GRADE_RANDOM_SUMMONS, subType: 16, count: 1, days: 2),
        ]);
        act(MailMgr.curMgr!);
    }, after: 0.5f);

    /// <param name="days">Time until the mail expires.</param>
    static dMailData Mail(string title, int type, int subType, int count, double days)
        => new() { ID = 1, Title = title, ItemType1 = type, SubType1 = subType, ItemCount1 = count, MailExpired = TimeUtils.DT_Now.AddDays(days) };

    /// <summary>
    /// Fills both the stored list and the window, because GetMailItem looks a mail up in the stored
    /// list, not in the rows.
    /// </summary>
    static void ShowMails(dMailData[] mails)
    {
        DataMgr.LoadMailData(mails);
        GameUIMgr.curMgr!.goPopupMail.Window.Show(DataMgr.mailDataList);
    }

    /// <summary>
    /// Clicks the button of the tile at this zero-based position, so 2 is the third; ElementAt
    /// throws if fewer tiles exist.
    /// </summary>
    static void Mark<T>(int tile) where T : Cell
        => GameUIMgr.curMgr!.Popups.Tree().OfType<T>().ElementAt(tile).Find<Button>()!.Click();
}
