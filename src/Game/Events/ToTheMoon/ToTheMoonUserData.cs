/*
 * Holds the saved state of one climb and turns it to and from JSON. Load and FromJson both lead
 * through Mend, which brings numbers, dates and opponent lists back into range before the rest of
 * the game sees them. GetNewData starts a new climb but copies the jackpot fields from the stored
 * record. The jackpot flags share one byte, reached through named properties that are left out of
 * the JSON.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What is saved of Cloud Climb: the present run, and the jackpots, which outlast it. Its times are local.</summary>
public class ToTheMoonUserData
{
    public const string PlayerPrefsKey = "ToTheMoonUserData_SAVE_KEY_ZZZZ";

    /// <summary>
    /// These are positions in the saved jackpotInfo byte, so renumbering them would change the
    /// meaning of records already stored. A byte has room for positions 0 to 7.
    /// </summary>
    const int IsJackpotActiveBit = 0, WasBeginningJackpotAppliedBit = 1, WasBeginningJackpotReceivedBit = 2;
    const int NeedToApplyFirstPurchaseJackpotBit = 3, WasFirstPurchaseJackpotAppliedBit = 4, WasFirstPurchaseJackpotReceivedBit = 5;

    public int winingCount;

    /// <summary>With the player.</summary>
    public int leftPlayers = ToTheMoonManager.MaxPlayer;

    /// <summary>Spent in this run on continues and boosters.</summary>
    public int usedContinueCoin;

    public long failStartTime;
    public bool isFinishEvent, isMilestone3Received, isMilestone10Received, isFailEvent;
    public List<int> opponentsFrameList = [], opponentsAvatarList = [];
    public int jackpotAppliedDateLowBits, jackpotAppliedDateHighBits;
    public byte jackpotInfo;

    /// <summary>0 for a record from before it was written.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int eventInfoRoundVersion = 1;

    public string? eventInfoSeasonId;

    /// <summary>When the run's 24 hours end; 0 without a run.</summary>
    public long sessionEndTime;

    /// <summary>
    /// Tells a run that has been played from one that was merely opened: a single win or a loss is
    /// enough.
    /// </summary>
    [JsonIgnore] public bool HasData => winingCount != 0 || failStartTime != 0;

    [JsonIgnore] public bool IsJackpotActive { get => Has(IsJackpotActiveBit); set => Set(IsJackpotActiveBit, value); }

    [JsonIgnore]
    public bool WasBeginningJackpotApplied { get => Has(WasBeginningJackpotAppliedBit); set => Set(WasBeginningJackpotAppliedBit, value); }

    [JsonIgnore]
    public bool WasBeginningJackpotReceived
    {
        get => Has(WasBeginningJackpotReceivedBit);
        set => Set(WasBeginningJackpotReceivedBit, value);
    }

    [JsonIgnore]
    public bool NeedToApplyFirstPurchaseJackpot
    {
        get => Has(NeedToApplyFirstPurchaseJackpotBit);
        set => Set(NeedToApplyFirstPurchaseJackpotBit, value);
    }

    [JsonIgnore]
    public bool WasFirstPurchaseJackpotApplied
    {
        get => Has(WasFirstPurchaseJackpotAppliedBit);
        set => Set(WasFirstPurchaseJackpotAppliedBit, value);
    }

    [JsonIgnore]
    public bool WasFirstPurchaseJackpotReceived
    {
        get => Has(WasFirstPurchaseJackpotReceivedBit);
        set => Set(WasFirstPurchaseJackpotReceivedBit, value);
    }

    public static ToTheMoonUserData Load() => EventRecords.Load(PlayerPrefsKey, FromJson, "ToTheMoon Deserialization is null");

    /// <summary>A fresh record with the stored one's jackpots.</summary>
    public static ToTheMoonUserData GetNewData()
    {
        var stored = Load();
        return new()
        {
            jackpotInfo = stored.jackpotInfo,
            jackpotAppliedDateLowBits = stored.jackpotAppliedDateLowBits,
            jackpotAppliedDateHighBits = stored.jackpotAppliedDateHighBits,
        };
    }

    [NonTryCatchable]
    public static ToTheMoonUserData? FromJson(string json)
    {
        // JSON that yields no object gives null, which is passed on for the caller to handle.
        var data = JsonWrapper.Deserialize<ToTheMoonUserData>(json);
        data?.Mend();
        return data;
    }

    public ZelqResult Save(bool dataSync) => EventRecords.Save(this, PlayerPrefsKey, dataSync ? ToTheMoonConfig.EventId : null);

    /// <summary>
    /// The last milestone has no flag of its own; claiming it is what finishes the event. A number
    /// that isn't a milestone gives false.
    /// </summary>
    public bool IsMilestoneReceived(int milestone) =>
        milestone switch { 3 => isMilestone3Received, 10 => isMilestone10Received, ToTheMoonManager.WinningStreak => isFinishEvent, _ =>
            false };

    void Mend()
    {
        // 25 wins become 20, and 0 players left become 1, since the player is counted among them.
        var sound = (Math.Clamp(winingCount, 0, ToTheMoonManager.WinningStreak), Math.Clamp(leftPlayers, 1, ToTheMoonManager.MaxPlayer),
            StreakEvents.DateOrNone(failStartTime), StreakEvents.DateOrNone(sessionEndTime));
        // Compared before the assignment, so the warning shows the bad wins and players as they
        // were read.
        if (sound != (winingCount, leftPlayers, failStartTime, sessionEndTime))
            DebugWrapper.LogWarning($"ToTheMoonUserData is out of range: {winingCount} wins, {leftPlayers} players");
        (winingCount, leftPlayers, failStartTime, sessionEndTime) = sound;

        // The lists are read in pairs and must both hold 20 entries. If either is null or of
        // another length, both are emptied, so that no frame is left without its avatar.
        if (opponentsFrameList is not { Count: ToTheMoonManager.otherPlayersCount }
            || opponentsAvatarList?.Count != opponentsFrameList.Count)
        {
            opponentsFrameList = [];
            opponentsAvatarList = [];
        }
    }

    bool Has(int bit) => (jackpotInfo & (1 << bit)) != 0;

    /// <summary>
    /// Turning on bit 3 in 0 gives 8; turning off bit 0 in 9 also gives 8, as the other bits are
    /// kept.
    /// </summary>
    void Set(int bit, bool isOn) => jackpotInfo = (byte)(isOn ? jackpotInfo | (1 << bit) : jackpotInfo & ~(1 << bit));
}
