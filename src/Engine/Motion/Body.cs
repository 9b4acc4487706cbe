using System.Numerics;

namespace Engine;

/// <summary>Lets its object fly, fall and turn. Only for show: bodies don't touch each other.</summary>
public sealed class Body : Component
{
    const float Step = 0.02f, Gravity = 9.81f;

    static readonly List<Body> Flying = [];

    readonly List<Volume> inside = [];
    float owed;

    public static IReadOnlyList<Body> All => Flying;

    /// <summary>Units of the world a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Spin { get; set; }

    /// <summary>How many times the gravity pulls it.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Adds the speed that a force gives within one step.</summary>
    public void Push(Vector2 force) => Velocity += force * Step;

    /// <summary>Drives all bodies within a radius away from a point, the nearest most, and lifts them.</summary>
    public static void Explode(Vector2 center, float radius, float speed, float lift = 0)
    {
        foreach (var body in Flying)
        {
            var place = body.Node.WorldPosition;
            var away = new Vector2(place.X, place.Y) - center;
            var distance = away.Length();
            if (distance > radius)
                continue;
            var share = 1 - distance / radius;
            body.Velocity += share * (speed * (distance > 0 ? away / distance : Vector2.UnitY) + new Vector2(0, lift));
        }
    }

    protected override void OnShown() => Flying.Add(this);

    protected override void OnHidden()
    {
        Flying.Remove(this);
        inside.Clear();
        (Velocity, Spin, owed) = (default, 0, 0);
    }

    protected override void OnMotion()
    {
        for (owed += Clock.Step; owed >= Step; owed -= Step)
        {
            Velocity -= new Vector2(0, Gravity * Weight * Step);
            Node.WorldPosition += new Vector3(Velocity * Step, 0);
            Node.Turn += Spin * Step;
            Volume.Meet(this, inside);
        }
    }
}
