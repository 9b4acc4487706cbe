using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A text. Without a width it takes the room that it needs; with one it shrinks to fit, or breaks where it may have more
/// lines. "[RRGGBB]", "[-]" and "[url=...]" with "[/url]" are marks in it, unless it is <see cref="Plain"/>.
/// </summary>
public partial class Label : Node, IColored
{
    /// <summary>Of outline and shadow.</summary>
    static readonly SKColor EffectColor = Tone.Abyss.Fade(0.85f);

    static int language;

    /// <summary>Gives the text of a key in the present language.</summary>
    public static Func<string, string> Translate { get; set; } = key => key;

    string text = "";
    int textLanguage;

    /// <summary>The language has changed: every label with a key reads its text anew.</summary>
    public static void RetranslateAll()
    {
        language++;
        foreach (var node in World.Root.Tree())
            (node as Label)?.Refit();
    }

    /// <summary>What it says. Setting it ends the key.</summary>
    public string Text
    {
        get
        {
            if (Key != null && textLanguage != language)
                (text, textLanguage) = (Translate(Key), language);
            return text;
        }
        set
        {
            Key = null;
            if (text == value)
                return;
            text = value ?? "";
            Refit();
        }
    }

    /// <summary>The key of its text, which follows the language.</summary>
    public string? Key
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            textLanguage = -1;
            if (value != null)
                Refit();
        }
    }

    public TextStyle Style
    {
        get => ownStyle ?? usualStyle;
        set
        {
            var old = Style;
            ownStyle = value;
            Fit(ref old, value);
        }
    }
    TextStyle? ownStyle;
    TextStyle usualStyle = TextStyle.Strong;

    /// <summary>The style that suits the place; it counts as long as nobody sets another.</summary>
    internal void Suggest(TextStyle style) => Fit(ref usualStyle, style);

    public bool Italic { get; set => Redraw(ref field, value); }

    /// <summary>As long as nobody sets it, the colour that texts have here: on a button that of its face, else white.</summary>
    public SKColor Color { get => ownColor ?? TextHue?.Text ?? Tone.White; set => Redraw(ref ownColor, value); }
    SKColor? ownColor;

    /// <summary>As long as nobody sets it, the text begins at the edge that the label is tied to, else it is centred.</summary>
    public Align Align { get => ownAlign ?? (Left != null ? Align.Left : Right != null ? Align.Right : Align.Centre); set => Redraw(ref ownAlign, value); }
    Align? ownAlign;

    /// <summary>How many lines the text may break into before it shrinks; 0 for as many as it needs.</summary>
    public int Lines { get; set => Fit(ref field, value); } = 1;

    /// <summary>Shows marks as they stand: for texts that players or the server wrote.</summary>
    public bool Plain { get; set => Fit(ref field, value); }

    /// <summary>Breaks words that are wider than a line, and never shrinks: where a player may write a hundred letters without a space.</summary>
    public bool BreaksWords { get; set => Fit(ref field, value); }

    /// <summary>Where the shadow falls, y upwards.</summary>
    public Vector2 Shadow { get; set => Redraw(ref field, value); }

    /// <summary>Two colours for the letters, from top to bottom, in place of <see cref="Color"/>.</summary>
    public (SKColor Top, SKColor Bottom)? Gradient { get; set => Redraw(ref field, value); }

    /// <summary>Widest it may grow while it takes the room it needs; 0 for no bound.</summary>
    public float Room { get; set => Fit(ref field, value); }

    /// <summary>What is seen, without marks.</summary>
    public string Bare => Plain ? Text : Markup.Read(Text).Bare;

    /// <summary>A text of somebody else for use among our marks: one line, with brackets that mean nothing.</summary>
    public static string Literal(string text) => string.Concat(text.Select(sign => sign switch { '[' => '［', ']' => '］', _ => char.IsControl(sign) ? ' ' : sign }));

    void Fit<T>(ref T old, T value)
    {
        if (Changes(ref old, value))
            Refit();
    }

    /// <summary>The text must be set anew; its surroundings only where they count on its size.</summary>
    void Refit()
    {
        rows = null;
        if (HasWidth && HasHeight && Parent is not Button)
            Redraw();
        else
            Relayout();
    }
}
