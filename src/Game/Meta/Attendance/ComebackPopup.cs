using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Greets a player who was away for a long time. The gifts are in the mailbox.</summary>
public sealed class ComebackPopup : Window
{
    public ComebackPopup(Action close)
    {
        (Width, Height, Key, OnClose) = (680, 740, "comeback_title", close);
        var picture = SKRect.Create(0, 1, 640, 448); // 448 high, in the middle of a panel that is 450 high
        Children =
        [
            new Panel
            {
                Top = Head + 14, Width = 640, Height = 450, Rim = Palette.Edge,
                IsCached = true, Breathing = HeadPositions.BreathingOf(picture, people: [(X: 0.34f, Size: 0.8f), (X: 0.68f, Size: 0.78f)]),
                Children = [new Sprite { Width = 640, Atlas = DataMgr.Instance.GetAtlasBannerShop(), Picture = "img_bn06" }],
            },
            new Label { Bottom = 126, Key = "msg_confirmmail", MaxWidth = 600 },
            new Button { Bottom = 28, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
        ];
    }
}
