using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// Limits the number of open connections. Each takes a file handle, and the program ends when the system has none left for it. If there are too many, the
/// address with most of them loses its oldest one. So nobody can keep others out, and a whole school can play behind one address.
/// </summary>
/// <param name="most">The highest number of open connections.</param>
sealed class OpenConnections(int most)
{
    readonly Dictionary<IPAddress, LinkedList<ConnectionContext>> open = [];
    int count;

    public async Task Admit(ConnectionContext connection, Func<Task> next)
    {
        var from = SubnetOf(((IPEndPoint)connection.RemoteEndPoint!).Address);
        LinkedListNode<ConnectionContext> own = new(connection);
        ConnectionContext? surplus = null;
        lock (open)
        {
            if (!open.TryGetValue(from, out var lines))
                open.Add(from, lines = []);
            lines.AddLast(own);
            if (++count > most)
            {
                var (crowd, its) = open.MaxBy(house => house.Value.Count);
                surplus = its.First!.Value;
                Remove(crowd, its.First);
            }
        }
        surplus?.Abort();
        try
        {
            await next();
        }
        finally
        {
            lock (open)
                if (own.List != null)
                    Remove(from, own);
        }
    }

    void Remove(IPAddress from, LinkedListNode<ConnectionContext> line)
    {
        var lines = line.List!;
        lines.Remove(line);
        count--;
        if (lines.Count == 0)
            open.Remove(from);
    }

    /// <summary>
    /// The part of an address that stands for a household. For IPv6 that is the first half, because a household has more such addresses than there are players.
    /// </summary>
    internal static IPAddress SubnetOf(IPAddress address)
    {
        const int house = 8;
        var bytes = address.GetAddressBytes();
        if (address.IsIPv4MappedToIPv6 || bytes.Length <= house)
            return address;
        bytes.AsSpan(house).Clear();
        return new(bytes);
    }
}
