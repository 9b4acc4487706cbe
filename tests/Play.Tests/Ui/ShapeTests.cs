using System.Numerics;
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
        _ = Positions(); // creates everything in the usual size
        World.Fit(width, height);
        var afterResize = Positions();
        OpenGameScreen();
        Assert.That(afterResize.Except(Positions()), Is.Empty); // compared in one direction, as the new game may show a message of the chat
    }

    /// <summary>Positions of all nodes that have a size and don't move, in every menu and popup, also those that aren't open.</summary>
    string[] Positions()
    {
        MakeWindows();
        List<string> positions = [];
        foreach (var menu in Menus)
        {
            GoTo(menu);
            positions.AddRange(from layer in new Node[] { Screen.Battle, Screen.Screens }
                               from node in layer.Tree()
                               where node.IsLive && IsFixed(node) && IsInWindow(node.WorldPosition)
                               select $"{menu} {NameOf(node)}: {node.WorldPosition.X:0} {node.WorldPosition.Y:0}, {SizeOf(node)}");
        }
        positions.AddRange(from node in Screen.Popups.Tree()
                           where IsFixed(node)
                           select $"{NameOf(node)} in {NameOf(node.Parent!)}: {node.X:0} {node.Y:0}, {SizeOf(node)}");
        return [.. positions];

        static bool IsInWindow(Vector3 position) => Math.Abs(position.X) < World.Width / 2 && Math.Abs(position.Y) < World.Height / 2;

        static string SizeOf(Node node) => $"{node.Width:0} x {node.Height:0}";
    }

    void GoTo(int menu)
    {
        Screen.BtnBotMenuPressed(menu);
        World.RunFrames(World.FrameRate / 2);
    }

    /// <summary>Whether a node has a size and keeps its place. Labels and pictures have the size of their content.</summary>
    static bool IsFixed(Node node)
        => node is { Width: > 0, Parent: not null } and not Label and not Sprite and not Actor && node.Find<TweenPosition>() == null;

    static string NameOf(Node node) => $"{node.GetType().Name} {node.Name}";

    [Test]
    public void The_relics_on_offer_stay_below_the_resource_bar_after_a_resize()
    {
        Screen.GoToBooty();
        Click("all_buyrelic");
        var offers = Screen.goPanelBootyBuy.Find<RelicOffers>()!;
        foreach (var height in new[] { 1560, 1280 })
        {
            World.Fit(720, height);
            Assert.That(BoxOf(offers).Top, Is.EqualTo(BoxOf(Screen.Find<ResourceBar>()!).Bottom));
        }
    }

    [Test]
    public void Open_screens_stay_open_after_a_resize()
    {
        Screen.GoToGacha();
        World.RunFrames(World.FrameRate / 2);
        var openScreens = LiveScreens();
        World.Fit(1138, 1280);
        World.RunFrames(2);
        Assert.That(LiveScreens(), Is.EqualTo(openScreens));

        string[] LiveScreens() => [.. from node in Screen.Screens.Children where node.IsLive select NameOf(node)];
    }

    /// <summary>Overlaps that exist in the usual shape too are intended.</summary>
    [Test]
    public void No_button_leaves_the_window_or_hides_another()
    {
        var faultsInUsualShape = LayoutFaults().ToHashSet();
        foreach (var (width, height) in new[] { (720, 1560), (1138, 1280) })
        {
            World.Fit(width, height);
            Assert.That(LayoutFaults().Where(fault => !faultsInUsualShape.Contains(fault)), Is.Empty, $"{width} x {height}");
        }
    }

    string[] LayoutFaults() => [.. Menus.SelectMany(LayoutFaultsIn)];

    IEnumerable<string> LayoutFaultsIn(int menu)
    {
        GoTo(menu);
        var buttons = Screen.Screens.Tree().OfType<Button>().Where(button => button.IsLive && IsLarge(VisiblePart(button))).ToArray();
        var window = SKRect.Create(-World.Width / 2, -World.Height / 2, World.Width, World.Height);
        window.Inflate(2, 2); // tolerates rounding
        foreach (var button in buttons)
        {
            if (!window.Contains(VisiblePart(button)))
                yield return $"{NameIn(button)} leaves the window";
            foreach (var other in buttons)
                if (!button.Tree().Contains(other) && !other.Tree().Contains(button) && IsLarge(SKRect.Intersect(VisiblePart(button), VisiblePart(other))))
                    yield return $"{NameIn(button)} lies over {NameIn(other)}";
        }

        static bool IsLarge(SKRect area) => area is { Width: > 8, Height: > 8 };

        string NameIn(Button button) => $"{menu} {button.GetType().Name} {button.Caption.Text}";
    }

    /// <summary>The visible part of a node, which lists may clip.</summary>
    static SKRect VisiblePart(Node node)
    {
        var visible = BoxOf(node);
        for (var parent = node.Parent; parent != null; parent = parent.Parent)
            if (parent.Clips)
                visible = SKRect.Intersect(visible, BoxOf(parent));
        return visible;
    }

    /// <summary>The box of a node on the screen. Y grows upwards in positions, but downwards in boxes.</summary>
    static SKRect BoxOf(Node node)
    {
        var topLeft = node.ToWorld(new(node.Box.Left, -node.Box.Top, 0));
        var bottomRight = node.ToWorld(new(node.Box.Right, -node.Box.Bottom, 0));
        return new(topLeft.X, -topLeft.Y, bottomRight.X, -bottomRight.Y);
    }
}
