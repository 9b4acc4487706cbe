using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An event in the list of events. Large banners show a character.</summary>
public sealed class EventItem : Button
{
    /// <summary>The <see cref="jEventData.BannerType"/> of a large banner.</summary>
    internal const int BANNER_LARGE = 1;
    const float BANNERH_SMALL = 196, BANNERH_LARGE = 472, BannerWidth = 688;

    readonly Badge badge = new() { Right = 10, Top = 10 };

    /// <param name="hero">The event's character. Only a large banner shows it.</param>
    public EventItem(jEventData eventData, Image? picture, sCharData? hero, bool isNew, Action open)
    {
        var isLarge = eventData.BannerType == BANNER_LARGE;
        var hasHero = isLarge && hero != null;
        (Width, Height) = (BannerWidth, isLarge ? BANNERH_LARGE : BANNERH_SMALL);
        (Event, Hue, OnClick) = (eventData, null, open);
        var breathing = hasHero
            ? new() { Heads = [(X: 523, Y: 177, Reach: 140)] } // the head of a portrait, which always has the same place
            : HeadPositions.BreathingOf(SKRect.Create(3, 3, BannerWidth - 6, Height - 6), HeadPositions.Host);
        Children =
        [
            new Panel
            {
                Fill = 0, Rim = Palette.Gold, Surface = Surface.Prize, IsCached = true, Breathing = breathing,
                Children = [new Sprite { Fill = 3, Image = picture }, .. hasHero ? HeroOf(hero!) : []],
            },
            new Label { Left = 28, Top = 50, Width = 400, Height = 54, Text = LocalizationText.GetText(eventData.EventName), Style = new(34, Outline: 8) },
            new Label { Left = 30, Top = 112, Width = 400, Height = 30, Text = UntilOf(eventData), Style = TextStyle.Hud, Color = Palette.Gold },
            .. hasHero ? WordsOf(hero!) : [],
            badge,
        ];
        IsNew = isNew;
    }

    public jEventData Event { get; }

    /// <summary>True until the player has opened the event.</summary>
    public bool IsNew { set => badge.Active = value; }

    /// <summary>The text of the event's end; empty for an event without end.</summary>
    internal static string UntilOf(jEventData eventData)
        => eventData.LimitDate == DateTime.MaxValue ? "" : LocalizationText.GetText("all_remainmt", eventData.LimitDate);

    static Node[] HeroOf(sCharData hero) =>
    [
        new Sprite { Right = 3, Top = 3, Height = BANNERH_LARGE - 6, Image = DataMgr.Instance.GetCharImg(hero.Path) },
        new Sprite { Fill = 3, Art = Shade },
    ];

    static Node[] WordsOf(sCharData hero) =>
    [
        new Label { Left = 30, Bottom = 60, MaxWidth = 400, Text = $"★{hero.BaseStar} {LocalizationText.GetText(hero.Name)}", Style = TextStyle.Heading },
        new Label { Left = 30, Bottom = 28, MaxWidth = 400, Text = HeroWords.HomeAndVoice(hero), Style = TextStyle.HudSmall, Color = Palette.Soft },
    ];

    /// <summary>Dark on the left behind the texts, fading out towards the character. It also hides the figures of the event's own picture.</summary>
    static void Shade(SKCanvas canvas, SKRect r)
    {
        var dark = r with { Right = r.Left + 0.55f * r.Width };
        var fade = r with { Left = dark.Right, Right = r.Left + 0.7f * r.Width };
        canvas.Fill(dark, Palette.Midnight);
        canvas.Fill(fade, Paints.Across(fade, Palette.Midnight, Palette.Midnight.Fade(0)));
    }

    protected override void Arrange() { } // the children have places of their own
}
