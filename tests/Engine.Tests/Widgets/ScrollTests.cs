/*
 * Tests Scroll and the RecycledList in it: which rows have cells, and how wheel, touchpad and
 * drags move the content. AddGrid builds a view of height 100 with numbered rows, and each
 * DataCell writes its text to the shared log when it is filled, so a test sees both what is shown
 * and what was filled anew. Shown reads the cells' places on the screen, which are up to date only
 * after UpdateCells once the view has moved. ScrolledShare runs from 0 at the start to 1 at the
 * end and can leave that range during a drag.
 */
namespace Engine.Tests.Widgets;

public class ScrollTests : EmptyWorld
{
    sealed record Data(string Name) : IRow
    {
        /// <summary>
        /// SetRows numbers the rows, so the index in a cell's text shows whether it was filled
        /// after the latest numbering.
        /// </summary>
        public int Index { get; set; }
    }

    /// <summary>A row for another kind of cell.</summary>
    sealed record OtherData : IRow
    {
        public int Index { get; set; }
    }

    sealed class DataCell(List<string> log) : Cell<Data>
    {
        public string Text { get; private set; } = "";

        public override void UpdateData(Data row)
        {
            Text = $"{row.Name}{row.Index}";
            // Each entry stands for one filling; a cell that is only moved adds none.
            log.Add(Text);
        }
    }

    /// <summary>A view of height 100 with a list whose rows take 50 each.</summary>
    (Scroll, RecycledList<DataCell>) AddList(params string[] names) => AddGrid(columns: 1, names);

    (Scroll, RecycledList<DataCell>) AddGrid(int columns, params string[] names)
    {
        // A cell of 40 and a gap of 10 give the 50 per row on which the expected places rest.
        var list = new RecycledList<DataCell> { Make = () => new(Log) { Width = 100, Height = 40 }, Columns = columns, Gap = 10 };
        var scroll = World.Root.Add(new Scroll { Width = 100, Height = 100, Children = [list] });
        list.SetRows(names.Select(name => new Data(name)));
        World.Frame();
        return (scroll, list);
    }

    /// <summary>Runs two frames: the list moves in the first, and its cells follow in the second.</summary>
    static void UpdateCells() => World.RunFrames(2);

    /// <summary>The cells in view from top to bottom, as "text@y".</summary>
    static string Shown(RecycledList<DataCell> list)
    {
        var cells = list.Cells.Where(cell => cell.Active).OrderByDescending(cell => cell.WorldPosition.Y);
        return string.Join(' ', cells.Select(cell => $"{cell.Text}@{cell.WorldPosition.Y:0}"));
    }

    [Test]
    public void Cells_are_recycled_and_only_new_rows_are_filled()
    {
        var (scroll, list) = AddList("a", "b", "c", "d", "e", "f", "g", "h");
        // The view reaches from 50 to -50, so the first middle is at 50 - 20 = 30. The third cell
        // only touches the lower edge: one more than fits is kept for scrolling.
        Assert.That((Shown(list), TakeLog()), Is.EqualTo(("a0@30 b1@-20 c2@-70", "a0 b1 c2")));
        // 0.2 * 290 = 58: b moves from -20 to 38, and the cell of a is free to take d.
        scroll.ScrolledShare = 0.2f; // the list is 390 long, so 290 can be scrolled
        UpdateCells();
        Assert.That((Shown(list), TakeLog()), Is.EqualTo(("b1@38 c2@-12 d3@-62", "d3")));
        scroll.ToEnd();
        UpdateCells();
        Assert.That((Shown(list), TakeLog()), Is.EqualTo(("f5@70 g6@20 h7@-30", "f5 g6 h7")));
    }

    /// <summary>Rows look alike. If a list jumped by about one of them, nobody would see which way it went.</summary>
    [Test]
    public void A_list_follows_the_wheel_smoothly()
    {
        var (scroll, _) = AddList("a", "b", "c", "d", "e", "f", "g", "h");
        // Eight rows take 8 * 50 - 10 = 390, less the view of 100. A step of 90 is almost two rows
        // of 50, so done at once it would look like 10 in the wrong direction.
        const int scrollable = 290, step = 90;
        Input.Pointer(0, 0);
        World.Frame();
        Input.Wheel(1);
        World.Frame();
        Assert.That(scroll.ScrolledShare * scrollable, Is.InRange(step / 10, step * 2 / 3));
        // The second step has to be added to the target of the first, not to the place reached so
        // far, or the sum would fall short of 180.
        Input.Wheel(1); // before the first step is over
        World.RunFrames(20);
        Assert.That(scroll.ScrolledShare * scrollable, Is.EqualTo(2 * step).Within(0.1f));
    }

