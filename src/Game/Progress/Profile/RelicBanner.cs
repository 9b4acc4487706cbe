using Engine;

namespace Game;

/// <summary>What all relics give together, over the land above their list.</summary>
public sealed class RelicBanner : Panel
{
    const float Wide = 336, Line = 54, Head = 54, Most = 6;

    /// <summary>Its foot, just above the name of the menu.</summary>
    const float Foot = 404;

    readonly Grid lines = new() { Columns = 2, Gap = 4, Margin = 4 };
    BonusLine[]? given;

    public RelicBanner()
    {
        (Left, Right, Surface) = (Theme.Margin, Theme.Margin, Surface.Toast with { IsPointed = false });
        Children =
        [
            new Label { Top = 12, Key = "all_relicefc", Style = TextStyle.Heading, Color = Tone.Gold },
            new Scroll { Left = 4, Right = 4, Top = Head, Bottom = 8, Children = [lines] },
        ];
    }

    /// <summary>What no relic gives is of no interest here.</summary>
    public void Show()
    {
        BonusLine[] now = [.. BonusLine.All.Where(line => line.Relics?.Invoke() > 0)];
        if (given != null && now.SequenceEqual(given))
        {
            foreach (var (line, shown) in given.Zip(lines.Children.Cast<ValueLine>()))
                shown.Text = line.Text(line.Relics!);
            return;
        }
        given = now;
        lines.RemoveChildren();
        foreach (var line in given)
            lines.Add(new ValueLine(line.Name, Wide, line.Text(line.Relics!)));
        Height = Head + Line * Math.Min(Most, (given.Length + 1) / 2) + 12;
        (Top, Active) = (Foot - Height, given.Length > 0);
    }
}
