using System.Text.Json;
using Engine;
using Game;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>A push message to everybody who listens to a topic.</summary>
sealed record News(string Topic, string Key, string Value = "")
{
    /// <summary>The news that somebody has promoted a character. The game shows it to everybody but that player.</summary>
    public static News Promotion(string name, int character, int stars) => new(Global.MDT_Noti, Global.MDK_NotiKey, Json.Write(new jsonNotibarData
    {
        Type = "charpromote",
        Text = "notibar_promote",
        Param1 = $"{Array.FindIndex(MasterData.Tables.charDatas!, row => row.ID == character)}", // the game expects the index, not the ID
        Param2 = $"{stars}",
        Name = name,
    }));
}

/// <summary>Sends push messages. A game only sends the topics that it wants to hear.</summary>
sealed class PushHub
{
    const int MaxPacketSize = 4096;

    readonly Dictionary<PeerConnection, string[]> listeners = [];

    public async Task Answer(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        using var connection = await PeerConnection.Accept(context);
        try
        {
            await connection.Run(MaxPacketSize, text => HandleTopics(connection, text));
        }
        finally
        {
            lock (listeners)
                listeners.Remove(connection);
        }
    }

    bool HandleTopics(PeerConnection connection, string text)
    {
        try
        {
            var topics = Json.Read<PushTopics>(text).Topics;
            lock (listeners)
                listeners[connection] = topics;
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public void Send(News news)
    {
        var text = JsonSerializer.Serialize(new Dictionary<string, string> { [Global.MDK_Key] = news.Key, [Global.MDK_Value] = news.Value });
        lock (listeners)
        {
            foreach (var (connection, topics) in listeners)
            {
                if (topics.Contains(news.Topic))
                    connection.Send(text);
            }
        }
    }
}
