using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The health bar over a unit, which is shown for a moment after each hit and heal. It also keeps the share of health that rules read.</summary>
public sealed class HpBar : FollowTarget
{
    /// <summary>Seconds for which the bar is shown.</summary>
    const float F_DisableTime = 0.6f;

    /// <summary>Seconds for which an empty bar is shown. Short, otherwise black bars pile up where many units die.</summary>
    const float EmptyTime = 0.15f;

    /// <summary>Distance between the head and the bar.</summary>
    const float Gap = 6;

    readonly Bar bar;
    double shownUntil;

    HpBar(Bar bar) => this.bar = bar;

    public static HpBar Make(int iteam)
    {
        Node node = new();
        var bar = node.Add(new Bar(isFriend: iteam == BattleMgr.TEAM_FRIENDLY) { Y = Gap });
        return node.Attach(new HpBar(bar));
    }

    public float GetValue() => bar.Value;

    public void SetValue(float fvalue)
    {
        bar.Value = fvalue;
        shownUntil = Clock.Time + (fvalue > 0 ? F_DisableTime : EmptyTime);
    }

    protected override void OnAfterFrame()
    {
        var isShown = Clock.Time < shownUntil;
        bar.Alpha = isShown ? 1 : 0;
        if (isShown)
            base.OnAfterFrame();
    }

    sealed class Bar(bool isFriend) : Node
    {
        const float BarWidth = 34, BarHeight = 5, Rim = 1.5f;

        const float LowHealth = 0.4f;

        public float Value { get; set => SetAndRedraw(ref field, value); } = 1;

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            var r = Rects.Around(0, 0, BarWidth, BarHeight);
            canvas.DrawRoundRect(SKRect.Inflate(r, Rim, Rim), 3, 3, Paints.Paint(Palette.Abyss.Fade(0.85f * alpha)));
            r.Right = r.Left + BarWidth * Value;
            var friendColor = Value < LowHealth ? Palette.Gold : Palette.Gain;
            canvas.Fill(r, (isFriend ? friendColor : Palette.Alarm).Fade(alpha));
        }
    }
}
