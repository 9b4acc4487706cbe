using System.Text.Json;
using Engine;

namespace Game;

/// <summary>The error record that a reply may hold instead of the expected one. Code 0 means no error.</summary>
public class ReqError
{
    public ErrorCodeMsg? errors;

    /// <summary>Returns the error in a reply, or null when it has none.</summary>
    public static ErrorCodeMsg? In(string text) => Read(text) is { code: not 0 } error ? error : null;

    public static bool IsSuccessWithoutData(string text) => Read(text) is { code: 0 };

    static ErrorCodeMsg? Read(string text)
    {
        try { return Json.Read<ReqError>(text).errors; }
        catch (JsonException) { return null; }
    }
}

/// <summary>A result without data. Code 0 is success. The message is a text of the server, or the key of one.</summary>
public class ErrorCodeMsg
{
    public int code;
    public string message = "";
}
