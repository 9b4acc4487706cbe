using System.Net;
using Game;
using Server;

namespace Players;

/// <summary>A proxy between game and server that notes how each request changes the player's diamonds on the server.</summary>
/// <param name="getPlayer">Returns the player's state on the server.</param>
sealed class Ledger(Func<Player> getPlayer) : LossyLine
{
    /// <summary>Keys of the requests that have changed the diamonds.</summary>
    readonly HashSet<string> bookedKeys = [];

    /// <summary>Sums of the diamonds that requests brought and took.</summary>
    public BigInteger Earned { get; private set; } = 0;
    public BigInteger Spent { get; private set; } = 0;

    public int Bookings { get; private set; }
    public List<string> Faults { get; } = [];

    protected override async Task<HttpResponseMessage> Ask(HttpListenerRequest call, HttpRequestMessage request)
    {
        var before = getPlayer().Play;
        var reply = await base.Ask(call, request);
        var after = getPlayer().Play;
        var spent = after.UseDia - before.UseDia;
        var earned = after.GameDia - before.GameDia + spent;
        if (spent == 0 && earned == 0)
            return reply;
        Spent += spent;
        Earned += earned;
        Bookings++;
        var hasKey = call.RawUrl != Global.URL_ReinReturn; // the server knows a repeated rebirth by its count
        if (hasKey && !bookedKeys.Add(call.Headers[Global.HEADER_IdempotencyKey] ?? ""))
            Faults.Add($"{call.RawUrl} was carried out twice, or has no number by which the server would know it again");
        return reply;
    }
}
