using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>Who makes the window taller or wider sees what he would have seen with such a window from the start.</summary>
class ShapeTests : Playing
{
    [TearDown]
    public void BackToUsual() => World.Fit(720, 1280);

    [TestCase(720, 1560, TestName = "tall")]
    [TestCase(960, 1280, TestName = "wide")]
    public void All_follows_the_window(int width, int height)
    {
        _ = Places();
        World.Fit(width, height);
        var follows = Places();
        Open();
        Assert.That(follows.Except(Places()), Is.Empty); // the chat's line comes when somebody speaks
    }

    /// <summary>Where everything stands that has a size and doesn't move, in each menu.</summary>
    string[] Places() =>
    [
        .. from menu in new[] { GameUIMgr.Menu_Index, GameUIMgr.Menu_Quest, GameUIMgr.Menu_Char, GameUIMgr.Menu_Dg, GameUIMgr.Menu_Booty, GameUIMgr.Menu_Shop }
           from place in PlacesIn(menu)
           select place,
    ];

    IEnumerable<string> PlacesIn(int menu)
    {
        Screen.BtnBotMenuPressed(menu);
        World.RunFrames(15);
        return from sheet in new Node[] { Screen.Battle, Screen.Screens }
               from node in sheet.Tree().ToArray()
               where node is { IsLive: true, Width: > 0, Parent: not null } and not Label and not Sprite and not Actor && node.Find<TweenPosition>() == null
               let at = node.WorldPosition
               where Math.Abs(at.X) < World.Width / 2 && Math.Abs(at.Y) < World.Height / 2
               select $"{menu} {node.GetType().Name} {node.Name}: {at.X:0} {at.Y:0}, {node.Width:0} x {node.Height:0}";
    }
}
