/*
 * Checks that World.Fit gives the screen the window's aspect ratio within limits, and that a node
 * tied to the screen's edges follows in the next frame.
 */
namespace Engine.Tests.Scene;

class ShapeTests : EmptyWorld
{
    /// <summary>
    /// The size belongs to the static World, so it would carry over into other tests.
    /// </summary>
    [TearDown]
    public void ResetShape() => World.Fit(720, 1280);

    /// <summary>
    /// Tall windows keep the width of 720 and wide ones the height of 1280. For 540 x 1170, the
    /// height is 720 × 1170 / 540 = 1560, which is also the limit for narrower windows.
    /// </summary>
    [TestCase(607, 1080, 720, 1280, TestName = "the usual one in whole pixels")]
    [TestCase(540, 1170, 720, 1560, TestName = "tall")]
    [TestCase(300, 1170, 720, 1560, TestName = "too tall")]
    [TestCase(768, 1024, 960, 1280, TestName = "wide")]
    [TestCase(1920, 1160, 1138, 1280, TestName = "too wide")]
    public void The_screen_gets_the_aspect_ratio_of_the_window(int windowWidth, int windowHeight, int screenWidth, int screenHeight)
    {
        var bottomBar = World.Root.Add(new Node { Left = 0, Right = 0, Bottom = 0, Height = 10 });
        World.Fit(windowWidth, windowHeight);
        World.RunFrames(1);
        Assert.That((World.Width, World.Height), Is.EqualTo((screenWidth, screenHeight)));
        Assert.That(bottomBar.Width, Is.EqualTo(screenWidth));
        Assert.That(bottomBar.Y, Is.EqualTo(-screenHeight / 2f + 10 / 2));
    }
}
