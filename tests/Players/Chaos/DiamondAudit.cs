using System.Net;
using Game;
using Server;

namespace Players;

/// <summary>A proxy between game and server that notes how each request changes the player's diamonds on the server.</summary>
/// <param name="getPlayer">Returns the player's state on the server.</param>
sealed class DiamondAudit(Func<Player> getPlayer) : LossyConnection
{
    /// <summary>Keys of the requests that have changed the diamonds.</summary>
    readonly HashSet<string> knownKeys = [];

    public BigInteger DiamondsEarned { get; private set; } = 0;
    public BigInteger DiamondsSpent { get; private set; } = 0;

    /// <summary>Number of requests that have changed the diamonds.</summary>
    public int DiamondChanges { get; private set; }
    public List<string> Faults { get; } = [];

    protected override async Task<HttpResponseMessage> Forward(HttpListenerRequest received, HttpRequestMessage copy)
    {
        var before = getPlayer().Play;
        var reply = await base.Forward(received, copy);
        var after = getPlayer().Play;
        var spent = after.UseDia - before.UseDia;
        var earned = after.GameDia - before.GameDia + spent;
        if (spent == 0 && earned == 0)
            return reply;
        DiamondsSpent += spent;
        DiamondsEarned += earned;
        DiamondChanges++;
        var hasKey = received.RawUrl != Global.URL_ReinReturn; // the server knows a repeated rebirth by its count
        if (!hasKey)
            return reply;
        var isNewKey = knownKeys.Add(received.Headers[Global.HEADER_IdempotencyKey] ?? "");
        if (!isNewKey)
            Faults.Add($"{received.RawUrl} was carried out twice, or has no idempotency key");
        return reply;
    }
}
