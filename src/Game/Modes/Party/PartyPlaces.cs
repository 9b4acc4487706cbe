using System.Numerics;
using Engine;

namespace Game;

/// <summary>Actions of the player on the places of a party: remove a hero, or move him to another place. Both are called with indexes of places.</summary>
public sealed record PlaceActions(Action<int> Remove, Action<int, int> Move);

public abstract class PartyPlace : Node
{
    public sCharData? Hero { get; private set; }

    public abstract bool IsHeroDragged { set; }

    public bool IsDropTarget { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Whether a hero outside the party could join it. An empty place is lit then.</summary>
    public bool CanBeFilled { get; set => SetAndRedraw(ref field, value); }

    /// <returns>Whether another hero stands here now, whose figure may have been read in this frame.</returns>
    public bool Show(sCharData? character)
    {
        var isNew = character != null && character != Hero;
        Hero = character;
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
    /// <summary>A press that lasts at least so many seconds is a drag, any shorter one a click.</summary>
    const float ClickTime = 0.3f;

    /// <summary>A press that moves farther than this lifts the hero at once. Until <see cref="ClickTime"/> it can still end as a click.</summary>
    const float LiftDistance = 14;

    readonly PartyPlace[] places;
    readonly PlaceActions actions;
    readonly Portrait dragged = new() { Width = 148, Height = 170, Turn = 5, Active = false };
    Vector3 pressedAt;
    float pressSeconds;

    /// <summary>-1 for none.</summary>
    int pressedPlace = -1;

    public PartyPlaces(PartyPlace[] places, PlaceActions actions)
    {
        (this.places, this.actions) = (places, actions);
        Children = [.. places, dragged];
    }

    /// <inheritdoc cref="PartyPlace.Show"/>
    public bool Show(int place, sCharData? character) => places[place].Show(character);

    /// <inheritdoc cref="PartyPlace.CanBeFilled"/>
    public bool CanBeFilled
    {
        set
        {
            foreach (var place in places)
                place.CanBeFilled = value;
        }
    }

    /// <summary>Index of the place at this point of the screen; -1 for none.</summary>
    int PlaceAt(Vector3 point) => Array.FindIndex(places, place => place.Contains(place.ToLocal(point)));

    void ITouch.Press(bool down)
    {
        if (down)
        {
            pressedPlace = PlaceAt(Input.Position);
            pressedAt = Input.Position;
            pressSeconds = 0;
        }
        else if (pressedPlace >= 0)
            Release();
    }

    void Release()
    {
        var from = pressedPlace;
        var to = Input.Current?.Phase == Phase.Cancelled ? -1 : PlaceAt(Input.Position);
        var isLongPress = pressSeconds >= ClickTime;
        EndDrag();
        if (places[from].Hero == null || to < 0)
            return;
        if (to != from)
            actions.Move(from, to);
        else if (!isLongPress)
            actions.Remove(from);
    }

    protected override void OnFrame()
    {
        var hero = pressedPlace >= 0 ? places[pressedPlace].Hero : null;
        if (hero == null)
            return;
        pressSeconds += Clock.RealStep;
        var hasMoved = (Input.Position - pressedAt).Length() > LiftDistance;
        if (!dragged.Active && (hasMoved || pressSeconds >= ClickTime))
            StartDrag(hero);
        if (dragged.Active)
            Follow(ToLocal(Input.Position), PlaceAt(Input.Position));
    }

    void StartDrag(sCharData hero)
    {
        dragged.Show(hero.Path, hero.CurStar);
        dragged.Active = places[pressedPlace].IsHeroDragged = true;
    }

    /// <param name="over">The place below the dragged hero; -1 for none.</param>
    void Follow(Vector3 point, int over)
    {
        dragged.Position = point;
        for (var i = 0; i < places.Length; i++)
            places[i].IsDropTarget = i == over && i != pressedPlace;
    }

    void EndDrag()
    {
        (pressedPlace, dragged.Active) = (-1, false);
        foreach (var place in places)
            place.IsHeroDragged = place.IsDropTarget = false;
    }

    protected override void OnHidden() => EndDrag();

    /// <summary>Shows a hero being dragged, for the gallery.</summary>
    internal void ShowDrag(int from, int over, Vector3 point)
    {
        pressedPlace = from;
        StartDrag(places[from].Hero!);
        Follow(point, over);
        pressedPlace = -1; // otherwise the hero would go on to the pointer
    }
}
