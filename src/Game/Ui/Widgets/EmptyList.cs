using Engine;

namespace Game;

/// <summary>The note in an empty list: a pale picture of what it would show, and why there is nothing.</summary>
public sealed class EmptyList : Node
{
    readonly Label why = new() { Top = 134, Width = 540, Height = 96, Lines = 3, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };

    /// <param name="picture">The name of a picture in the scene's atlas.</param>
    public EmptyList(string picture, string key = "")
    {
        (Width, Height) = (540, 230);
        Children = [new Sprite { Top = 0, Width = 120, Height = 120, Picture = picture, Alpha = 0.5f }, why];
        Key = key;
    }

    public string Key { set => why.Key = value; }
}
