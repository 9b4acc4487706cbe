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

    /// <summary>How far beside the pen's position the pointer took hold.</summary>
    Vector3 v3Offset;

    /// <summary>The line is complete, and the pen can't be used.</summary>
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
        PutPenBack();
        bEnd = false;
    }

    void Press(bool down)
    {
        if (bEnd)
            return;
        if (down)
        {
            pen.Turn = -20;
            v3Offset = ToLocal(Input.Position) - pen.Position;
            var color = Palette.Grades[GameRandom.Range(1, Palette.Grades.Length)]; // not the first one, which is grey
            line = Add(new Stroke { Color = color, Thickness = 9 }, index: 0); // below the pen
            line.Add(pen.Position);
            return;
        }
        line?.Points = SmoothCurve.MakeSmoothCurve(line.Points, Smoothness);
        PutPenBack();
        bEnd = true;
        KanoMgr.SKanoPenPressed(); // the ceremony waits for the line
    }

    void PutPenBack()
    {
        line = null;
        pen.Position = default;
        pen.Turn = 0;
    }

    void Drag()
    {
        if (line == null)
            return;
        var edge = new Vector3(Width, Height, 0) / 2;
        pen.Position = Vector3.Clamp(ToLocal(Input.Position) - v3Offset, -edge, edge);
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
