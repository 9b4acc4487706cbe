namespace Engine;

/// <summary>The text that was cut or copied last. The window puts the system's clipboard in place.</summary>
public static class Clipboard
{
    static string own = "";

    public static Func<string> Read { get; set; } = () => own;
    public static Action<string> Write { get; set; } = text => own = text;
}
