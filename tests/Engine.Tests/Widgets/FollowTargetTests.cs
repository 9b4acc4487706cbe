/*
 * Checks that a widget shown by one camera stays over a node shown by another, by moving the
 * field's camera and reading the widget's place and its child's Active after each frame.
 */
namespace Engine.Tests.Widgets;

public class FollowTargetTests : EmptyWorld
{
    [Test]
    public void A_widget_follows_its_target_and_hides_with_it()
    {
        var unit = new Node { Position = new(0.5f, 0.5f, 0) };
        var field = new Node { OnlyByCamera = true, Children = [unit] };
        var picture = new Node();
        var bar = new Node { Components = [new FollowTarget { Target = unit }], Children = [picture] };
        var bars = new Node { OnlyByCamera = true, Children = [bar] };
        // Both cameras fill the same part of the screen.
        var fieldCamera = new Camera { Width = 400, Height = 200, Y = 100, Subject = field, Size = 1 };
        var barCamera = new Camera { Width = 400, Height = 200, Y = 100, Subject = bars, Size = 100 };
        World.Root.Add(new Node { Children = [field, bars, fieldCamera, barCamera] });
        World.Frame();
        Assert.That((bar.X, bar.Y), Is.EqualTo((50f, 50f)), "100 units of the screen for one of the field");
        Assert.That(picture.Active);

        // The unit is now 2.5 to the right of the eye, but a picture 400 wide shows only 2 to each
        // side at 100 for one.
        fieldCamera.Eye = new(-2, 0, 0);
        World.Frame();
        Assert.That(picture.Active, Is.False, "the unit is outside of the camera's picture");

        // The eye has the unit's X, so the bar belongs in the middle.
        fieldCamera.Eye = new(0.5f, 0, 0);
        fieldCamera.Active = false;
        World.Frame();
        Assert.That(bar.X, Is.Zero, "an inactive camera still gives positions");
        Assert.That(picture.Active);
    }
}
