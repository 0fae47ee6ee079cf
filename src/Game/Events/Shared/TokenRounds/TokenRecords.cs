namespace Orbolo;

/// <summary>What the saved records and the logs of the token mini-games do alike.</summary>
[NonTryCatchable]
public static class TokenRecords
{
    /// <param name="where">What tokens are used for when there are fewer of them.</param>
    public static void SetWalletCount(string itemId, int count, string? where = null)
    {
        var change = count - Wallet.GetItemCount(itemId);
        if (change > 0)
            Wallet.Gain(itemId, change);
        else if (change < 0)
            Wallet.Use(itemId, -change, where);
    }

    public static int CountIn(IEnumerable<RewardInfo>? rewards, string itemId) =>
        rewards?.Where(reward => reward.ItemId == itemId).Sum(reward => reward.Count) ?? 0;

    /// <summary>The first that isn't claimed, counted from 1; the last when all are.</summary>
    public static int CurrentStage(bool[]? claimed) =>
        claimed == null ? 1 : Array.IndexOf(claimed, false) is >= 0 and var open ? open + 1 : claimed.Length;

    public static bool IsClaimed(bool[]? claimed, int stage) => claimed?.Length >= stage && claimed[stage - 1];

    public static int EncodeBoolArray(bool[]? flags) => flags?.Select((isSet, i) => isSet ? 1 << i : 0).Sum() ?? 0;

    public static bool[] DecodeBoolArray(int bitmask, int length) => [.. Enumerable.Range(0, length).Select(i => (bitmask >> i & 1) != 0)];

    /// <summary>Answers whether the season is new under this preference.</summary>
    public static bool MarkSeason(string key, string season)
    {
        if (Preferences.GetText(key) == season)
            return false;
        Preferences.SetText(key, season);
        return true;
    }

    public static string? MarkedSeason(string key) => Preferences.GetText(key) is { Length: > 0 } season ? season : null;
}
