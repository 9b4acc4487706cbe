using Engine;

namespace Game;

/// <summary>Windows of one kind that may be open together. When all are, the next message is dropped.</summary>
public sealed class DialogPool<T> : Node where T : QzPp1Button, new()
{
    readonly T[] windows;

    public DialogPool(int count = 4)
    {
        Left = Right = Top = Bottom = 0;
        windows = [.. Enumerable.Range(0, count).Select(_ => Add(new T()))];
    }

    /// <summary>The first that is closed. A frozen game needs its way out, whatever else is open.</summary>
    public T? Free => Array.Find(windows, window => !window.IsOpen()) ?? (Global.bForceQuit ? Open : null);

    /// <summary>The last that is open: the back key answers it.</summary>
    public T? Open => Array.FindLast(windows, window => window.IsOpen());

    /// <summary>Whoever has been away needn't read it twice.</summary>
    public bool Tells(string message, Action? yes) => Array.Exists(windows, window => window.Tells(message, yes));

    /// <summary>Closes the question to which "yes" would do this.</summary>
    public void Withdraw(Action yes)
    {
        foreach (var window in windows)
            if (window.Asks(yes))
                window.Active = false;
    }

    /// <summary>Without running what the buttons would do.</summary>
    public void CloseAll() => Array.ForEach(windows, window => window.Active = false);
}
