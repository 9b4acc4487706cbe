/*
 * Builds a window with two cards, one for 1 ticket and one for 11. Show hands the same picture and
 * held count to both, and each card compares that count with its own number to enable or grey
 * itself. Nothing here watches the count, so Show has to be called again after it changes.
 */
using Engine;

namespace Game;

/// <summary>Asks how many tickets to use at once.</summary>
public sealed class UseTicketPopup : Window
{
    public UseTicketPopup(Action close)
    {
        (Width, Height) = (600, 470);
        Key = "char_storeticket";
        OnClose = close;
        IsQuestion = true;
        Children =
        [
            new Label { Top = Head + 14, Key = "char_useticket", Style = new(25, Bold: false), MaxWidth = 520 },
            new Row { Bottom = 32, Gap = 20, Children = [bcTicketUseOne, bcTicketUseEleven] },
        ];
    }

    /// <summary>The two buttons. Their actions are set by the caller who opens the popup.</summary>
    public TicketCard bcTicketUseOne { get; } = new(1);
    public TicketCard bcTicketUseEleven { get; } = new(11);

    public void Show(string ticketPicture, int held)
    {
        bcTicketUseOne.Show(ticketPicture, held);
        bcTicketUseEleven.Show(ticketPicture, held);
    }

    /// <summary>The button for a number of tickets. It is disabled while the player has fewer.</summary>
    public sealed class TicketCard : Button
    {
        static readonly SkiaSharp.SKColor Grey = Palette.C(0x808080), Bright = Palette.C(0xDEFFFF);

        readonly int count;
        readonly Panel border = new() { Fill = 0 };
        readonly Sprite picture = new() { Top = 26, Width = 126, Height = 122 };
        readonly Label label = new() { Bottom = 28, Style = TextStyle.Heading, MaxWidth = 230 };

        public TicketCard(int count)
        {
            this.count = count;
            (Width, Height) = (258, 240);
            // The border panel, first among the children, is the card's face, and Show changes its
            // surface with the state.
            Hue = null;
            Children = [border, picture, label];
        }

        public void Show(string ticketPicture, int held)
        {
            // Holding exactly the count is enough: with 5 held, the card for 1 is enabled and the
            // card for 11 is grey; with 11, both are enabled.
            IsEnabled = held >= count;
            (border.Surface, picture.Color, label.Color) = IsEnabled
                ? (Surface.Chosen, Palette.White, Bright)
                : (Surface.Quiet, Grey, Grey);
            picture.Picture = ticketPicture;
            label.Text = $"{LocalizationText.GetText("all_cntea", count)} {LocalizationText.GetText("all_use")}";
        }
    }
}
