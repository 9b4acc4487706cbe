using Engine;
using Game;

namespace Players;

/// <summary>Chooses what the simulated player presses.</summary>
sealed partial class ChaosDay
{
    /// <summary>Presses as often as given, with random pauses, while the player follows a new aim. Ends early if the game does.</summary>
    void PressRandomly(int times)
    {
        aim = random.GetItems(aims, 1)[0];
        for (var press = 0; press < times; press++)
        {
            if (RestartIfEnded())
                return;
            PressOnce();
            var isLongPause = random.Next(15) == 0;
            PassFrames(isLongPause ? LongPause : random.Next(3, 40));
        }
    }

    /// <summary>Takes a step towards the current aim now and then; otherwise presses anything on the screen.</summary>
    void PressOnce()
    {
        presses++;
        if (Input.Focus is TextField field)
        {
            field.SelectAll();
            Input.Type($"Mir{random.Next(10)}"); // long enough for a player's name and for a password
        }
        if (random.Next(12) == 0)
            Input.Wheel(random.Next(-5, 6));
        else if (random.Next(aim.PressesPerStep) == 0 && CanFollowAim)
        {
            NoteAction(aim.Name);
            World.Guard(() => aim.Step(GameUIMgr.curMgr!, random));
        }
        else
            PressAnything();
    }

    /// <summary>Whether the player can take a step. During fights beside the campaign he doesn't, as a step opens another screen, which ends them.</summary>
    static bool CanFollowAim => GameUIMgr.curMgr != null && GameMgr.curMgr is { Mode: BattleMode.Stage } && !CoverMgr.IsCoverOn();

    /// <summary>Presses a node that a touch reaches. Those that were pressed least come first.</summary>
    void PressAnything()
    {
        Node[] nodes = [.. World.Root.Tree().Where(node => node.IsLive && IsTouchable(node))];
        random.Shuffle(nodes);
        foreach (var node in nodes.OrderBy(node => pressCounts.GetValueOrDefault(PathOf(node))))
        {
            var x = (random.NextSingle() - node.Pivot.X) * node.Width;
            var y = (random.NextSingle() - node.Pivot.Y) * node.Height;
            var point = node.ToWorld(new(x, y, 0));
            var isCovered = !WithParents(Input.ObjectAt(point)).Contains(node);
            if (isCovered)
                continue;
            pressCounts[PathOf(node)] = pressCounts.GetValueOrDefault(PathOf(node)) + 1;
            NoteAction(PathOf(node, parts: 3));
            Input.Pointer(point.X, point.Y, Phase.Began);
            Input.Pointer(point.X, point.Y, Phase.Ended);
            return;
        }
    }

    void PressBack()
    {
        Input.Key(Keys.Escape);
        PassFrames(1);
        Input.Key(Keys.Escape, false);
    }

    static bool IsTouchable(Node node)
        => node.Components.Any(part => part is ITouch and not (Scroll or Window or Camera or Button { IsEnabled: false }));

    /// <summary>Names of the node and its parents, and the text if it is a button.</summary>
    static string PathOf(Node touched, int parts = 20)
    {
        var names = WithParents(touched).Take(parts).Select(node => node.Name is { Length: > 0 } name ? name : node.GetType().Name);
        return $"{string.Join('/', names)} {(touched as Button)?.Text}";
    }

    static IEnumerable<Node> WithParents(Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    /// <summary>Keeps the last actions. Each fault is reported with them.</summary>
    void NoteAction(string action)
    {
        lastActions.Enqueue(action);
        if (lastActions.Count > 16)
            lastActions.Dequeue();
    }
}
