/*
 * Draws one mail as a row with its goods, title, amount, time left and a button. The constructor
 * builds the controls once, and UpdateData then fills them for whichever mail the row has to show.
 * A click hands the row's current index to the take callback, which GameUIMgr connects to
 * MailMgr.GetMailItem.
 */
using Engine;

namespace Game;

public sealed class MailItem : Cell<rMailData>
{
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    readonly SpInfoItem goods = new() { Left = 14, Width = 92, Height = 98, HasHeaps = true };
    readonly Label lblTitle = new() { Left = 124, Top = 14, MaxWidth = 320, Style = TextStyle.Strong };
    readonly Label lblItem = new() { Left = 124, Top = 44, MaxWidth = 320, Style = TextStyle.Body, Color = Palette.Gold };
    readonly Label lblDate = new() { Left = 124, Top = 76, Style = TextStyle.Small };
    readonly Button btnGetMail = new() { Right = 12, Width = 146, Height = 74 };
    int index;

    public MailItem(Action<int> take)
    {
        (Width, Height) = (616, 118);
        // Reads the field at the moment of the click, so a cell that was filled again for another
        // mail reports that mail's index.
        btnGetMail.OnClick = () => take(index);
        Children = [new Panel { Fill = 0, Surface = Surface.Card, Children = [goods, lblTitle, lblItem, lblDate, btnGetMail] }];
    }

    public override void UpdateData(rMailData row)
    {
        var mail = row.Mail;
        var timeLeft = mail.MailExpired - TimeUtils.DT_Now;
        index = row.m_Index;
        goods.SetItem(new(mail.ItemType1, mail.SubType1, mail.ItemCount1));
        goods.CountText = ""; // lblItem tells the amount
        lblTitle.Text = LocalizationText.GetTextEx(mail.Title);
        lblItem.Text = ContentOf(mail);
        // With exactly one day left this is false, so the row already counts hours, from 24 down,
        // in the alarm colour.
        if (timeLeft > Day)
        {
            lblDate.Text = LocalizationText.GetText("all_remain", StringMgr.GetTimeString(mail.MailExpired));
            lblDate.Color = Palette.Muted;
        }
        else
        {
            // Rounds up, so 2.88 hours show as 3 and the last minutes as 1; an expired mail shows
            // 0 instead of a negative number.
            lblDate.Text = LocalizationText.GetText("mail_hours", Math.Max(0, Math.Ceiling(timeLeft.TotalHours)));
            lblDate.Color = Palette.Alarm;
        }
        (btnGetMail.Key, btnGetMail.Hue) = MailMgr.IsChoice(mail.ItemType1) ? ("mail_choose", Hue.Blue) : ("all_recv", Hue.Mint);
    }

    /// <summary>The mail's goods as a text. Amounts beyond the range of a number come as texts in <see cref="sMailData.ItemSrc1"/>.</summary>
    static string ContentOf(sMailData mail)
        => mail.ItemCount1 == 0 && mail.ItemSrc1 != ""
            ? StringMgr.GetItemCountTextE(mail.ItemType1, mail.SubType1, mail.ItemSrc1)
            : StringMgr.GetItemCountTextE(mail.ItemType1, mail.SubType1, mail.ItemCount1);
}