    /// <summary>Otherwise the next press would hit another row.</summary>
    [Test]
    public void A_press_stops_a_list_that_follows_the_wheel()
    {
        var (scroll, _) = AddList("a", "b", "c", "d", "e", "f", "g", "h");
        Input.Pointer(0, 0);
        World.Frame();
        Input.Wheel(2);
        World.Frame();
        var pressedAt = scroll.ScrolledShare;
        Input.Tap(scroll);
        World.RunFrames(20);
        // Two steps lead to 180 / 290 = 0.62. A share of at most 0.5 proves that the list was
        // still on its way when it was pressed.
        Assert.That(scroll.ScrolledShare, Is.EqualTo(pressedAt).And.InRange(0.1f, 0.5f));
    }

    /// <summary>Otherwise the player would pay for, or open, what happens to pass below his finger.</summary>
    [Test]
    public void A_press_on_a_list_that_rushes_by_only_stops_it()
    {
        var clicks = 0;
        // The button is as long as the whole content, so a tap hits it wherever the list has
        // stopped.
        var scroll = World.Root.Add(new Scroll { Width = 100, Height = 100, Children = [new Button { Width = 100, Height = 3000, OnClick = () => clicks++ }] });
        World.Frame();
        Input.Pointer(0, 0, Phase.Began);
        World.Frame();
        Input.Pointer(0, 40);
        World.Frame();
        Input.Pointer(0, 40, Phase.Ended);
        // The pointer is released right after moving by 40, so the list runs on by itself during
        // these frames.
        World.RunFrames(5);
        var caughtAt = scroll.ScrolledShare;
        Input.Tap(scroll);
        World.RunFrames(World.FrameRate);
        Assert.That((clicks, scroll.ScrolledShare), Is.EqualTo((0, caughtAt)));
        Input.Tap(scroll);
        World.RunFrames(2);
        Assert.That(clicks, Is.EqualTo(1), "the list stands still");
    }

