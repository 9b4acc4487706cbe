using System.Text.Json;
using Engine;

namespace Game;

/// <summary>What every reply is read as first. No errors, or code 0, means that the reply is the expected one.</summary>
public class ReqError
{
    public ErrorCodeMsg? errors;

    /// <summary>The error that a text tells of, if it does.</summary>
    public static ErrorCodeMsg? In(string text) => Read(text) is { code: not 0 } error ? error : null;

    /// <summary>The text says that there was no error, and nothing else.</summary>
    public static bool IsNone(string text) => Read(text) is { code: 0 };

    static ErrorCodeMsg? Read(string text)
    {
        try { return Json.Read<ReqError>(text).errors; }
        catch (JsonException) { return null; }
    }
}

/// <summary>A result without data; 0 is success. The message is the server's own: a text, or the key of one.</summary>
public class ErrorCodeMsg
{
    public int code;
    public string message = "";
}
