/*
 * Builds the account of an advanced player once and measures reading it in two forms. The
 * constructor, which isn't part of the measured time, writes the account as plain JSON and then
 * wraps the same bytes as a server's reply. Read takes the plain form and Decode the wrapped one,
 * so the difference between them is roughly the cost of unwrapping.
 */
using System.IO.Compression;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures how long the game takes to read the whole account of a player far into the game, compressed and encrypted. The title screen waits for it;
/// it should stay under 50 ms.
/// </summary>
[MemoryDiagnoser]
public class SignInReply
{
    /// <summary>
    /// The account as uncompressed JSON, from which the reply is also made, so that both forms hold
    /// the same data.
    /// </summary>
    readonly byte[] accountJson;

    /// <summary>The reply in which the server sends the account.</summary>
    readonly string reply;

    public SignInReply()
    {
        accountJson = Json.WriteBytes(new JsonAllData
        {
            playData = new() { PlayerName = "Lunavere", GameGold = new(new string('9', 300)), GameDia = 123456 },
            stageDatas = Rows<jStageData>(20, (row, id) => row.StageBest = 100000 + id),
            charDatas = new() { items = Rows<jCharData>(400, (row, id) => (row.ID, row.Level, row.EpWin) = (id, 1500, new int[14])) },
            bootyDatas = new() { items = Rows<jBootyData>(300, (row, id) => (row.ID, row.Level) = (id, 20)) },
            gearDatas = new() { items = Rows<jGearData>(400, (row, id) => (row.ID, row.IHave) = (id, 30)) },
            questDatas = new() { items = Rows<jQuestData>(50, (row, id) => (row.ID, row.Level) = (id, 2000000000)) },
            shopDatas = new() { items = Rows<jShopData>(200, (row, id) => row.ID = id) },
            achieveDatas = new() { items = Rows<jAchieveData>(100, (row, id) => row.ID = id) },
            missionDatas = new() { items = Rows<jMissionData>(200, (row, id) => row.ID = id) },
            dgClearDatas = new() { items = Rows<jDgClearData>(100, (row, id) => row.UpdatedTime = new(2026, 1, 1)) },
            eventDatas = new() { items = Rows<jEventData>(50, (row, id) => row.LimitDate = new(2026, 1, 1)) },
            SpDgStageDatas = new() { items = Rows<jSpDgStageData>(28, (row, id) => row.arEnemy = new int[8]) },
            spCharDatas = new() { items = Rows<jSpCharData>(400, (row, id) => (row.ID, row.fHp) = (id, 0.123f)) },
        });
        MemoryStream compressed = new();
        // The writer must be disposed before the bytes are taken, because only then does it write
        // the end of the compressed data. That also closes the stream, but ToArray still works on
        // a closed MemoryStream.
        using (GZipStream writer = new(compressed, CompressionLevel.Optimal))
            writer.Write(accountJson);
        reply = Json.Write(new jBody { body = Cipher.Encrypt(compressed.ToArray()) });
    }

    /// <summary>
    /// Makes rows with ids from 1 to count: 20 stages get a StageBest from 100001 to 100020. T
    /// should be a class, since fill would change only a copy of a struct.
    /// </summary>
    static T[] Rows<T>(int count, Action<T, int> fill) where T : new()
        => [.. Enumerable.Range(1, count).Select(id =>
        {
            T row = new();
            fill(row, id);
            return row;
        })];

    [Benchmark] public JsonAllData Read() => Json.Read<JsonAllData>(accountJson);

    [Benchmark] public JsonAllData? Decode() => AsteriskCode.DecodeJson<JsonAllData>(reply);

    /// <summary>
    /// Includes a whole Read, so the cost of writing alone is this result less that of Read.
    /// </summary>
    [Benchmark] public byte[] ReadAndWrite() => Json.WriteBytes(Read());
}
