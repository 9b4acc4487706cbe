/*
 * Lists the account's bonuses and records as pairs of a label key and a function for the value.
 * The pages are built once for the class, while Show runs the functions of one page and fills the
 * column with new lines. The constructor makes only the tabs and an empty column, so Show has to
 * be called before there is anything to read.
 */
using Engine;

namespace Game;

/// <summary>The window of the account's bonuses, with a tab each for relics, abilities and records.</summary>
public sealed class BonusWindow : Window
{
    const float ContentWidth = 624;

    public const int RelicTab = 0;

    static readonly string[] TabKeys = ["all_relic", "char_abil", "all_record"];

    /// <summary>
    /// Has to stand above Pages: static fields are initialised in the order of the text, and Pages
    /// would otherwise take null as its last page.
    /// </summary>
    static readonly (string Key, Func<string> Text)[] Records =
    [
        ("all_beststage", () => Numbers.Text($"{DataMgr.playData.StageBest:#,0}")),
        ("all_accumcube", () => (DataMgr.playData.GameReinPoint + DataMgr.playData.UseReinPoint).ToStringFormat(0)),
        ("all_accumrein", () => Numbers.Text($"{DataMgr.playData.ReinCount:#,0}")),
        ("all_maxoffstage", () => Numbers.Text($"{DataMgr.CalcLimitOffStage(DataMgr.playData.CurWorldmap):#,0}")),
    ];

    /// <summary>
    /// Indexed by the number of the tab, so the order has to match TabKeys and RelicTab.
    /// </summary>
    static readonly (string Key, Func<string> Text)[][] Pages =
    [
        [.. BonusLine.All.Where(line => line.Relics != null).Select(line => Bonus(line, line.Relics!))],
        [.. BonusLine.All.Select(line => Bonus(line, line.Abilities))],
        Records,
    ];

    static (string Key, Func<string> Text) Bonus(BonusLine line, Func<float> source) => (line.Key, () => line.Text(source));

    readonly Tab[] tabs;
    readonly Column lines = new() { Gap = 6, Margin = 4 };
    readonly Scroll view;

    public BonusWindow(Action close)
    {
        (Width, Height, Key, OnClose) = (672, 1000, "all_detailinfo", close);
        tabs = [.. TabKeys.Select((key, tab) => new Tab { Width = 200, Height = 62, Key = key, OnClick = () => Show(tab) })];
        Children =
        [
            new Row { Top = Head + 6, Gap = 12, Children = tabs },
            view = new() { Top = Head + 80, Bottom = 24, Width = ContentWidth, Children = [lines] },
        ];
    }

    /// <summary>Shows a tab. The values are computed each time.</summary>
    public void Show(int page)
    {
        // The chosen tab is disabled, so pressing it again doesn't rebuild the page.
        foreach (var (i, tab) in tabs.Index())
            (tab.IsChosen, tab.IsEnabled) = (i == page, i != page);
        lines.RemoveChildren();
        foreach (var (key, text) in Pages[page])
            lines.Add(new ValueLine(key, ContentWidth - 12, text()));
        view.ToStart();
    }
}
