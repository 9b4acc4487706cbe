/*
 * Shows a title and a scrolling text in a window that grows with the text between two limits. Both
 * the window's close action and the OK button run the same action from the constructor.
 */
using Engine;

namespace Game;

/// <summary>A notice of the game's team; its height fits the text. Closing it shows the next one, if there is one.</summary>
public sealed class NoticePopup : Window
{
    const float TextMargin = 14;

    /// <summary>
    /// The title ends at Head + 78, 10 above the panel; the button ends 108 above the bottom, 26
    /// below it.
    /// </summary>
    const float PanelTop = Head + 88, PanelBottom = 134;

    readonly Label lblNoticePopupName = new() { Left = 36, Right = 36, Top = Head + 8, Height = 70, Lines = 2, Align = Align.Centre, Style = TextStyle.Heading, Color = Palette.Gold, Plain = true };
    readonly Label lblNoticePopupContents = new() { Width = 560, Lines = 0, Align = Align.Left, Style = TextStyle.Body }; // may contain markup
    readonly Scroll view;

    public NoticePopup(Action close)
    {
        (Width, Key, OnClose) = (640, "setting_notice", close);
        view = new() { Fill = TextMargin, Children = [lblNoticePopupContents] };
        Children =
        [
            lblNoticePopupName,
            new Panel { Left = 24, Right = 24, Top = PanelTop, Bottom = PanelBottom, Surface = Surface.Quiet, Children = [view] },
            new Button { Bottom = 30, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
        ];
    }

    public void Show(string title, string text)
    {
        (lblNoticePopupName.Text, lblNoticePopupContents.Text) = (title, text);
        view.ToStart();
        // The height of the window follows from the new text, so it has to be worked out again.
        Relayout();
    }

    /// <summary>
    /// A text 300 high asks for Head + 88 + 300 + 28 + 134. Below 480 the window stays at 480, and
    /// beyond 860 the text scrolls.
    /// </summary>
    protected override void Arrange() => Measure(Width, Math.Clamp(PanelTop + lblNoticePopupContents.Height + 2 * TextMargin + PanelBottom, 480, 860));
}
