/*
 * Calls the reward and booster managers directly, with no popup on screen, to check when each rule
 * gives, spends or withholds something. A test sets the highest cleared level and the purse first,
 * because the managers judge from them whether a level counts. It then calls the level hooks in
 * the order of play: enter, first shot, clear or fail.
 */
using Orbolo.DoubleTicket;
using Orbolo.SuperBooster;

namespace Orbolo.Tests;

/// <summary>The rules behind the popups of a level.</summary>
public class LevelRulesTests : GameTest
{
    static SuperBoosterManager Beam => SuperBoosterManager.Instance;
    static DoubleTicketBuffManager Tickets => DoubleTicketBuffManager.Instance;

    /// <summary>
    /// The rows fit ten moves for each retry after the first, so 5 retries give (5 - 1) * 10 = 40.
    /// They also fit a ceiling: 30 retries would come to 290 but give 200.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 10)]
    [InlineData(5, 40)]
    [InlineData(30, 200)]
    public void Who_keeps_trying_gets_more_moves(int retries, int bonus) =>
        Assert.Equal(bonus, ContinuePopupHandler.BonusMovesAfter(retries));

    [Fact]
    public void Ten_wins_from_level_36_charge_the_beam_and_losses_on_the_way_cost_nothing()
    {
        // The pass for level 35 has to leave the gauge at 0. Levels 36 to 45 then fill it from 1
        // to 10, and the beam may become active only after the last.
        for (var level = 35; level <= 45; level++)
        {
            Assert.False(Beam.SuperBoosterActive);
            Beam.OnFailStage(0, "");
            // Must be set before OnClearStage, which is handed no level number.
            PlayerInfo.HighestClearedLevelNumber = level;
            Beam.OnClearStage("");
            Assert.Equal(level - 35, Beam.SuperBoosterGauge);
        }
        Assert.True(Beam.SuperBoosterActive);
    }

    /// <summary>
    /// HasGetRestoreChance stays true in both rows; only HasProcessRestoreChance follows the
    /// argument.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void The_chance_to_restore_is_spent_only_on_a_level_that_counts(bool counts, bool isAttempt)
    {
        PlayerInfo.HighestClearedLevelNumber = 50;
        Beam.HasGetRestoreChance = true;
        Beam.OnFirstShoot(counts);
        Assert.Equal((isAttempt, true), (Beam.HasProcessRestoreChance, Beam.HasGetRestoreChance));
    }

    /// <summary>
    /// With 30 levels cleared, 31 is new and takes the ticket, while 30 is a replay and leaves it.
    /// League takes it even at level 3.
    /// </summary>
    [Theory]
    [InlineData(31, GameMode.Normal, 0)]
    [InlineData(30, GameMode.Normal, 1)]
    [InlineData(3, GameMode.League, 0)]
    public void A_ticket_is_spent_once_and_only_on_a_level_that_counts(int level, GameMode mode, int left)
    {
        PlayerInfo.HighestClearedLevelNumber = 30;
        Wallet.Gain("doubleTicket", 1);
        Tickets.OnLevelEnter("", level, mode);
        Tickets.OnFirstShoot(true);
        // This ticket arrives after the first shot, so the repeated OnFirstShoot has something to
        // take and would show a double spend.
        Wallet.Gain("doubleTicket", 1);
        Tickets.OnFirstShoot(true);
        Assert.Equal(left + 1, Tickets.TicketCount);
    }

    [Fact]
    public void Tickets_are_offered_when_they_first_run_out_and_not_the_second_time()
    {
        PlayerInfo.HighestClearedLevelNumber = 30;
        foreach (var isOffered in (bool[])[true, false])
        {
            Wallet.Gain("doubleTicket", 1);
            Tickets.OnLevelEnter("", 31, GameMode.Normal);
            Tickets.OnFirstShoot(true);
            Tickets.OnClearStage(2);
            Assert.Equal(isOffered, DoubleTicketPopupPolicy.CanForceShowOnReadyPopup());
            // Both passes do the same up to here, so this mark alone turns the second answer to
            // false.
            DoubleTicketPopupPolicy.MarkForceShown();
        }
    }

    [Fact]
    public void Items_go_to_the_wallet_and_unlimited_boosters_to_their_timers()
    {
        RewardManager.GiveRewardsEarn("test", "test", RewardInfo.Coin(30), RewardInfo.InfMagicBomb(10), RewardInfo.Fire(2));
        Assert.Equal((30, 2), (Wallet.GetItemCount("coin"), Wallet.GetItemCount("fire")));
        Assert.Equal(10, LocalTimerManager.GetInfiniteItemTimerMin("magicbomb"));
    }

    [Fact]
    public void What_cannot_be_paid_falls_back_and_costs_the_rest_of_the_list_nothing()
    {
        // The pack ends as its 100 fallback coins. The unknown item before it has no fallback, yet
        // the fire after it is still paid and the call returns true.
        var pack = new RewardInfo("badgepack_standard", 1).WithFallback("coin", 100);
        Assert.True(RewardManager.TryGiveRewards(TillowStatus.EARN, "test", "test", new("inf_unknown", 30), pack, RewardInfo.Fire()));
        Assert.Equal((100, 1), (Wallet.GetItemCount("coin"), Wallet.GetItemCount("fire")));
    }

    /// <summary>
    /// The target is the first chest at or above the cleared level. At 13 the last chest was at 12
    /// and the next is at 20, so the bar shows 1 of 8; at exactly 8 it is full, 4 of 4.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 4, 4)]
    [InlineData(8, 4, 4, 8)]
    [InlineData(13, 1, 8, 20)]
    [InlineData(39, 19, 20, 40)]
    [InlineData(40, 20, 20, 40)]
    [InlineData(990, 10, 20, 1000)]
    public void The_bar_leads_to_the_next_chest(int cleared, int done, int span, int chestLevel)
    {
        var chests = EpisodeRewardManager.Instance;
        chests.Initialize(new EpisodeRewardInitializer());
        Assert.Equal(((done, span), chestLevel), (chests.GetProgress(cleared), chests.FindTargetLevel(cleared)));
        Assert.Same(chests.TryGetRewards(chestLevel), chests.GetNextRewards(cleared));
    }
}
