using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Shows tips that move through the bar, one after the other.</summary>
public sealed class HelpBar : Node
{
    const float BarHeight = 42, Edge = 14, UnitsASecond = 100;

    readonly Label tip = new() { Style = TextStyle.Small, Color = Palette.Soft, Height = BarHeight };

    readonly TweenPosition crossing = new() { Curve = static share => share };

    public HelpBar(float width)
    {
        (Name, Width, Height) = (nameof(HelpBar), width, BarHeight);
        crossing.OnEnd = ShowRandomText;
        tip.Attach(crossing);
        Add(new SoftClip { Left = Edge, Right = Edge, Height = BarHeight, Children = [tip] });
    }

    /// <summary>Lets a random tip cross the bar once, at the same speed whatever its length.</summary>
    void ShowRandomText()
    {
        var texts = DataMgr.helpTexts;
        if (texts is null or [])
            return;
        var previous = Array.IndexOf(texts, tip.Key);
        var next = previous < 0
            ? GameRandom.Range(0, texts.Length)
            : (previous + GameRandom.Range(1, texts.Length)) % texts.Length; // never the same tip twice in a row
        tip.Key = texts[next];
        tip.LayoutNow();
        var distance = Width - 2 * Edge + tip.Width;
        crossing.From = new(distance / 2, 0, 0);
        crossing.To = -crossing.From;
        crossing.Duration = distance / UnitsASecond;
        crossing.Replay();
    }

    protected override void OnShown()
    {
        if (!crossing.IsPlaying)
            ShowRandomText();
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Panel(Box, Surface.Chip);

    /// <summary>Clips the tip with soft edges, so that letters aren't cut through.</summary>
    sealed class SoftClip : Node
    {
        const float EdgeWidth = 24;

        /// <summary>Made once: its size never changes.</summary>
        SKPaint? mask;

        SKPaint Mask => mask ??= new()
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreateLinearGradient(
                new(Box.Left, 0), new(Box.Right, 0), [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent],
                [0, EdgeWidth / Width, 1 - EdgeWidth / Width, 1], SKShaderTileMode.Clamp),
        };

        protected override void DrawChildren(SKCanvas canvas, float alpha)
        {
            canvas.SaveLayer(Box, null);
            base.DrawChildren(canvas, alpha);
            canvas.DrawRect(Box, Mask);
            canvas.Restore();
        }

        protected override void OnRemoved() => mask?.Dispose();
    }
}
