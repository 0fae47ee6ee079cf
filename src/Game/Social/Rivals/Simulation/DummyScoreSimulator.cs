/*
 * Moves a board on by one slot, changing the scores of its rivals in place. SimulateSlot ranks the
 * board as it stands, then has TryComputeDelta work out each revealed rival's gain, from the
 * event's score model or from hashed draws, play sessions and the rubber band. Gains that would
 * pass the player wait as candidates until the overtake policy has set a number; the rest are
 * added at once. As ranks and rubber band read the scores that earlier slots left, slots have to
 * be run in order and once each.
 */
namespace Orbolo;

/// <summary>All that one slot of a board depends on.</summary>
public class SlotSimInput
{
    public required LocalDummyConfig config;

    /// <summary>In the order of their ids. Their scores change.</summary>
    public required List<DummyState> dummies;
    public required Dictionary<DummyType, DummyTypeConfig> typeMap;
    public int seed;
    public long slot;
    public int playerScore, tier;

    /// <summary>The player was away during the slot.</summary>
    public bool offline;
    public IOvertakePolicy? overtakePolicy;
    public long eventStartSlot, eventEndSlot;
    public int intervalMinutes, minutesSinceJoin;

    /// <summary>The slot begins before the player joined.</summary>
    public bool preJoin;
    public IDummyScoreModel? scoreModel;
    public DateTime slotStartUtc, eventStartUtc, eventEndUtc;
}

/// <summary>Lets the rivals score in one slot. It comes out the same however late it is simulated.</summary>
[NonTryCatchable]
public static class DummyScoreSimulator
{
    const int LargestOnStack = 256;

    /// <summary>How the board stands before the slot.</summary>
    readonly record struct Ranks(int Player, int Rank10Score, int Rank11Score);

    public static void SimulateSlot(SlotSimInput s)
    {
        var tierFactor = s.config.tier?.Get(s.tier, s.config.tierBase) ?? 1;
        // Taken once, before a score changes, so that a rival's gain doesn't depend on its place
        // in the list.
        var ranks = ComputeRanks(s);
        // Before the player joins, or while he has no points, every gain is added directly and the
        // policy sees no candidates.
        var mayHoldBack = !s.preJoin && s.playerScore > 0;
        var candidates = new List<OvertakeCandidate>();
        foreach (var dummy in s.dummies)
        {
            if (!dummy.IsRevealedAt(s.minutesSinceJoin) || !s.typeMap.TryGetValue(dummy.type, out var typeConfig))
                continue;
            if (!TryComputeDelta(s, dummy, typeConfig, tierFactor, ranks, out var delta, out var active) || delta <= 0)
                continue;
            // With the player at 100, a rival at 95 that gains 5 only draws level and is added at
            // once; a gain of 6 makes it a candidate, as does a gain of 1 from 100.
            if (mayHoldBack && dummy.score <= s.playerScore && dummy.score + delta > s.playerScore)
                candidates.Add(new() { dummyId = dummy.id, preScore = dummy.score, delta = delta, active = active });
            else
                AddScore(dummy, delta, active);
        }

        // Without a policy the number allowed equals the number of candidates, and Apply blocks
        // none.
        var allowed = s.overtakePolicy?.GetAllowedOvertakeCount(new(ranks.Player, s.playerScore, candidates.Count)) ?? candidates.Count;
        OvertakeResolver.Apply(candidates, allowed, s.playerScore);
        // The id serves as an index into the list, so each rival has to stand at the place of its
        // id, as DummyTableGenerator.Build puts it.
        foreach (var candidate in candidates)
            if (!candidate.blocked)
                AddScore(s.dummies[candidate.dummyId], candidate.delta, candidate.active);
    }

    static Ranks ComputeRanks(SlotSimInput s)
    {
        // One place more than there are rivals, for the player; 255 rivals still fit on the stack.
        var scores = s.dummies.Count < LargestOnStack ? stackalloc int[s.dummies.Count + 1] : new int[s.dummies.Count + 1];
        scores[0] = s.playerScore;
        var count = 1;
        // Only a higher score pushes the player down; a tie leaves his rank as it is.
        var playerRank = 1;
        foreach (var dummy in s.dummies)
        {
            if (!dummy.IsRevealedAt(s.minutesSinceJoin))
                continue;
            scores[count++] = dummy.score;
            if (dummy.score > s.playerScore)
                playerRank++;
        }
        // Sorted upwards, so of 30 scores the tenth best is at 20 and the eleventh at 19. With
        // fewer than ten, both fall back to the lowest score. The slice leaves out the places that
        // hidden rivals didn't fill.
        scores[..count].Sort();
        return new(playerRank, scores[Math.Max(count - 10, 0)], scores[Math.Max(count - 11, 0)]);
    }

    static bool TryComputeDelta(
        SlotSimInput s, DummyState dummy, DummyTypeConfig typeConfig, float tierFactor, Ranks ranks, out int delta, out bool active)
    {
        if (s.scoreModel is { } model)
        {
            // A model replaces the usual draws, sessions and rubber band altogether, and its
            // points count as active gain. The last slot is cut off at the event's end.
            var slotEnd = s.slotStartUtc.AddMinutes(s.intervalMinutes);
            active = true;
            delta = model.GetSlotDelta(new(
                s.seed, dummy.id, dummy.type, typeConfig, s.tier, tierFactor, dummy.score, s.playerScore, ranks.Player, s.slot,
                s.intervalMinutes,
                s.slotStartUtc, slotEnd < s.eventEndUtc ? slotEnd : s.eventEndUtc, s.eventStartUtc, s.eventEndUtc, s.offline, s.preJoin));
            return true;
        }

        active = false;
        delta = 0;
        // A probability of 0 never scores, since no draw is below 0. Leaving early shifts no other
        // draw, because each is hashed from its own slot and salt.
        if (SeedHash.Unit(s.seed, dummy.id, s.slot, SeedHash.SaltProbability) >= typeConfig.GetUpdateProbability(s.tier, s.config.tierBase))
            return false;
        active = ActiveSlotResolver.IsActive(
            typeConfig, s.config.sessionCycleHours, s.seed, dummy.id, s.eventStartSlot, s.eventEndSlot, s.slot, s.intervalMinutes);
        var rubber = s.preJoin
            ? 1
            : RubberBandResolver.Resolve(
                s.config.rubberBand, dummy.type, ranks.Player, s.playerScore, ranks.Rank10Score, ranks.Rank11Score, s.offline);
        var share = active ? 1 : s.config.inactiveScoreRatio;
        // Saved boards rely on single precision, on this order, and on ties going to the even number.
        float amount = BaseAmount(s.seed, dummy.id, s.slot, typeConfig.scoreRange) * tierFactor * rubber * share;
        // 5 points at a share of 0.5 make 2.5 and round to 2, while 7 make 3.5 and round to 4. A
        // result of 0 is dropped by SimulateSlot.
        delta = (int)Math.Round(amount, MidpointRounding.ToEven);
        return true;
    }

    /// <summary>
    /// For [4, 14] a draw of 0.5 gives 4 + 5 = 9. A draw of exactly 1 would give 15, which Math.Min
    /// brings back to 14.
    /// </summary>
    static int BaseAmount(int seed, int dummyId, long slot, IntRange range) =>
        Math.Min(range.Max, range.x + (int)(SeedHash.Unit(seed, dummyId, slot, SeedHash.SaltBaseAmount) * (range.Max - range.x + 1)));

    static void AddScore(DummyState d, int delta, bool active)
    {
        d.score += delta;
        if (active)
            d.activeGain += delta;
        else
            d.inactiveGain += delta;
    }
}
