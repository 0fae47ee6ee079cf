/*
 * Plays the rivals' side of a round as a chain of wins, whose waits, points and level types are
 * drawn through ctx.Rand from the win's number and a salt. GetSlotDelta rebuilds that chain
 * through GetClearHistory and sums the wins that fall into one slot. Only the verdicts on aces are
 * kept between calls, so Reset has to clear them before the same rivals can be judged anew. The
 * rule set at the end hands this model and the overtake policy to the board.
 */
namespace Orbolo;

/// <summary>Lets a rival win levels at drawn intervals. His k-th win is the same whenever it is worked out.</summary>
[NonTryCatchable]
public sealed class BlastMineScoreModel(BlastMineTuning? tuning) : IDummyScoreModel
{
    public readonly record struct ClearEvent(double AtSeconds, double IntervalSeconds, int BaseScore, int Multiplier, string LevelTypeLabel)
    {
        public int FinalScore => BaseScore * Multiplier;
    }

    /// <summary>
    /// The salts keep the three draws of one win apart; changing one changes the wins that are
    /// worked out again. The cap bounds the loop over a history.
    /// </summary>
    const int SaltInterval = 101, SaltAmount = 102, SaltLevelType = 103, MaxClearsPerRound = 512;

    readonly HashSet<int> _aceJudged = [], _aceStopped = [];

    public static double IntervalSeconds(in DummyScoreContext ctx, int k)
    {
        var range = ctx.TypeConfig.clearIntervalSecondsRange;
        // A larger multiplier makes a rival slower: a range of 40 to 80, a draw of 0.5 and a pace
        // of 1.5 give 60 x 1.5 = 90 seconds. The floor of one second keeps time moving forward.
        var pace = ctx.TierMultiplier > 0 ? ctx.TierMultiplier : 1;
        return Math.Max(1, pace * (range.x + ctx.Rand(k, SaltInterval) * (range.Max - range.x)));
    }

    public int GetSlotDelta(in DummyScoreContext ctx)
    {
        var from = ctx.SlotStartSeconds;
        if (!CanScore(ctx) || from >= ctx.SlotEndSeconds || ResolveAceStopped(ctx))
            return 0;
        // The slot leaves out its start and includes its end, so a win on the border of two slots
        // counts once.
        return GetClearHistory(ctx, ctx.SlotEndSeconds).Where(clear => clear.AtSeconds > from).Sum(clear => clear.FinalScore);
    }

    public List<ClearEvent> GetClearHistory(in DummyScoreContext ctx, double untilSeconds)
    {
        List<ClearEvent> clears = [];
        if (!CanScore(ctx))
            return clears;
        if (IsAceStopped(ctx.DummyId))
            untilSeconds = Math.Min(untilSeconds, LastStretchSeconds(ctx));

        // The first win comes after the delay and its own interval: 60 + 90 = 150 seconds. Times
        // only grow, so the first win past the limit ends the search.
        double at = tuning!.firstDelaySeconds;
        for (var k = 1; k <= MaxClearsPerRound; k++)
        {
            var clear = ClearScoreDetail(ctx, k);
            at += clear.IntervalSeconds;
            if (at > untilSeconds)
                break;
            clears.Add(clear with { AtSeconds = at });
        }
        return clears;
    }

    public int ClearScore(in DummyScoreContext ctx, int k) => ClearScoreDetail(ctx, k).FinalScore;

    /// <summary>All of a win but its time.</summary>
    public ClearEvent ClearScoreDetail(in DummyScoreContext ctx, int k)
    {
        var range = ctx.TypeConfig.scoreRange;
        // The added one lets the top value be drawn: for 5 to 9, a draw of 0.99 gives 5 + 4 = 9.
        // Min guards the upper edge.
        var points = Math.Min(range.Max, range.x + (int)(ctx.Rand(k, SaltAmount) * (range.Max - range.x + 1)));
        var type = tuning?.RollLevelType(ctx.Rand(k, SaltLevelType));
        return new(0, IntervalSeconds(ctx, k), Math.Max(points, 0), type?.scoreMultiplier ?? 1, type?.label ?? "-");
    }

    public bool IsAceStopped(int dummyId) => _aceStopped.Contains(dummyId);

    public void Reset()
    {
        _aceJudged.Clear();
        _aceStopped.Clear();
    }

    bool CanScore(in DummyScoreContext ctx) => tuning is not null && ctx.TypeConfig is { clearIntervalSecondsRange.x: > 0 };

    double LastStretchSeconds(in DummyScoreContext ctx) =>
        (ctx.EventEndUtc - ctx.EventStartUtc).TotalSeconds - tuning!.aceStopBeforeEndSeconds;

    bool ResolveAceStopped(in DummyScoreContext ctx)
    {
        if (ctx.Type != DummyType.ACE)
            return false;
        // Each ace is judged once, in the first slot that ends within the last stretch. In a round
        // of 1200 seconds with 180 set aside, that is the first to end at 1020 or later. A lead
        // that changes afterwards no longer alters the verdict.
        var isJudgedNow = ctx.SlotEndSeconds >= LastStretchSeconds(ctx) && _aceJudged.Add(ctx.DummyId);
        if (isJudgedNow && ctx.CurrentScore - ctx.PlayerScore >= tuning!.aceStopScoreGap)
            _aceStopped.Add(ctx.DummyId);
        return IsAceStopped(ctx.DummyId);
    }
}

/// <summary>Any number of rivals may pass the player at once.</summary>
[NonTryCatchable]
public sealed class BlastMineOvertakePolicy : IOvertakePolicy
{
    public int GetAllowedOvertakeCount(in OvertakeContext ctx) => int.MaxValue;
}

public sealed class BlastMineRuleSet(IOvertakePolicy overtake, IDummyScoreModel score) : LocalDummyRuleSet
{
    public override IOvertakePolicy Overtake => overtake;

    public override IDummyScoreModel Score => score;
}
