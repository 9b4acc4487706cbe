using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the player does with the places of a party, by their numbers.</summary>
public sealed record PartyMoves(Action<int> Leave, Action<int, int> Move);

/// <summary>One of the eight places.</summary>
public abstract class PartyPlace : Node
{
    public sCharData? Hero { get; private set; }

    /// <summary>Its hero is on the way to another place.</summary>
    public abstract bool IsLeft { set; }

    /// <summary>The hero on the way would come here.</summary>
    public bool IsGoal { get; set => Redraw(ref field, value); }

    /// <returns>Whether somebody new stands here, who may have had to be read.</returns>
    public bool Show(sCharData? who)
    {
        var isNew = who != null && who != Hero;
        Hero = who;
        Renew();
        return isNew;
    }

    protected abstract void Renew();
}

/// <summary>
/// The places of a party. A short press sends a hero back; held or pulled, he follows the finger to another place, and who stands there
/// takes his.
/// </summary>
public sealed class PartyPlaces : Node, ITouch
{
    /// <summary>Seconds from which a press is a drag, also on the spot; and the way that makes it one at once.</summary>
    const float ClickTime = 0.3f, ClickWay = 14;

    readonly PartyPlace[] places;
    readonly PartyMoves moves;
    readonly Portrait lifted = new() { Width = 148, Height = 170, Turn = 5, Active = false };
    Vector3 begun;
    float held;
    int from = -1;

    public PartyPlaces(PartyPlace[] places, PartyMoves moves)
    {
        (this.places, this.moves) = (places, moves);
        Children = [.. places, lifted];
    }

    /// <inheritdoc cref="PartyPlace.Show"/>
    public bool Show(int place, sCharData? who) => places[place].Show(who);

    int PlaceAt(Vector3 point) => Array.FindIndex(places, place => place.Contains(place.ToLocal(point)));

    void ITouch.Press(bool down)
    {
        if (down)
            (from, begun, held) = (PlaceAt(Input.Position), Input.Position, 0);
        else if (from >= 0)
            Release();
    }

    void Release()
    {
        var (place, to, isDrag) = (from, Input.Current?.Phase == Phase.Cancelled ? -1 : PlaceAt(Input.Position), held >= ClickTime);
        Drop();
        if (places[place].Hero == null || to < 0)
            return;
        if (to != place)
            moves.Move(place, to);
        else if (!isDrag)
            moves.Leave(place);
    }

    protected override void OnFrame()
    {
        if (from < 0 || places[from].Hero is not { } hero)
            return;
        held += Clock.RealStep;
        if (!lifted.Active && (held >= ClickTime || (Input.Position - begun).Length() > ClickWay))
            Lift(hero);
        if (lifted.Active)
            Follow(ToLocal(Input.Position), PlaceAt(Input.Position));
    }

    void Lift(sCharData hero)
    {
        lifted.Show(hero.Path, hero.CurStar);
        lifted.Active = places[from].IsLeft = true;
    }

    void Follow(Vector3 point, int over)
    {
        lifted.Position = point;
        for (var i = 0; i < places.Length; i++)
            places[i].IsGoal = i == over && i != from;
    }

    void Drop()
    {
        (from, lifted.Active) = (-1, false);
        foreach (var place in places)
            place.IsLeft = place.IsGoal = false;
    }

    protected override void OnHidden() => Drop();

    /// <summary>As it looks while a hero is moved, for pictures.</summary>
    internal void Show(int from, int over, Vector3 point)
    {
        this.from = from;
        Lift(places[from].Hero!);
        Follow(point, over);
        this.from = -1;
    }
}
