using static Orbolo.ProfileManager;

namespace Orbolo;

// The board of the joined round, and the looks that its rivals may have.
public abstract partial class RivalRoundManager<TRecord>
{
    /// <summary>The round whose board is registered and in use.</summary>
    string? _currentKey;

    RivalRaceProfiles? _profiles;
    string[] _nicknames = [];
    int[]? _normalAvatarIds, _premiumAvatarIds, _normalFrameIds, _premiumFrameIds;

    public bool HasJoinedRound => !string.IsNullOrEmpty(SavedKey);

    /// <summary>Restores the saved round's board when it is first asked for.</summary>
    public string? CurrentKey
    {
        get
        {
            if (_currentKey is null && HasJoinedRound)
            {
                EnsureRegistered(SavedKey!);
                _currentKey = SavedKey;
            }
            return _currentKey;
        }
    }

    public bool IsRoundFinished => CurrentKey is { } key && LocalDummyRegistry.GetPhase(key, Now) == LocalDummyPhase.Ended;

    /// <summary>The same ones until a pool changes.</summary>
    public RivalRaceProfiles Profiles => _profiles ??= RivalRaceProfiles.Released(
        ProfileConfig, _nicknames, _normalAvatarIds, _premiumAvatarIds, _normalFrameIds, _premiumFrameIds);

    /// <summary>The joined round in the record.</summary>
    protected abstract string? SavedKey { get; }

    /// <summary>Tells how many rivals have a rare look.</summary>
    protected abstract LocalDummyConfig? ProfileConfig { get; }

    /// <summary>The log line when a board has to be joined anew.</summary>
    protected virtual string RejoinMessage => $"[{Name}][Sync] 참여 기록 없이 회차 키만 남아 재참여: ";

    /// <summary>Lets the rivals catch up with the time.</summary>
    public void RefreshIfOnline()
    {
        if (IsEnabled && CurrentKey is { } key && IsOnline)
            LocalDummyRegistry.Tick(key, Now);
    }

    /// <summary>Empty without a connection or a round.</summary>
    [FailureValue(Neutral.Empty)]
    public virtual IReadOnlyList<LeaderboardEntry> GetLeaderboard() =>
        IsOnline && CurrentKey is { } key ? LocalDummyRegistry.GetLeaderboard(key, Now) : [];

    /// <summary>0 without a connection or a round.</summary>
    [FailureValue(0)]
    public int GetMyRank() => GetLeaderboard().FirstOrDefault(entry => entry.IsUser).Rank;

    public void SetNicknamePool(string[]? nicknames)
    {
        _nicknames = nicknames ?? [];
        _profiles = null;
    }

    /// <summary>An empty list leaves its pool as it is.</summary>
    public void SetProfilePool(
        AvatarType[]? normalAvatars, AvatarType[]? premiumAvatars, FrameType[]? normalFrames, FrameType[]? premiumFrames)
    {
        _normalAvatarIds = Ids(normalAvatars) ?? _normalAvatarIds;
        _premiumAvatarIds = Ids(premiumAvatars) ?? _premiumAvatarIds;
        _normalFrameIds = Ids(normalFrames) ?? _normalFrameIds;
        _premiumFrameIds = Ids(premiumFrames) ?? _premiumFrameIds;
        _profiles = null;

        static int[]? Ids<T>(T[]? values) where T : struct, Enum => values is { Length: > 0 } ? RivalRaceProfiles.ToIds(values) : null;
    }

    /// <summary>The player races now.</summary>
    protected bool IsActiveRound() => IsEnabled && CurrentKey is { } key && LocalDummyRegistry.IsParticipating(key, Now);

    /// <summary>Hands the board of a round with a readable key to the registry.</summary>
    protected abstract bool RegisterRound(string eventKey);

    protected void EnsureRegistered(string eventKey)
    {
        if (!LocalDummyRegistry.IsRegistered(eventKey) && RegisterRound(eventKey))
            RestoreJoinIfNeeded(eventKey);
    }

    protected virtual void UnregisterCurrent()
    {
        if (HasJoinedRound && LocalDummyRegistry.IsRegistered(SavedKey!))
            LocalDummyRegistry.Unregister(SavedKey!);
        _currentKey = null;
    }

    /// <summary>An older or restored record may name a running round without its board.</summary>
    void RestoreJoinIfNeeded(string eventKey)
    {
        if (eventKey != SavedKey || LoadDummyBlob(eventKey) is not null
            || LocalDummyRegistry.GetPhase(eventKey, Now) != LocalDummyPhase.Active)
            return;
        ZelqLogger.Log(RejoinMessage + eventKey);
        LocalDummyRegistry.Join(eventKey, Now);
    }
}
