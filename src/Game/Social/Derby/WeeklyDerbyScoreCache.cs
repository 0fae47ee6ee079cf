using System.Globalization;
using static Orbolo.VantrelWeekly.WeeklyDerbyConstants;

namespace Orbolo.VantrelWeekly;

/// <summary>What the derby keeps on the device. A week is named by the id of its ranking.</summary>
public static class WeeklyDerbyScoreCache
{
    /// <summary>The points that wait to be sent.</summary>
    public static int Get(string? rankingId) => Names(PrefsPendingRanking, rankingId) ? Preferences.GetInt(PrefsPendingScore) : 0;

    /// <summary>The first point of a week drops those of any other.</summary>
    public static void Add(string? rankingId, int delta)
    {
        if (delta > 0)
            SetPoints(rankingId, Get(rankingId) + (long)delta);
    }

    /// <summary>The service has taken these; points that were earned meanwhile stay.</summary>
    public static void Consume(string? rankingId, int amount)
    {
        if (amount > 0)
            SetPoints(rankingId, Get(rankingId) - amount);
    }

    /// <summary>Points leave for the service, where he has <paramref name="scoreBefore"/>.</summary>
    public static void SetUnanswered(string rankingId, int scoreBefore, int points) =>
        Store(PrefsUnanswered, $"{rankingId}|{scoreBefore}|{points}");

    public static (int ScoreBefore, int Points)? GetUnanswered(string rankingId) =>
        Preferences.GetText(PrefsUnanswered).Split('|') is [var id, var before, var sent] && id == rankingId
        && int.TryParse(before, out var scoreBefore) && int.TryParse(sent, out var points) ? (scoreBefore, points) : null;

    /// <summary>It is known now how many of the points that left have arrived.</summary>
    public static void Answer(string rankingId, int arrived)
    {
        using var _ = Preferences.Together();
        Consume(rankingId, arrived);
        Preferences.Delete(PrefsUnanswered);
        Preferences.Save();
    }

    public static void SetJoinedSeason(string? rankingId) => Store(PrefsJoinedSeason, rankingId);

    public static bool IsJoinedSeason(string? rankingId) => Names(PrefsJoinedSeason, rankingId);

    public static string GetLastViewedSeason() => Preferences.GetText(PrefsLastViewedSeason);

    public static void SetLastViewedSeason(string? rankingId) => Store(PrefsLastViewedSeason, rankingId);

    public static void SetOpenBadgeDismissed(string? rankingId) => Store(PrefsOpenBadgeDismissed, rankingId);

    public static bool IsOpenBadgeDismissed(string? rankingId) => Names(PrefsOpenBadgeDismissed, rankingId);

    /// <summary>Rewards that the service has given up and the wallet hasn't got yet, as "coin:2|fire:1".</summary>
    public static string GetPendingGrant() => Preferences.GetText(PrefsPendingGrant);

    public static void SetPendingGrant(string? serialized) => Store(PrefsPendingGrant, serialized);

    public static void ClearPendingGrant()
    {
        Preferences.Delete(PrefsPendingGrant);
        Preferences.Save();
    }

    /// <summary>From now on it is this account's. True when what is kept was another's.</summary>
    public static bool HandOver(string? userId)
    {
        var before = Preferences.GetText(PrefsAccount);
        Store(PrefsAccount, userId);
        return before.Length > 0 && !string.IsNullOrEmpty(userId) && before != userId;
    }

    /// <summary>The derby is new to this device.</summary>
    public static void ClearAll()
    {
        string[] keys =
        [
            PrefsPendingScore, PrefsPendingRanking, PrefsUnanswered, PrefsPendingGrant,
            PrefsJoinedSeason, PrefsLastViewedSeason, PrefsOpenBadgeDismissed,
        ];
        foreach (var key in keys)
            Preferences.Delete(key);
        Preferences.Save();
    }

    public static string SerializeRewards(IEnumerable<RewardInfo?> rewards) =>
        string.Join('|', rewards.Where(static reward => !string.IsNullOrEmpty(reward?.ItemId))
            .Select(static reward => $"{reward!.ItemId}:{reward.Count}"));

    /// <summary>Pieces that can't be read are left out.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> ParseRewards(string text)
    {
        var rewards = new List<RewardInfo>();
        foreach (var piece in text.Split('|'))
            if (piece.LastIndexOf(':') is > 0 and var colon
                && int.TryParse(piece[(colon + 1)..], CultureInfo.InvariantCulture, out var count) && count > 0)
                rewards.Add(new(piece[..colon], count));
        return rewards;
    }

    static bool Names(string key, string? rankingId) => !string.IsNullOrEmpty(rankingId) && Preferences.GetText(key) == rankingId;

    static void SetPoints(string? rankingId, long points)
    {
        if (string.IsNullOrEmpty(rankingId))
            return;
        Preferences.SetInt(PrefsPendingScore, (int)Math.Clamp(points, 0, OfflineScoreCap));
        Store(PrefsPendingRanking, rankingId);
    }

    static void Store(string key, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        Preferences.SetText(key, text);
        Preferences.Save();
    }
}
