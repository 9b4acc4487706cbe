/*
 * Checks the order in which nodes are created, shown, started, run, hidden and removed. CallLogger
 * nodes write "name:event" entries to the shared Log, and the tests compare them after changing
 * the tree or running frames. TakeLog returns the entries and empties the log, so a later check
 * sees what has happened since the one before; Log.Clear drops entries of the set-up that don't
 * matter. A handler given to On runs after the entry for its event is written, so whatever it
 * causes stands behind that entry.
 */
namespace Engine.Tests.Scene;

public class LifecycleTests : EmptyWorld
{
    [Test]
    public void All_objects_are_created_before_any_starts()
    {
        World.Root.Add(new Node
        {
            Children =
            [
                new CallLogger("reversed", Log) { CreatesAt = 1, StartsAt = -1 }, // is created last and starts first
                new CallLogger("closed", Log) { Active = false },
                new CallLogger("open", Log) { StartsAt = 1 },
            ],
        });
        // Creation follows CreatesAt, so "reversed" with 1 comes last, but showing follows the
        // place among the children. The inactive "closed" is created and gets no further call.
        Assert.That(TakeLog(), Is.EqualTo("closed:created open:created reversed:created reversed:shown open:shown"));
        World.Frame();
        // Starts follow StartsAt, -1 before 1, while the frame calls keep the order of creation.
        // All starts come before the first frame call.
        Assert.That(TakeLog(), Is.EqualTo("reversed:started open:started open:frame reversed:frame"));
    }

