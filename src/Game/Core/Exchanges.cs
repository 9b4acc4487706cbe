using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Each exchange with the game server has a number. One whose answer never came keeps it: whoever asks the same again, perhaps by pressing
/// once more, gets what the first time brought, and pays once.
/// </summary>
static class Exchanges
{
    static readonly Dictionary<string, string> unanswered = [];

    /// <returns>What was asked, and its number.</returns>
    public static (string Question, string Number) Begin(string path, byte[]? body)
    {
        var question = QuestionOf(path, body);
        if (!unanswered.TryGetValue(question, out var number))
            unanswered[question] = number = RandomNumberGenerator.GetHexString(16);
        return (question, number);
    }

    /// <summary>The last run of the program has begun it.</summary>
    public static void GoOn(string path, byte[]? body, string number) => unanswered[QuestionOf(path, body)] = number;

    /// <summary>The same for the same deed.</summary>
    public static string QuestionOf(string path, byte[]? body) => path + Convert.ToHexString(SHA256.HashData(body ?? []));

    /// <inheritdoc cref="QuestionOf(string, byte[])"/>
    public static string QuestionOf(string path, object body) => QuestionOf(path, AsteriskCode.EncodeJson(body));

    /// <summary>A program that has just begun has asked nothing.</summary>
    public static void Forget() => unanswered.Clear();

    /// <summary>Any answer ends it, also a refusal.</summary>
    public static void Answered(string question) => unanswered.Remove(question);
}
