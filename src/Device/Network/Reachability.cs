using System.Net.NetworkInformation;

namespace Orbolo.Device;

/// <summary>How the device is connected. That says nothing about any server.</summary>
public enum NetworkKind { None, Carrier, Local }

public static class Reachability
{
    static readonly Lazy<bool> watching = new(Watch);
    static volatile bool isConnected;
    static NetworkKind? told;

    /// <summary>Only a server on another machine needs a network; everything else that the game asks is right here.</summary>
    public static NetworkKind Kind =>
        told ?? (!ServerAddress.IsOnAnotherMachine || watching.Value && isConnected ? NetworkKind.Local : NetworkKind.None);

    public static bool IsOnline => Kind != NetworkKind.None;

    /// <summary>Tests say it themselves; null asks the system again.</summary>
    public static void Tell(NetworkKind? kind) => told = kind;

    /// <summary>Asking the system takes milliseconds, so it is asked when something has changed, not in every frame.</summary>
    static bool Watch()
    {
        NetworkChange.NetworkAddressChanged += (_, _) => Look();
        NetworkChange.NetworkAvailabilityChanged += (_, _) => Look();
        Look();
        return true;
    }

    static void Look() => isConnected = NetworkInterface.GetIsNetworkAvailable();
}
