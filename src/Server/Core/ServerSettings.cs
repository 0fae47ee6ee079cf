using System.Net;

namespace Orbolo.Server;

/// <summary>All that a server takes from the world around it.</summary>
public sealed record ServerSettings
{
    public const int DefaultResidents = 900;

    /// <summary>Where the database and the logs live; null keeps the database in memory and drops the logs.</summary>
    public string? Folder { get; init; }

    /// <summary>The game's content. The server's own tables are under data/Server.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>
    /// Only in the developer's build: the folder that holds the level editor's
    /// "Assets". It brings the level server and the sheets.
    /// </summary>
    public string? ProjectFolder { get; init; }

    /// <summary>The time in UTC.</summary>
    public Func<DateTime> Clock { get; init; } = static () => DateTime.UtcNow;

    /// <summary>Decides who the residents of a new database are. A database keeps its first seed.</summary>
    public long Seed { get; init; } = Random.Shared.NextInt64();

    /// <summary>Only for tests: ids, passwords and tokens follow from the seed, so anybody could guess them.</summary>
    public bool HasGuessableSecrets { get; init; }

    public int Residents { get; init; } = DefaultResidents;

    /// <summary>Two capital letters.</summary>
    public string Country { get; init; } = SystemCountry();

    /// <summary>A proxy on another machine, which may name the players' addresses. One on this machine always may.</summary>
    public IPAddress? Proxy { get; init; }

    /// <summary>With fewer bytes free on the disk, nothing large and nobody new is taken in.</summary>
    public long LeastFreeSpace { get; init; } = 256 << 20;

    /// <summary>Neither the database nor the logs grow into the last bytes of the disk, but for log-ins.</summary>
    public long Reserve { get; init; } = 64 << 20;

    /// <summary>The bytes that are free where this folder lies.</summary>
    public Func<string, long> FreeSpace { get; init; } = static folder => new DriveInfo(folder).AvailableFreeSpace;

    /// <summary>Services beside the game's own, for trying the core and the host.</summary>
    public Func<ServerCore, Service[]> MoreServices { get; init; } = static _ => [];

    /// <summary>Hears what went wrong, on any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>The server's place in a player's data folder.</summary>
    public static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "server");

    static string SystemCountry() =>
        CultureInfo.CurrentCulture.Name.Split('-') is [_, .., { Length: 2 } region] ? region.ToUpperInvariant() : "US";
}
