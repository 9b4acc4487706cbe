using Engine;

namespace Game;

/// <summary>Takes the press on one of the eleven cards. The film draws the card.</summary>
public sealed class CardItem : Node, ITouch
{
    readonly Action<CardItem> select;
    readonly Label name = new() { Width = 150, Style = TextStyle.Hud, Active = false };

    public CardItem(int index, Action<CardItem> select)
    {
        this.select = select;
        cardindex = index;
        (Width, Height) = (ElevenReveal.CardWidth, ElevenReveal.CardHeight);
        var middle = ElevenReveal.PlaceOf(index);
        (Left, Top) = (middle.X - Width / 2, middle.Y - Height / 2);
        Add(name);
    }

    public int cardindex { get; }

    /// <summary>The player has pressed the card. Rare ones take some time until they turn.</summary>
    public bool bOpened { get; set; }

    /// <summary>Name of the hero, shown if there are no pictures.</summary>
    public string? HeroName { set => (name.Text, name.Active) = (value ?? "", value != null); }

    void ITouch.Press(bool down)
    {
        if (down && !bOpened)
            select(this);
    }
}
