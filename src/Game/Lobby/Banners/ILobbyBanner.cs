namespace Orbolo;

/// <summary>What the lobby asks a banner to find its place in a column: results come first and locked previews last.</summary>
public interface ILobbyBanner
{
    /// <summary>It shows only which level will open it.</summary>
    bool IsLockedPreview { get; }

    /// <summary>None for an event whose results don't wait on its banner.</summary>
    IEventSeasonStatus? SeasonStatus { get; }
}

/// <summary>The banner of a contest with others.</summary>
public interface IContestBanner : ILobbyBanner;
