/*
 * Keeps the bomb event closed: scoring is off, no round is joined, and level results are dropped.
 * It inherits the empty level hooks of BaseEventManager unchanged. Only the round's end is looked
 * up instead of being fixed.
 */
namespace Orbolo;

/// <summary>The event that counts what bombs destroy; closed.</summary>
public class BlastMineManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static BlastMineManager Instance { get; } = new();

    public static bool IsScoringActive => false;

    public ZelqResult OnLevelCleared(int destroyedCount, Common.DifficultyType difficulty, bool hasDoubleBuff) => ZelqResult.Success;

    public LiveOpsCycle CurrentLiveOpsCycle => LiveOpsCycle.None;
    public ZelqResult CheckTimer() => ZelqResult.Success;

    public int AddedScore { get; set; }
    /// <summary>
    /// An empty JSON object, whatever AddedScore holds or was imported before.
    /// </summary>
    public string ExportUserDataJson() => "{}";
    public ZelqResult ResetLocalData() => ZelqResult.Success;
    public ZelqResult ImportUserDataJson(string json) => ZelqResult.Success;

    public bool ConsumeJustClaimedStaleRound() => false;
    public bool HasJoinedRound => false;
    /// <summary>
    /// Passes on the schedule's answer and discards the window's start; use endUtc only when the
    /// result is true.
    /// </summary>
    public bool TryGetRoundEndUtc(out DateTime endUtc) => LiveOpsContentSchedule.TryReadSavedWindow(0, 0, out _, out endUtc);
}
