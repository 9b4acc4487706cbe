using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Server.Tests;

class OpenConnectionsTests
{
    [Test]
    public async Task The_address_with_the_most_connections_loses_one()
    {
        OpenConnections connections = new(limit: 4);
        List<string> aborted = [];
        TaskCompletionSource end = new();
        List<Task> open = [];
        // The three addresses that begin with fd00 are in the same network, so they count as one. Connections are named by address and place in this list.
        foreach (var address in new[] { "10.0.0.1", "fd00::1", "fd00::2", "fd00::3:3", "10.0.0.2", "10.0.0.3", "10.0.0.1" })
        {
            Connection connection = new($"{address} {open.Count}", aborted) { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 1) };
            open.Add(connections.Admit(connection, () => end.Task));
        }
        Assert.That(aborted, Is.EqualTo(new[] { "fd00::1 1", "fd00::2 2", "10.0.0.1 0" }));
        end.SetResult();
        await Task.WhenAll(open);
    }

    sealed class Connection(string id, List<string> aborted) : DefaultConnectionContext(id)
    {
        public override void Abort(ConnectionAbortedException reason) => aborted.Add(ConnectionId);
    }
}
