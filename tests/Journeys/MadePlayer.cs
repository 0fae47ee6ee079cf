using Orbolo.Server;

namespace Orbolo.Journeys;

/// <summary>Who sets out on a journey, and when. Without anything said it is a new player.</summary>
public sealed record MadePlayer
{
    /// <summary>The level that he plays next; all before it are cleared.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Null leaves what a new wallet holds.</summary>
    public int? Coins { get; init; }

    /// <summary>How many he has of other things, by their names in the wallet.</summary>
    public Dictionary<string, int> Items { get; init; } = [];

    /// <summary>By the clock on his wall.</summary>
    public string Date { get; init; } = "2027-03-10 12:00";

    /// <summary>Hours east of Greenwich.</summary>
    public double Zone { get; init; }

    /// <summary>What his device is set to, such as "de-DE".</summary>
    public string Language { get; init; } = Journey.UsualLanguage;

    /// <summary>He knows what unlocked below his level: see <see cref="SeenBeforeAttribute"/>.</summary>
    public bool HasSeenEarlier { get; init; } = true;

    /// <summary>What the lobby opens by itself after a start stays on the screen; otherwise he closes it.</summary>
    public bool KeepsPopups { get; init; }

    /// <summary>False plays as with "--server none".</summary>
    public bool HasServer { get; init; } = true;

    /// <summary>The computed players on his server.</summary>
    public int Residents { get; init; } = ServerSettings.DefaultResidents;

    /// <summary>
    /// Holds his device and his server, and keeps them for the next process: he goes on there if he has played before. Null for a player
    /// who is gone at the end.
    /// </summary>
    public string? Home { get; init; }

    /// <summary>He plays the developer's build.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>What his command line holds for the game, at every start.</summary>
    public string[] Arguments { get; init; } = [];

    /// <summary>The link that opens the game, at every start.</summary>
    public string? Link { get; init; }

    /// <summary>Writes preferences and files before his first start.</summary>
    public Action? Saved { get; init; }
}

/// <summary>
/// Marks a static method that takes a <see cref="MadePlayer"/> and notes in the preferences that he has seen a feature's
/// introduction. It runs before his first start, so that a journey meets no lessons of other features.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SeenBeforeAttribute : Attribute;
