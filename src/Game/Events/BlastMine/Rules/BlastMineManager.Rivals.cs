namespace Orbolo;

// The board of the joined round.
public sealed partial class BlastMineManager
{
    readonly BlastMineOvertakePolicy _overtake = new();
    BlastMineScoreModel? _scoreModel;
    readonly RivalLookPools _pools = new();

    public void SetNicknamePool(string[]? nicknames) => _pools.SetNicknames(nicknames);

    /// <summary>An empty list leaves its pool as it is.</summary>
    public void SetProfilePool(
        ProfileManager.AvatarType[]? normalAvatars, ProfileManager.AvatarType[]? premiumAvatars,
        ProfileManager.FrameType[]? normalFrames, ProfileManager.FrameType[]? premiumFrames) =>
        _pools.SetLooks(normalAvatars, premiumAvatars, normalFrames, premiumFrames);

    public bool IsAceStopped(int dummyId) => _scoreModel?.IsAceStopped(dummyId) == true;

    /// <summary>A rival's wins, as far as the board has been simulated.</summary>
    [FailureValue(Neutral.Empty)]
    public List<BlastMineScoreModel.ClearEvent> GetClearHistory(int dummyId, DummyType type)
    {
        if (CurrentKey is not { } key || _scoreModel is null || CurrentConfig is not { } config
            || !TryGetRoundWindow(out var start, out var end)
            || config.types?.FirstOrDefault(entry => entry.type == type) is not { } kind)
            return [];

        var minutes = config.scoreUpdateIntervalMinutes;
        var tier = GetTierForStage(PendingClaimStage) + 1;
        var until = SlotStart(LocalDummyRegistry.GetLastSimulatedAtUtc(key, Now)).AddMinutes(minutes);
        var context = new DummyScoreContext(
            LocalDummyInstance.DeriveSeed(key, start, TrovaneHelper.UserId), dummyId, type, kind, tier, config.tier?.Get(tier, 1) ?? 1,
            0, CurrentScore, GetMyRank(), 0, minutes, start, start, start, end, Offline: false, PreJoin: false);

        var clears = _scoreModel.GetClearHistory(context, ((until < end ? until : end) - start).TotalSeconds);
        if (minutes > 0 && LocalDummyRegistry.GetDummyRevealOffsetMinutes(key, dummyId, Now) is > 0 and var hidden)
            clears.RemoveAll(clear => (int)(SlotStart(start.AddSeconds(clear.AtSeconds)) - start).TotalMinutes < hidden);
        return clears;

        DateTime SlotStart(DateTime time) =>
            minutes > 0 ? EventSlotClock.SlotStartUtc(EventSlotClock.SlotIndex(time, minutes), minutes) : time;
    }

    /// <summary>The key holds only the minute. The saved end keeps a round, and the seed of its rivals, the same after a restart.</summary>
    bool TryGetRoundWindow(out DateTime startUtc, out DateTime endUtc)
    {
        if (!BlastMineSchedule.TryParseKey(PeekRoundKey, out startUtc, out endUtc, out _, out _))
            return false;
        var seconds = _userData!.roundEndUtc - endUtc;
        if (seconds > TimeSpan.Zero && seconds.TotalMinutes < 1)
        {
            startUtc += seconds;
            endUtc += seconds;
        }
        return true;
    }

    void RegisterRound(string eventKey)
    {
        if (LocalDummyRegistry.IsRegistered(eventKey) || !TryGetRoundWindow(out var start, out var end))
            return;

        var stage = PendingClaimStage;
        var profiles = _pools.Profiles(_configs[0]);
        _scoreModel = new(_tuning);
        var host = new RivalRaceHost(
            () => eventKey == PeekRoundKey ? CurrentScore : 0, () => GetTierForStage(stage) + 1, start, end, TrovaneHelper.UserId);
        var storage = new BlastMineStorage(SaveDummyBlob, LoadDummyBlob, DeleteDummyBlob);
        LocalDummyRegistry.Register(eventKey, CurrentConfig, new BlastMineRuleSet(_overtake, _scoreModel), host, storage, profiles);

        if (LoadDummyBlob(eventKey) is not null || LocalDummyRegistry.GetPhase(eventKey, Now) != LocalDummyPhase.Active)
            return;
        ZelqLogger.Log("[BlastMine][Sync] 참여 기록 없이 회차 키만 남아 재참여: " + eventKey);
        LocalDummyRegistry.Join(eventKey, Now);
    }

    void UnregisterCurrent()
    {
        if (HasJoinedRound && LocalDummyRegistry.IsRegistered(PeekRoundKey!))
            LocalDummyRegistry.Unregister(PeekRoundKey!);
        _currentKey = null;
        DropProtection();
    }
}
