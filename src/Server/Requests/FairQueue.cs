using System.Net;
using System.Threading.RateLimiting;
using Game;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// The queue of a shared server's requests, because the database serves only one at a time. At most one request of each player and two of each address are
/// answered at once, the others wait. So a player who sends thousands delays himself, but hardly anybody else, and no request is refused.
/// </summary>
sealed class FairQueue : IDisposable
{
    readonly PartitionedRateLimiter<HttpContext>
        players = Limit(1, context => (SubnetOf(context), context.Request.Headers[Global.HEADER_AccessToken].GetHashCode())), // the token itself can be long
        addresses = Limit(2, SubnetOf); // with one, the database would be idle while a reply is encrypted

    static PartitionedRateLimiter<HttpContext> Limit(int count, Func<HttpContext, object> senderOf)
        => PartitionedRateLimiter.Create((HttpContext context) => RateLimitPartition.GetConcurrencyLimiter(senderOf(context),
            _ => new() { PermitLimit = count, QueueLimit = int.MaxValue }));

    static IPAddress SubnetOf(HttpContext context) => OpenConnections.SubnetOf(context.Connection.RemoteIpAddress!);

    /// <summary>
    /// Does the work when it is the request's turn, or throws if its connection ends before. Read the body first, and send the reply afterwards: a slow
    /// connection would hold up the others.
    /// </summary>
    public async Task<T> Run<T>(HttpContext context, Func<T> work)
    {
        using var playersTurn = await players.AcquireAsync(context, cancellationToken: context.RequestAborted);
        using var addressTurn = await addresses.AcquireAsync(context, cancellationToken: context.RequestAborted);
        return work();
    }

    public void Dispose()
    {
        players.Dispose();
        addresses.Dispose();
    }
}
