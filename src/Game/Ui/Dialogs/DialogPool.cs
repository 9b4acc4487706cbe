using Engine;

namespace Game;

/// <summary>Windows of one kind that may be open together. When all are open, the next message is dropped.</summary>
public sealed class DialogPool<T> : Node where T : QzPp1Button, new()
{
    readonly T[] windows;

    public DialogPool(int count = 4)
    {
        Left = Right = Top = Bottom = 0;
        windows = [.. Enumerable.Range(0, count).Select(_ => Add(new T()))];
    }

    /// <summary>
    /// A window that is closed, for the next message; null if all are open. The message that ends the game must be seen: it then replaces the
    /// uppermost one.
    /// </summary>
    public T? FreeWindow => Array.Find(windows, window => !window.IsOpen()) ?? (Global.bForceQuit ? TopWindow : null);

    public T? TopWindow => Array.FindLast(windows, window => window.IsOpen());

    /// <summary>Whether an open window already has this message and action, so that the player needn't read it twice.</summary>
    public bool IsShowing(string message, Action? yes) => Array.Exists(windows, window => window.IsShowing(message, yes));

    /// <summary>Closes the question whose "yes" would run this action.</summary>
    public void Withdraw(Action yes)
    {
        foreach (var window in windows)
            if (window.IsOpenFor(yes))
                window.Active = false;
    }

    /// <summary>Closes all windows without running the actions of their buttons.</summary>
    public void CloseAll() => Array.ForEach(windows, window => window.Active = false);
}
