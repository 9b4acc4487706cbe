/*
 * Compares the player's world and stage with the pair last written on every frame, and builds the
 * text anew only when either differs. The panel behind it follows the button's state.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The button that leads from the home screen back to the battle.</summary>
public sealed class BattleCard : Button
{
    readonly Label stage = new() { Left = 92, Top = 12, Width = 188, Height = 28, Style = TextStyle.SmallStrong, Color = Palette.White };

    (int World, long Stage) shown;

    public BattleCard()
    {
        (Width, Height) = (300, 84);
        Hue = null;
        Children =
        [
            new Sprite { Left = 14, Width = 64, Height = 64, Picture = "menu_pvp" }, stage,
            new Label { Left = 92, Bottom = 14, Width = 188, Height = 30, Key = "goto_battle", Color = Palette.Gold },
        ];
    }

    /// <summary>Updates the number of the stage, as the battle goes on.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        var player = DataMgr.playData;
        // The remembered pair starts as (0, 0), so the label stays empty until the world or the
        // stage is something else.
        if (shown == (player.CurWorldmap, player.Stage))
            return;
        shown = (player.CurWorldmap, player.Stage);
        stage.Text = $"{LocalizationText.GetText("episode_short", player.CurWorldmap)}  ·  {LocalizationText.GetText("stage_number", player.Stage)}";
    }

    /// <summary>
    /// Only hovering changes the surface; a pressed card looks like one at rest.
    /// </summary>
    protected override void Draw(SKCanvas canvas, float alpha)
        => canvas.Panel(Box, State is ButtonState.Hover ? Surface.Chosen : Surface.Prize);
}
