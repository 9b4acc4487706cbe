/*
 * Lists sample shots of the moving widgets, each with a function that builds its widget and the
 * size of its picture.
 */
using System.Numerics;
using Engine;

namespace Game;

abstract class MovingWidgetShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("widgets/shockwave", () => new Shockwave(300, Palette.Gold), Width: 640, Height: 640),
        new("widgets/chart", Charts, Width: 700, Height: 360),
        new("widgets/round", () => new Panel
        {
            Width = 400,
            Height = 200,
            Surface = Surface.Card,
            Children = [new LightRays(160) { Components = [new PointMoveCtr(loopTime: 2, Corner(-1, 1), Corner(1, 1), Corner(1, -1), Corner(-1, -1))] }],
        }, Width: 640, Height: 400),
    ];

    /// <summary>
    /// Takes signs: (-1, 1) gives (-200, 100), half the width and height of the 400 by 200 panel.
    /// </summary>
    static Vector3 Corner(int x, int y) => new(x * 200, y * 100, 0);

    static Row Charts() => new() { Gap = 40, Children = [Chart(40, 90, 70, 60, 100), Chart(80, 30, 60, 100)] };

    static MeshRadarChart Chart(params int[] values)
    {
        // One corner for each value, as SetChart ignores any other count.
        MeshRadarChart chart = new(values.Length, 300);
        chart.SetChart(values);
        return chart;
    }
}
