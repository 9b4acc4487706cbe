using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows the texts of a story, at the bottom of the screen. While it is shown, a touch anywhere turns the page.</summary>
public class StoryWindow : Panel, ITouch
{
    readonly Panel plate;
    readonly Label speaker, text;
    readonly TweenAlpha appearing;

    public StoryWindow()
    {
        Left = Theme.Margin;
        Right = Theme.Margin;
        Bottom = 40;
        Height = 240;
        Surface = Surface.Window;
        Cut = Theme.CutWindow;
        Active = false;
        text = Add(new Label { Left = 36, Right = 36, Top = 44, Bottom = 36, Lines = 5, Style = TextStyle.Heading with { Bold = false } });
        plate = Add(new Panel { Left = 24, Top = -26, Width = 260, Height = 52, Surface = Surface.Card });
        speaker = plate.Add(new Label { Left = 16, Right = 16, Top = 0, Bottom = 0, Align = Align.Centre, Color = Palette.Gold });
        appearing = text.Attach(new TweenAlpha { From = 0, Duration = 0.2f });
    }

    public bool IsUsable { get; set; } = true;

    public Action? OnClick { get; set; }

    public string Speaker
    {
        get => speaker.Text;
        set
        {
            speaker.Text = value;
            plate.Active = value != "";
        }
    }

    public string Text
    {
        get => text.Text;
        set
        {
            text.Text = value;
            appearing.Replay();
        }
    }

    /// <summary>Draws an arrow in the lower right corner, for the touch that turns the page.</summary>
    protected override void DrawOver(SKCanvas canvas, float alpha) => canvas.Sign(Box.Right - 34, Box.Bottom - 26, "M-9 -5 L0 4 L9 -5", width: 4);

    public override bool Contains(Vector3 point) => true;

    public void Click() => OnClick?.Invoke();
}
