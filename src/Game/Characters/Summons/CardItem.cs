using Engine;

namespace Game;

/// <summary>Where one of eleven cards lies. The film draws it; this takes the touch.</summary>
public sealed class CardItem : Node, ITouch
{
    readonly Action<CardItem> select;
    readonly Label name = new() { Width = 150, Style = TextStyle.Hud, Active = false };

    public CardItem(int index, Action<CardItem> select)
    {
        (this.select, cardindex) = (select, index);
        var place = ElevenReveal.Place(index);
        (Width, Height, Left, Top) = (ElevenReveal.Wide, ElevenReveal.High, place.X - ElevenReveal.Wide / 2, place.Y - ElevenReveal.High / 2);
        Add(name);
    }

    public int cardindex { get; }

    /// <summary>The player has asked for it; rare ones take their time.</summary>
    public bool bOpened { get; set; }

    /// <summary>In place of the picture, as long as there is none.</summary>
    public string? Who { set => (name.Text, name.Active) = (value ?? "", value != null); }

    void ITouch.Press(bool down)
    {
        if (down && !bOpened)
            select(this);
    }
}
