using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Keeps the player from the game below a story, and darkens it. A battle that he can see there stays nearly bright.</summary>
public sealed class StoryShade : Cover
{
    /// <summary>How much the game is darkened.</summary>
    const float Dark = 0.68f;
    /// <summary>How much a battle is darkened at most.</summary>
    const float BattleDark = 0.2f;

    /// <summary>Height of the battle view at the upper edge of the screen; 0 when no battle is shown.</summary>
    public float BattleHeight { get; set => SetAndRedraw(ref field, value); }

    protected override void Draw(SKCanvas canvas, float alpha) => Paint(canvas, Box, BattleHeight, Dark * alpha);

    /// <param name="battleHeight">As in <see cref="BattleHeight"/>.</param>
    internal static void Paint(SKCanvas canvas, SKRect all, float battleHeight, float dark)
    {
        var battleBottom = all.Top + battleHeight;
        if (battleHeight > 0)
            canvas.Fill(all with { Bottom = battleBottom }, Palette.Abyss.Fade(Math.Min(dark, BattleDark)));
        canvas.Fill(all with { Top = battleBottom }, Palette.Abyss.Fade(dark));
    }
}
