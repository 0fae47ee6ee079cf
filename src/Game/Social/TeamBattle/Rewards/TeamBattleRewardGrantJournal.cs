/*
 * Keeps rewards as one text record in the preferences while they are being paid. Write comes
 * before the payment and Clear after its success; RecoverIfPending pays a record that is still
 * there. There is a single key, so a new Write replaces an older record.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// Holds the rewards of a claim until they are in the wallet, as in
/// "place|coin:100,fire:2", so that an interruption loses none.
/// </summary>
public static class TeamBattleRewardGrantJournal
{
    const string Key = "TEAM_BATTLE_PENDING_GRANT", Log = "TeamBattleRewardGrantJournal :: RecoverIfPending : ";
    /// <summary>
    /// Neither the place nor an item id may contain these: a second '|' makes three sections, and
    /// the record is discarded.
    /// </summary>
    const char SectionSeparator = '|', ItemSeparator = ',', CountSeparator = ':';

    public static void Write(IReadOnlyList<GameReward>? rewards, string where)
    {
        if (rewards is not { Count: > 0 })
            return;
        var items = rewards.Select(static reward => $"{reward.ItemId}{CountSeparator}{reward.Count}");
        Preferences.SetText(Key, where + SectionSeparator + string.Join(ItemSeparator, items));
        Preferences.Save();
    }

    public static void Clear()
    {
        Preferences.Delete(Key);
        Preferences.Save();
    }

    public static void RecoverIfPending()
    {
        if (Preferences.GetText(Key) is not { Length: > 0 } record)
            return;
        using var _ = Preferences.Together();
        // Cleared ahead of the checks, so that a malformed record isn't met again at the next
        // recovery.
        Clear();
        if (record.Split(SectionSeparator) is not [var where, var items])
        {
            ZelqLogger.LogError($"{Log}discarded the malformed record {record}");
            return;
        }
        GameReward[] rewards = [.. items.Split(ItemSeparator).Select(ReadItem).OfType<GameReward>()];
        if (rewards.Length == 0)
            return;
        ZelqLogger.LogWarning($"{Log}granting {rewards.Length} items of {where}");
        RewardManager.GiveRewardsEarn(where, TeamBattleHelper.ThemeLogWhere, rewards);
    }

    /// <summary>
    /// "coin:100" becomes 100 coins, while "coin", "coin:x" and "coin:0" become null, which OfType
    /// drops.
    /// </summary>
    static GameReward? ReadItem(string item) =>
        item.Split(CountSeparator) is [var id, var text] && int.TryParse(text, out var count) && count > 0 ? new(id, count) : null;
}
