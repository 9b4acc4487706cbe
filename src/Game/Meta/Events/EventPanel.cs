/*
 * Lists event cards in a scrolling column, with a note in its place when there are none. Show
 * replaces the whole list, while MarkSeen and HasNotices change single parts of what is already
 * there. The panel opens and closes nothing itself: its buttons run the actions given to the
 * constructor.
 */
using Engine;

namespace Game;

/// <summary>The list of all running events.</summary>
public sealed class EventPanel : Node
{
    /// <summary><c>Edge</c> leaves room for the frames of the cards, which the scroll view would cut off.</summary>
    const float Head = 110, Edge = 2;

    readonly Column list = new() { Gap = 16, Margin = Edge };
    readonly Scroll view;
    readonly Button notices = new() { Right = 20, Top = 22, Width = 180, Height = 58, Hue = Hue.Slate, Key = "setting_notice", Active = false };
    readonly EmptyList emptyNote = new("menu_event", "event_none");

    public EventPanel(Action close, Action openNotices)
    {
        Fill = 0;
        notices.OnClick = openNotices;
        // The view reaches 2 further out on each side and the margin of the list takes that back,
        // so the cards still begin at 14 + 2 = 16.
        view = new() { Left = 16 - Edge, Right = 16 - Edge, Top = Head - Edge, Bottom = 16 - Edge, Children = [list] };
        Children =
        [
            new NightSky(), view, emptyNote,
            new HexButton { Left = 20, Top = 20, Sign = HexButton.Back, OnClick = close },
            new Label { Left = 96, Top = 30, Key = "all_event", Style = TextStyle.Title, MaxWidth = 380 }, notices,
        ];
    }

    public bool HasNotices
    {
        get => notices.Active;
        set => notices.Active = value;
    }

    public void Show(IEnumerable<EventItem> events)
    {
        list.RemoveChildren();
        foreach (var item in events)
            list.Add(item);
        // Counted after the loop, as the sequence may turn out to be empty.
        emptyNote.Active = list.Children.Count == 0;
        view.ToStart();
    }

    public void MarkSeen(jEventData eventData)
    {
        foreach (var item in list.Children.OfType<EventItem>().Where(item => item.Event == eventData))
            item.IsNew = false;
    }
}
