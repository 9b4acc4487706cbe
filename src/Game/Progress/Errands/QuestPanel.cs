using Engine;

namespace Game;

/// <summary>The menu of the errands: the bar for automation, and below it the list.</summary>
public sealed class QuestPanel : Node
{
    /// <summary>Empty space at the end of the list, as the raised button of the open menu covers it.</summary>
    const float EndSpace = 26;

    readonly Scroll view;

    /// <param name="buyLevels">Buys levels; gets the errand and a step of <see cref="QuestItem.Steps"/>.</param>
    /// <param name="startErrand">Starts an errand that waits; gets its index.</param>
    public QuestPanel(IReadOnlyList<QuestItem> items, Action<QuestItem, int> buyLevels, Action<int> startErrand, AutoBar auto)
    {
        Fill = 0;
        Auto = auto;
        RecycledList<QuestCard> list = new() { Make = () => new(buyLevels, startErrand) };
        view = new() { Left = 0, Right = 0, Top = AutoBar.BarHeight + 12, Bottom = 0, Children = [new Column { Gap = 0, Children = [list, new Node { Width = 1, Height = EndSpace }] }] };
        Children = [auto, view];
        list.SetRows(items);
    }

    public AutoBar Auto { get; }

    /// <param name="share">Scroll position: 0 is the beginning of the list, 1 its end.</param>
    public void MoveTo(float share) => view.ScrolledShare = share;
}
