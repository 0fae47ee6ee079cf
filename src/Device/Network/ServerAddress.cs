using System.Diagnostics.CodeAnalysis;

namespace Orbolo.Device;

/// <summary>Where the game's server is. It is set before the game starts, since each client keeps the address it first read.</summary>
[OutlivesRestart]
public static class ServerAddress
{
    const string Mark = "\"{server}";

    /// <summary>Null for a game without a server.</summary>
    public static Uri? Url { get; set; }

    public static bool IsOnAnotherMachine => Url is { IsLoopback: false };

    /// <summary>Completes each "{server}/path" in a JSON text. Without a server they become empty, which clients take for "off".</summary>
    [return: NotNullIfNotNull(nameof(json))]
    public static string? FillIn(string? json)
    {
        if (json?.Split(Mark) is not [var head, .. var rest])
            return json;

        var server = Url?.AbsoluteUri.TrimEnd('/');
        return head + string.Concat(rest.Select(part => '"' + (server is null ? part[Math.Max(0, part.IndexOf('"'))..] : server + part)));
    }
}
