/*
 * Answers as if the player belonged to no team, which keeps the chest event out of play. Points
 * and logs are accepted and dropped, while the settable members only hold what callers put there.
 */
namespace Orbolo;

/// <summary>A chest for teams; the player has none.</summary>
public class BandChestManager : Singleton<BandChestManager>
{
    /// <summary>
    /// Negative values come before Stable, which is 0 and so the default of a field of this type.
    /// </summary>
    public enum BandChestManagerState { Disconnected = -2, LowLevel = -1, Stable = 0, NoEvent = 1, NoTeam = 2, EndEvent = 3, EventFinish = 4, UnknownError = 5 }

    public sealed class BandChestProgress
    {
        public string EventId => "";

        /// <summary>
        /// False although both counts are 0: no goals doesn't mean that all are achieved.
        /// </summary>
        public bool DidAchieveAllTheGoals() => false;
        public int GetAchievedPublicRewardCount() => 0;
        public int GetPublicRewardCount() => 0;
    }

    public static int AddedPoint;

    public BandChestManagerState managerState => BandChestManagerState.NoTeam;
    /// <summary>
    /// A new object at each read, so two reads are never the same reference.
    /// </summary>
    public BandChestProgress Progress => new();
    public int UnlockLevel => int.MaxValue;
    public int ClaimablePublicRewardCountForPopup { get; set; }

    public ZelqResult SavePoint(int point) => ZelqResult.Success;
    public Task<ZelqResult> UpdatePointAsync(int pointAmount) => Task.FromResult(ZelqResult.Success);
    public ZelqResult SendProgressLog() => ZelqResult.Success;
    /// <summary>
    /// Finishes at once with NoTeam and leaves currentManagerState as it is.
    /// </summary>
    public Task<BandChestManagerState> UpdateBandChestManagerState() => Task.FromResult(managerState);

    /// <summary>
    /// The default struct has HasData false, end time 0 and a null EventId.
    /// </summary>
    public BandChestState State => default;

    /// <summary>
    /// Separate from managerState: it starts as Stable, and only outside code changes it.
    /// </summary>
    public BandChestManagerState currentManagerState;
    public int LastPopupPoint { get; set; }
    public bool IsForcePopup { get; set; }
    public void CancelAllNetworkOperations() { }

    public bool ShowBannerGainAnim { get; set; }

    public static int ChestUnlockLevel => int.MaxValue;
    public string PreEventID { get; set; } = "";
    public ZelqResult SendJoinLog(string how) => ZelqResult.Success;
}

public readonly record struct BandChestState(string EventId, long ChestEndTime, bool HasData);
