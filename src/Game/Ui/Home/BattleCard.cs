using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The way back to the fight, which went on meanwhile.</summary>
public sealed class BattleCard : Button
{
    readonly Label stage = new() { Left = 92, Top = 12, Width = 200, Height = 28, Style = TextStyle.SmallStrong, Color = Tone.White };

    public BattleCard()
    {
        (Width, Height, Hue) = (300, 84, null);
        Children =
        [
            new Sprite { Left = 14, Width = 64, Height = 64, Picture = "menu_pvp" }, stage,
            new Label { Left = 92, Bottom = 14, Width = 196, Height = 30, Key = "goto_battle", Color = Tone.Gold },
        ];
    }

    protected override void OnShown()
    {
        base.OnShown();
        stage.Text = $"EP{DataMgr.playData.CurWorldmap}  ·  {LocalizationText.GetText("all_stagecur")} {DataMgr.playData.Stage:#,0}";
    }

    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Panel(Box, State is ButtonState.Hover ? Surface.Chosen : Surface.Prize);
}
