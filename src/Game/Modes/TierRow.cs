using Engine;

namespace Game;

/// <summary>A tier of rewards: the places or the score that earn it, and its goods.</summary>
/// <param name="Places">"1" to "3" are shown as medals, others such as "4 ~ 20" or "51% ~ 100%" as text.</param>
public sealed record TierView(string Places, GoodsGet[] Goods)
{
    /// <summary>Picture beside <see cref="Places"/>. Set if they are a score, which has no medal.</summary>
    public string Icon { get; init; } = "";

    public static string PlacesOf(int first, int last, bool isPercent)
    {
        var unit = isPercent ? "%" : "";
        return first == last ? $"{first}{unit}" : $"{first}{unit} ~ {last}{unit}";
    }
}

/// <summary>A line in a list of rewards: the places or the score that earn them, the goods, and perhaps a button that claims them.</summary>
public sealed class TierRow : Panel
{
    /// <param name="title">Key of the text above the places. The text of <paramref name="note"/> stands below them.</param>
    public TierRow(TierView tier, Surface surface, float height, string? title = null, string? note = null, Button? claimButton = null)
    {
        (Width, Height, Surface) = (640, height, surface);
        Add(new Column
        {
            Left = 14,
            Width = 156,
            Gap = 0,
            Children =
            [
                .. title == null ? Array.Empty<Node>() : [new Label { Key = title, Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 150 }],
                HeadingOf(tier, title == null ? TextStyle.Heading : TextStyle.Title),
                .. note == null ? Array.Empty<Node>() : [new Label { Key = note, Style = TextStyle.SmallStrong, Color = Palette.Gold, MaxWidth = 150 }],
            ],
        });
        var goods = tier.Goods.Where(good => good.ItemType >= 0); // rewards with fewer goods end with empty ones
        Add(new Row { Right = claimButton == null ? 14 : 156, Gap = 6, Children = [.. goods.Select(MakeCell)] });
        if (claimButton != null)
            Add(claimButton);
    }

    static Node HeadingOf(TierView tier, TextStyle style)
    {
        Label placesLabel = new() { Text = tier.Places, Style = style, MaxWidth = 150 };
        return tier switch
        {
            { Icon: not "" } => new Row { Gap = 8, Children = [new Sprite { Width = 34, Height = 34, Picture = tier.Icon }, placesLabel] },
            { Places: "1" or "2" or "3" } => new Sprite { Width = 76, Height = 76, Picture = RankRow.MedalPictureOf(int.Parse(tier.Places)) },
            _ => placesLabel,
        };
    }

    static SpInfoItem MakeCell(GoodsGet good)
    {
        SpInfoItem cell = new() { Width = 104, Height = 96 };
        cell.SetItem(good);
        return cell;
    }
}
