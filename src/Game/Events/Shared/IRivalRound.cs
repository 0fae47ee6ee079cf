namespace Orbolo;

/// <summary>What the banner and the page of a board of rivals ask their event.</summary>
public interface IRivalRound
{
    bool IsEnabled { get; }

    /// <summary>Whether the player has reached its level.</summary>
    bool IsAvailableLevel { get; }

    int UnlockLevel { get; }

    bool IsOnline { get; }

    bool HasJoinedRound { get; }

    /// <summary>Points that the banner hasn't shown yet.</summary>
    int AddedScore { get; set; }

    /// <summary>The rank that the player saw last in this round; 0 before his first look.</summary>
    int LastShownRank { get; }

    /// <summary>0 without a connection or a round.</summary>
    int GetMyRank();

    void MarkRankShown(int rank);

    /// <summary>Lets the rivals catch up with the time.</summary>
    void RefreshIfOnline();

    /// <summary>Brings the record, the rivals and the timer up to now.</summary>
    ZelqResult CheckTimer();
}
