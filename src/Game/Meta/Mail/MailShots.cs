using Engine;
using static Game.Global;

namespace Game;

/// <summary>Gallery pictures of the mailbox and of the choices that some mails offer.</summary>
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
            mail.GetMailItem(HeroChoice);
            Mark<CharSelItem>(2);
        }),
        Open("choice-hero-before", mail => mail.GetMailItem(HeroChoice)),
        Open("choice-relic", mail =>
        {
            mail.GetMailItem(RelicChoice);
            Mark<BootySelItem>(2);
        }),
    ];

    static Shot Open(string name, Action<MailMgr> act) => ScreenShots.Shot("mail/" + name, before: 0.1f, screen =>
    {
        screen.OpenPopupMailOnly();
        ShowMails(
        [
            // The sub-type of gold is a power of ten: 9 means billions.
            Mail("mailtitle_boss", TYPE_DIA, 0, 500, 29), Mail("mailtitle_attend", TYPE_SSUMMON, 0, 1, 28), Mail("mailtitle_arena", TYPE_EBOX, 0, 20, 21),
            Mail("mailtitle_summons", TYPE_CSUMMON, 5, 1, 14), Mail("mailtitle_shop", TYPE_GOLD, 9, 845, 9), Mail("mailtitle_slot", TYPE_DREAM_COIN, 0, 1, 0.12),
            Mail("mailtitle_archive", TYPE_ARTF, 0, 12000, 2), Mail("mailtitle_event", TYPE_CSUMMON_SET, SUBTYPE_SUMMON_ID + DataMgr.charDataList[5].ID, 1, 2),
            Mail("mailtitle_goal", TYPE_CSUMMON_X4, 5, 1, 2), Mail("mailtitle_goal", TYPE_CBOOTY, 4, 1, 2), Mail("mailtitle_goal", TYPE_GRADE_RANDOM_SUMMONS, 16, 1, 2),
        ]);
        act(MailMgr.curMgr!);
    }, after: 0.5f);

    /// <param name="days">Time until the mail expires.</param>
    static dMailData Mail(string title, int type, int subType, int count, double days)
        => new() { ID = 1, Title = title, ItemType1 = type, SubType1 = subType, ItemCount1 = count, MailExpired = TimeUtils.DT_Now.AddDays(days) };

    static void ShowMails(dMailData[] mails)
    {
        DataMgr.LoadMailData(mails);
        GameUIMgr.curMgr!.goPopupMail.Window.Show(DataMgr.mailDataList);
    }

    static void Mark<T>(int tile) where T : Cell
        => GameUIMgr.curMgr!.Popups.Tree().OfType<T>().ElementAt(tile).Find<Button>()!.Click();
}