    [Test]
    public void OnShown_and_OnHidden_run_at_once_and_only_on_changes()
    {
        var child = new CallLogger("child", Log);
        var parent = World.Root.Add(new Node { Active = false, Children = [child] });
        // The child's own flag isn't enough: under a hidden parent it isn't shown, so the log
        // holds just its creation.
        child.Active = true;
        Assert.That(TakeLog(), Is.EqualTo("child:created"));
        parent.Active = true;
        // The second assignment changes nothing, so the log below has a single "child:shown".
        parent.Active = true;
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("child:shown child:started child:frame"));
        parent.Active = false;
        Assert.That(child.Active, Is.True, "hiding the parent doesn't change the child's own flag");
        // No frame runs between hiding and showing, yet both are logged: the setter itself makes
        // these calls.
        parent.Active = true;
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("child:hidden child:shown child:frame"), "an object starts only once");
    }

    [Test]
    public void An_object_shown_in_OnFrame_gets_its_own_OnFrame_in_the_next_frame()
    {
        var late = new CallLogger("late", Log) { Active = false };
        World.Root.Add(new CallLogger("early", Log).On("frame", () => late.Active = true));
        World.Root.Add(late);
        Log.Clear();
        World.Frame();
        // "late" is shown inside the handler of "early" and still starts in this frame, but its
        // first frame call waits for the next one.
        Assert.That(TakeLog(), Is.EqualTo("early:started early:frame late:shown late:started"));
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("early:frame late:frame"));
    }

    [Test]
    public void An_object_that_hides_itself_in_OnShown_stays_hidden()
    {
        var node = World.Root.Add(new CallLogger("node", Log) { Active = false, Children = [new CallLogger("child", Log)] });
        // The handler hides the node while it is being shown. Showing must then stop before it
        // reaches the child, or the child would count as shown under a hidden parent.
        node.On("shown", () => node.Active = false);
        node.Active = true;
        World.Frame();
        Assert.That(node.IsLive, Is.False);
        Assert.That(TakeLog(), Does.Not.Contain("child:shown").And.Not.Contain("started"));
    }

    /// <summary>
    /// Guards the loop that shows children against changes of the list it runs over. With a plain
    /// index, "one" would move to the end, leaving two, three, one; index 1 would then be "three",
    /// and "two" would be skipped.
    /// </summary>
    [Test]
    public void Children_that_reorder_themselves_in_OnShown_are_all_shown()
    {
        var parent = World.Root.Add(new Node { Active = false });
        foreach (var name in new[] { "one", "two", "three" })
        {
            var child = parent.Add(new CallLogger(name, Log));
            child.On("shown", () => parent.Add(child)); // moves it to the end
        }
        parent.Active = true;
        Assert.That(parent.Children.All(child => child.IsLive), Is.True);
        Assert.That(TakeLog(), Does.Contain("one:shown two:shown three:shown"));
    }

    /// <summary>
    /// Remove calls OnHidden and OnRemoved before it returns to the handler, so "goes on" is logged
    /// last. The second frame adds nothing, because the node is no longer run.
    /// </summary>
    [Test]
    public void A_removed_object_finishes_its_current_call()
    {
        var node = World.Root.Add(new CallLogger("node", Log));
        node.On("frame", () =>
        {
            node.Remove();
            Log.Add("goes on");
        });
        Log.Clear();
        World.RunFrames(2);
        Assert.That(TakeLog(), Is.EqualTo("node:started node:frame node:hidden node:removed goes on"));
        Assert.That(node.Alive(), Is.Null);
    }

    /// <summary>
    /// Removes nodes from inside the callbacks of other removals. With "hidden", a, b and c start
    /// their removals while the card is being hidden; with "removed", they do so inside top.Remove.
    /// The result must be the same for both.
    /// </summary>
    [Test]
    public void Nested_removals_remove_each_object_once([Values("hidden", "removed")] string during)
    {
        Node card = new(), top = new();
        card.Add(new CallLogger("a", Log).On(during, card.Remove));
        card.Add(new CallLogger("b", Log).On(during, top.RemoveChildren));
        card.Add(new CallLogger("c", Log).On(during, top.Remove));
        top.Add(card);
        top.Add(new CallLogger("d", Log));
        World.Root.Add(top);
        Log.Clear();
        // Taken while the tree is whole, as the removals below take it apart.
        var all = top.Tree().ToArray();
        card.Active = false; // calls OnHidden of a, b and c
        top.Remove(); // calls OnRemoved, unless a removal during OnHidden has done so
        Assert.That(all.All(node => node is { IsRemoved: true, IsLive: false }), string.Join(" ", Log));
        string[] names = ["a", "b", "c", "d"];
        // The order of calls differs between the two cases, so the log is compared sorted:
        // a:hidden, a:removed, b:hidden and so on, eight entries. A second call for a node would
        // add a ninth.
        Assert.That(Log.Order(), Is.EqualTo(names.SelectMany(name => new[] { $"{name}:hidden", $"{name}:removed" })), "each node is hidden and removed once");
        Assert.That(names.All(name => Log.IndexOf($"{name}:hidden") < Log.IndexOf($"{name}:removed")));
        Log.Clear();
        card.Add(new CallLogger("late", Log));
        World.Frame();
        Assert.That(TakeLog(), Is.Empty, "a node added to a removed one isn't started");
    }

    /// <summary>
    /// The exception ends up as text in the log, and "good", which comes after "bad", still gets
    /// its frame call.
    /// </summary>
    [Test]
    public void An_exception_in_OnFrame_doesnt_stop_other_objects()
    {
        World.Root.Add(new CallLogger("bad", Log).On("frame", () => throw new InvalidOperationException("broken")));
        World.Root.Add(new CallLogger("good", Log));
        World.Frame();
        Assert.That(TakeLog(), Does.Contain("broken").And.EndsWith("good:frame"));
    }

    [Test]
    public void A_scene_changes_between_frames_and_kept_objects_stay()
    {
        Scenes.Register("one", () => new CallLogger("one", Log));
        Scenes.Register("two", () => new CallLogger("two", Log));
        Scenes.Keep(new CallLogger("kept", Log));
        Scenes.Load("one");
        World.Frame();
        Log.Clear();
        var replaced = Scenes.Load("one", hold: true);
        // A second load while the first is held takes its place. The first then counts as done as
        // soon as this one is, though its own hold is never lifted, and its scene isn't created.
        var load = Scenes.Load("two", hold: true);
        World.Frame();
        Assert.That(load.IsDone, Is.False);
        // Neither scene is touched while the load is held. The order of the two frame calls
        // doesn't matter here.
        Assert.That(TakeLog().Split(' '), Is.EquivalentTo(new[] { "one:frame", "kept:frame" }));
        load.IsHeld = false;
        World.Frame();
        Assert.That(load.IsDone);
        Assert.That(replaced.IsDone);
        // The old scene is gone before the new one is created, and the new one gets its first
        // frame call in the same frame. "kept" is neither hidden nor created again.
        Assert.That(TakeLog(), Is.EqualTo("one:hidden one:removed two:created two:shown two:started kept:frame two:frame"));
    }

    [Test]
    public void World_End_hides_all_objects_before_files_are_written()
    {
        World.Root.Add(new CallLogger("a", Log));
        World.Root.Add(new CallLogger("b", Log));
        // Handlers of an event normally stop at the first exception. Here the failing one comes
        // first, so "written" shows that the world calls the rest as well.
        World.Ended += () => throw new IOException("disk");
        World.Ended += () => Log.Add("written");
        Log.Clear();
        World.End();
        Assert.That(TakeLog(), Does.StartWith("a:hidden b:hidden ERROR").And.EndsWith("written"), "one that fails doesn't keep the next from writing");
    }
}
