using Engine;

namespace Game;

/// <summary>A short message that disappears by itself and lets touches through.</summary>
public sealed class PopupToast : Panel
{
    /// <summary>Height for up to two lines. Longer texts, such as those of the server's owner, get a higher panel.</summary>
    const float UsualHeight = 84;

    readonly Label text;
    readonly TweenAlpha twaToast = new() { From = 1, To = 0, Duration = 0.4f };

    public PopupToast()
    {
        Active = false;
        Width = 640;
        text = Add(new Label { Width = 584, Lines = 0, Align = Align.Centre, Style = TextStyle.Strong });
        Attach(twaToast);
        twaToast.OnEnd = () => Active = false;
    }

    /// <summary>Shows a message, in place of the one that is still there.</summary>
    public void ShowToast(string strmsg, float ftime)
    {
        EventSounds.PlayIfRefused();
        text.Text = strmsg;
        text.LayoutNow();
        var isLong = text.Height > UsualHeight;
        (Height, Surface) = isLong ? (text.Height + 28, Surface.Toast with { IsPointed = false }) : (UsualHeight, Surface.Toast);
        twaToast.Delay = ftime;
        Active = true;
        twaToast.Replay();
    }
}
