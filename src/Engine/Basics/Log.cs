namespace Engine;

/// <summary>The program's diagnostic log. Never write tokens, headers or whole replies to it.</summary>
public static class Log
{
    /// <summary>Writes a line, given its kind ("", "WARNING", "ERROR") and its text. May be called from any thread.</summary>
    public static Action<string, string> Sink { get; set; } = Print;

    public static void Message(string text) => Sink("", text);
    public static void Warning(string text) => Sink("WARNING", text);
    public static void Error(string text) => Sink("ERROR", text);
    public static void Error(string text, Exception error) => Sink("ERROR", $"{text}: {error}");

    static void Print(string kind, string text) => Console.Error.WriteLine(kind == "" ? text : $"{kind}: {text}");
}
