using System.Numerics;
using Engine;

namespace Game;

/// <summary>A pen on a sheet. It draws a line while the player drags it. When it is released, it smooths the line and rests until <see cref="ResetDrag"/>.</summary>
public sealed class DraggablePen : Node
{
    /// <summary>The least distance between two points of the line.</summary>
    const float MinDistance = 20;

    /// <summary>Points of the smooth line for each that was drawn.</summary>
    const int Smoothness = 10;

    readonly Pen pen;
    Stroke? line;
    Vector3 v3Offset;
    bool bEnd;

    public DraggablePen(float width, float height)
    {
        (Width, Height) = (width, height);
        pen = Add(new Pen(this) { Width = 110, Height = 110, Pivot = new(0.12f, 0.12f), Picture = "img_pen" });
    }

    /// <summary>Clears the sheet, and lets the pen write again.</summary>
    public void ResetDrag()
    {
        foreach (var old in Children.OfType<Stroke>().ToList())
            old.Remove();
        Rest();
        bEnd = false;
    }

    void Press(bool down)
    {
        if (bEnd)
            return;
        if (down)
        {
            (pen.Turn, v3Offset) = (-20, ToLocal(Input.Position) - pen.Position);
            line = Add(new Stroke { Color = Palette.Grades[GameRandom.Range(1, Palette.Grades.Length)], Thickness = 9 }, 0);
            line.Add(pen.Position);
            return;
        }
        line?.Points = SmoothCurve.MakeSmoothCurve(line.Points, Smoothness);
        Rest();
        bEnd = true;
        KanoMgr.SKanoPenPressed();
    }

    void Rest() => (line, pen.Position, pen.Turn) = (null, default, 0);

    void Drag()
    {
        if (line == null)
            return;
        var (place, edge) = (ToLocal(Input.Position) - v3Offset, new Vector3(Width, Height, 0) / 2);
        pen.Position = Vector3.Clamp(place, -edge, edge);
        if (Vector3.Distance(line.Points[^1], pen.Position) > MinDistance)
            line.Add(pen.Position);
    }

    sealed class Pen(DraggablePen sheet) : Sprite, ITouch
    {
        void ITouch.Press(bool down) => sheet.Press(down);

        bool ITouch.Drag(Vector3 movement)
        {
            sheet.Drag();
            return true;
        }
    }
}
