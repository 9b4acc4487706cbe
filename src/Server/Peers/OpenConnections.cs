using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// Limits the number of open connections. Each takes a file handle, and the program ends when the system has none left for it. If there are too many, the
/// address with most of them loses its oldest one. So nobody can keep others out, and a whole school can play behind one address.
/// </summary>
sealed class OpenConnections(int limit)
{
    readonly Dictionary<IPAddress, LinkedList<ConnectionContext>> bySubnet = [];
    int count;

    public async Task Admit(ConnectionContext connection, Func<Task> next)
    {
        var subnet = SubnetOf(((IPEndPoint)connection.RemoteEndPoint!).Address);
        LinkedListNode<ConnectionContext> node = new(connection);
        ConnectionContext? surplus = null;
        lock (bySubnet)
        {
            if (!bySubnet.TryGetValue(subnet, out var connections))
            {
                connections = [];
                bySubnet.Add(subnet, connections);
            }
            connections.AddLast(node);
            count++;
            if (count > limit)
            {
                var (largestSubnet, itsConnections) = bySubnet.MaxBy(pair => pair.Value.Count);
                surplus = itsConnections.First!.Value;
                Remove(largestSubnet, itsConnections.First);
            }
        }
        surplus?.Abort();
        try
        {
            await next();
        }
        finally
        {
            lock (bySubnet)
                if (node.List != null) // otherwise it was the surplus one
                    Remove(subnet, node);
        }
    }

    void Remove(IPAddress subnet, LinkedListNode<ConnectionContext> node)
    {
        var connections = node.List!;
        connections.Remove(node);
        count--;
        if (connections.Count == 0)
            bySubnet.Remove(subnet);
    }

    /// <summary>
    /// The part of an address that stands for a household. For IPv6 that is the first half, because a household has more such addresses than there are players.
    /// </summary>
    internal static IPAddress SubnetOf(IPAddress address)
    {
        const int prefixLength = 8;
        var bytes = address.GetAddressBytes();
        if (address.IsIPv4MappedToIPv6 || bytes.Length <= prefixLength)
            return address;
        bytes.AsSpan(prefixLength).Clear();
        return new(bytes);
    }
}
