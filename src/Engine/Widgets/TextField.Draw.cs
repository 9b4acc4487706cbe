using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the text with caret and selection, and what an input method is composing. Also sets the caret by touch.</summary>
public partial class TextField
{
    const float Indent = 18;
    static readonly TextStyle LetterStyle = TextStyle.Body;

    /// <summary>The text that an input method is composing.</summary>
    string composed = "";

    int composedCaret;

    /// <summary>How far the beginning of a long text lies to the left of the field, so that the caret is in view.</summary>
    float scrolled;

    bool isCaretLit;

    internal void Compose(string text, int caret)
    {
        if (text != "")
            Type(""); // removes the selected text
        composed = text;
        composedCaret = Math.Clamp(caret, 0, text.Length);
        Redraw();
    }

    /// <summary>Distance of the caret from the left end of the text.</summary>
    internal float CaretX => TextRenderer.CaretAt(Text.Insert(caret, composed), caret + composedCaret, LetterStyle);

    /// <summary>The field's rectangle, in units from the screen's upper left corner.</summary>
    internal SKRect Area
    {
        get
        {
            var upperLeft = ToWorld(new(Box.Left, -Box.Top, 0));
            var lowerRight = ToWorld(new(Box.Right, -Box.Bottom, 0));
            var middleX = World.Width / 2f;
            var middleY = World.Height / 2f;
            return new(middleX + upperLeft.X, middleY - upperLeft.Y, middleX + lowerRight.X, middleY - lowerRight.Y);
        }
    }

    void ITouch.Press(bool down)
    {
        if (down)
            MoveTo(PlaceAt(Input.Position));
    }

    bool ITouch.Drag(Vector3 movement)
    {
        SetSelection(anchor, PlaceAt(Input.Position));
        return true;
    }

    /// <summary>The index between two characters that is nearest to a point of the screen.</summary>
    int PlaceAt(Vector3 point)
    {
        var x = ToLocal(point).X - Box.Left - Indent + scrolled;
        var nearest = 0;
        for (var place = 0; place < Text.Length;)
        {
            place = After(place);
            if (MathF.Abs(WidthTo(place) - x) < MathF.Abs(WidthTo(nearest) - x))
                nearest = place;
        }
        return nearest;
    }

    float WidthTo(int place) => TextRenderer.CaretAt(Text, place, LetterStyle);

    protected override void OnMotion()
    {
        var mustBeLit = IsFocused && Clock.RealTime % 1 < 0.6;
        SetAndRedraw(ref isCaretLit, mustBeLit);
    }

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var box = Box;
        canvas.InputFrame(box, IsFocused);
        var inner = box.Grow(-Indent + 3, -4); // a little wider than the text, for a caret at its end
        var text = IsFocused ? Text.Insert(caret, composed) : Text;
        var caretX = CaretX;
        var visibleWidth = box.Width - 2 * Indent;
        scrolled = IsFocused ? Math.Clamp(scrolled, caretX - visibleWidth, caretX) : 0; // keeps the caret in view
        var maxScrolled = MathF.Max(0, TextRenderer.Measure(text, LetterStyle) - visibleWidth);
        scrolled = Math.Clamp(scrolled, 0, maxScrolled); // leaves no gap behind a text that has become shorter
        var left = box.Left + Indent - scrolled;
        canvas.Save();
        canvas.ClipRect(inner);
        if (IsFocused && anchor != caret)
        {
            SKRect selection = new(left + WidthTo(SelectionStart), box.MidY - 15, left + WidthTo(SelectionEnd), box.MidY + 15);
            canvas.Fill(selection.Standardized, Palette.Cyan.Fade(0.3f)); // in Arabic or Hebrew the start lies on the right
        }
        canvas.Text(text, left, box.MidY, LetterStyle, Palette.White);
        if (composed != "" && IsFocused)
            canvas.Fill(SKRect.Create(left + WidthTo(caret), box.MidY + 13, TextRenderer.Measure(composed, LetterStyle), 2), Palette.Cyan);
        if (isCaretLit)
            canvas.Fill(Rects.Around(left + caretX + 1, box.MidY, 2.5f, 28), Palette.Cyan);
        canvas.Restore();
    }

    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        if (Text == "" && composed == "")
            base.DrawChildren(canvas, alpha);
    }
}
