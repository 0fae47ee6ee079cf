using System.Net;
using System.Net.Sockets;

namespace Orbolo.Server;

/// <summary>What the limits count as one sender.</summary>
static class Network
{
    const int PrefixBytes = 8;

    /// <summary>As IPv4 where it is one.</summary>
    public static IPAddress Plain(IPAddress address) => address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;

    /// <summary>Who has one IPv6 address has the whole network of its first 64 bits.</summary>
    public static IPAddress Of(IPAddress address)
    {
        address = Plain(address);
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(PrefixBytes).Clear();
        return new(bytes);
    }
}
