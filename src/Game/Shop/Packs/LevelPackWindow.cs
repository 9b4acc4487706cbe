/*
 * Shows a pack with four parts, each tied to an operator level. The constructor fixes the layout,
 * with the picture, level line and steps placed from the top, and the mail note and buy button
 * from the bottom. Show then fills the same controls for a given pack, so it can be called again
 * for another one.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The window of a pack whose parts arrive one by one, as the operator's level rises.</summary>
public sealed class LevelPackWindow : Window
{
    const float ContentWidth = 608, PictureHeight = 250, StepsTop = Head + PictureHeight + 72;

    /// <summary>Height of the whole picture. Its panel is lower and shows the middle.</summary>
    const float WholePictureHeight = 304;

    const int Steps = 4;

    readonly Sprite picture = new() { Width = ContentWidth, Height = WholePictureHeight, Atlas = DataMgr.Instance.GetAtlasBannerShop() };
    readonly Label level = new() { Style = TextStyle.Heading, Color = Palette.Gold };
    readonly LvUpRewItem[] steps = [.. Enumerable.Range(0, Steps).Select(_ => new LvUpRewItem())];
    readonly PriceButton buy = new() { Bottom = 28, Width = 340, Height = 84 };

    public LevelPackWindow(Action close)
    {
        // The 166 below the steps holds the button, which reaches up to 28 + 84 = 112, and the
        // note, which reaches from 122 to 152.
        var stepsHeight = Steps * (LvUpRewItem.RowHeight + Theme.Gap);
        (Width, Height, OnClose) = (640, StepsTop + stepsHeight + 166, close);
        // The picture is 54 higher than its panel, so it starts at (250 - 304) / 2 = -27. The
        // hero's position is worked out from this whole rectangle, not from the visible part.
        var wholePicture = SKRect.Create(0, (PictureHeight - WholePictureHeight) / 2, ContentWidth, WholePictureHeight);
        var breathingHero = HeadPositions.BreathingOf(wholePicture, HeadPositions.LevelPackHero);
        Children =
        [
            new Panel { Top = Head, Width = ContentWidth, Height = PictureHeight, Rim = Palette.Edge, IsCached = true, Breathing = breathingHero, Children = [picture] },
            new Row { Top = Head + PictureHeight + 20, Height = 36, Gap = 12,
                Children = [new Label { Key = "all_oplvcur", Color = Palette.Soft }, level, new Label { Key = "all_avail1", Style = TextStyle.Strong, Color = Palette.Cyan }] },
            new Column { Top = StepsTop, Children = steps },
            new Label { Bottom = 122, Width = 590, Height = 30, Align = Align.Centre, Key = "msg_confirmmaillv", Style = TextStyle.Small, Color = Palette.Cyan },
            buy,
        ];
    }

    public void Show(string picture, string name, int operatorLevel, int[] levels, IReadOnlyList<GoodsGet> parts, bool isBought, ShopOffer offer)
    {
        (this.picture.Picture, Key, level.Text) = (picture, name, Numbers.Text($"{operatorLevel:#,0}"));
        // Both levels and parts need at least four entries, or the index fails; further ones are
        // ignored.
        for (var i = 0; i < Steps; i++)
            steps[i].SetInfo(levels[i], operatorLevel, parts[i], isBought);
        buy.Show(offer);
    }
}
