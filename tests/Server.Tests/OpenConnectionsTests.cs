using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Server.Tests;

class OpenConnectionsTests
{
    [Test]
    public async Task The_address_with_the_most_connections_loses_one()
    {
        OpenConnections connections = new(4);
        List<string> cut = [];
        TaskCompletionSource end = new();
        List<Task> open = [];
        foreach (var from in new[] { "10.0.0.1", "fd00::1", "fd00::2", "fd00::3:3", "10.0.0.2", "10.0.0.3", "10.0.0.1" })
        {
            Line line = new($"{from} {open.Count}", cut) { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(from), 1) };
            open.Add(connections.Admit(line, () => end.Task));
        }
        Assert.That(cut, Is.EqualTo(new[] { "fd00::1 1", "fd00::2 2", "10.0.0.1 0" }));
        end.SetResult();
        await Task.WhenAll(open);
    }

    sealed class Line(string id, List<string> cut) : DefaultConnectionContext(id)
    {
        public override void Abort(ConnectionAbortedException reason) => cut.Add(ConnectionId);
    }
}
