using Engine;

namespace Game;

/// <summary>Shows what the gift has brought. It slides in; a tap anywhere closes it.</summary>
public sealed class CurioResult : Window
{
    readonly Sprite picture = new() { Width = 110, Height = 110 };
    readonly Label amount = new() { Style = TextStyle.Display };
    readonly TweenPosition slide = new() { From = new(-420, 0, 0), Duration = 0.45f, Curve = Ease.Pop };

    public CurioResult(Action close)
    {
        (Left, Right, Top, Bottom, Surface, Dim) = (0, 0, 0, 0, null, 0.9f);
        Row holder = new() { Gap = 18, Children = [picture, amount] };
        holder.Attach(slide);
        Children =
        [
            new Button { Fill = 0, Hue = null, OnClick = close },
            new Label { Y = 130, Key = "all_getitem2", Style = TextStyle.Title, Color = Palette.Gold },
            new Divider { Y = 92, Width = 460, Color = Palette.Gold },
            holder,
            new Label { Y = -150, Key = "all_tapclose", Style = TextStyle.Small, Color = Palette.Soft },
        ];
    }

    public void Show(int irewtype, string rewcnt)
    {
        (picture.Picture, amount.Text, amount.Color) = (GoodsIcon.LargeOf(irewtype), rewcnt, irewtype < Global.CLR_GOODS.Length ? Global.CLR_GOODS[irewtype] : Palette.White);
        picture.Active = picture.Picture != "";
        slide.Replay();
    }
}
