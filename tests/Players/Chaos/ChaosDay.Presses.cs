using Engine;
using Game;

namespace Players;

/// <summary>What he presses next.</summary>
sealed partial class ChaosDay
{
    void Press(int count)
    {
        aim = Aims.Any(random);
        for (; count > 0 && IsOpen(); count--)
        {
            Touch();
            Pass(random.Next(15) == 0 ? Rest : random.Next(3, 40));
        }
    }

    /// <summary>Now and then a step towards what he has in mind, else whatever there is.</summary>
    void Touch()
    {
        presses++;
        if (Input.Focus is TextField field)
        {
            field.SelectAll();
            Input.Type($"Mir{random.Next(10)}"); // long enough for a name, and a password
        }
        if (random.Next(12) == 0)
            Input.Wheel(random.Next(-5, 6));
        else if (random.Next(3) == 0 && GameMgr.curMgr is { Mode: BattleMode.Stage } && GameUIMgr.curMgr is { } screen && !CoverMgr.IsCoverOn())
        {
            Note(aim.Name);
            World.Guard(() => aim.Step(screen, random));
        }
        else if (AnyPlace() is { } place)
        {
            Note(NameOf(place));
            Input.Tap(place);
        }
    }

    /// <summary>One that a touch would reach. The player is curious: he takes what he has pressed least.</summary>
    Node? AnyPlace()
    {
        Node[] all = [.. World.Root.Tree().Where(node => node is ITouch and not (Scroll or Window or Camera or Button { IsEnabled: false }) && node.IsLive)];
        random.Shuffle(all);
        var place = all.OrderBy(node => pressed.GetValueOrDefault(NameOf(node, parts: 20))).FirstOrDefault(IsReached);
        if (place != null)
            pressed[NameOf(place, parts: 20)] = pressed.GetValueOrDefault(NameOf(place, parts: 20)) + 1;
        return place;
    }

    static bool IsReached(Node node)
        => Parents(Input.ObjectAt(node.ToWorld(new((0.5f - node.Pivot.X) * node.Width, (0.5f - node.Pivot.Y) * node.Height, 0)))).Contains(node);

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
