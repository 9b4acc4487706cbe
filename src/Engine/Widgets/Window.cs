using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The frame of a popup. It darkens the screen below, keeps touches from it, and grows a little when it opens. With a title, content starts <see cref="Head"/>
/// below the top.
/// </summary>
public class Window : Panel, ITouch
{
    /// <summary>Height of the area with title and close mark.</summary>
    public const float Head = 92;

    Label? title;

    public Window()
    {
        Surface = Surface.Window;
        Attach(new TweenScale { From = new(0.92f, 0.92f), Duration = 0.18f, Curve = Ease.Out, PlaysWhenShown = true });
        Attach(new TweenAlpha { From = 0, Duration = 0.18f, Curve = Ease.Out, PlaysWhenShown = true });
    }

    public Label Title
        => title ??= Add(new Label { Top = 10, Height = 64, Left = 95, Right = 95, Align = Align.Centre, Style = TextStyle.Title }, index: 0);

    public string? Key { get => title?.Key; set => Title.Key = value; }

    public string Text { get => title?.Text ?? ""; set => Title.Text = value; }

    /// <summary>The action of the close mark. Without one there is no mark.</summary>
    public Action? OnClose
    {
        get => closeMark?.OnClick;
        set
        {
            closeMark ??= Add(new HexButton { Sign = HexButton.Cross, Right = 15, Top = 13 });
            closeMark.OnClick = value;
            closeMark.Active = value != null;
        }
    }
    HexButton? closeMark;

    /// <summary>Hides the close mark while it can't be used. Setting <see cref="OnClose"/> shows it again.</summary>
    public void HideCloseMark() => closeMark?.Active = false;

    /// <summary>
    /// Whether the window asks a question whose answer may cost something. It then ignores a press that also brought the program to the front, and one that
    /// follows too soon on the press that opened it.
    /// </summary>
    public bool IsQuestion { get; init; }

    /// <summary>How dark the screen below becomes, 0 to 1.</summary>
    public float Dim { get; set { field = value; Redraw(); } } = 0.74f;

    /// <summary>
    /// Darkens the screen below at once, instead of while the window opens. For windows that open while that screen changes, which would otherwise be seen for
    /// a moment.
    /// </summary>
    public bool DimsAtOnce { get; set; }

    /// <summary>While the window darkens the screen, it takes touches everywhere.</summary>
    public override bool Contains(Vector3 point) => Dim > 0 || base.Contains(point);

    internal override void Render(SKCanvas canvas, float alpha)
    {
        if (Active && Dim > 0)
        {
            // The darkness begins at the upper left corner of the screen, wherever the window is.
            var corner = Parent?.ToLocal(new(-World.Width / 2f, World.Height / 2f, 0)) ?? default;
            canvas.Save();
            canvas.Translate(corner.X, -corner.Y);
            var dimAlpha = DimsAtOnce ? alpha : alpha * Alpha;
            canvas.Dim(Dim, dimAlpha);
            canvas.Restore();
        }
        base.Render(canvas, alpha);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Surface == Surface.Window)
            canvas.WindowFrame(Box, title != null);
        else
            base.Draw(canvas, alpha);
    }
}
