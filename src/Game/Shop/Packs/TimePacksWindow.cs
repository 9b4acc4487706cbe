using Engine;

namespace Game;

/// <summary>Everything that can be had only for a short time, as banners with a clock on each.</summary>
public sealed class TimePacksWindow : Window
{
    readonly Grid banners = new() { Top = Head + 12, Columns = 2, Gap = 14 };

    public TimePacksWindow(Action close)
    {
        (Width, OnClose, Key) = (688, close, "timepack_title");
        Add(banners);
    }

    public void Show(IEnumerable<TimeBanner> shown)
    {
        banners.RemoveChildren();
        foreach (var banner in shown)
            banners.Add(banner);
        Height = Head + 40 + (banners.Children.Count + 1) / 2 * (TimeBanner.High + 14);
    }
}

/// <summary>One of them.</summary>
public sealed class TimeBanner : Button
{
    public const float High = 196;

    readonly Label time = new() { Left = 0, Right = 0, Bottom = 8, Height = 32, Align = Align.Centre, Style = TextStyle.Hud, Color = Tone.Gold };

    /// <param name="end">When it is over.</param>
    public TimeBanner(string picture, string name, DateTime end, Action open)
    {
        (Width, Height, Hue, OnClick, End) = (316, High, null, open, end);
        Children =
        [
            new Panel
            {
                Fill = 0, Surface = Surface.Prize,
                Children =
                [
                    new Panel { Top = 6, Width = 304, Height = 142, Cut = 11, Rim = Tone.Gold.Fade(0.5f), Children = [new Sprite { Width = 304, Height = 142, Atlas = DataMgr.Instance.GetAtlasBannerPack(-1), Picture = picture }] },
                    new Label { Left = 8, Right = 8, Top = 104, Height = 40, Align = Align.Centre, Key = name, Style = TextStyle.Hud },
                ],
            },
            time,
        ];
    }

    public DateTime End { get; }
    public string TimeLeft { set => time.Text = value; }

    protected override void Arrange() { }
}
