using System.Net;
using Game;
using Server;

namespace Players;

/// <summary>A proxy between game and server that notes how each request changes the player's diamonds on the server.</summary>
sealed class Ledger(Func<Player> look) : LossyLine
{
    readonly HashSet<string> paid = [];

    /// <summary>Sums of the diamonds that requests brought and took.</summary>
    public BigInteger Earned { get; private set; } = 0;
    public BigInteger Spent { get; private set; } = 0;

    public int Bookings { get; private set; }
    public List<string> Faults { get; } = [];

    protected override async Task<HttpResponseMessage> Ask(HttpListenerRequest call, HttpRequestMessage request)
    {
        var before = look().Play;
        var reply = await base.Ask(call, request);
        var after = look().Play;
        var (spent, all) = (after.UseDia - before.UseDia, after.GameDia + after.UseDia - before.GameDia - before.UseDia);
        if (spent == 0 && all == 0)
            return reply;
        (Spent, Earned, Bookings) = (Spent + spent, Earned + all, Bookings + 1);
        if (call.RawUrl != Global.URL_ReinReturn && !paid.Add(call.Headers[Global.HEADER_IdempotencyKey] ?? "")) // the server knows a repeated rebirth by its count
            Faults.Add($"{call.RawUrl} was carried out twice, or has no number by which the server would know it again");
        return reply;
    }
}
