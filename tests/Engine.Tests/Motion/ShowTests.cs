/*
 * Checks effects by their results: photos of nodes, positions of bodies, entries in the log and
 * IsPlaying. The base class empties the world and the log before each test. Where time matters, a
 * test moves its nodes with World.RunFrames and expects what follows from the frame length and
 * Clock.Scale.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Motion;

/// <summary>Things that are only for show: particles, shards, lines and pictures.</summary>
public class ShowTests : Fresh
{
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];

    /// <summary>Four squares, the first row below, as a picture of 40 x 40.</summary>
    static Painting Squares()
    {
        var painting = new Painting(40, 40) { Width = 40, Height = 40 };
        // 800 pixels are the 20 lower rows. Pixel 825 gives 825 / 800 * 2 = 2 for the upper half
        // and 825 % 40 / 20 = 1 for the right side, so Yellow.
        for (var i = 0; i < painting.Pixels.Length; i++)
            painting.Pixels[i] = Colours[i / 800 * 2 + i % 40 / 20];
        painting.Show();
        return painting;
    }

    static SKColor[] Corners(Node node)
    {
        using var photo = node.Photo();
        using var bitmap = SKBitmap.FromImage(photo);
        return [bitmap.GetPixel(5, 35), bitmap.GetPixel(35, 35), bitmap.GetPixel(5, 5), bitmap.GetPixel(35, 5)];
    }

    [Test]
    public void Shards_together_look_like_what_was_broken()
    {
        var card = World.Root.Add(new Node { Width = 40, Height = 40, X = 200, Turn = 30, Children = [Squares()] });
        Assert.That(Corners(card), Is.EqualTo(Colours), "a photo doesn't turn with its object");
        var pieces = Shards.Cut(card, 4, 3, detail: 2);
        Assert.That(pieces, Has.Length.EqualTo(12));
        // The new parent has neither the place nor the turn of the card, so the picture is whole
        // only if the pieces are placed relative to the card.
        Assert.That(Corners(new Node { Width = 40, Height = 40, Children = pieces }), Is.EqualTo(Colours));
    }

    [Test]
    public void An_explosion_drives_near_bodies_away_and_they_fall_in_game_time()
    {
        Body Add(float x) => World.Root.Add(new Node { X = x }).Attach(new Body());
        Body near = Add(1), far = Add(-50);
        near.Weight = far.Weight = 0;
        Body.Explode(default, 10, 100);
        World.RunFrames(3, 0.1);
        // The near body went 27 in 0.3 seconds, a speed of 90; this fits 100 less a tenth for
        // standing at 1 of 10. The far one stood beyond 10 and stays.
        Assert.That((near.Node.X, far.Node.X), Is.EqualTo((28f, -50f)).Within(0.01f));
        (near.Velocity, near.Weight) = (default, 1);
        Clock.Scale = 0;
        World.RunFrames(10);
        Assert.That(near.Node.Y, Is.Zero);
        Clock.Scale = 2;
        World.RunFrames(5, 0.1);
        // Five frames of 0.1 at double speed are one second of game time, in which a body falls
        // 9.81 / 2.
        Assert.That(near.Node.Y, Is.EqualTo(-9.81f / 2).Within(0.11f));
    }

    [Test]
    public void A_volume_is_told_once_of_each_body_that_comes_in()
    {
        World.Root.Add(new Volume { X = 10, Width = 10, Height = 10, Entered = body => Log.Add(body.Node.Name) });
        var body = World.Root.Add(new Node { Name = "piece" }).Attach(new Body { Weight = 0, Velocity = new(20, 0) });
        // The volume reaches from 5 to 15. The body moves 2 a frame, from 0 to 20, so it is inside
        // for several frames and yet logged once; the way back adds the second entry.
        World.RunFrames(10, 0.1);
        body.Velocity = new(-20, 0);
        World.RunFrames(10, 0.1);
        Assert.That(Said, Is.EqualTo("piece piece"));

        foreach (var _ in Enumerable.Range(0, 2))
        {
            // Declared inside the loop, so each handler hides its own volume. It begins as null
            // because the lambda needs the variable before Add returns.
            Volume volume = null!;
            volume = World.Root.Add(new Volume { Width = 10, Height = 10, X = -50, Entered = _ => { Log.Add("in"); volume.Active = false; } });
        }
        body.Node.X = -50;
        World.RunFrames(2, 0.1);
        Assert.That(Said, Is.EqualTo("in in"), "also of one that another made disappear");
    }

    [Test]
    public void Particles_play_stop_and_step_with_those_below()
    {
        using var figure = Figure.Read(Atlas.Write(new Figure.Table(new(1, []), [new("short", 0.2f, false, [], []), new("long", 0.4f, false, [], [])])), []);
        var below = new Particles { Clip = figure["long"] };
        var sparks = World.Root.Add(new Particles { Clip = figure["short"], Children = [new Node { Children = [below] }] });
        (bool, bool) Playing() => (sparks.IsPlaying, below.IsPlaying);
        sparks.Play();
        World.RunFrames(3, 0.1);
        Assert.That(Playing(), Is.EqualTo((false, true)));
        sparks.Play();
        Assert.That(Playing(), Is.EqualTo((true, true)));
        sparks.Stop();
        Assert.That(Playing(), Is.EqualTo((false, false)));

        // Stepped by hand on real time, at any speed of the game.
        Clock.Scale = 5;
        sparks.Play();
        World.Events += () => sparks.Step(Clock.RealStep);
        // 0.3 real seconds are 1.5 of game time here, enough to end both clips. The lower one
        // still plays, so particles stepped by hand don't also follow the game clock.
        World.RunFrames(3, 0.1);
        Assert.That(Playing(), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_line_grows_point_by_point()
    {
        var line = new Stroke { Thickness = 20, Color = SKColors.Red, Points = [new(-15, 15, 0)] };
        var page = new Node { Width = 40, Height = 40, Children = [line] };
        line.Add(new Vector3(-15, -15, 0));
        // Draws two points first; a drawing kept from here would lack the lower right corner
        // below.
        Corners(page);
        line.Add(new Vector3(15, -15, 0));
        Assert.That(Corners(page), Is.EqualTo(new[] { SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Empty }));
    }
}
