/*
 * Tests the places and sizes that Row, Column and Grid work out for their children. PlacesIn lays
 * a table out with LayoutNow and joins the middles of its active children into one string, so that
 * a test compares a whole arrangement at once. Coordinates start in the middle of the table, with
 * y growing upwards.
 */
namespace Engine.Tests.Widgets;

public class LayoutTests : EmptyWorld
{
    static Node Box(float width, float height) => new() { Width = width, Height = height };

    /// <summary>Where the active children have their middles, as "x,y" from the middle of the table.</summary>
    static string PlacesIn(Node table)
    {
        table.LayoutNow();
        return string.Join(' ', table.Children.Where(child => child.Active).Select(child => $"{child.X:0.#},{child.Y:0.#}"));
    }

    [Test]
    public void A_hidden_table_still_lays_out_its_active_children()
    {
        // Widths and gaps add up to 20 + 10 + 40 + 10 + 20 = 100, so the first middle is at -50 +
        // 10 = -40.
        var row = World.Root.Add(new Row { Gap = 10, Active = false, Children = [Box(20, 10), Box(40, 30), Box(20, 10)] });
        Assert.That(PlacesIn(row), Is.EqualTo("-40,0 0,0 40,0"));
        Assert.That((row.Width, row.Height), Is.EqualTo((100f, 30f)));
        // The gap goes with the box: 40 + 10 + 20 = 70 remain, and the next middle is at -35 + 20
        // = -15.
        row.Children[0].Active = false;
        Assert.That(PlacesIn(row), Is.EqualTo("-15,0 25,0"));
        Assert.That(row.Width, Is.EqualTo(70));
    }

    [Test]
    public void Columns_and_grids_fill_downwards_from_the_left()
    {
        var column = new Column { Gap = 10, Across = Place.Start, Children = [Box(20, 10), Box(40, 30)] };
        Assert.That(PlacesIn(column), Is.EqualTo("-10,20 0,-10"));
        // Both columns get the width of the widest box, 20, so their middles are 20 + 10 = 30
        // apart.
        var grid = new Grid { Gap = 10, Columns = 2, Children = [Box(20, 10), Box(10, 10), Box(10, 10)] };
        Assert.That(PlacesIn(grid), Is.EqualTo("-15,10 15,10 -15,-10"));
    }

    [Test]
    public void One_LayoutNow_call_updates_parents_and_children()
    {
        var label = new Label { Text = "short" };
        // Tied to both sides, the line takes the panel's width but must not count towards it, or
        // the panel couldn't shrink again.
        var line = new Node { Height = 2, Left = 0, Right = 0 };
        var panel = World.Root.Add(new Column { Children = [new Row { Margin = 5, Children = [label, Box(30, 10)] }, line] });
        panel.LayoutNow();
        var narrow = panel.Width;
        label.Text = "a much longer text";
        panel.LayoutNow();
        Assert.That(panel.Width, Is.GreaterThan(narrow + 50));
        Assert.That(panel.Width, Is.EqualTo(label.Width + Theme.Gap + 30 + 2 * 5).Within(0.01), "label, gap, box and margins");
        Assert.That(line.Width, Is.EqualTo(panel.Width));
        label.Text = "short";
        panel.LayoutNow();
        Assert.That((panel.Width, line.Width), Is.EqualTo((narrow, narrow)), "both shrink again");
    }
}
