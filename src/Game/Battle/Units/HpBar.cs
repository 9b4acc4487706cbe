using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The health bar over a unit. It also keeps the share of health that rules read. It is seen for a moment after each blow and heal, also
/// when that is too little to move it.
/// </summary>
public sealed class HpBar : FollowTarget
{
    const float F_DisableTime = 0.6f;

    /// <summary>An empty one goes at once: else black bars pile up where many fall.</summary>
    const float EmptyTime = 0.15f;

    /// <summary>Between the head and the bar.</summary>
    const float Gap = 6;

    readonly Bar bar;
    double until;

    HpBar(Bar bar) => this.bar = bar;

    /// <summary>A bar on an object of its own, in the colours of a side.</summary>
    public static HpBar Make(int iteam)
    {
        Node place = new();
        return place.Attach(new HpBar(place.Add(new Bar(iteam == BattleMgr.TEAM_FRIENDLY) { Y = Gap })));
    }

    public float GetValue() => bar.Value;

    public void SetValue(float fvalue) => (bar.Value, until) = (fvalue, Clock.Time + (fvalue > 0 ? F_DisableTime : EmptyTime));

    protected override void OnAfterFrame()
    {
        var isShown = Clock.Time < until;
        bar.Alpha = isShown ? 1 : 0;
        if (isShown)
            base.OnAfterFrame();
    }

    sealed class Bar(bool isFriend) : Node
    {
        const float Long = 34, High = 5, Rim = 1.5f;

        public float Value { get; set => Redraw(ref field, value); } = 1;

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            var r = Zone.Around(0, 0, Long, High);
            canvas.DrawRoundRect(SKRect.Inflate(r, Rim, Rim), 3, 3, Ink.Paint(Tone.Abyss.Fade(0.85f * alpha)));
            r.Right = r.Left + Long * Value;
            canvas.Fill(r, (!isFriend ? Tone.Alarm : Value < 0.4f ? Tone.Gold : Tone.Gain).Fade(alpha));
        }
    }
}
