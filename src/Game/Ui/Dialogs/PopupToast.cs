using Engine;

namespace Game;

/// <summary>A line that shows for a while and lets touches through.</summary>
public sealed class PopupToast : Panel
{
    readonly Label text;

    public PopupToast()
    {
        (Active, Width, Height, Surface) = (false, 640, 84, Surface.Card);
        text = Add(new Label { Fill = 14, Lines = 2, Align = Align.Centre, Style = TextStyle.Strong });
    }

    public void ShowToast(string strmsg, float ftime)
    {
        text.Text = strmsg;
        Active = true;
        CancelLater(Hide);
        Later(Hide, ftime);
    }

    void Hide() => Active = false;
}
