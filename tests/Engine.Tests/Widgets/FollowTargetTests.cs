namespace Engine.Tests.Widgets;

public class FollowTargetTests : EmptyWorld
{
    [Test]
    public void A_widget_follows_its_target_and_hides_with_it()
    {
        var unit = new Node { Position = new(0.5f, 0.5f, 0) };
        var field = new Node { OnlyByCamera = true, Children = [unit] };
        var bar = new Node { Components = [new FollowTarget { Target = unit }], Children = [new Node()] };
        var marks = new Node { OnlyByCamera = true, Children = [bar] };
        var eye = new Camera { Width = 400, Height = 200, Position = new(0, 100, 0), Subject = field, Size = 1 };
        World.Root.Add(new Node { Children = [field, marks, eye, new Camera { Width = 400, Height = 200, Position = new(0, 100, 0), Subject = marks, Size = 100 }] });
        World.Frame();
        Assert.That((bar.X, bar.Y, bar.Children[0].Active), Is.EqualTo((50f, 50f, true)), "100 units of the screen for one of the field");
        eye.Eye = new(-2, 0, 0);
        World.Frame();
        Assert.That(bar.Children[0].Active, Is.False);
        (eye.Eye, eye.Active) = (new(0.5f, 0, 0), false);
        World.Frame();
        Assert.That((bar.X, bar.Children[0].Active), Is.EqualTo((0f, true)), "an inactive camera still gives positions");
    }
}
