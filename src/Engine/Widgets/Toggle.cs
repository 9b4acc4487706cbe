using SkiaSharp;

namespace Engine;

/// <summary>A switch, or a checkbox. A click changes its state, then runs its actions.</summary>
public class Toggle : Button
{
    public Toggle()
    {
        Hue = null;
        (Width, Height) = (92, 46);
    }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowWord();
        }
    }

    /// <summary>Looks like a checkbox at the left end, which leaves room for its text.</summary>
    public bool IsCheckbox { get; set { field = value; Redraw(); } }

    /// <summary>The keys of the words for on and off.</summary>
    public (string On, string Off)? Words { get; set { field = value; ShowWord(); } }

    /// <summary>The sound rises when it is switched on, and falls when it is switched off.</summary>
    protected override string DefaultSound => IsOn ? "forward" : "backward";

    protected override void RunActions()
    {
        IsOn = !IsOn;
        base.RunActions();
    }

    void ShowWord()
    {
        if (Words is { } words)
            Key = IsOn ? words.On : words.Off;
        Relayout();
    }

    protected override void Arrange()
    {
        if (Words == null)
            return;
        Caption.SetDefaultStyle(new(15));
        Caption.Width = 40;
        Caption.Height = Height;
        Caption.Lines = 1;
        var besideKnob = IsOn ? -13 : 14;
        Put(Caption, besideKnob, -ContentLift); // a toggle has no base, so the text must not be lifted
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (IsCheckbox)
            canvas.Checkbox(Box.Left + Box.Height / 2, Box.MidY, IsOn);
        else
            canvas.Toggle(Box.MidX, Box.MidY, IsOn);
    }
}
