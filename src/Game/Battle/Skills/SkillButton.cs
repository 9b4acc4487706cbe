using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Button for a skill of the operator. A dark cover shrinks during the cooldown, and a bar while the skill works.</summary>
sealed class SkillButton : Button
{
    const float Size = 76, Cut = 13;

    /// <summary>Added to seconds, which are then truncated, to round them up.</summary>
    const float RoundUp = 0.99f;

    readonly Sprite sprSkillIcon = new() { Fill = 0 };
    readonly Sprite sprSkillCover = new() { Fill = 0, VisibleFrom = Side.Bottom, Art = static (canvas, r) => canvas.Fill(Shape(r), Palette.Abyss.Fade(0.64f)) };
    readonly Sprite glow = new() { Fill = -10, Art = static (canvas, r) => canvas.Blur(Shape(r.Grow(-10)), Palette.Cyan.Fade(0.5f), 7) };
    readonly Bar sprSkillUseTime = new() { Left = 6, Right = 6, Bottom = 5, Height = 9, Color = Palette.Gain };
    readonly Label lblSkillTime = new() { Style = new(24, Outline: 6), Color = Palette.White };
    readonly Sprite plus = new() { Width = 20, Height = 20, Scale = new(1.7f), Alpha = 0.8f, Art = static (canvas, r) => canvas.Sign(r.MidX, r.MidY, HexButton.Plus) };

    int shownSeconds;

    public SkillButton()
    {
        (Width, Height) = (Size, Size);
        Hue = null;
        Children = [glow, sprSkillIcon, sprSkillCover, sprSkillUseTime, lblSkillTime, plus];
    }

    /// <param name="skill">-1 for an empty slot.</param>
    public static string PictureOf(int skill) => skill < 0 ? "btn_operskill_e" : Global.arStr_IconSkillbtnicon[skill];

    static SKPath Shape(SKRect r) => Shapes.Cut(r.Grow(-2), Cut, 4);

    /// <param name="skill">Row of the skill, -1 for an empty slot.</param>
    /// <param name="reuseLeft">Seconds left of <paramref name="fullReuse"/>.</param>
    /// <param name="useLeft">Seconds left of <paramref name="fullUse"/>.</param>
    /// <param name="isAvail">Whether the battle allows skills at the moment.</param>
    public void Show(int skill, float reuseLeft, float fullReuse, float useLeft, float fullUse, bool isAvail)
    {
        sprSkillIcon.Picture = PictureOf(skill);
        plus.Active = skill < 0;
        IsEnabled = reuseLeft == 0;
        if (reuseLeft > 0)
            sprSkillCover.VisibleShare = reuseLeft / fullReuse;
        else
            sprSkillCover.VisibleShare = isAvail ? 0 : 1;
        glow.Active = skill >= 0 && reuseLeft == 0 && isAvail;
        sprSkillUseTime.Active = useLeft > 0;
        sprSkillUseTime.Value = useLeft / fullUse;
        var secondsLeft = (int)(reuseLeft + RoundUp);
        if (secondsLeft == shownSeconds)
            return;
        shownSeconds = secondsLeft;
        lblSkillTime.Text = secondsLeft > 0 ? StringMgr.GetTimeStringMin(secondsLeft) : "";
    }
}
