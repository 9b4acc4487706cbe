using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A text. Without a width it takes the room that it needs. With a width it shrinks to fit, or breaks if it may have several <see cref="Lines"/>. "[RRGGBB]",
/// "[-]" and "[url=...]" with "[/url]" are markup in it, unless it is <see cref="Plain"/>.
/// </summary>
public partial class Label : Node
{
    /// <summary>Colour of outline and shadow.</summary>
    static readonly SKColor EffectColor = Palette.Abyss.Fade(0.85f);

    /// <summary>Counts the changes of the language. After each, the texts of keys are translated again.</summary>
    static int languageVersion;

    /// <summary>Returns the text of a key in the present language.</summary>
    public static Func<string, string> Translate { get; set; } = key => key;

    string text = "";
    int textVersion;

    /// <summary>To be called when the language has changed: all labels with a key get their new text.</summary>
    public static void RetranslateAll()
    {
        languageVersion++;
        foreach (var node in World.Root.Tree())
            (node as Label)?.Refit();
    }

    /// <summary>The text. Setting it removes the key.</summary>
    public string Text
    {
        get
        {
            if (Key != null && textVersion != languageVersion)
            {
                text = Translate(Key);
                textVersion = languageVersion;
            }
            return text;
        }
        set
        {
            Key = null;
            if (text == value)
                return;
            text = value ?? ""; // an entry of a new array can be null without a warning of the compiler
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
            textVersion = -1;
            if (value != null) // without a key the text stays as it is
                Refit();
        }
    }

    public TextStyle Style
    {
        get => ownStyle ?? defaultStyle;
        set
        {
            var hasChanged = Style != value;
            ownStyle = value;
            if (hasChanged)
                Refit();
        }
    }
    TextStyle? ownStyle;
    TextStyle defaultStyle = TextStyle.Strong;

    /// <summary>Sets the style that suits the place. It applies until <see cref="Style"/> is set.</summary>
    internal void SetDefaultStyle(TextStyle style) => SetAndRefit(ref defaultStyle, style);

    public bool Italic { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Until it is set, the usual colour of texts in this place: on a button that of its face, otherwise white.</summary>
    public SKColor Color { get => ownColor ?? TextHue?.Text ?? Palette.White; set => SetAndRedraw(ref ownColor, value); }
    SKColor? ownColor;

    /// <summary>Until it is set, the text begins at the edge that the label is anchored to, or else it is centred.</summary>
    public Align Align { get => ownAlign ?? DefaultAlign; set => SetAndRedraw(ref ownAlign, value); }
    Align? ownAlign;
    Align DefaultAlign
        => Left != null ? Align.Left
            : Right != null ? Align.Right
            : Align.Centre;

    /// <summary>How many lines the text may break into before it shrinks; 0 for as many as it needs.</summary>
    public int Lines { get; set => SetAndRefit(ref field, value); } = 1;

    /// <summary>Shows markup literally, for texts that players or the server wrote.</summary>
    public bool Plain { get; set => SetAndRefit(ref field, value); }

    /// <summary>
    /// Breaks words that are wider than a line instead of shrinking the text, as a player may write a hundred letters without a space. If the text may have
    /// only one line, it is cut instead.
    /// </summary>
    public bool BreaksWords { get; set => SetAndRefit(ref field, value); }

    /// <summary>Offset of the shadow, y upwards.</summary>
    public Vector2 Shadow { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Two colours for the letters, from top to bottom, instead of <see cref="Color"/>.</summary>
    public (SKColor Top, SKColor Bottom)? Gradient { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Maximum width while the label takes the room that it needs; 0 for no limit.</summary>
    public float MaxWidth { get; set => SetAndRefit(ref field, value); }

    /// <summary>The visible text, without markup.</summary>
    public string VisibleText => Plain ? Text : Markup.Read(Text).VisibleText;

    /// <summary>Prepares a player's text for use in a text with markup: one line, with brackets that have no effect.</summary>
    public static string Literal(string text) => string.Concat(text.Select(sign => sign switch
    {
        '[' => '［',
        ']' => '］',
        _ => char.IsControl(sign) ? ' ' : sign,
    }));

    /// <summary>Sets a field that the size of the text depends on.</summary>
    void SetAndRefit<T>(ref T old, T value)
    {
        if (SetIfChanged(ref old, value))
            Refit();
    }

    /// <summary>Lays the text out again, and its surroundings if they depend on its size.</summary>
    void Refit()
    {
        rows = null;
        var hasFixedSize = HasWidth && HasHeight && Parent is not Button; // a button sets the size of its texts by their length
        if (hasFixedSize)
            Redraw();
        else
            Relayout();
    }
}
