using Engine;

namespace Game;

/// <summary>The whole screen for what nobody says. Japanese runs from top to bottom, its first line on the right.</summary>
public sealed class NarrationView : Node, ITouch
{
    static readonly TextStyle Style = new(34, false, 6);

    readonly Label across = new() { Width = 600, Lines = 0, Align = Align.Centre, Style = Style };
    readonly Row columns = new() { Gap = Style.Size, Across = Place.Start };
    readonly Cover veil = new() { Color = Tone.Abyss };

    public NarrationView()
    {
        (Left, Right, Top, Bottom, Active) = (0, 0, 0, 0, false);
        Children = [new Cover { Color = Tone.Abyss }, across, columns, veil];
    }

    public Action? OnClick { get; init; }

    /// <summary>How dark it is over the text, from 0 to 1.</summary>
    public float Dark { get => veil.Alpha; set => veil.Alpha = value; }

    /// <summary>How much is seen of the last line that says anything. Only of a column.</summary>
    public float Fresh
    {
        set
        {
            for (var i = 0; i < columns.Children.Count; i++)
                if (columns.Children[i] is Label { Text: not "" } last)
                {
                    last.Alpha = value;
                    return;
                }
        }
    }

    public bool IsUpright { get; set; }

    public string Text
    {
        get;
        set
        {
            field = value;
            (across.Active, columns.Active) = (!IsUpright, IsUpright);
            across.Text = value;
            columns.RemoveChildren();
            if (IsUpright)
                foreach (var line in value.Split('\n').Reverse())
                    columns.Add(new Label { Width = Style.Size, Lines = 0, Align = Align.Centre, Style = Style, Text = string.Join('\n', line.AsEnumerable()) });
        }
    } = "";

    public override bool Contains(System.Numerics.Vector3 point) => true;

    public void Click() => OnClick?.Invoke();
}
