/*
 * Connects the joined round to the simulated rivals. RegisterRound sets up a new score model, a
 * host that answers for the player and the storage, and hands them to the registry.
 * GetClearHistory asks the same model for a rival's wins, so it gives an empty list until a round
 * has been registered. Both take the round's times from TryGetRoundWindow, so that the rivals'
 * seed comes out the same.
 */
namespace Orbolo;

// The board of the joined round.
public sealed partial class BlastMineManager
{
    readonly BlastMineOvertakePolicy _overtake = new();
    BlastMineScoreModel? _scoreModel;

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
        // The player's tiers run from 0 to 4 and the rivals' from 1 to 5. RegisterRound makes the
        // same shift.
        var tier = GetTierForStage(PendingClaimStage) + 1;
        // The end of the slot last simulated. With 10-minute slots and a last run at 12:07, in the
        // slot from 12:00, this is 12:10.
        var until = SlotStart(LocalDummyRegistry.GetLastSimulatedAtUtc(key, Now)).AddMinutes(minutes);
        var context = new DummyScoreContext(
            LocalDummyInstance.DeriveSeed(key, start, PlayerId), dummyId, type, kind, tier, config.tier?.Get(tier, 1) ?? 1,
            0, CurrentScore, GetMyRank(), 0, minutes, start, start, start, end, Offline: false, PreJoin: false);

        // Cut at the end of the round, as the last slot may reach beyond it.
        var clears = _scoreModel.GetClearHistory(context, ((until < end ? until : end) - start).TotalSeconds);
        // Drops wins whose slot starts before this rival is revealed, measured in minutes from the
        // start of the round.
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
        // Start and end shift together, so the length stays the same: a key end of 12:30:00 and a
        // saved end of 12:30:42 move both by 42 seconds. A difference of zero or less, or of a
        // minute or more, is ignored.
        var seconds = _userData!.roundEndUtc - endUtc;
        if (seconds > TimeSpan.Zero && seconds.TotalMinutes < 1)
        {
            startUtc += seconds;
            endUtc += seconds;
        }
        return true;
    }

    protected override bool RegisterRound(string eventKey)
    {
        if (!TryGetRoundWindow(out var start, out var end))
            return false;
        // Held for the host's tier callback, which then keeps to this round's stage when the
        // record moves on.
        var stage = PendingClaimStage;
        _scoreModel = new(_tuning);
        // Once another round is joined, this host answers 0, so the new round's score does not
        // count in the old one.
        var host = new RivalRaceHost(
            () => eventKey == PeekRoundKey ? CurrentScore : 0, () => GetTierForStage(stage) + 1, start, end, PlayerId);
        var storage = new BlastMineStorage(SaveDummyBlob, LoadDummyBlob, DeleteDummyBlob);
        LocalDummyRegistry.Register(eventKey, CurrentConfig, new BlastMineRuleSet(_overtake, _scoreModel), host, storage, Profiles);
        return true;
    }

    /// <summary>
    /// The last clear time and the protected board belong to the round just left and must not carry
    /// over into the next.
    /// </summary>
    protected override void UnregisterCurrent()
    {
        base.UnregisterCurrent();
        (LastUserClearUtc, _protectedLeaderboard) = (null, null);
    }
}
