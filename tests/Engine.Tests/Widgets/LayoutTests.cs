namespace Engine.Tests.Widgets;

public class LayoutTests : EmptyWorld
{
    static Node Box(float width, float height, string name = "") => new() { Width = width, Height = height, Name = name };

    static string Places(Node table)
    {
        table.LayoutNow();
        return string.Join(' ', table.Children.Where(child => child.Active).Select(child => $"{child.X:0.#},{child.Y:0.#}"));
    }

    [Test]
    public void A_hidden_table_still_lays_out_its_active_children()
    {
        var row = World.Root.Add(new Row { Gap = 10, Active = false, Children = [Box(20, 10), Box(40, 30), Box(20, 10)] });
        Assert.That((Places(row), row.Width, row.Height), Is.EqualTo(("-40,0 0,0 40,0", 100f, 30f)));
        row.Children[0].Active = false;
        Assert.That((Places(row), row.Width), Is.EqualTo(("-15,0 25,0", 70f)));
    }

    [Test]
    public void Columns_and_grids_fill_downwards_from_the_left()
    {
        Assert.That(Places(new Column { Gap = 10, Across = Place.Start, Children = [Box(20, 10), Box(40, 30)] }), Is.EqualTo("-10,20 0,-10"));
        Assert.That(Places(new Grid { Gap = 10, Columns = 2, Children = [Box(20, 10), Box(10, 10), Box(10, 10)] }), Is.EqualTo("-15,10 15,10 -15,-10"));
    }

    [Test]
    public void Sorting_by_name_is_ordinal_and_stable()
    {
        var table = new Row { Gap = 0, ByName = true, Children = [Box(1, 1, "b"), Box(1, 1, "a2"), Box(1, 1, "B"), Box(1, 1, "a2"), Box(1, 1, "a10")] };
        string Order()
            => string.Join(' ', table.Children.OrderBy(child => child.X).Select(child => $"{child.Name}/{table.Children.ToList().IndexOf(child)}"));
        table.LayoutNow();
        Assert.That(Order(), Is.EqualTo("B/2 a10/4 a2/1 a2/3 b/0"));
        table.Children[0].Name = "A";
        table.LayoutNow();
        Assert.That(Order(), Is.EqualTo("A/0 B/2 a10/4 a2/1 a2/3"), "a renamed child moves to its new place");
    }

    [Test]
    public void One_LayoutNow_call_updates_parents_and_children()
    {
        var label = new Label { Text = "short" };
        var line = new Node { Height = 2, Left = 0, Right = 0 };
        var panel = World.Root.Add(new Column { Children = [new Row { Margin = 5, Children = [label, Box(30, 10)] }, line] });
        panel.LayoutNow();
        var narrow = panel.Width;
        label.Text = "a much longer text";
        panel.LayoutNow();
        Assert.That(panel.Width, Is.GreaterThan(narrow + 50).And.EqualTo(label.Width + Theme.Gap + 40).Within(0.01));
        Assert.That(line.Width, Is.EqualTo(panel.Width));
        label.Text = "short";
        panel.LayoutNow();
        Assert.That((panel.Width, line.Width), Is.EqualTo((narrow, narrow)), "and back");
    }
}
