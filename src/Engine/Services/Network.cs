using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Whether the machine has a network, without which no request can succeed. This says nothing about the server.</summary>
public static class Network
{
    /// <summary>Cheap enough to read in every frame.</summary>
    public static bool IsReachable { get; set; } = true;

    /// <summary>Follows the state of the machine's network from now on. A server on this machine needs no network.</summary>
    public static void Watch(string server)
    {
        NetworkChange.NetworkAvailabilityChanged -= Change;
        IsReachable = true;
        if (new Uri(server).IsLoopback)
            return;
        NetworkChange.NetworkAvailabilityChanged += Change;
        IsReachable = NetworkInterface.GetIsNetworkAvailable();
    }

    static void Change(object? sender, NetworkAvailabilityEventArgs change) => IsReachable = change.IsAvailable;
}
