using Engine;
using Game;
using SkiaSharp;

namespace Play.Tests.Ui;

/// <summary>The whole game in windows of other shapes.</summary>
class ShapeTests : Playing
{
    static readonly int[] Menus = [GameUIMgr.Menu_Index, GameUIMgr.Menu_Quest, GameUIMgr.Menu_Char, GameUIMgr.Menu_Dg, GameUIMgr.Menu_Booty, GameUIMgr.Menu_Shop];

    [TearDown]
    public void BackToUsual() => World.Fit(720, 1280);

    /// <summary>After the window is resized, everything must stand where it stands in a game that was started with that size.</summary>
    [TestCase(720, 1560, TestName = "tall")]
    [TestCase(1138, 1280, TestName = "wide")]
    public void The_layout_follows_a_resized_window(int width, int height)
    {
        _ = Places();
        World.Fit(width, height);
        var follows = Places();
        Open();
        Assert.That(follows.Except(Places()), Is.Empty); // the chat's line comes when somebody speaks
    }

    /// <summary>Positions of all nodes that have a size and don't move, in every menu, window, side mode and moment, also those that aren't open.</summary>
    string[] Places()
    {
        MakeWindows();
        List<string> places = [];
        foreach (var menu in Menus)
        {
            GoTo(menu);
            places.AddRange(from sheet in new Node[] { Screen.Battle, Screen.Screens }
                            from node in sheet.Tree()
                            where node.IsLive && Stands(node) && Math.Abs(node.WorldPosition.X) < World.Width / 2 && Math.Abs(node.WorldPosition.Y) < World.Height / 2
                            select $"{menu} {NameOf(node)}: {node.WorldPosition.X:0} {node.WorldPosition.Y:0}, {node.Width:0} x {node.Height:0}");
        }
        places.AddRange(from node in Screen.Popups.Tree() where Stands(node) select $"{NameOf(node)} in {NameOf(node.Parent!)}: {node.X:0} {node.Y:0}, {node.Width:0} x {node.Height:0}");
        return [.. places];
    }

    void GoTo(int menu)
    {
        Screen.BtnBotMenuPressed(menu);
        World.RunFrames(15);
    }

    static bool Stands(Node node)
        => node is { Width: > 0, Parent: not null } and not Label and not Sprite and not Actor && node.Find<TweenPosition>() == null;

    static string NameOf(Node node) => $"{node.GetType().Name} {node.Name}";

    [Test]
    public void Open_screens_stay_open_after_a_resize()
    {
        Screen.GoToGacha();
        World.RunFrames(15);
        var open = Live();
        World.Fit(1138, 1280);
        World.RunFrames(2);
        Assert.That(Live(), Is.EqualTo(open));

        string[] Live() => [.. from node in Screen.Screens.Children where node.IsLive select NameOf(node)];
    }

    /// <summary>Overlaps that exist in the usual shape too are intended.</summary>
    [Test]
    public void No_button_leaves_the_window_or_hides_another()
    {
        var usual = Faults().ToHashSet();
        foreach (var (width, height) in new[] { (720, 1560), (1138, 1280) })
        {
            World.Fit(width, height);
            Assert.That(Faults().Where(fault => !usual.Contains(fault)), Is.Empty, $"{width} x {height}");
        }
    }

    string[] Faults() => [.. Menus.SelectMany(menu =>
    {
        GoTo(menu);
        var buttons = (from button in Screen.Screens.Tree().OfType<Button>().Where(button => button.IsLive)
                       let seen = Seen(button)
                       where seen.Width > 8 && seen.Height > 8
                       select (button, seen, name: $"{menu} {button.GetType().Name} {button.Caption.Text}")).ToArray();
        SKRect window = SKRect.Create(-World.Width / 2 - 2, -World.Height / 2 - 2, World.Width + 4, World.Height + 4);
        return buttons.Where(one => !window.Contains(one.seen)).Select(one => $"{one.name} leaves the window")
            .Concat(from one in buttons
                    from other in buttons
                    where one.button != other.button && !one.button.Tree().Contains(other.button) && !other.button.Tree().Contains(one.button)
                        && SKRect.Intersect(one.seen, other.seen) is { Width: > 8, Height: > 8 }
                    select $"{one.name} lies over {other.name}");
    })];

    /// <summary>The visible part of a node, which lists may clip.</summary>
    static SKRect Seen(Node node)
    {
        var seen = PlaceOf(node);
        for (var around = node.Parent; around != null; around = around.Parent)
            if (around.Clips)
                seen = SKRect.Intersect(seen, PlaceOf(around));
        return seen;
    }

    static SKRect PlaceOf(Node node)
    {
        var (from, to) = (node.ToWorld(new(node.Box.Left, -node.Box.Top, 0)), node.ToWorld(new(node.Box.Right, -node.Box.Bottom, 0)));
        return new(from.X, -from.Y, to.X, -to.Y);
    }
}
