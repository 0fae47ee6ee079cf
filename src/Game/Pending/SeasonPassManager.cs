/*
 * Answers for a season pass that isn't running: table and user data are null, and progress calls
 * report success without counting. Callers share one Instance, whose settable multiplier, update
 * flag and added count keep what is written to them.
 */
namespace Orbolo;

/// <summary>No season pass runs.</summary>
public class SeasonPassManager : BaseEventManager
{
    /// <summary>
    /// No level is above this, so a check for a level that has passed it fails.
    /// </summary>
    public override int UnlockLevel => int.MaxValue;
    public static SeasonPassManager Instance { get; } = new();

    public int CurRewardMultiplier { get; set; }
    public int CollectCountInGame => 0;
    public SeasonPassTable? Table => null;

    public ZelqResult OnClearStage() => ZelqResult.Success;
    public ZelqResult GainTierProgress(int count, bool animate) => ZelqResult.Success;
    public ZelqResult ApplyRestored(int count) => ZelqResult.Success;

    public SeasonPassUserData? UserData => null;
    public static int GetCurrentSeasonNumber() => -1;
    /// <summary>
    /// Both dates are DateTime.MinValue, so the period has no length.
    /// </summary>
    public static (DateTime start, DateTime end) GetCurrentSeasonPeriod() => default;
    public ZelqResult CheckTimer() => ZelqResult.Success;

    public bool IsNeedToUpdate { get; set; }
    public int AddedCount { get; set; }
    public void UpdateBadge()
    {
    }
    /// <summary>
    /// The empty accessors drop the handler, so subscribing and unsubscribing are allowed but
    /// nobody is told of a change.
    /// </summary>
    public event Action? OnSeasonPassStateChanged { add { } remove { } }
    public bool HasClearedRewardChestTier() => false;
    public bool HasReachedEndlessBonusMilestone() => false;
    public bool IsPremium => false;
    public bool IsAvailableDay => false;
    public static string GetCurrentSeasonTableName() => "";

    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;
    /// <summary>
    /// One and not zero, so progress can be divided by it.
    /// </summary>
    public int GetDisplayGoalCount() => 1;
    public int GetTier(int keyCount) => 1;
    public bool IsClearAllTierIfProgress(int keyCount) => false;
    public bool IsClearAllTier => false;
}

public sealed class SeasonPassTable
{
    public string titleFontColor = "Blue";

    public string seasonDisplayName = "";
    /// <summary>
    /// Null for any name, so a caller has to check before it reads a colour or a title.
    /// </summary>
    public static SeasonPassTable? Load(string tableName) => null;
}

public sealed record SeasonPassUserData(bool HasData, int seasonNumber, string tableName = "", int progress = 0)
{
    public void PrepareForUpload() { }
    public void CleanupAfterUpload() { }
    public bool IsPremiumRewardReceived(int step) => false;
}
