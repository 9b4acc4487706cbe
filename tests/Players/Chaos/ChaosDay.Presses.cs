using System.Numerics;
using Engine;
using Game;

namespace Players;

/// <summary>Chooses what the simulated player presses.</summary>
sealed partial class ChaosDay
{
    void Press(int count)
    {
        aim = random.GetItems(aims, 1)[0];
        for (; count > 0 && IsOpen(); count--)
        {
            Touch();
            Pass(random.Next(15) == 0 ? Rest : random.Next(3, 40));
        }
    }

    /// <summary>Takes a step towards the current goal now and then; otherwise presses anything on the screen.</summary>
    void Touch()
    {
        presses++;
        if (Input.Focus is TextField field)
        {
            field.SelectAll();
            Input.Type($"Mir{random.Next(10)}"); // long enough for a player's name and for a password
        }
        if (random.Next(12) == 0)
            Input.Wheel(random.Next(-5, 6));
        else if (random.Next(aim.Patience) == 0 && GameMgr.curMgr is { Mode: BattleMode.Stage } && GameUIMgr.curMgr is { } screen
            && !CoverMgr.IsCoverOn())
        {
            Note(aim.Name);
            World.Guard(() => aim.Step(screen, random));
        }
        else if (AnyPlace() is var (node, at))
        {
            var name = NameOf(node, parts: 20);
            pressed[name] = pressed.GetValueOrDefault(name) + 1;
            Note(NameOf(node));
            Input.Pointer(at.X, at.Y, Phase.Began);
            Input.Pointer(at.X, at.Y, Phase.Ended);
        }
    }

    /// <summary>A node that a touch would reach, and a point on it. Nodes that were pressed least come first.</summary>
    (Node, Vector3)? AnyPlace()
    {
        Node[] all = [.. World.Root.Tree().Where(node => node.IsLive && IsTouchable(node))];
        random.Shuffle(all);
        return all.OrderBy(node => pressed.GetValueOrDefault(NameOf(node, parts: 20)))
            .Select(node => (node, node.ToWorld(new((random.NextSingle() - node.Pivot.X) * node.Width, (random.NextSingle() - node.Pivot.Y) * node.Height, 0))))
            .Cast<(Node Node, Vector3 At)?>()
            .FirstOrDefault(place => Parents(Input.ObjectAt(place!.Value.At)).Contains(place.Value.Node));
    }

    static bool IsTouchable(Node node)
        => node.Components.Any(part => part is ITouch and not (Scroll or Window or Camera or Button { IsEnabled: false }));

    static string NameOf(Node touched, int parts = 3)
        => string.Join('/', Parents(touched).Take(parts).Select(node => node.Name is { Length: > 0 } name ? name : node.GetType().Name)) + " " + (touched as Button)?.Text;

    static IEnumerable<Node> Parents(Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    void Note(string deed)
    {
        deeds.Enqueue(deed);
        if (deeds.Count > 16)
            deeds.Dequeue();
    }
}
