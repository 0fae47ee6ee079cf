namespace Orbolo.PopupExposure;

/// <summary>
/// Spreads the lobby's popups over the entries of a day: notices and unlocks at once, rewards from the second entry,
/// progress and offers from the third, results on the third only, new seasons on the fourth only.
/// </summary>
[NonTryCatchable]
public static class ExposurePolicy
{
    public const int RewardMinOrdinal = 2, ProgressMinOrdinal = 3, ProductMinOrdinal = 3, ResultOrdinal = 3, StartOrdinal = 4;

    /// <summary>The most new seasons that one entry shows.</summary>
    public const int MaxStartShown = 3;

    static readonly Comparison<PopupCandidate> StartOrder = CompareStart;

    public static EntryDecision Decide(LaneRule rule, int ordinal)
    {
        if (UsesSeasonMark(rule))
            return ordinal == ExactOrdinal(rule.Kind) ? EntryDecision.Show : EntryDecision.Pass;
        if (ordinal >= (rule.MinOrdinal >= 1 ? rule.MinOrdinal : DefaultMinOrdinal(rule.Kind)))
            return EntryDecision.Show;
        return rule is { Kind: PopupKind.Progress, HoldIfEarly: false } ? EntryDecision.Consume : EntryDecision.Hold;
    }

    /// <summary>The one entry on which a lane shows; 0 where it has none.</summary>
    public static int ExactOrdinal(PopupKind kind) => kind switch
    {
        PopupKind.Result => ResultOrdinal,
        PopupKind.Start => StartOrdinal,
        _ => 0,
    };

    public static int DefaultMinOrdinal(PopupKind kind) => kind switch
    {
        PopupKind.Reward => RewardMinOrdinal,
        PopupKind.Progress => ProgressMinOrdinal,
        PopupKind.Product => ProductMinOrdinal,
        _ => 1,
    };

    public static bool UsesSeasonMark(LaneRule rule) => ExactOrdinal(rule.Kind) > 0 && !rule.Exempt;

    /// <summary>The row's season needs no popup any more.</summary>
    public static bool IsHandled(PopupRegistration registration, PopupEvaluation evaluation, ExposureLedger ledger)
    {
        if (evaluation.SeasonKey is not { } season)
            return false;
        if (UsesSeasonMark(registration.Rule))
            return ledger.TryGetSeasonMark(registration.Key, season, out _);
        return registration.Rule.Kind == PopupKind.Progress && ledger.GetProgress(registration.Key, season) >= evaluation.Point;
    }

    // The marks answer whether they wrote. Their caller saves.

    public static bool MarkSeason(PopupRegistration registration, PopupEvaluation evaluation, char mark, ExposureLedger ledger)
    {
        if (!UsesSeasonMark(registration.Rule) || evaluation.SeasonKey is null)
            return false;
        ledger.SetSeasonMark(registration.Key, evaluation.SeasonKey, mark);
        return true;
    }

    /// <summary>An unlock popup stands for the start of the season in which it shows.</summary>
    public static bool MarkUnlockSeason(PopupRegistration registration, PopupEvaluation evaluation, ExposureLedger ledger)
    {
        if (registration.Rule.Kind != PopupKind.Unlock || registration.StartRowKey is null || evaluation.SeasonKey is null)
            return false;
        ledger.SetSeasonMark(registration.StartRowKey, evaluation.SeasonKey, ExposureLedger.ShownMark);
        return true;
    }

    public static bool MarkProgress(PopupRegistration registration, PopupEvaluation evaluation, ExposureLedger ledger)
    {
        if (registration.Rule.Kind != PopupKind.Progress || evaluation.SeasonKey is null)
            return false;
        ledger.SetProgress(registration.Key, evaluation.SeasonKey, evaluation.Point);
        return true;
    }

    /// <summary>The indices of a lane's rows. Rewards that failed before come first.</summary>
    public static void OrderLane(IReadOnlyList<PopupRegistration> registry, PopupKind kind, ExposureLedger ledger, List<int> result)
    {
        result.Clear();
        var retried = 0;
        for (var i = 0; i < registry.Count; i++)
        {
            if (registry[i].Rule.Kind != kind)
                continue;
            if (kind == PopupKind.Reward && Contains(ledger.Retry, registry[i].Key))
                result.Insert(retried++, i);
            else
                result.Add(i);
        }
    }

    /// <summary>The season that ends first comes first, one of each group; exempt rows follow as they are.</summary>
    public static void OrderStart(IReadOnlyList<PopupCandidate> candidates, List<PopupCandidate> result)
    {
        result.Clear();
        result.AddRange(candidates.Where(static candidate => !candidate.Registration.Rule.Exempt));
        result.Sort(StartOrder);
        for (var i = 0; i < result.Count; i++)
            if (result[i].Registration.Rule.Group is { } group && HasGroup(result, i, group))
                result.RemoveAt(i--);
        result.AddRange(candidates.Where(static candidate => candidate.Registration.Rule.Exempt));
    }

    public static int CompareStart(PopupCandidate a, PopupCandidate b)
    {
        var byEnd = EndSortKey(a).CompareTo(EndSortKey(b));
        return byEnd != 0 ? byEnd : a.DeclaredOrder.CompareTo(b.DeclaredOrder);
    }

    /// <summary>A season without a known end sorts last.</summary>
    public static long EndSortKey(PopupCandidate c) => c.Evaluation.EndUtcTicks >= 1 ? c.Evaluation.EndUtcTicks : long.MaxValue;

    /// <summary>One of the first <paramref name="count"/> candidates is of this group.</summary>
    static bool HasGroup(List<PopupCandidate> list, int count, string group) =>
        list.Take(count).Any(candidate => candidate.Registration.Rule.Group == group);

    static bool Contains(IReadOnlyList<string> keys, string key) => keys.Contains(key, StringComparer.Ordinal);
}
