/*
 * Checks whom the queue lets in while other requests are still being answered, and what becomes of
 * a request whose connection ends while it waits. Both tests start the later request inside the
 * callback of an earlier one, so the overlap is certain and needs no threads or delays.
 */
using System.Net;
using Game;
using Microsoft.AspNetCore.Http;

namespace Server.Tests;

class FairQueueTests
{
    /// <param name="senders">Address and player of each request. When the last one arrives, the others are being answered.</param>
    [TestCase("10.0.0.1 Ann", "10.0.0.1 Ann", ExpectedResult = false)]
    [TestCase("10.0.0.1 Ann", "10.0.0.1 Ben", ExpectedResult = true)]
    [TestCase("10.0.0.1 Ann", "10.0.0.1 Ben", "10.0.0.1 Cid", ExpectedResult = false)]
    [TestCase("10.0.0.1 Ann", "10.0.0.1 Ben", "10.0.0.2 Cid", ExpectedResult = true)]
    public bool Many_requests_keep_only_their_own_player_and_address_waiting(params string[] senders)
    {
        using FairQueue queue = new();
        return IsLastAnswered(senders);

        bool IsLastAnswered(string[] senders)
        {
            // Each callback starts the next request, so all earlier ones are unfinished when the
            // last arrives. If that one has to wait, its task is incomplete and false is passed
            // outwards. With Ann, Ben and Cid at one address, Cid waits and the result is false.
            var reply = queue.Run(RequestOf(senders[0]), () => senders.Length == 1 || IsLastAnswered(senders[1..]));
            return reply.IsCompleted && reply.GetAwaiter().GetResult();
        }
    }

    [Test]
    public void A_request_is_skipped_if_its_connection_ends_before_its_turn()
    {
        using FairQueue queue = new();
        using CancellationTokenSource connection = new();
        var request = RequestOf("10.0.0.1 Ann");
        request.RequestAborted = connection.Token;
        var isAnswered = false;
        Task waiting = Task.CompletedTask;
        _ = queue.Run(RequestOf("10.0.0.1 Ann"), () =>
        {
            // The same player is still being answered, so this request must wait, and it is
            // cancelled before the outer callback returns.
            waiting = queue.Run(request, () => isAnswered = true);
            connection.Cancel();
            return true;
        });
        Assert.That(() => waiting, Throws.InstanceOf<OperationCanceledException>());
        Assert.That(isAnswered, Is.False);
    }

    /// <param name="sender">Address and token.</param>
    internal static DefaultHttpContext RequestOf(string sender) => new()
    {
        Connection = { RemoteIpAddress = IPAddress.Parse(sender.Split(' ')[0]) },
        Request = { Headers = { [Global.HEADER_AccessToken] = sender.Split(' ')[1] } },
    };
}
