namespace Orbolo.Server;

/// <summary>The rules by which players compete in small groups.</summary>
/// <param name="Name">Groups are stored under it.</param>
/// <param name="Size">Seats in a group.</param>
public sealed record Contest(string Name, int Size)
{
    /// <summary>How the residents score in it.</summary>
    public Scoring Scoring { get; init; } = new();

    /// <summary>Makes it a race: no score goes beyond this, and who reaches it has finished.</summary>
    public int? Goal { get; init; }

    /// <summary>A race is over for everybody when so many have finished.</summary>
    public int Finishers { get; init; } = 3;

    /// <summary>So long after a group's beginning newcomers take the seats of residents, who would later be too far ahead.</summary>
    public TimeSpan ResidentsYieldFor => Goal is null ? TimeSpan.FromDays(1) : TimeSpan.FromMinutes(10);
}

/// <summary>Those who compete with each other in one season.</summary>
/// <param name="Residents">Their numbers, by seat. A player takes the seat of one.</param>
public sealed record Group(long Id, Contest Contest, Season Season, int Tier, DateTime Began, int[] Residents)
{
    /// <summary>The id that games know.</summary>
    public string PublicId => $"group-{Id}";
}

/// <summary>A place in a group's ranking.</summary>
/// <param name="Seat">From 0; it never changes, so it serves as a lane.</param>
/// <param name="ScoredAt">When the score last rose.</param>
/// <param name="Data">What a player shows beside his name; empty for a resident.</param>
public sealed record Standing(string UserId, string Name, int Seat, int Score, DateTime ScoredAt, JsonObject Data)
{
    /// <summary>From 1.</summary>
    public int Rank { get; init; }
}

/// <summary>How a group ended for a player. It never changes again, whatever the clock does.</summary>
public sealed record Outcome(int Rank, int Score, bool IsClaimed);
