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
    readonly Sprite sprSkillCover = new() { Fill = 0, From = Side.Bottom, Art = static (canvas, r) => canvas.Fill(Shape(r), Palette.Abyss.Fade(0.64f)) };
    readonly Sprite glow = new() { Fill = -10, Art = static (canvas, r) => canvas.Blur(Shape(r.Grow(-10)), Palette.Cyan.Fade(0.5f), 7) };
    readonly Bar sprSkillUseTime = new() { Left = 6, Right = 6, Bottom = 5, Height = 9, Color = Palette.Gain };
    readonly Label lblSkillTime = new() { Style = new(24, Outline: 6), Color = Palette.White };
    readonly Sprite plus = new() { Width = 20, Height = 20, Scale = new(1.7f), Alpha = 0.8f, Art = static (canvas, r) => canvas.Sign(r.MidX, r.MidY, HexButton.Plus) };

    /// <summary>Seconds that the label shows.</summary>
    int seconds;

    public SkillButton()
    {
        (Width, Height, Hue) = (Size, Size, null);
        Children = [glow, sprSkillIcon, sprSkillCover, sprSkillUseTime, lblSkillTime, plus];
    }

    /// <param name="skill">-1 for an empty slot.</param>
    public static string PictureOf(int skill) => skill < 0 ? "btn_operskill_e" : Global.arStr_IconSkillbtnicon[skill];

    static SKPath Shape(SKRect r) => Shapes.Cut(r.Grow(-2), Cut, 4);

    /// <param name="skill">Row of the skill, -1 for an empty slot.</param>
    /// <param name="reuse">Seconds left of <paramref name="fullReuse"/>.</param>
    /// <param name="use">Seconds left of <paramref name="fullUse"/>.</param>
    /// <param name="isAvail">Whether the battle allows skills at the moment.</param>
    public void Show(int skill, float reuse, float fullReuse, float use, float fullUse, bool isAvail)
    {
        sprSkillIcon.Picture = PictureOf(skill);
        plus.Active = skill < 0;
        IsEnabled = reuse == 0;
        if (reuse > 0)
            sprSkillCover.Part = reuse / fullReuse;
        else
            sprSkillCover.Part = isAvail ? 0 : 1;
        glow.Active = skill >= 0 && reuse == 0 && isAvail;
        (sprSkillUseTime.Active, sprSkillUseTime.Value) = (use > 0, use / fullUse);
        var left = (int)(reuse + RoundUp);
        if (left == seconds)
            return;
        seconds = left;
        lblSkillTime.Text = left > 0 ? StringMgr.GetTimeStringMin(left) : "";
    }
}
