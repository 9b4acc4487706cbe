using System.Text.Json;
using Content.Texts;
using Engine;
using Game;

namespace Server;

/// <summary>What neighbours say in the chat. The same who meet the player in the arena speak here.</summary>
static class Talk
{
    static readonly ILookup<string, string[]> Lines = GameTexts.Talks();

    public static IEnumerable<string> Channels => Lines.Select(channel => channel.Key);

    static bool IsGreeting(string[] lines) => lines[0].Contains("{0}");

    /// <summary>A conversation: who says what, in turn. All come once before one comes again.</summary>
    public static IEnumerable<(string Sender, string Text)> Of(string channel, int number)
    {
        string[][] all = [.. Lines[channel].Where(lines => !IsGreeting(lines))];
        return Spoken(all[number % all.Length]);
    }

    public static IEnumerable<(string Sender, string Text)> Greeting(string channel, string name)
        => Spoken([Lot.Blind.Draw([.. Lines[channel].Where(IsGreeting)])[0].Replace("{0}", name)]);

    static (string Sender, string Text)[] Spoken(string[] lines)
    {
        var speakers = Arena.NeighboursAt(Clock.UtcNow);
        var first = Lot.Blind.Number(speakers.Length);
        // In a talk of three the first one may speak again.
        return [.. lines.Select((line, turn) =>
        {
            var speaker = speakers[(first + turn % 2 * 7) % speakers.Length];
            return (speaker.Code, Json.Write(new ChatInfo { PlayerName = speaker.Name, Text = line, OperatorLevel = speaker.Level }));
        })];
    }

    /// <summary>Who wrote a text, as the text says.</summary>
    public static string? NameIn(string text)
    {
        try { return Json.Read<ChatInfo>(text).PlayerName; }
        catch (JsonException) { return null; }
    }
}
