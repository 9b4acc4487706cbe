/*
 * Shows the blocked players that ChatMgr hands over and reports presses through the callbacks
 * given to the constructor. The constructor builds the layout once; Show fills it when the
 * settings open and again after each removal. The window changes no block itself: a row only
 * passes on its index, and the list on screen stays as it is until Show is called again.
 */
using Engine;

namespace Game;

/// <summary>The window with the channel and the list of blocked players.</summary>
public sealed class ChatSettingsWindow : Window
{
    /// <summary>Number of lines that fit into the list. It only scrolls if there are more.</summary>
    const int VisibleRows = 5;

    readonly Label lblChannel = new() { Left = 32, Top = Head + 16, MaxWidth = 540, Style = TextStyle.Strong },
        lblCount = new() { Left = 32, Bottom = 52, Style = TextStyle.Strong };
    readonly Label lblNoBlock = new() { Key = "chat_noblock", Style = TextStyle.Body, Color = Palette.Muted };
    readonly Button btnRemoveAll;
    readonly Scroll view = new() { Fill = 12 };
    readonly RecycledList<BlockUserItem> users;

    /// <param name="remove">Called with the index of the blocked player.</param>
    public ChatSettingsWindow(Action close, Action<int> remove, Action removeAll)
    {
        (Width, Height, Key, OnClose) = (620, 760, "chat_settings2", close);
        users = view.Add(new RecycledList<BlockUserItem> { Gap = 8, Make = () => new(remove) });
        Children =
        [
            lblChannel,
            new Panel { Left = 16, Right = 16, Top = Head + 60, Bottom = 128, Surface = Surface.Well, Children = [view, lblNoBlock] },
            lblCount,
            btnRemoveAll = new() { Right = 24, Bottom = 28, Width = 230, Height = 76, Hue = Hue.Slate, Key = "chat_blockdelete", OnClick = removeAll },
        ];
    }

    public void Show(string channel, string count, IReadOnlyList<rBlockUserData> blocked)
    {
        lblChannel.Text = LocalizationText.GetText("all_named", LocalizationText.GetText("chat_channel"), channel);
        lblCount.Text = count;
        lblNoBlock.Active = blocked.Count == 0;
        btnRemoveAll.IsEnabled = blocked.Count > 0;
        // Five rows with their gaps take 5 × 84 + 4 × 8 = 452 in height, so scrolling begins with
        // the sixth player.
        view.IsEnabled = blocked.Count > VisibleRows;
        users.SetRows(blocked);
        // Needed after a removal, too: once scrolling is off, the player couldn't move back a list
        // that was still scrolled down.
        view.ToStart();
    }
}

/// <summary>A blocked player, with the button that unblocks him.</summary>
public sealed class BlockUserItem : Cell<rBlockUserData>
{
    readonly Label lblName = new() { Left = 20, Width = 330, Plain = true, Align = Align.Left, Style = TextStyle.Strong };
    /// <summary>
    /// Position in ChatMgr's list, not an ID. Removing a player renumbers those after him, so
    /// UpdateData must run again before the next press.
    /// </summary>
    int blockIndex;

    public BlockUserItem(Action<int> remove)
    {
        (Width, Height) = (564, 84);
        Children =
        [
            new Panel
            {
                Fill = 0, Surface = Surface.Card,
                Children = [lblName, new Button { Right = 12, Width = 170, Height = 60, Hue = Hue.Blue, Key = "chat_unblock", OnClick = () => remove(blockIndex) }],
            },
        ];
    }

    public override void UpdateData(rBlockUserData row) => (blockIndex, lblName.Text) = (row.iBlockIndex, row.PlayerName);
}
