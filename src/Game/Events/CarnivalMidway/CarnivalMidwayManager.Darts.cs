/*
 * Runs the dart game that closes a stage. EnterMinigame deals a board for the current stage,
 * OnBalloonTapped spends its darts one by one in memory, and FinalizeAndGiveReward pays the sum
 * when none is left and moves the state on. SaveMidState and ResumeMinigame park a game and take
 * it up again. The board lives in UserData.minigameMidState and outlives the payout until
 * ClearMinigameMidState drops it, while usedCoin decides how rich the next board is.
 */
using static Orbolo.CarnivalMidwayState;

namespace Orbolo.CarnivalMidway;

/// <param name="IsGameComplete">It was the last dart.</param>
public readonly record struct CarnivalMidwayDartResult(int CoinAmount, bool IsGameComplete);

// The game of darts at the end of a stage.
public sealed partial class CarnivalMidwayManager
{
    const int TopTier = 3, BalloonLooks = 4;

    /// <summary>
    /// Each threshold reached lifts the tier by one: 199 coins spent give tier 1, 200 give tier 2
    /// and 600 give tier 3. Another threshold would need another row for each stage in CoinPools.
    /// </summary>
    static readonly int[] TierCoinThresholds = [200, 600];

    /// <summary>The coins under the balloons, by stage and tier.</summary>
    static readonly int[][][] CoinPools =
    [
        [
            [5, 5, 5, 5, 5, 7, 7, 7, 10],
            [5, 5, 5, 5, 7, 7, 7, 10, 20],
            [5, 5, 5, 7, 7, 7, 10, 20, 20],
        ],
        [
            [5, 5, 5, 5, 5, 5, 7, 7, 7, 7, 7, 10],
            [5, 5, 5, 5, 5, 7, 7, 7, 7, 10, 10, 20],
            [5, 5, 5, 5, 7, 7, 7, 7, 7, 10, 20, 25],
        ],
        [
            [5, 7, 7, 7, 7, 10, 10, 10, 10, 10, 10, 10, 10, 15, 15, 20],
            [5, 7, 10, 10, 10, 10, 10, 10, 10, 10, 10, 10, 15, 15, 20, 30],
            [5, 10, 10, 10, 10, 10, 10, 10, 10, 15, 15, 15, 15, 20, 20, 30],
        ],
    ];

    /// <summary>From 1 to 3, by the coins spent in this session.</summary>
    public int CurrentTier => GetUserTier();

    /// <inheritdoc cref="CurrentTier"/>
    public int GetUserTier() => 1 + TierCoinThresholds.Count(threshold => UserData.usedCoin >= threshold);

    /// <summary>
    /// Spreads the row into a new array, because GenerateBalloonLayout shuffles the result in place
    /// and would otherwise scramble the shared table.
    /// </summary>
    public static int[] GetDefaultCoinPool(int stage, int tier) => [.. CoinPools[stage - 1][tier - 1]];

    /// <summary>The document may change the coins, but not how many balloons there are.</summary>
    [NonTryCatchable]
    public static CarnivalMidwayBalloonInfo[] GenerateBalloonLayout(int stage, int tier)
    {
        var pool = GetDefaultCoinPool(stage, tier);
        var given = LiveOpsRewardConfig.Resolve(
            CarnivalMidwayConfig.EventId, $"stage_{stage}_tier_{tier}", [.. pool.Select(RewardInfo.Coin)]);
        // The configured coins count only if there is one for each balloon and all are coins;
        // otherwise the whole default row stays. A list of 8 for the 9 balloons of stage 1 is
        // ignored.
        if (given.Count == pool.Length && given.All(reward => reward.ItemId == "coin"))
            pool = [.. given.Select(reward => reward.Count)];

        for (var i = pool.Length - 1; i >= 1; i--)
        {
            // A Fisher-Yates shuffle from the end: the partner may be i itself, so a coin can also
            // stay where it is.
            var other = Rng.Range(0, i + 1);
            (pool[i], pool[other]) = (pool[other], pool[i]);
        }
        return [.. pool.Select((coins, i) =>
            new CarnivalMidwayBalloonInfo { positionId = i, visualType = Rng.Range(0, BalloonLooks), coinAmount = coins })];
    }