    [Test]
    public void A_click_right_after_a_movement_by_touchpad_counts()
    {
        var clicks = 0;
        var scroll = World.Root.Add(new Scroll { Width = 100, Height = 100, Children = [new Button { Width = 100, Height = 3000, OnClick = () => clicks++ }] });
        Input.Pointer(0, 0);
        World.Frame();
        // Parts of a step are applied at once instead of smoothly, so no movement is left that the
        // tap could be taken to stop.
        Input.Wheel(0.4f);
        Input.Tap(scroll);
        World.RunFrames(2);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void A_list_follows_a_touchpad_at_once()
    {
        var (scroll, _) = AddList("a", "b", "c", "d", "e", "f", "g", "h");
        Input.Pointer(0, 0);
        World.Frame();
        Input.Wheel(0.1f);
        World.Frame();
        // A tenth of a step of 90 is 9, reached in a single frame.
        Assert.That(scroll.ScrolledShare * 290, Is.EqualTo(9).Within(0.1f));
    }

    [Test]
    public void The_last_line_of_a_grid_can_be_reached_though_it_isnt_full()
    {
        // Five rows in two columns need three lines, 3 * 50 - 10 = 140 long, so 40 can be scrolled
        // and e ends at -70 + 40 = -30. With the lines rounded down to two, nothing would scroll.
        var (scroll, list) = AddGrid(columns: 2, "a", "b", "c", "d", "e");
        scroll.ToEnd();
        UpdateCells();
        Assert.That(Shown(list), Does.EndWith("e4@-30"));
    }

    [Test]
    public void A_taller_view_shows_more_rows_and_stays_within_the_list()
    {
        var (scroll, list) = AddList("a", "b", "c", "d", "e", "f", "g", "h");
        scroll.ScrolledShare = 0.5f;
        UpdateCells();
        // What stays is the distance of 0.5 * 290 = 145, not the share. The cells start with row
        // 145 / 50 = 2, rounded down, of which only the gap is still in view.
        scroll.Height = 200;
        UpdateCells();
        Assert.That(Shown(list), Is.EqualTo("c2@125 d3@75 e4@25 f5@-25 g6@-75"));
        scroll.ToEnd();
        UpdateCells();
        // At the end the rule is another one: the distance of 190 would now be a share of only
        // 0.66, but the list moves on to its new end at 290.
        scroll.Height = 100;
        UpdateCells();
        Assert.That(scroll.ScrolledShare, Is.EqualTo(1), "the end stays visible, such as the last line of a chat");
        scroll.Height = 300;
        UpdateCells();
        Assert.That(scroll.ScrolledShare, Is.EqualTo(1));
    }

    [Test]
    public void Cells_follow_every_change_of_the_rows()
    {
        var (_, list) = AddList();
        Assert.That(list.Count, Is.Zero);
        Assert.That(list.Cells, Has.Count.EqualTo(3), "cells exist without rows");
        Assert.That(Shown(list), Is.Empty);

        // The row in the middle keeps its index and its place, so b is number 2 and stands at -70,
        // with nothing at -20.
        list.SetRows([new Data("a"), new OtherData(), new Data("b")]);
        Assert.That((Shown(list), TakeLog()), Is.EqualTo(("a0@30 b2@-70", "a0 b2")), "a row of another type shows nothing");

        // The old rows are collected before SetRows is called, so list.Rows can serve as their
        // source. The same objects return with new numbers: a goes from 0 to 1.
        list.SetRows([new Data("c"), .. list.Rows.Where(row => row is Data)]);
        Assert.That(Shown(list), Is.EqualTo("c0@30 a1@-20 b2@-70"));
        Assert.That(list.Rows.Select(row => row.Index), Is.EqualTo(new[] { 0, 1, 2 }));

        list.Cells[0].Active = false;
        Log.Clear();
        UpdateCells();
        Assert.That((list.Cells[0].Active, TakeLog()), Is.EqualTo((false, "")), "a cell that still shows its row isn't filled again");
        // This is how a caller has a row shown again whose content has changed while the row
        // object is the same.
        list.Update(2);
        Assert.That(TakeLog(), Is.EqualTo("b2"));

        list.SetRows([]);
        Assert.That(Shown(list), Is.Empty);
    }

    [Test]
    public void A_drag_scrolls_with_momentum_and_bounces_back_at_the_end()
    {
        var clicks = 0;
        // 300 in a view of 100 leaves 200 to scroll, so the first drag by 4 * 5 = 20 is far from
        // the end.
        var button = new Button { Width = 100, Height = 300, OnClick = () => clicks++ };
        var scroll = World.Root.Add(new Scroll
        {
            Width = 100,
            Height = 100,
            Children = [button],
            DragStarted = () => Log.Add("start"),
            DragEnded = () => Log.Add("end"),
        });
        World.Frame();
        Drag(5);
        var shareAtRelease = scroll.ScrolledShare;
        Assert.That(TakeLog(), Is.EqualTo("start end"));
        Assert.That(clicks, Is.Zero);
        World.RunFrames(2 * World.FrameRate); // until the list rests
        Assert.That(scroll.ScrolledShare, Is.GreaterThan(shareAtRelease).And.LessThan(1));
        // A pull of 160 downwards leads past the start. The negative share is the overshoot, which
        // has to be gone after the rest.
        Drag(-40);
        Assert.That(scroll.ScrolledShare, Is.Negative);
        World.RunFrames(2 * World.FrameRate); // until the list rests
        Assert.That(scroll.ScrolledShare, Is.Zero);
        // 4 * 0.1 = 0.4 in all is too little to count as a drag.
        Drag(0.1f);
        Assert.That(clicks, Is.EqualTo(1), "the pointer hardly moved, so it was a click");
        scroll.IsEnabled = false;
        Drag(10);
        Assert.That(scroll.ScrolledShare, Is.Zero);
        Assert.That(clicks, Is.EqualTo(2), "nothing scrolls, so it was a click");

        // Moves the pointer upwards by four equal steps, or downwards if they are negative.
        static void Drag(float step)
        {
            // Each step gets its own frame, so the list sees a steady movement and not one jump.
            Input.Pointer(0, 0, Phase.Began);
            World.Frame();
            for (var i = 1; i <= 4; i++)
            {
                Input.Pointer(0, i * step);
                World.Frame();
            }
            Input.Pointer(0, 4 * step, Phase.Ended);
            World.Frame();
        }
    }
}
