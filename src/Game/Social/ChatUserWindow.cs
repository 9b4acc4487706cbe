/*
 * Shows a player's name with a button to report and one to block him. The window decides nothing
 * itself: the constructor takes the actions, and Show fills in the player.
 */
using Engine;

namespace Game;

public sealed class ChatUserWindow : Window
{
    readonly Label name = new() { Top = Head + 36, Width = 480, Plain = true, Style = TextStyle.Heading };
    readonly Button btnBlock, btnReport;

    public ChatUserWindow(Action close, Action block, Action report)
    {
        (Width, Height, Key, OnClose) = (600, 340, "chat_userinfo", close);
        Children =
        [
            name,
            new Row
            {
                Bottom = 40, Gap = 20,
                Children =
                [
                    btnReport = new() { Width = 250, Height = 80, Hue = Hue.Slate, Key = "chat_report", OnClick = report },
                    btnBlock = new() { Width = 250, Height = 80, Hue = Hue.Rose, Key = "chat_block", OnClick = block },
                ],
            },
        ];
    }

    /// <summary>
    /// Sets all three values together, so nothing remains of the player shown before. A forbidden
    /// action keeps its button, but disabled.
    /// </summary>
    public void Show(string name, bool canBlock, bool canReport)
        => (this.name.Text, btnBlock.IsEnabled, btnReport.IsEnabled) = (name, canBlock, canReport);
}
