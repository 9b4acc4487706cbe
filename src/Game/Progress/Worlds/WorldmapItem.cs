using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A world map on the map screen. Once reached, it can be chosen for the next run.</summary>
public sealed class WorldmapItem : Button
{
    public const float Size = 222;

    /// <summary>Height of the ribbon with the name, and its distance from the lower edge.</summary>
    const float RibbonHeight = 62, RibbonBottom = 40;

    /// <summary>Difference between the height of the tile and that of the area inside its golden frame.</summary>
    const float FrameSpace = 20;

    readonly Sprite land = new() { Fill = 0, Atlas = DataMgr.Instance.GetAtlasWorldmapImg() };
    readonly Sprite playerMark = new() { Top = -20, Width = 52, Height = 52, Picture = "icon_dealer" }; // crossed swords
    readonly Sprite lantern;
    readonly Label name = new() { Lines = 2, Align = Align.Centre, MaxWidth = 180, Style = new(21, Outline: 5) };

    public WorldmapItem(int worldIndex, Action<int> choose)
    {
        WorldIndex = worldIndex;
        (Width, Height, Hue) = (Size * 0.9f, Size, null);
        OnClick = () => choose(worldIndex + 1);
        lantern = new() { Top = -20, Width = 52, Height = 52, Pivot = new(0.5f, 1), Picture = "menu_lantern", Components = [new Swing(degrees: 8, phase: worldIndex * 2)] };
        Children = [land, new Sprite { Left = 0, Right = 0, Bottom = RibbonBottom, Height = RibbonHeight, Art = DrawRibbon, Children = [name] }, playerMark, lantern];
    }

    int WorldIndex { get; }

    bool isCurrent, isKnown;

    /// <summary>Shows whether the player is here, has been here, hasn't reached it, or whether it doesn't exist yet.</summary>
    public void SetInfo()
    {
        var player = DataMgr.playData;
        var exists = WorldIndex < DataMgr.MaxWorld;
        isKnown = exists && WorldIndex < player.MaxWorldmap;
        isCurrent = WorldIndex == player.CurWorldmap - 1;
        land.Picture = exists ? $"{WorldIndex}" : "gray";
        land.Color = isKnown ? Palette.White : Palette.C(0x646AB4); // not reached: a dark silhouette
        (playerMark.Active, lantern.Active) = (isCurrent, isKnown && !isCurrent);
        name.Color = isKnown ? Palette.White : Palette.Muted;
        if (isKnown)
            name.Key = $"episode{WorldIndex:000}";
        else if (exists)
            name.Text = "???";
        else
            name.Key = "worldmap_soon";
        IsEnabled = isKnown && !isCurrent;
        Redraw();
    }

    static void DrawRibbon(SKCanvas canvas, SKRect r)
    {
        var middleOfTile = r.Bottom + RibbonBottom - Size / 2;
        using var shape = Shapes.Hexagon(r.MidX, middleOfTile, Size - FrameSpace, 12);
        canvas.Inside(shape, () => canvas.Fill(r, Paints.Across(r, Palette.Abyss.Fade(0.6f), Palette.Abyss.Fade(0.85f), Palette.Abyss.Fade(0.6f))));
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached((isCurrent, isKnown), Box, border: 30, static (canvas, r, state) =>
    {
        var (isCurrent, isKnown) = state;
        var glow = isCurrent ? Palette.Cyan.Fade(0.9f)
            : isKnown ? Palette.Gold.Fade(0.4f)
            : Palette.Abyss.Fade(0.7f);
        using var shape = Shapes.Hexagon(r.MidX, r.MidY, r.Height + 6, 12);
        canvas.Blur(shape, glow, isCurrent ? 15 : 10);
    });
}
