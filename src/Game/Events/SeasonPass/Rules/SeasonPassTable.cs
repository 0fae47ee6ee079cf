/*
 * Turns a season's data file into a ready ladder of tiers. Load reads the table and calls
 * OnAfterDeserialize, which starts from a built-in ladder, swaps in the overrides and then runs
 * Init on the tiers in order. Index and AccumulatedGoal hold nothing useful before that pass, and
 * a later change to a step or to the order needs a new one.
 */
namespace Orbolo;

public enum SeasonPassMissionType { ClearLevel = 0 }

/// <summary>One tier of the pass: the keys from the tier before it, and what both tracks pay.</summary>
[NonTryCatchable]
public class SeasonPassTierData(int howMany, List<RewardInfo> freeRewards, List<RewardInfo> premiumRewards)
{
    public int howMany = howMany;
    public List<RewardInfo> freeRewards = freeRewards, premiumRewards = premiumRewards;

    public SeasonPassTierData() : this(0, [], [])
    {
    }

    /// <summary>
    /// Copies both lists and each reward in them, so changes to the copy's lists do not reach the
    /// other tier. Index and AccumulatedGoal are left at 0 until Init.
    /// </summary>
    public SeasonPassTierData(SeasonPassTierData other) : this(other.howMany, Copy(other.freeRewards), Copy(other.premiumRewards))
    {
    }

    /// <summary>
    /// Counts from 0 and is also the tier's bit in the player's claim masks.
    /// </summary>
    public int Index { get; private set; }

    /// <summary>The keys from the start of the season.</summary>
    public int AccumulatedGoal { get; private set; }

    public virtual ZelqResult Init(int index, int accumulatedGoal)
    {
        Index = index;
        AccumulatedGoal = accumulatedGoal;
        return ZelqResult.Success;
    }

    public List<RewardInfo> RewardsOf(bool isPremium) => isPremium ? premiumRewards : freeRewards;

    static List<RewardInfo> Copy(List<RewardInfo> rewards) => rewards.ConvertAll(static reward => new RewardInfo(reward));
}

/// <summary>A season's name, look and tiers: the built-in ladder, with the tiers that its table in "SeasonPass" replaces.</summary>
public sealed partial class SeasonPassTable
{
    public sealed class TierOverride
    {
        /// <summary>From 1.</summary>
        public int tierNumber;
        public SeasonPassTierData newTierData = new();
    }

    public string name = "", seasonDisplayName = "", titleFontColor = "Blue";

    public SeasonPassMissionType missionType;
    public bool isLegacy;
    public List<TierOverride> overrides = [];
    public List<SeasonPassTierData> rewards = [];

    public int MaxLevel => rewards.Count;

    /// <summary>
    /// Gives null when the name holds anything but ASCII letters, digits and underscores, or when
    /// no table can be read. The check comes first because the name becomes part of a path: a slash
    /// or a dot is refused before a file is looked up.
    /// </summary>
    public static SeasonPassTable? Load(string tableName)
    {
        // The name may come from a saved record.
        if (!tableName.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            || Json.Default.Read<SeasonPassTable>(DataFile.Load("SeasonPass/" + tableName) ?? "") is not { } table)
            return null;
        table.name = tableName;
        table.OnAfterDeserialize();
        return table;
    }

    public void OnAfterDeserialize()
    {
        // Replaces whatever tiers the file itself brought. Starting from a fresh ladder also makes
        // a second call give the same result.
        rewards = isLegacy ? GetLegacyTable() : GetDefaultTable();
        foreach (var replaced in overrides)
        {
            // Tier numbers count from 1, so 1 writes rewards[0]. A number outside the ladder is
            // logged and skipped, and of two overrides for one tier the later wins.
            if (replaced.tierNumber >= 1 && replaced.tierNumber <= rewards.Count)
                rewards[replaced.tierNumber - 1] = new(replaced.newTierData);
            else
                DebugWrapper.LogWarning($"[SeasonPassTable] TierOverride 티어 넘버가 범위를 벗어났습니다: {replaced.tierNumber}");
        }
        // Runs after the overrides, as a replaced step changes the later goals. A tier's own step
        // is counted in its goal: steps 0, 1, 2, 3 give 0, 1, 3, 6.
        var sum = 0;
        foreach (var (index, tier) in rewards.Index())
            tier.Init(index, sum += tier.howMany);
    }

    /// <summary>
    /// A shallow copy: the overrides list stays shared with this table. The given tiers are used as
    /// they are, without Init, so they must already carry their index and goal.
    /// </summary>
    internal SeasonPassTable WithTiers(List<SeasonPassTierData> tiers)
    {
        var copy = (SeasonPassTable)MemberwiseClone();
        copy.rewards = tiers;
        return copy;
    }
}
