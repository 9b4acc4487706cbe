using Engine;

namespace Game;

/// <summary>The banner on the home screen. It shows the events in turn; a press opens their list.</summary>
public sealed class EventBanner : Button
{
    const float SecondsEach = 3;

    readonly Sprite picture = new() { Fill = 0 };
    readonly Label name = new() { Left = 16, Top = 33, Width = 162, Height = 40, Lines = 2, Align = Align.Left, Style = TextStyle.Hud };
    (string Name, Image? Picture)[] events = [];
    int shownIndex;
    double shownSince;

    public EventBanner(Action open)
    {
        Name = "menu_event"; // GameUIMgr.MarkHome finds it by this name
        (Right, Top, Width, Height) = (16, 654, 300, 78);
        (Hue, Active, OnClick) = (null, false, open);
        Children = [new Panel { Fill = 0, Surface = Surface.Card, Rim = Palette.Gold,
            Children = [picture, new Label { Left = 16, Top = 5, Width = 180, Height = 24, Key = "all_event", Style = TextStyle.HudSmall, Color = Palette.Gold }, name] }];
    }

    public void Show((string Name, Image? Picture)[] events)
    {
        this.events = events;
        Active = events.Length > 0;
        if (Active)
            Show(0);
    }

    void Show(int index)
    {
        (shownIndex, shownSince) = (index, Clock.RealTime);
        (name.Key, picture.Image) = events[index];
    }

    protected override void OnMotion() // OnFrame would miss the frame in which the back key leads home
    {
        if (Clock.RealTime >= shownSince + SecondsEach)
            Show((shownIndex + 1) % events.Length);
    }

    protected override void Arrange() { } // the children have places of their own
}
