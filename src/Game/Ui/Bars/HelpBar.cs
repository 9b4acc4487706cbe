using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Tips that pass by, one after the other.</summary>
public sealed class HelpBar : Node
{
    const float High = 42, Edge = 26, UnitsASecond = 60;

    readonly Label tip = new() { Style = TextStyle.Small, Color = Tone.Soft, Height = High };
    readonly TweenPosition way = new() { Curve = static share => share };

    public HelpBar(float width)
    {
        (Name, Width, Height) = (nameof(HelpBar), width, High);
        way.OnEnd = ShowRandomText;
        tip.Attach(way);
        Add(new Node { Left = Edge, Right = Edge, Height = High, Clips = true, Children = [tip] });
    }

    /// <summary>Crosses the bar once; the length of the text doesn't change its speed.</summary>
    void ShowRandomText()
    {
        if (DataMgr.helpTexts is not { Length: > 0 } texts)
            return;
        var last = Array.IndexOf(texts, tip.Key);
        tip.Key = texts[last < 0 ? Chance.Range(0, texts.Length) : (last + Chance.Range(1, texts.Length)) % texts.Length]; // never the same twice
        tip.LayoutNow();
        var (room, length) = (Width - 2 * Edge, tip.Width);
        way.From = new((room + length) / 2, 0, 0);
        way.To = -way.From;
        way.Duration = (room + length) / UnitsASecond;
        way.Replay();
    }

    protected override void OnShown()
    {
        if (!way.IsPlaying)
            ShowRandomText();
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Panel(Box, Surface.Chip);
}
