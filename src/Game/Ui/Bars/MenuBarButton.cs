using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A menu in the bar at the foot of the screen. That of the open menu stands out, and is disabled.</summary>
public sealed class MenuBarButton : Button
{
    public const float Wide = Theme.Width / 5f;

    static readonly TextStyle Quiet = new(19, true, 4), Chosen = new(21, true, 4);

    readonly Sprite picture, padlock;
    readonly Label name;

    public MenuBarButton(MenuPlace place)
    {
        (Name, Hue, Width, Height) = (place.Picture, null, Wide, MenuBar.High);
        picture = Add(new Sprite { Picture = place.Picture });
        padlock = Add(new Sprite { Picture = "icon_lock", X = 26, Y = 2, Width = 34, Height = 34, Active = false });
        name = Add(new Label { Key = place.Key, Bottom = 8, Width = 134, Align = Align.Centre });
        ShowState();
    }

    /// <summary>Says why the menu isn't open yet.</summary>
    public Action? OnLocked { get; init; }

    public bool IsLocked
    {
        get;
        set
        {
            field = padlock.Active = value;
            ShowState();
        }
    }

    protected override void RunActions()
    {
        if (IsLocked)
            OnLocked?.Invoke();
        else
            base.RunActions();
    }

    protected override void OnState() => ShowState();

    void ShowState()
    {
        var isChosen = State == ButtonState.Disabled;
        picture.Width = picture.Height = isChosen ? 74 : State switch { ButtonState.Hover => 66, ButtonState.Pressed => 58, _ => 62 };
        picture.Y = isChosen ? 26 : 16;
        picture.Alpha = IsLocked ? 0.5f : 1;
        (name.Style, name.Color) = isChosen ? (Chosen, Tone.White) : (Quiet, IsLocked ? Tone.Muted : Tone.Soft);
    }

    /// <summary>The parts keep their places.</summary>
    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (State != ButtonState.Disabled)
            return;
        canvas.Keep("menu stand", Zone.Around(0, -20, 124, 124), 24, static (canvas, r, _) =>
        {
            using var stand = Form.Hexagon(r.MidX, r.MidY, 124, 9);
            canvas.Blur(stand, Tone.Cyan.Fade(0.55f), 10);
            canvas.Fill(stand, Ink.Down(stand.Bounds, Tone.C(0x4A86DA), Tone.C(0x1E3274)));
            canvas.Line(stand, 3, Ink.Down(stand.Bounds, Tone.White, Tone.Cyan.Fade(0.5f)));
        });
    }
}
