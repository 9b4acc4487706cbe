using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Keeps the player from the game below a story, and darkens it. A battle that he can see there stays nearly bright.</summary>
public sealed class StoryShade : Cover
{
    /// <summary>How much the game is darkened, and how much a battle at most.</summary>
    const float Dark = 0.68f, BattleDark = 0.2f;

    /// <summary>Height of the battle view at the upper edge of the screen; 0 when no battle is shown.</summary>
    public float Battle { get; set => Redraw(ref field, value); }

    protected override void Draw(SKCanvas canvas, float alpha) => Paint(canvas, Box, Battle, Dark * alpha);

    /// <param name="battle">The height of the battle view, as in <see cref="Battle"/>.</param>
    internal static void Paint(SKCanvas canvas, SKRect all, float battle, float dark)
    {
        var edge = all.Top + battle;
        if (battle > 0)
            canvas.Fill(all with { Bottom = edge }, Palette.Abyss.Fade(Math.Min(dark, BattleDark)));
        canvas.Fill(all with { Top = edge }, Palette.Abyss.Fade(dark));
    }
}
