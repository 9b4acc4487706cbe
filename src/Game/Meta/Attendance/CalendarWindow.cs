/*
 * Shows 30 days of gifts in rows of five. The cells are created once with the window, and Show
 * fills them again, so it must run before the window is opened to show current data.
 */
using Engine;

namespace Game;

/// <summary>The calendar of a month's gifts. Days already received have a tick.</summary>
public sealed class CalendarWindow : Window
{
    const int InRow = 5, Days = 30;

    readonly SpInfoItem[] days = [.. Enumerable.Range(0, Days).Select(_ => new SpInfoItem { Top = 26, Width = 84, Height = 91, HasDay = true, HasName = true })];

    public CalendarWindow(Action close)
    {
        (Width, Height, Key, OnClose) = (688, 1190, "all_attend", close);
        Children =
        [
            new Panel
            {
                Left = 16, Right = 16, Top = Head, Bottom = 20, Surface = Surface.Well,
                Children = [new Grid { Columns = InRow, Gap = 4, Children = [.. days.Select(day => new Node { Width = 124, Height = 174, Children = [day] })] }],
            },
        ];
    }

    /// <param name="today">The last day received, from 1.</param>
    public void Show(sAttendData[] gifts, int today)
    {
        for (var i = 0; i < Days; i++)
        {
            // A list shorter than 30 doesn't throw here. The cell is set in either case, so no
            // gift of an earlier call stays.
            days[i].SetItem(gifts.ElementAtOrDefault(i) is { } gift ? new(gift.RewType, gift.SubType, gift.RewCnt) : new());
            // Cells count from 0 but days from 1, as today does: cell 0 is day 1.
            days[i].SetHexDay(i + 1, today);
        }
    }
}
