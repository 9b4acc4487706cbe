using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A land on the map. One that was reached can be chosen for the next evening.</summary>
public sealed class WorldmapItem : Button
{
    public const float Size = 186;

    readonly Sprite land = new() { Fill = 0, Atlas = DataMgr.Instance.GetAtlasWorldmapImg() };
    readonly Sprite mark = new() { Top = -20, Width = 52, Height = 52, Picture = "icon_dealer" }, lantern;
    readonly Column words;
    readonly Label number = new() { Top = 38, Room = 120, Style = TextStyle.HudSmall };
    readonly Label name = new() { Lines = 2, Align = Align.Centre, Room = 146, Style = new(19, true, 5) }, state = new() { Room = 120, Style = TextStyle.HudSmall };

    public WorldmapItem(int episode, Action<int> choose)
    {
        Episode = episode;
        number.Text = LocalizationText.GetText("episode_number", episode + 1);
        (Width, Height, Hue) = (Size * 0.9f, Size, null);
        OnClick = () => choose(episode + 1);
        lantern = new() { Top = -20, Width = 52, Height = 52, Pivot = new(0.5f, 1), Picture = "menu_lantern", Components = [new Swing(8, episode * 2)] };
        Children = [land, number, words = new() { Gap = -3, Children = [name, state] }, mark, lantern];
    }

    /// <summary>Counted from 0.</summary>
    int Episode { get; }

    bool isCurrent, isKnown;

    /// <summary>Shows how far the player is: here, been there, not yet, or not for anybody.</summary>
    public void SetInfo()
    {
        var player = DataMgr.playData;
        var exists = Episode < DataMgr.MaxWorld;
        (isKnown, isCurrent) = (exists && Episode < player.MaxWorldmap, Episode == player.CurWorldmap - 1);
        land.Picture = isKnown ? $"{Episode}" : "gray";
        words.Bottom = isKnown ? 32 : 12; // a lock hangs in the middle of the others
        (mark.Active, lantern.Active) = (isCurrent, isKnown && !isCurrent);
        number.Color = name.Color = isKnown ? Tone.White : Tone.Muted;
        if (isKnown)
            name.Key = $"episode{Episode:000}";
        else if (exists)
            name.Text = "???";
        else
            name.Key = "worldmap_soon";
        (state.Key, state.Color) = (isCurrent ? "all_going" : isKnown ? "all_go" : "", isCurrent ? Tone.Cyan : Tone.Gold);
        IsEnabled = isKnown && !isCurrent;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep((isCurrent, isKnown), Box, 30, static (canvas, r, state) =>
    {
        var (isCurrent, isKnown) = state;
        using var shape = Form.Hexagon(r.MidX, r.MidY, r.Height + 6, 12);
        canvas.Blur(shape, isCurrent ? Tone.Cyan.Fade(0.9f) : isKnown ? Tone.Gold.Fade(0.4f) : Tone.Abyss.Fade(0.7f), isCurrent ? 15 : 10);
    });
}
