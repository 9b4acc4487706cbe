using Engine;
using Game;

namespace Players;

/// <summary>What he presses next.</summary>
sealed partial class ChaosDay
{
    void Press(int count)
    {
        for (; count > 0 && IsOpen(); count--)
        {
            Touch();
            Pass(random.Next(15) == 0 ? Rest : random.Next(3, 40));
        }
    }

    /// <summary>Now and then the player goes elsewhere.</summary>
    void Touch()
    {
        presses++;
        if (random.Next(8) == 0 && GameUIMgr.curMgr is { } screen && !CoverMgr.IsCoverOn())
        {
            var place = places[random.Next(places.Length)];
            Note(place.Name);
            World.Guard(() => place.Invoke(screen, null));
        }
        else if (random.Next(3) == 0 && GameMgr.curMgr is { Mode: BattleMode.Stage } && GameUIMgr.curMgr is { } stage && !CoverMgr.IsCoverOn())
        {
            Note(way.Method.Name);
            World.Guard(() => way(stage, random));
        }
        else if (AnyButton() is { } button)
        {
            Note(NameOf(button));
            Input.Tap(button);
        }
    }

    /// <summary>One that a touch would reach. The player is curious: he takes what he has pressed least.</summary>
    Button? AnyButton()
    {
        Button[] all = [.. World.Root.Tree().OfType<Button>().Where(button => button.IsLive && button.IsEnabled)];
        random.Shuffle(all);
        var button = all.OrderBy(button => pressed.GetValueOrDefault(NameOf(button, parts: 20))).FirstOrDefault(IsReached);
        if (button != null)
            pressed[NameOf(button, parts: 20)] = pressed.GetValueOrDefault(NameOf(button, parts: 20)) + 1;
        return button;
    }

    static bool IsReached(Button button)
        => Parents(Input.ObjectAt(button.ToWorld(new((0.5f - button.Pivot.X) * button.Width, (0.5f - button.Pivot.Y) * button.Height, 0)))).Contains(button);

    static string NameOf(Button button, int parts = 3)
        => string.Join('/', Parents(button).Take(parts).Select(node => node.Name is { Length: > 0 } name ? name : node.GetType().Name)) + " " + button.Text;

    static IEnumerable<Node> Parents(Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    void Note(string deed)
    {
        deeds.Enqueue(deed);
        if (deeds.Count > 8)
            deeds.Dequeue();
    }
}
