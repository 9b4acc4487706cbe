/*
 * Lists timed offers as banners, two to a line, with a wide one on top when their number is odd.
 * TimePacksWindow.Show places the banners it is given and fits the window's height to them. A
 * TimeBanner keeps its end time but doesn't count down; its TimeLeft has to be set from outside.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The window with all offers for a limited time, as banners with the time left.</summary>
public sealed class TimePacksWindow : Window
{
    const float Gap = 14;

    readonly Grid banners = new() { Top = Head + 12, Columns = 2, Gap = Gap };

    /// <summary>Holds the first banner when their number is odd. It then fills a line of its own.</summary>
    readonly Node wideRow = new() { Top = Head + 12, Width = 2 * TimeBanner.BannerWidth + Gap, Height = TimeBanner.BannerHeight };

    public TimePacksWindow(Action close)
    {
        (Width, OnClose, Key) = (688, close, "timepack_title");
        Add(wideRow);
        Add(banners);
    }

    public void Show(TimeBanner[] shown)
    {
        // Both containers are emptied first, because banners of an earlier call may be in either.
        wideRow.RemoveChildren();
        banners.RemoveChildren();
        // This is 0 or 1, so at most the first banner becomes wide.
        var wideCount = shown.Length % 2;
        foreach (var (i, banner) in shown.Index())
            if (i < wideCount)
                wideRow.Add(banner).Widen(wideRow.Width);
            else
                banners.Add(banner);
        // Five banners give 1 + 5 / 2 = 3 lines, because the integer division drops the half that
        // the wide banner stands for.
        var lines = wideCount + shown.Length / 2;
        // A wide banner pushes the grid down by 196 + 14 = 210; without one the grid starts at the
        // top line.
        banners.Top = Head + 12 + wideCount * (TimeBanner.BannerHeight + Gap);
        Height = Head + 40 + lines * (TimeBanner.BannerHeight + Gap);
    }
}

public sealed class TimeBanner : Button
{
    public const float BannerWidth = 316, BannerHeight = 196;
    const float PictureWidth = 304, PictureHeight = 142;

    readonly Panel framedPicture;
    readonly Label nameLabel,
        time = new() { Left = 0, Right = 0, Bottom = 8, Height = 32, Align = Align.Centre, Style = TextStyle.Hud, Color = Palette.Gold };

    public TimeBanner(string picture, string name, DateTime end, Action open)
    {
        (Width, Height, Hue) = (BannerWidth, BannerHeight, null);
        OnClick = open;
        End = end;
        var sprite = new Sprite { Width = PictureWidth, Height = PictureHeight, Atlas = DataMgr.Instance.GetAtlasBannerPack(), Picture = picture };
        // The picture fills its frame exactly, so the rectangle starts at 0, 0.
        var breathing = HeadPositions.BreathingOf(SKRect.Create(PictureWidth, PictureHeight), HeadPositions.OfOffer(picture));
        framedPicture = new() { Top = 6, Width = PictureWidth, Height = PictureHeight, Cut = 11, Rim = Palette.Gold.Fade(0.5f), IsCached = true, Breathing = breathing, Children = [sprite] };
        nameLabel = new() { Left = 8, Right = 8, Top = 104, Height = 40, Align = Align.Centre, Key = name, Style = TextStyle.Hud };
        Children = [new Panel { Fill = 0, Surface = Surface.Prize, Children = [framedPicture, nameLabel] }, time];
    }

    public DateTime End { get; }
    public string TimeLeft { set => time.Text = value; }

    /// <summary>Changes to a wide banner with the texts beside the picture.</summary>
    public void Widen(float width)
    {
        // The picture ends at 14 + 304 = 318, so the texts start 10 to its right. Nothing here
        // restores the narrow layout, so a widened banner stays wide.
        const float textLeft = 328, textRight = 18;
        Width = width;
        (framedPicture.Left, framedPicture.Top) = (14, (BannerHeight - framedPicture.Height) / 2);
        (nameLabel.Left, nameLabel.Right, nameLabel.Top, nameLabel.Height) = (textLeft, textRight, 42, 68);
        (nameLabel.Style, nameLabel.Lines) = (TextStyle.Title, 2);
        (time.Left, time.Right, time.Bottom) = (textLeft, textRight, 40);
    }
}
