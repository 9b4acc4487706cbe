using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The names of the buttons that lessons point at. The code that makes such a button sets its name; the button can be anywhere on the screen. Menus
/// have the names of their pictures.
/// </summary>
static class LessonButtons
{
    public const string
        Skill = "use a skill", Map = "menu_map", MapBack = "leave the map", Home = "menu_home", Player = "who plays", MenuBar = nameof(MenuBar),
        RaiseErrand = "raise an errand", SendErrand = "send on an errand", AutoErrand = "repeat an errand",
        RaiseHero = "raise a hero", Hero = "look at a hero", KindlingTab = "icon_fire", KindleHero = "kindle a hero",
        Rebirth = "menu_rebirth", StartRebirth = "turn back", CloseRebirthResult = "new evening",
        Summons = "menu_summon", UseTicket = "use a ticket", CloseSummonedHero = "welcome a hero",
        Dungeon = "choose a dungeon", Enter = "enter a dungeon", LeaveDungeon = "leave a dungeon", NewRelic = "choose a relic";

    /// <summary>The first visible object with this name.</summary>
    public static Node? Find(Node root, string name)
    {
        if (root.Name == name)
            return root;
        for (var i = 0; i < root.Children.Count; i++)
            if (root.Children[i] is { Active: true } child && Find(child, name) is { } found)
                return found;
        return null;
    }

    /// <summary>Gives an object the place and size of another one on the screen, which can have another parent.</summary>
    /// <param name="rim">How far it reaches beyond the other one.</param>
    public static void LieOver(this Node cover, Node below, float rim = 0)
    {
        var box = below.Box;
        // In a box Y grows downwards, in positions upwards.
        var topLeft = ToParent(new(box.Left, -box.Top, 0));
        var bottomRight = ToParent(new(box.Right, -box.Bottom, 0));
        cover.Width = bottomRight.X - topLeft.X + 2 * rim;
        cover.Height = topLeft.Y - bottomRight.Y + 2 * rim;
        cover.Position = (topLeft + bottomRight) / 2;

        Vector3 ToParent(Vector3 corner) => cover.Parent!.ToLocal(below.ToWorld(corner));
    }
}
