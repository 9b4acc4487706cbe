namespace Game;

/// <summary>Dialogs of whatever screen is open: those of the game, unless the open scene puts its own in place.</summary>
public static class Dialogs
{
    public delegate void Opener(string message, string? button, Action? action);

    public static Opener Current { get; set; } = InGame;

    /// <summary>One button, which closes the dialog and then runs the action.</summary>
    public static void Show(string message, string? button = null, Action? action = null) => Current(message, button, action);

    public static void InGame(string message, string? button, Action? action) => GameUIMgr.SOpenPopup1Button(message, -1, button, action);
}
