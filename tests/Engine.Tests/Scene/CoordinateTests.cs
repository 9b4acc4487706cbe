/*
 * Checks the conversion of positions between nodes, the world, the screen and a camera, and the
 * layout of children by distances to their parent's edges. The expected numbers are worked out by
 * hand from small trees. Layout follows in World.Frame, so a frame runs after each change of a
 * size and before the results are read.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Scene;

public class CoordinateTests : EmptyWorld
{
    [Test]
    public void Positions_convert_both_ways_through_transformed_parents()
    {
        // The inner node scales (1, 1) to (2, -1) and then moves it by (3, 4), which gives (5, 3)
        // in the outer node.
        var inner = new Node { Position = new(3, 4, 5), Scale = new(2, -1) };
        World.Root.Add(new Node { Position = new(10, 20, 0), Turn = 90, Scale = new(-1, 1), Children = [inner] });
        var world = inner.ToWorld(new(1, 1, 0));
        // The point is (5, 3) in the outer node. That is mirrored to (-5, 3), turned to (-3, -5) and moved.
        Assert.That(Vector3.Distance(world, new(7, 15, 5)), Is.LessThan(1e-4));
        Assert.That(Vector3.Distance(inner.ToLocal(world), new(1, 1, 0)), Is.LessThan(1e-4));
    }

    /// <summary>
    /// At a height of 128 the screen is 72 wide. In a window of 200 that leaves 64 pixels on both
    /// sides, so x = 5 lies beside the screen; in a window of 72 it lies within.
    /// </summary>
    [TestCase(200, true)]
    [TestCase(72, false, TestName = "A window of the game's own shape has nothing beside it")]
    public void WindowBackground_is_drawn_beside_the_screen(int windowWidth, bool isVisible)
    {
        using SKBitmap bitmap = new(windowWidth, 128);
        using SKCanvas canvas = new(bitmap);
        World.WindowBackground = (canvas, _, _) => canvas.Clear(SKColors.Red);
        // The background is static and must not remain for other tests, even if drawing throws.
        try { World.Draw(canvas, bitmap.Width, bitmap.Height); }
        finally { World.WindowBackground = null; }
        Assert.That(bitmap.GetPixel(5, 64) == SKColors.Red, Is.EqualTo(isVisible));
        Assert.That(bitmap.GetPixel(windowWidth / 2, 64), Is.Not.EqualTo(SKColors.Red));
    }

    [Test]
    public void Edges_place_and_stretch_a_child_and_follow_the_parent()
    {
        var corner = new Node { Width = 20, Height = 10, Left = 5, Top = 7 };
        var stretched = new Node { Height = 10, Left = 10, Right = 30, Bottom = 0 };
        var parent = World.Root.Add(new Node { Width = 100, Height = 60, Children = [corner, stretched] });
        World.Frame();
        // A position is that of the child's middle, from the parent's middle.
        Assert.That((corner.X, corner.Y), Is.EqualTo((-35f, 18f)));
        Assert.That((stretched.X, stretched.Y, stretched.Width), Is.EqualTo((-10f, -25f, 60f)));
        parent.Width = 200;
        World.Frame();
        Assert.That((corner.X, stretched.Width), Is.EqualTo((-85f, 160f)));
        corner.X = 0;
        parent.Width = 300;
        World.Frame();
        Assert.That(corner.X, Is.Zero, "a position replaces the distances to the edges");
    }

    [Test]
    public void An_inactive_camera_still_converts_positions()
    {
        var camera = World.Root.Add(new Camera { Width = 200, Height = 100, Position = new(0, 300, 0), Eye = new(5, 1, 0), Size = 2, Active = false });
        Assert.That(camera.Zoom, Is.EqualTo(25), "half of the height of 100 shows 2 units");
        // The point is (1, 2) from the eye, times 25 is (25, 50), and the camera's own position
        // adds 300 to y.
        Assert.That(camera.ToScreen(new(6, 3, 0)), Is.EqualTo(new Vector3(25, 350, 0)));
        Assert.That(camera.FromScreen(new(25, 350, 0)), Is.EqualTo(new Vector3(6, 3, 0)));
    }
}