    public static int SumTappedCoins(CarnivalMidwayMinigameMidState? mid) => mid?.revealedTapOrder.Sum(mid.CoinsAt) ?? 0;

    public ZelqResult UpdateUsedCoin(int amount)
    {
        // Spending outside the period succeeds but isn't counted, so it can't lift the tier.
        if (!IsInEventPeriod())
            return ZelqResult.Success;
        UserData.usedCoin += amount;
        return Save();
    }

    /// <summary>A player's very first board is one of the richest.</summary>
    [NonTryCatchable]
    public CarnivalMidwayMinigameMidState CreateMinigameMidState(int stage) => new()
    {
        balloonLayout = GenerateBalloonLayout(stage, UserData.isFirstMinigame ? TopTier : CurrentTier),
        dartsRemaining = GetDartsForStage(stage),
    };

    public ZelqResult EnterMinigame()
    {
        if (State != StageClear)
            return ZelqResult.Failure;
        // The board must be dealt before isFirstMinigame is cleared, since CreateMinigameMidState
        // reads the flag to choose the top tier.
        UserData.minigameMidState = CreateMinigameMidState(UserData.currentStage);
        UserData.isFirstMinigame = false;
        return Enter(MinigameActive);
    }

    /// <summary>Saves nothing: the booth does, once the dart has landed.</summary>
    public CarnivalMidwayDartResult OnBalloonTapped(int positionId)
    {
        // The pattern turns away both a missing board and one without darts; the caller then gets
        // no coins and IsGameComplete false.
        if (UserData.minigameMidState is not { dartsRemaining: >= 1 } mid)
            return default;
        mid.revealedTapOrder = [.. mid.revealedTapOrder, positionId];
        mid.symbolCount++;
        mid.dartsRemaining--;
        // The dart is already taken off here, so the last one goes from 1 to 0 and reports the
        // game as complete.
        return new(mid.CoinsAt(positionId), mid.dartsRemaining == 0);
    }

    /// <summary>Pays a game without darts left, and goes on to the next stage. The board stays until it is cleared.</summary>
    public (int Stage, int Popped, int Coins) FinalizeAndGiveReward()
    {
        // Enter below leaves the minigame states, so a second call stops here and the board is
        // paid only once, though it is still in the record.
        if (!UserData.IsInMinigame || UserData.minigameMidState is not { dartsRemaining: <= 0 } mid)
            return default;

        // Kept aside because currentStage moves on below, while the reward, the log and the
        // returned value belong to the stage just played.
        var stage = UserData.currentStage;
        var coins = SumTappedCoins(mid);
        using var _ = Preferences.Together();
        RewardManager.GiveRewards(TillowStatus.EARN, CarnivalMidwayConfig.EventId, $"stage_{stage}", RewardInfo.Coin(coins));
        UserData.minigameResults[stage - 1] = new() { symbolCount = mid.symbolCount, coinEarned = coins };
        UserData.totalCoinEarned += coins;
        SendEventLog(stage, "Claim", CurrentTier, coins);
        SendEventInfo("claim", stage);
        if (stage >= StageCount)
        {
            LogEnd(isCompleted: true);
        }
        else
        {
            UserData.currentStage++;
            UserData.streakCount = 0;
        }
        Enter(stage >= StageCount ? Completed : Active);
        return (stage, mid.symbolCount, coins);
    }

    /// <summary>
    /// Both conditions are needed: after the payout the board is still there, but the state has
    /// left the game and must not be turned back.
    /// </summary>
    public ZelqResult SaveMidState() =>
        UserData is { HasMinigameInProgress: true, IsInMinigame: true } ? Enter(MinigameIncomplete) : ZelqResult.Success;

    public ZelqResult ClearMinigameMidState()
    {
        UserData.minigameMidState = null;
        return Save();
    }

    public ZelqResult ResumeMinigame() =>
        State == MinigameIncomplete && UserData.HasMinigameInProgress ? Enter(MinigameActive) : ZelqResult.Failure;

    /// <summary>
    /// Deals a new board with all its darts for the same stage and leaves the state alone, for a
    /// record that is in a game but has lost its board.
    /// </summary>
    public ZelqResult RegenerateMinigameForRestore()
    {
        UserData.minigameMidState = CreateMinigameMidState(UserData.currentStage);
        return Save();
    }
}
