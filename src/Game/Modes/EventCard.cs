using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The button that opens a mode which runs for a limited time: its name, an icon, and the time that is left. Hidden until the mode is open.</summary>
public sealed class EventCard : Button
{
    readonly Label title = new() { Left = 16, Top = 12, Height = 34, Style = TextStyle.Strong, MaxWidth = 200 };
    readonly Label timeLeft = new() { Left = 16, Bottom = 10, Height = 28, Style = TextStyle.HudSmall, Color = Palette.Gold, MaxWidth = 200 };
    readonly Sprite icon = new() { Right = 12, Width = 92, Height = 92 };
    readonly SKColor light;

    public EventCard(SKColor light)
    {
        this.light = light;
        (Width, Height) = (340, 112);
        Hue = null;
        Active = false;
        Children = [icon, title, timeLeft];
    }

    /// <param name="title">Key of the mode's name.</param>
    /// <param name="atlas">Atlas that has the picture. Null for that of the screens.</param>
    public void Show(string title, Atlas? atlas, string picture) => (this.title.Key, icon.Atlas, icon.Picture) = (title, atlas, picture);

    public string TimeLeft { get => timeLeft.Text; set => timeLeft.Text = value; }

    protected override void Arrange() { } // the children have places of their own

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached(("event card", light, State), Box, border: 14, static (canvas, r, key) =>
    {
        const int Rays = 14;
        var light = key.light;
        var (x, y) = (r.Right - 58, r.MidY); // the middle of the icon, from which the rays come
        using var shape = Shapes.Cut(r, Theme.CutCard);
        canvas.Blur(shape, light.Fade(key.State == ButtonState.Hover ? 0.7f : 0.35f), 6);
        canvas.Fill(shape, Paints.Across(r, Palette.Panel.Mix(light, 0.12f), Palette.Panel.Mix(light, 0.34f), light.Darker(0.12f)));
        canvas.Inside(shape, () =>
        {
            for (var i = 0; i < Rays; i++)
            {
                var turn = i * 360f / Rays;
                using var ray = Shapes.Polygon(0, new(x, y), At(turn), At(turn + 180f / Rays));
                canvas.Fill(ray, Paints.Spot(x, y, 320, light.Lighter(0.5f).Fade(0.5f), light.Fade(0)));
            }
        });
        canvas.Line(shape, 2.4f, Paints.Down(r, light.Lighter(0.6f), light));
        using var frame = Shapes.Cut(Rects.Around(x, y, 98, 98), 15);
        canvas.Fill(frame, light.Lighter(0.3f));

        SKPoint At(float degrees)
        {
            var end = Shapes.Polar(degrees, 760);
            return new(x + end.X, y + end.Y);
        }
    });
}
