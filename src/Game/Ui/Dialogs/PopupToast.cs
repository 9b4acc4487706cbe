using Engine;

namespace Game;

/// <summary>A line that shows for a while and lets touches through.</summary>
public sealed class PopupToast : Panel
{
    readonly Label text;
    readonly TweenAlpha twaToast = new() { From = 1, To = 0, Duration = 0.4f };

    public PopupToast()
    {
        (Active, Width, Height, Surface) = (false, 640, 84, Surface.Toast);
        text = Add(new Label { Fill = 14, Lines = 2, Align = Align.Centre, Style = TextStyle.Strong });
        Attach(twaToast);
        twaToast.OnEnd = () => Active = false;
    }

    /// <summary>Takes the place of the one that shows.</summary>
    public void ShowToast(string strmsg, float ftime)
    {
        Chimes.Refuse();
        (text.Text, twaToast.Delay, Active) = (strmsg, ftime, true);
        twaToast.Replay();
    }
}
