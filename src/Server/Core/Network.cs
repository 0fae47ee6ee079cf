using System.Net;
using System.Net.Sockets;

namespace Orbolo.Server;

/// <summary>What the limits count as one sender.</summary>
static class Network
{
    /// <summary>As IPv4 where it is one.</summary>
    public static IPAddress Plain(IPAddress address) => address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;

    /// <summary>Who has one IPv6 address has the whole network of its first 64 bits.</summary>
    public static IPAddress Of(IPAddress address) => Cut(address, 64);

    /// <summary>A home's line often has many such networks. Their first 48 bits are the same.</summary>
    public static IPAddress LineOf(IPAddress address) => Cut(address, 48);

    static IPAddress Cut(IPAddress address, int bits)
    {
        address = Plain(address);
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(bits / 8).Clear();
        return new(bytes);
    }
}
