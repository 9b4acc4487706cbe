/*
 * Drives a QzCameraController with simulated finger input, fight positions and explicit moves, and
 * compares its Eye.X with the expected place. AddCamera builds a new world with one camera before
 * each test. The tests then alternate calls on the camera with Wait, because it glides to most
 * targets over many frames. The effects of MoveCam and ResetPosition are checked without a wait.
 */
using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

public class CameraTests
{
    QzCameraController camera = null!;

    [SetUp]
    public void AddCamera()
    {
        World.Reset();
        var field = World.Root.Add(new Node { OnlyByCamera = true });
        // These limits are wide enough for all targets but MoveCam(-5); the last test narrows
        // them.
        camera = World.Root.Add(new QzCameraController { Width = 720, Height = 548, Size = 0.5f, Subject = field, fMinX = -1, fMaxX = 1 });
        Wait(0.1f);
    }

    /// <param name="heldSeconds">How long the field is held.</param>
    /// <param name="draggedTo">The expected position of the camera then. From 0.2 seconds on it moves by 0.01 in each frame, as the finger is so far away.</param>
    [TestCase(0.1f, 0, TestName = "a tap moves nothing")]
    [TestCase(0.5f, -0.1f, TestName = "a held field follows the finger")]
    public void After_a_drag_the_camera_waits_and_returns_to_the_fight(float heldSeconds, float draggedTo)
    {
        Input.Pointer(0, 0, Phase.Began);
        Input.Pointer(180, 0, Phase.Moved);
        Wait(heldSeconds);
        Assert.That(camera.Eye.X, Is.EqualTo(draggedTo).Within(0.02f));
        Input.Pointer(180, 0, Phase.Ended);
        // The fight moves to 0.5 right after the release. After a drag the camera must still be at
        // -0.1 when 1.5 seconds have passed, and at 0.5 after 3.5 seconds.
        camera.UpdatePosition(new(0.5f, 0, 0), breturnpos: false);
        Wait(1.5f);
        var isDrag = draggedTo != 0;
        if (isDrag)
            Assert.That(camera.Eye.X, Is.EqualTo(draggedTo).Within(0.02f), "after a drag it waits");
        else
            Assert.That(camera.Eye.X, Is.GreaterThan(0.4f), "after a tap it follows the fight at once");
        Wait(2);
        Assert.That(camera.Eye.X, Is.EqualTo(0.5f).Within(0.01f), "then it is back at the fighting");
    }

    [Test]
    public void A_moved_camera_stays_until_it_is_released()
    {
        Clock.Scale = 0; // a pause doesn't stop the camera
        camera.MoveToCam(new(0.8f, 0, 0));
        Wait(0.5f);
        Assert.That(camera.Eye.X, Is.EqualTo(0.4f).Within(0.03f), "it is half way after half a second");
        Wait(0.6f);
        // Both calls ask for position 0, but a moved camera ignores them until UnmoveCam.
        camera.UpdatePosition(default, breturnpos: false);
        camera.ResetPosition(default);
        Assert.That(camera.Eye.X, Is.EqualTo(0.8f).Within(0.001f));
        camera.MoveCam(new(-5, 0, 0));
        camera.UpdatePosition(default, breturnpos: false);
        Assert.That(camera.Eye.X, Is.EqualTo(-1), "but not beyond its limits");
        camera.UnmoveCam();
        camera.ResetPosition(default);
        Assert.That(camera.Eye.X, Is.Zero);
    }

    const float FigureWidth = 0.18f;

    /// <param name="margin">How far beyond the place the screen has to reach.</param>
    [TestCase(-0.65f, 0, TestName = "the middle of the own base is seen")]
    [TestCase(0.65f, FigureWidth, TestName = "a unit that enters at the far end is seen whole")]
    public void The_camera_keeps_the_fight_away_from_the_screen_edge(float place, float margin)
    {
        (camera.fMinX, camera.fMaxX) = (-0.5f, 0.5f); // as in a stage
        // Both places lie 0.15 beyond the limit of 0.5. With the camera at that limit, the far end
        // needs 0.15 + 0.18 = 0.33 within half a screen.
        camera.UpdatePosition(new(place, 0, 0), breturnpos: false);
        Wait(3);
        var distance = Math.Abs(place - camera.Eye.X) + margin;
        var halfScreen = World.Width / 2 / BattleView.StageZoom;
        Assert.That(distance, Is.LessThan(halfScreen));
    }
}
