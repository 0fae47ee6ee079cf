/*
 * Owns the record of the merge game and connects it with loading, the server and cleared levels. A
 * record read from disk or from the server passes through ValidateUserData, because other methods
 * rely on its board and on the lengths of its arrays. Seeds from levels go to the record while a
 * round runs, or to a bank while another mini-game holds the lobby, from which SetTimer pays them
 * out.
 */
namespace Orbolo.Merge;

/// <summary>The merge game: cleared levels earn seeds, which are planted on a board and merged into ever larger crops.</summary>
public sealed partial class MergeManager : BaseEventManager
{
    public const string LiveOpsEventId = "merge", SorvanicKey = "merge", RewardSource = "event_merge";
    public const string RootBadgePath = "EventTab/Merge", OpenBadgePath = "EventTab/Merge/Open";
    public const int DefaultUnlockLevel = MergeConfig.UnlockLevelNumber;

    public static MergeManager Instance { get; } = new();

    /// <summary>Replaced by every load and reset: don't keep it.</summary>
    public MergeUserData UserData
    {
        get;
        private set
        {
            field = value;
            Revision++;
        }
    } = new();

    /// <summary>Counts how often the record was replaced.</summary>
    public int Revision { get; private set; }

    /// <summary>Earned since the lobby last showed them.</summary>
    public int AddedSeedCount { get; set; }

    public LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(LiveOpsEventId, DefaultUnlockLevel);

    public override int UnlockLevel => Gate.UnlockLevel;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public MergeRules Rules => UserData.board?.Rules ?? MergeRules.V2;

    public bool NeedsBannerBadge => HasUnclaimedRewards || BlocksOtherMinigames
        || IsTimerRunning && IsAvailableLevel && (!UserData.bannerSeen || UserData.seed > 0);

    public static bool[] EnsureLength(bool[]? entries, int length)
    {
        // A null array becomes a new one, a short one is padded with false and a long one is cut:
        // 10 entries resized to 14 keep their values and gain four false ones.
        Array.Resize(ref entries, length);
        return entries;
    }

    public override ZelqResult Initialize()
    {
        UserData = MergeUserData.Load();
        ValidateUserData();
        return ZelqResult.Success;
    }

    public void ValidateUserData()
    {
        var data = UserData;
        // A missing board or one with another number of slots is replaced whole, so Repair below
        // works on one of the right size.
        if (data.board?.slots is not { Length: MergeBoard.SlotCount })
            data.board = MergeBoard.CreateInitial();
        data.board.Repair();
        data.board.SetRandom(null);
        data.discovered = EnsureLength(data.discovered, MergeConfig.CollectionSlotCount);
        data.coinClaimed = EnsureLength(data.coinClaimed, MergeConfig.CollectionSlotCount);
        data.newItemShown = EnsureLength(data.newItemShown, MergeConfig.CollectionSlotCount);
        data.passFreeClaimed = EnsureLength(data.passFreeClaimed, MergeUserData.PassTierCount);
        data.passPaidClaimed = EnsureLength(data.passPaidClaimed, MergeUserData.PassTierCount);
        data.passForceShown = EnsureLength(data.passForceShown, MergeUserData.PassTierCount);
    }

    public ZelqResult UpdateFromServer(string json)
    {
        // An unreadable copy leaves the current record in place.
        if (EventRecords.ReadCopy(json, MergeUserData.FromJson, nameof(MergeManager)) is not { } copy)
            return EventRecords.Unreadable;
        UserData = copy;
        ValidateUserData();
        UserData.Save(dataSync: false);
        // Comes after the new record is set, because the timer's end is worked out from its
        // seasonKey.
        RestoreTimerIfMissing();
        return ZelqResult.Success;
    }

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier)
    {
        // Clearing the unlock level itself earns no seeds.
        if (!IsAvailableLevel || levelNumber == UnlockLevel)
            return ZelqResult.Success;
        var amount = rewardMultiplier * MergeConfig.GetSeedGrant(isHard, isSuperHard);
        // If neither branch applies, there is no round to take the seeds and the amount is
        // dropped.
        if (IsHeldByOtherMinigame)
        {
            Bank(amount);
        }
        else if (IsTimerRunning)
        {
            AddedSeedCount += amount;
            UserData.seed += amount;
            Wallet.Save();
        }
        return ZelqResult.Success;
    }

    public bool TryGrantTutorialSeed()
    {
        if (HasStartedTutorial)
            return false;
        UserData.tutorialSeedGranted = true;
        // Under later rules no seed is added, but the flag is still set and the answer is still
        // true, so the tutorial counts as started.
        if (Rules.Version <= 1)
            UserData.seed += MergeConfig.TutorialSeedGrant;
        SaveWithWallet();
        return true;
    }

    public void CompleteTutorial() => MarkOnce(ref UserData.tutorialCompleted);

    public void MarkLastChanceShown() => MarkOnce(ref UserData.lastChanceShown);

    public void MarkBannerSeen()
    {
        // Unclaimed rewards or seeds in hand can still need the badge after the banner was seen.
        if (MarkOnce(ref UserData.bannerSeen) && !NeedsBannerBadge)
            BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    /// <summary>Sets a flag of the record and saves, unless it is set; answers whether it was new.</summary>
    internal bool MarkOnce(ref bool flag, bool dataSync = true)
    {
        if (flag)
            return false;
        flag = true;
        // Saves the current record, so the flag passed in must belong to UserData.
        UserData.Save(dataSync);
        return true;
    }

    void Save() => UserData.Save(dataSync: true);

    /// <summary>Seeds and record reach the disk in one step.</summary>
    void SaveWithWallet(bool dataSync = true)
    {
        using var _ = Preferences.Together();
        UserData.Save(dataSync);
        Wallet.Save();
    }

    void Bank(int amount)
    {
        var round = TryGetWindow(out var start, out _) ? RoundKeyOf(start) : null;
        // A change of round empties the bank first: 5 seeds kept for one round and 3 earned for
        // the next make 3, not 8. Without an open window the round is null.
        if (UserData.bankRound != round)
            UserData.bankSeed = 0;
        UserData.bankRound = round;
        UserData.bankSeed += amount;
        Save();
    }
}
