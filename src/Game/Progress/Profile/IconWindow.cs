using Engine;

namespace Game;

/// <summary>The window in which the player chooses an icon. The marked one is used after "save".</summary>
public sealed class IconWindow : Window
{
    /// <summary>Number of icons that fit without scrolling.</summary>
    const int VisibleIcons = 20, Columns = 4;

    /// <summary>Distance of the list from the upper and the lower edge of the window.</summary>
    const float ListTop = Head + 206, ListBottom = 132;

    readonly RecycledList<PlayerIconItem> list;
    readonly Scroll view;
    readonly Sprite marked = new() { Top = Head + 12, Width = 126, Height = 140, Atlas = DataMgr.Instance.GetAtlasPlayerIcon() };
    readonly Label name = new() { Top = Head + 158, Style = TextStyle.Heading, Color = Palette.Gold, MaxWidth = 560 };

    public IconWindow(Action<int> choose, Action save, Action close)
    {
        (Width, Key, OnClose) = (640, "opicon_title", close);
        list = new() { Columns = Columns, Make = () => new(choose) };
        view = new() { Top = ListTop, Width = Columns * (PlayerIconItem.Size + Theme.Gap) + 8, Bottom = ListBottom, Children = [list] };
        Children = [new LightRays(300) { Top = Head - 68 }, marked, name, view, new Button { Bottom = 32, Width = 290, Height = 78, Hue = Hue.Gold, Key = "all_save", OnClick = save }];
    }

    public void Show(rPlayerIconData[] icons)
    {
        var allLines = (icons.Length + Columns - 1) / Columns;
        var visibleLines = Math.Clamp(allLines, 1, VisibleIcons / Columns);
        Height = ListTop + visibleLines * (PlayerIconItem.Size + Theme.Gap) + ListBottom;
        list.SetRows(icons);
        view.IsEnabled = icons.Length > VisibleIcons;
    }

    /// <summary>Marks an icon and shows it above the list.</summary>
    /// <param name="index">Index of the icon, -1 for none.</param>
    public void Mark(int index)
    {
        foreach (var (i, icon) in list.Rows.Cast<rPlayerIconData>().Index())
        {
            var isMarked = i == index;
            if (icon.bSelected == isMarked)
                continue;
            icon.bSelected = isMarked;
            list.Update(i);
        }
        var shown = index < 0 ? null : (rPlayerIconData)list.Rows[index];
        name.Text = shown == null ? "" : LocalizationText.GetText(shown.Name);
        marked.Picture = shown?.Path ?? "";
    }
}
