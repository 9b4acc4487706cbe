/*
 * Shows the list of mails with a count, a clock and a button that takes all. MailMgr passes the
 * list to Show after each load or receipt and calls ShowTime each second while the box is open.
 * The window changes no mails itself: its buttons only call the actions given to the constructor.
 */
using Engine;

namespace Game;

public sealed class rMailData(sMailData mail) : ListRow
{
    public sMailData Mail => mail;
}

/// <summary>The window of the mailbox, with the oldest mail first.</summary>
public sealed class MailWindow : Window
{
    readonly Label time = new() { Right = 26, Top = Head - 4, Style = TextStyle.Small, Color = Palette.Muted };
    readonly Label count = new() { Left = 30, Bottom = 48, Style = TextStyle.Strong, Color = Palette.Soft };
    readonly EmptyList emptyNote = new("menu_mail", "mail_empty") { Active = false };
    readonly Button takeAllButton = new() { Right = 18, Bottom = 26, Width = 280, Height = 82, Hue = Hue.Gold, Key = "all_recvall", IsEnabled = false };
    readonly Scroll view = new() { Fill = 10 };
    readonly RecycledList<MailItem> mails;

    /// <param name="take">Gets the mail's index in the box.</param>
    public MailWindow(Action close, Action<int> take, Action takeAll)
    {
        (Width, Height, Key, OnClose) = (672, 1160, "all_mailbox", close);
        takeAllButton.OnClick = takeAll;
        // The cells share one take callback; each passes its own index to it.
        mails = view.Add(new RecycledList<MailItem> { Gap = 8, Make = () => new(take) });
        Children = [new Label { Left = 26, Top = Head - 4, MaxWidth = 420, Key = "mail_msg1", Style = TextStyle.Small, Color = Palette.Soft }, time,
            new Panel { Left = 16, Right = 16, Top = Head + 32, Bottom = 124, Surface = Surface.Well, Children = [view] }, emptyNote, count, takeAllButton];
    }

    /// <summary>
    /// Sets the clock at once, as the tick skips a closed mailbox and the text would be stale until
    /// the next second.
    /// </summary>
    protected override void OnShown() => ShowTime();

    public void ShowTime() => time.Text = LocalizationText.GetText("setting_utctime", $"{Clock.UtcNow:HH:mm:ss}");

    public void ToStart() => view.ToStart();

    /// <summary>Shows the mails. The placeholder for a mail that isn't loaded yet has no goods and is left out.</summary>
    public void Show(List<sMailData> box)
    {
        // Each call replaces the rows, so an empty list brings up the note and disables the
        // button.
        mails.SetRows(box.Where(mail => mail.ItemType1 >= 0).Select(mail => new rMailData(mail)));
        (emptyNote.Active, takeAllButton.IsEnabled) = (mails.Count == 0, mails.Count > 0);
        // Counts rows, not stored mails: a box with only a placeholder shows 0 although the badge
        // is on.
        count.Text = LocalizationText.GetText("mail_count", mails.Count, MailMgr.I_MAX_MAIL);
    }
}
