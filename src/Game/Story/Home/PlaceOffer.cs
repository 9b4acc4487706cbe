using Engine;

namespace Game;

/// <summary>Offers a place of the home screen for sale, or shows one that was just bought.</summary>
public sealed class PlaceOffer : Window
{
    const float Side = 552;

    readonly Sprite picture = new() { Width = Side, Height = Side };
    string path = "";
    readonly Label name = new() { Bottom = 14, Style = TextStyle.Display, MaxWidth = Side - 40 };
    readonly PriceTag price = new() { Top = Head + Side + 60 };

    /// <param name="text">The key of the text below the picture.</param>
    /// <param name="buy">Null if the place was bought already.</param>
    public PlaceOffer(string text, Action close, Action? buy = null)
    {
        var isSale = buy != null;
        (Width, Height) = (600, isSale ? 920 : 850);
        Key = "all_premium";
        OnClose = close;
        IsQuestion = isSale;
        Children =
        [
            new Panel
            {
                Top = Head, Width = Side, Height = Side, Rim = Palette.Edge,
                Children = [picture, new Sprite { Bottom = 0, Width = Side, Height = 160,
                    Art = static (canvas, r) => canvas.Fill(r, Paints.Down(r, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.9f))) }, name],
            },
            new Label { Top = Head + Side + 14, Key = text, MaxWidth = Side, Style = TextStyle.Body, Color = Palette.Soft }, price,
            new Button { Bottom = 28, Width = 340, Height = 84, Hue = Hue.Gold, Key = isSale ? "all_open" : "all_ok", OnClick = buy ?? close },
        ];
        price.Active = isSale;
    }

    public void Show(sIndexBgData place)
    {
        path = place.Path;
        name.Key = place.Name;
        price.Price = place.TargetCond; // the condition of a place for sale is its price
    }

    /// <summary>Takes the large picture only while the window is shown. As long as it isn't downloaded, a small one is shown.</summary>
    protected override void OnShown() => picture.Image = DataMgr.Instance.GetIndexBG(path) ?? DataMgr.Instance.GetBgImg(path);

    protected override void OnHidden()
    {
        picture.Image = null;
        DataMgr.Instance.UnloadAssetIndexBG(path);
    }
}
