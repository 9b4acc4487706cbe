using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Whether a request has a chance at all. A server that doesn't answer is another matter.</summary>
public static class Network
{
    /// <summary>Free to read in every frame.</summary>
    public static bool IsReachable { get; set; } = true;

    /// <summary>Follows the machine's network from now on, unless the server is on this machine: that needs none.</summary>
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
