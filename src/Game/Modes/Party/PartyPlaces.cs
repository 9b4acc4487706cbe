using System.Numerics;
using Engine;

namespace Game;

/// <summary>Actions of the player on the places of a party: remove a hero, or move him to another place. Both are called with indexes of places.</summary>
public sealed record PartyMoves(Action<int> Leave, Action<int, int> Move);

/// <summary>One of the eight places of a party.</summary>
public abstract class PartyPlace : Node
{
    public sCharData? Hero { get; private set; }

    /// <summary>The hero of this place is being dragged.</summary>
    public abstract bool IsLeft { set; }

    /// <summary>The hero that is being dragged would land here.</summary>
    public bool IsGoal { get; set => Redraw(ref field, value); }

    /// <returns>Whether another hero stands here now, whose figure may have been read in this frame.</returns>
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
/// The places of a party. A short press removes a hero. A long press or a drag takes him to another place, and the hero there changes places with him.
/// </summary>
public sealed class PartyPlaces : Node, ITouch
{
    /// <summary>A press becomes a drag after so many seconds, or as soon as it has moved so far.</summary>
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

    /// <summary>Shows a hero being dragged, for the gallery.</summary>
    internal void Show(int from, int over, Vector3 point)
    {
        this.from = from;
        Lift(places[from].Hero!);
        Follow(point, over);
        this.from = -1;
    }
}
