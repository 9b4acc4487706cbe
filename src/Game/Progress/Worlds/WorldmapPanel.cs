/*
 * Shows the world maps as tiles on a tall, scrolling sea, with a fixed title above and a bar with
 * the present run's progress below. PlaceOf is the one source of positions: the constructor places
 * the tiles by it, OnReshaped derives the height of the sea, and DrawSea puts glows and road under
 * the tiles. The constructor only builds the nodes, so Show has to be called at each opening to
 * fill in the player's state.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The map screen: all world maps along a road, and below them the player's progress in the present one.</summary>
public sealed class WorldmapPanel : Node
{
    const float TopBarHeight = 110, BottomBarHeight = 150;

    /// <summary>Centres of the world maps, measured from the bar below. Further ones repeat the same positions higher up.</summary>
    static readonly (float X, float Up)[] Places = [(-190, 120), (70, 200), (226, 360), (-30, 424), (-232, 560), (-4, 680), (224, 782), (-38, 902)];

    /// <summary>
    /// The index is that of DataMgr.worldDataList, from 0. The player's world map numbers start at
    /// 1, hence each "- 1" below.
    /// </summary>
    readonly WorldmapItem[] lands;
    readonly Sprite sea;
    readonly Scroll view;
    readonly Label wonLands = new() { Right = 32, Top = 34, Style = TextStyle.Heading, Color = Palette.Gold };
    readonly Label episode = new() { Left = 112, Top = 18, MaxWidth = 340 };
    readonly Label boss = new() { Left = 112, Top = 84, MaxWidth = 340, Style = TextStyle.Small, Color = Palette.Soft };
    readonly Bar progress = new() { Left = 112, Top = 50, Width = 340, Height = 26 };

    /// <param name="choose">Gets the number of a world map, from 1.</param>
    public WorldmapPanel(Action<int> choose, Action close)
    {
        Fill = 0;
        lands = [.. DataMgr.worldDataList.Select((_, i) => new WorldmapItem(i, choose))];
        // Both lands and sea must be set before the next call, which computes the size of the sea
        // from the number of lands.
        sea = new() { Art = DrawSea };
        OnReshaped();
        foreach (var (i, land) in lands.Index())
        {
            // PlaceOf gives the centre, but Bottom is the lower edge, so half a tile is taken off:
            // the first one has its centre at 150 + 120 = 270 and its edge at 159.
            var (x, up) = PlaceOf(i);
            (land.X, land.Bottom) = (x, up - WorldmapItem.Size / 2);
            sea.Add(land);
        }
        view = new() { Fill = 0, Children = [sea] };
        Children =
        [
            new NightSky(), view, new Sprite { Left = 0, Right = 0, Top = 0, Height = TopBarHeight + 40, Art = ShadeTop }, new Sprite { Left = 0, Right = 0, Bottom = 0, Height = BottomBarHeight, Art = ShadeBottom },
            new HexButton { Name = LessonButtons.MapBack, Left = 20, Top = 20, Sign = HexButton.Back, OnClick = close },
            new Label { Left = 96, Top = 30, Key = "worldmap_title", Style = TextStyle.Title, MaxWidth = 420 }, wonLands,
            new Panel
            {
                Left = Theme.Margin,
                Right = Theme.Margin,
                Bottom = Theme.Margin,
                Height = BottomBarHeight - 26,
                Surface = Surface.Window,
                Children =
                [
                    new Sprite { Left = 20, Width = 76, Height = 76, Picture = "menu_story" }, episode, progress, boss,
                    new Button { Right = 16, Width = 196, Height = 82, Hue = Hue.Gold, Key = "worldmap_on", OnClick = () => choose(DataMgr.playData.CurWorldmap) },
                ],
            },
        ];
    }

    protected override void OnReshaped()
    {
        // Needs at least one world map. With eight, the last centre is at 1052, and 100 of room
        // and the top bar make 1262.
        var heightWithAllLands = PlaceOf(lands.Length - 1).Up + 100 + TopBarHeight;
        sea.Width = World.Width;
        // Never lower than the screen, so that a few world maps still leave no empty strip.
        sea.Height = MathF.Max(heightWithAllLands, World.Height);
    }

    static (float X, float Up) PlaceOf(int land)
    {
        // Land 9 takes place 1 in the second repetition: x is 70, and up is 150 + 200 + 942 =
        // 1292. The extra 40 keeps the first land of a repetition clear of the last one before it.
        var (x, up) = Places[land % Places.Length];
        var repetition = land / Places.Length;
        return (x, BottomBarHeight + up + repetition * (Places[^1].Up + 40));
    }

    /// <summary>Shades the map behind the title and the bar.</summary>
    static void ShadeTop(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Down(r, Palette.Midnight, Palette.Midnight.Fade(0.9f), Palette.Midnight.Fade(0)));

    static void ShadeBottom(SKCanvas canvas, SKRect r) => canvas.Fill(r, Paints.Down(r, Palette.Midnight.Fade(0), Palette.Midnight));

    public void Show()
    {
        var player = DataMgr.playData;
        foreach (var land in lands)
            land.SetInfo();
        var lastStage = DataMgr.worldDataList[player.CurWorldmap - 1].MaxStage;
        var bossInterval = DataMgr.constData.STAGE_UnitBoss;
        // The division drops the remainder, so a player standing on a boss stage sees the one
        // after it: with an interval of 10, stage 9 gives 10 and stage 10 gives 20. The last stage
        // is the upper limit.
        var nextBoss = Math.Min((player.Stage / bossInterval + 1) * bossInterval, lastStage);
        wonLands.Text = LocalizationText.GetText("worldmap_lit", DataMgr.stageDatas.Count(map => map.AllClear));
        episode.Text = LocalizationText.GetText("episode_named", player.CurWorldmap, LocalizationText.GetText($"episode{player.CurWorldmap - 1:000}"));
        // Without the cast this would be a division of whole numbers, and the bar would stay empty
        // until the last stage.
        progress.Value = (float)player.Stage / lastStage;
        progress.Text = Numbers.Text($"{player.Stage:#,0} / {lastStage:#,0}");
        boss.Text = LocalizationText.GetText("worldmap_boss", Numbers.Text($"{nextBoss:#,0}"));
        // The glows and the road depend on MaxWorldmap, which may have grown since the sea was
        // last drawn.
        sea.RedrawArt();
        // Scrolls to the present world map, a little above the middle of the screen.
        var fromTop = sea.Height - PlaceOf(player.CurWorldmap - 1).Up;
        // A share of the distance that can be scrolled. With a sea of 2000, a screen of 1200 and a
        // centre 1000 from the top, it is (1000 - 480) / 800 = 0.65. The 1 prevents a division by
        // zero when the sea is just as high as the screen.
        view.ScrolledShare = (fromTop - World.Height * 0.4f) / MathF.Max(1, sea.Height - World.Height);
    }

    /// <summary>The background: waves, the road, and a glow around each world map, golden where the player has been.</summary>
    void DrawSea(SKCanvas canvas, SKRect r)
    {
        var wave = Shapes.Svg("M-60 0 Q-30 -14 0 -3 Q30 -16 60 0 Q30 6 0 2 Q-30 7 -60 0 Z");
        for (var i = 0; i * 39 < r.Height; i++) // one every 39 pixels, scattered to the sides and in three sizes
        {
            // The remainder scatters the waves without random numbers, so each redraw gives the
            // same picture.
            var x = r.Left + i * 223 % r.Width;
            var size = 0.7f + i % 3 * 0.2f;
            canvas.At(x, r.Top + i * 39, size, () => canvas.Fill(wave, Palette.Edge.Fade(0.13f)));
        }
        // A count, so the lands with an index below it have been reached.
        var reached = DataMgr.playData.MaxWorldmap;
        for (var i = 0; i < lands.Length; i++)
        {
            var at = CentreOf(i);
            if (i < reached)
                canvas.Glow(at.X, at.Y, 260, Palette.Amber, 0.34f);
            else
                canvas.Glow(at.X, at.Y, 190, Palette.Edge, 0.2f);
        }
        // One road fewer than lands. A road is golden only if its further end is reached: with 3
        // reached, those from 0 to 1 and from 1 to 2.
        for (var i = 0; i < lands.Length - 1; i++)
        {
            var bend = i % 2 == 0 ? 26 : -26;
            DrawRoad(canvas, CentreOf(i), CentreOf(i + 1), bend, i + 1 < reached ? Palette.Gold : Palette.Edge.Fade(0.4f));
        }

        // Turns a height above the lower edge into a y that counts downwards, so the glow lies
        // right behind its tile.
        SKPoint CentreOf(int land)
        {
            var (x, up) = PlaceOf(land);
            return new(r.MidX + x, r.Bottom - up);
        }
    }

    static void DrawRoad(SKCanvas canvas, SKPoint from, SKPoint to, float bend, SKColor color)
    {
        // Draws eleven dots and leaves out both ends, which lie under the centres of the tiles.
        for (var step = 1; step < 12; step++)
        {
            // The sine is 0 at both ends and 1 at step 6, so the road meets both centres and is
            // shifted by the full bend halfway.
            var t = step / 12f;
            var x = from.X + (to.X - from.X) * t;
            var y = from.Y + (to.Y - from.Y) * t + MathF.Sin(t * MathF.PI) * bend;
            using var dot = Shapes.Hexagon(x, y, 10, 1.5f);
            canvas.Fill(dot, color);
        }
    }
}
