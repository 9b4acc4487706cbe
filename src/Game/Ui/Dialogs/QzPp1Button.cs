using Engine;

namespace Game;

/// <summary>
/// A message with a button, and perhaps a picture of the goods that it is about. Its height follows from its text. If the button only closes it, the
/// enter key and a touch beside the window do the same.
/// </summary>
public class QzPp1Button : Window
{
    const float TextMargin = 48;

    const float HeightBelowText = 194;

    readonly SpInfoItem goods;
    readonly Label lblMsg;
    protected readonly Button btnYes;
    Action? actionBtnYes;

    public QzPp1Button()
    {
        Active = false;
        Width = 600;
        goods = Add(new SpInfoItem { Top = -58, Height = 128, bEnable = false });
        lblMsg = Add(new Label { Width = 600 - 2 * TextMargin, Lines = 0, Align = Align.Centre, Style = new(25, Bold: false) });
        Add(new Divider { Bottom = 154, Width = 440 });
        btnYes = Add(new Button { Bottom = 36, Width = 240, Height = 76, OnClick = BtnYesPressed });
        Attach(new TouchBeside(() =>
        {
            if (IsInfoOnly)
                BtnYesPressed();
        }));
    }

    public bool IsOpen() => Active;

    public bool IsOpenFor(Action? yes) => Active && actionBtnYes == yes;

    public bool IsShowing(string message, Action? yes) => IsOpenFor(yes) && lblMsg.Text == message;

    /// <param name="icon">The type of the goods to show, below 0 for none.</param>
    /// <param name="actionyes">Runs when the window has closed, so it may open the next one.</param>
    public void Open(string strmsg, int icon, string? stryes, Action? actionyes)
    {
        lblMsg.Text = strmsg;
        btnYes.Text = stryes ?? "";
        actionBtnYes = actionyes;
        goods.SetPicture(icon);
        Active = true;
        Relayout();
    }

    /// <summary>Whether the window only tells something, as its button does nothing but close it.</summary>
    protected virtual bool IsInfoOnly => actionBtnYes == null;

    /// <summary>Whether no other message lies over this one. Only the uppermost reacts to the enter key.</summary>
    bool IsOnTop
    {
        get
        {
            var messages = Parent as DialogPool<QzPp1Button>; // null in the gallery, which shows a single message
            return messages == null || messages.TopWindow == this;
        }
    }

    protected override void OnFrame()
    {
        if (IsInfoOnly && IsOnTop && Input.Consume(Keys.Enter))
            BtnYesPressed();
    }

    public void BtnYesPressed() => Answer(actionBtnYes);

    protected void Answer(Action? action)
    {
        FadingPopup.FadeOut(this);
        Active = false;
        action?.Invoke();
        if (Active)
            Input.MarkNewContent(); // the action has opened the next message in this window, whose buttons lie at the same place
    }

    protected override void Arrange()
    {
        var top = TextMargin + (goods.Active ? 56 : 0); // the picture reaches into the window from above
        Measure(Width, top + lblMsg.Height + HeightBelowText);
        Put(lblMsg, 0, Height / 2 - top - lblMsg.Height / 2);
    }
}
