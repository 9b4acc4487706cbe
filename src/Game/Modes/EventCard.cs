using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The button that opens a mode which runs for a limited time: its name, a face, and the time that is left.</summary>
public sealed class EventCard : Button
{
    readonly Label title = new() { Left = 16, Top = 12, Height = 34, Style = TextStyle.Strong, Room = 200 };
    readonly Label left = new() { Left = 16, Bottom = 10, Height = 28, Style = TextStyle.HudSmall, Color = Palette.Gold, Room = 200 };
    readonly Sprite face = new() { Right = 8, Bottom = 6, Width = 100, Height = 100 };
    readonly SKColor light;

    public EventCard(SKColor light)
    {
        (Width, Height, Hue, Active, this.light) = (340, 112, null, false, light);
        Children = [face, title, left];
    }

    public void Show(string title, Atlas? atlas, string picture) => (this.title.Key, face.Atlas, face.Picture) = (title, atlas, picture);

    public string TimeLeft { get => left.Text; set => left.Text = value; }

    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached(("event card", light, State), Box, 14, static (canvas, r, what) =>
    {
        using var shape = Shapes.Cut(r, Theme.CutCard);
        canvas.Blur(shape, what.light.Fade(what.State == ButtonState.Hover ? 0.7f : 0.35f), 6);
        canvas.Fill(shape, Paints.Across(r, what.light.Darker(0.62f), what.light.Darker(0.3f), what.light));
        canvas.Line(shape, 2.4f, Paints.Down(r, what.light.Lighter(0.6f), what.light));
    });
}
