using Engine;

namespace Game;

/// <summary>A short message that disappears by itself and lets touches through.</summary>
public sealed class PopupToast : Panel
{
    readonly Label text;
    readonly TweenAlpha twaToast = new() { From = 1, To = 0, Duration = 0.4f };

    public PopupToast()
    {
        Active = false;
        (Width, Height) = (640, 84);
        Surface = Surface.Toast;
        text = Add(new Label { Fill = 14, Lines = 2, Align = Align.Centre, Style = TextStyle.Strong });
        Attach(twaToast);
        twaToast.OnEnd = () => Active = false;
    }

    /// <summary>Shows a message, in place of the one that is still there.</summary>
    public void ShowToast(string strmsg, float ftime)
    {
        EventSounds.PlayIfRefused();
        text.Text = strmsg;
        twaToast.Delay = ftime;
        Active = true;
        twaToast.Replay();
    }
}
