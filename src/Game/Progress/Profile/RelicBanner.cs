/*
 * Show compares the bonuses that relics give now with those it last laid out. If the set is the
 * same, it only rewrites the values; otherwise it rebuilds the grid and recalculates the height.
 * The lower edge stays fixed, so the panel grows upwards.
 */
using Engine;

namespace Game;

/// <summary>The summary of all relics' bonuses above their list. Without any relic it explains what they are good for.</summary>
public sealed class RelicBanner : Panel
{
    /// <summary>
    /// LineHeight is a ValueLine's height of 50 plus the grid's gap of 4.
    /// </summary>
    const float ContentWidth = 336, LineHeight = 54, HeaderHeight = 54, MaxRows = 6, ExplanationHeight = 118;

    /// <summary>Its lower edge, just above the menu's name.</summary>
    static float LowerEdge => GameUIMgr.MenuTop - 174;

    readonly Grid lines = new() { Columns = 2, Gap = 4, Margin = 4 };
    readonly Node explanation;
    BonusLine[]? shownLines;

    public RelicBanner()
    {
        (Width, Surface) = (Theme.Width - 2 * Theme.Margin, Surface.Toast with { IsPointed = false });
        explanation = new()
        {
            Left = 20,
            Right = 20,
            Top = HeaderHeight,
            Height = ExplanationHeight - 14,
            Children =
            [
                new Sprite { Left = 0, Width = 96, Height = 96, Picture = "menu_relic" },
                new Label { Left = 116, Right = 0, Height = 96, Lines = 3, Align = Align.Left, Key = "help_acstac3", Color = Palette.Soft },
            ],
        };
        Children =
        [
            new Label { Top = 12, Key = "all_relicefc", Style = TextStyle.Heading, Color = Palette.Gold },
            new Scroll { Left = 4, Right = 4, Top = HeaderHeight, Bottom = 8, Children = [lines] },
            explanation,
        ];
    }

    /// <summary>Shows the bonuses that at least one relic gives.</summary>
    public void Show()
    {
        // A line whose Relics is null fails this comparison too, which is why Relics! is valid
        // below.
        BonusLine[] newLines = [.. BonusLine.All.Where(line => line.Relics?.Invoke() > 0)];
        if (shownLines != null && newLines.SequenceEqual(shownLines))
        {
            // Pairing by position works because the grid's children were added in the order of
            // shownLines.
            foreach (var (line, shown) in shownLines.Zip(lines.Children.Cast<ValueLine>()))
                shown.Text = line.Text(line.Relics!);
            return;
        }
        shownLines = newLines;
        lines.RemoveChildren();
        foreach (var line in shownLines)
            lines.Add(new ValueLine(line.Key, ContentWidth, line.Text(line.Relics!)));
        explanation.Active = shownLines.Length == 0;
        // Two columns, rounded up: 5 bonuses need 3 rows, so the height is 54 + 3 * 54 + 12 = 228.
        // More than 12 bonuses stay at 6 rows and scroll.
        var rows = Math.Min(MaxRows, (shownLines.Length + 1) / 2);
        Height = HeaderHeight + (explanation.Active ? ExplanationHeight : LineHeight * rows + 12);
        Top = LowerEdge - Height;
    }

    protected override void OnReshaped() => Top = LowerEdge - Height;
}
