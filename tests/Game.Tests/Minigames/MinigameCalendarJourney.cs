/*
 * Moves a test clock forwards and backwards around the rounds of the minigames and checks what
 * each event still holds afterwards. A test begins at a fixed level and date, changes an event's
 * record through its manager, moves the time, and compares tokens, stages or season. Where a
 * record is changed by hand and the game is then stopped, Save comes in between. In the tests with
 * an isMart column, that flag picks the manager, so one body covers both token games. The last two
 * tests share MoveToAnotherDevice, which swaps the device instead of the date.
 */
using System.Globalization;
using Orbolo.TidyMart;

namespace Orbolo.Tests.Minigames;

public class MinigameCalendarJourney : Journey
{
    static GemDigManager Dig => GemDigManager.Instance;

    static TidyMartManager Mart => TidyMartManager.Instance;

    [Theory]
    [InlineData("2027-03-01 12:00")]
    [InlineData("2035-06-04 12:00")]
    public void In_eight_weeks_on_the_built_in_back_end_all_appear_and_one_at_a_time_holds_the_slot(string date)
    {
        Begin(new() { Level = 60, Date = date });
        HashSet<string> seen = [];
        var raceDays = 0;
        // 28 steps of two days make the eight weeks, and each looks at the banners once after a
        // restart.
        for (var day = 0; day < 56; day += 2)
        {
            Pass(days: 2);
            Restart();
            Dismiss();
            List<string> shown = [.. Active<BaseOverlayPack>().Select(banner => banner.GetType().Name)];
            // The banners of BlastMine and WipeUp aren't counted here, so they may stand beside
            // the one that holds the slot. None at all passes too.
            Assert.InRange(shown.Count(name => name is nameof(GemDigBanner) or nameof(TidyMartBanner) || name.StartsWith("Merge")), 0, 1);
            seen.UnionWith(shown);
            // Sign turns the count into 0 or 1, so this adds up days with a race and not the
            // banners on them.
            raceDays += Math.Sign(Active<BaseRaceSceneBanner>().Count);
        }
        HashSet<string> all = [nameof(GemDigBanner), nameof(TidyMartBanner), nameof(BlastMineBanner), nameof(WipeUpBanner)];
        // The expected subset comes first: each name in all must have been seen, while further
        // names in seen do no harm.
        Assert.Superset(all, seen);
        Assert.NotEqual(0, raceDays);
    }

    [Theory]
    [InlineData("2027-03-13 12:00", true, 10)]
    [InlineData("2027-03-13 12:00", true, 4)]
    [InlineData("2027-03-09 12:00", false, 10)]
    [InlineData("2027-03-09 12:00", false, 4)]
    public void A_clock_set_back_into_a_closed_round_pays_no_stage_again(string date, bool isMart, int cleared)
    {
        Begin(new() { Level = 42, Date = date });
        // Asks for the instance at each use, because one that was taken before a restart could
        // belong to the game that has ended.
        TokenRoundManager Game() => isMart ? Mart : Dig;
        Array.Fill(Game().Record.Claimed!, true, 0, cleared);
        Game().Record.Tokens = 0;
        Game().Save();
        Pass(days: 3);
        Restart();
        Assert.Equal(0, Game().GetClearedStageCount());

        Pass(days: -3);
        Restart();
        // Back in the first round the old claims count again: 4 cleared stages give (4, true), and
        // 10 give (10, false), as nothing is left to play.
        Assert.Equal((cleared, cleared < 10), (Game().GetClearedStageCount(), Game().IsEventAvailable));
        Dismiss();
        Pass(days: 14);
        Restart();
        Game().CloseRound();
        Assert.Equal((0, true), (Game().GetClearedStageCount(), Game().IsTimerRunning));
    }

    [Theory]
    [InlineData("2027-03-13 12:00", true)]
    [InlineData("2027-03-09 12:00", false)]
    public void A_round_that_a_clock_ahead_has_ended_goes_on_with_its_tokens(string date, bool isMart)
    {
        Begin(new() { Level = 42, Date = date });
        TokenRoundManager Game() => isMart ? Mart : Dig;
        Mart.UserData.tutorialCompleted = Dig.UserData.tutorialCompleted = true;
        Game().Record.Tokens = 7;
        Game().Save();
        // Noted before the clock moves, so that the last comparison shows whether the round kept
        // its own end or was given a new one.
        var end = LocalTimerManager.GetEndTime(Game().TimerKey);
        Pass(days: 14);
        Game().CheckTimer();
        Assert.True(Game().HasExpiredTokens);
        Pass(days: -14);
        Kill();
        Assert.Equal(
            (7, 0, false, end),
            (Game().Record.Tokens, Game().Record.Bank, Game().HasExpiredTokens, LocalTimerManager.GetEndTime(Game().TimerKey)));
    }

    [Theory]
    [InlineData("2027-03-13 12:00", true, "2020-01-01", 7)]
    [InlineData("2027-03-13 12:00", true, "2027-02-13 12:00", 7)]
    [InlineData("2027-03-09 12:00", false, "2020-01-01", 0)]
    [InlineData("2027-03-09 12:00", false, "2027-02-09 12:00", 0)]
    public void A_start_with_a_clock_behind_costs_the_running_round_no_stage(string date, bool isMart, string wrongDate, int tokens)
    {
        Begin(new() { Level = 42, Date = date });
        TokenRoundManager Game() => isMart ? Mart : Dig;
        Mart.UserData.tutorialCompleted = Dig.UserData.tutorialCompleted = true;
        Array.Fill(Game().Record.Claimed!, true, 0, 4);
        Game().PrepareNewStage();
        Game().Record.Tokens = tokens;
        Game().Save();
        // The right time has to be noted before the loop changes the clock. The game then starts
        // twice, first on the wrong date and then on this one, so stages lost in the first start
        // would still be missing at the end.
        var now = Clock.UtcNow;
        foreach (var start in (DateTime[])[DateTime.Parse(wrongDate, CultureInfo.InvariantCulture), now])
        {
            Quit();
            Clock.UtcNow = start;
            Start();
            Dismiss();
        }
        Assert.Equal(
            (4, tokens, false, true),
            (Game().GetClearedStageCount(), Game().Record.Tokens, Game().HasExpiredTokens, Game().IsTimerRunning));
    }

    [Theory]
    [InlineData("2027-03-12 07:50", false, 10, 0, 3, 0)]
    [InlineData("2027-03-12 07:50", false, 10, 2, 2, 3)]
    [InlineData("2027-03-15 07:50", true, 11, 2, 2, 5)]
    public void Tokens_that_are_won_when_a_round_has_just_opened_belong_to_it(
        string end, bool isMart, double daysToNext, int left, int inWallet, int inBank)
    {
        Begin(new() { Level = 42, Date = end });
        Mart.UserData.tutorialCompleted = true;
        var game = isMart ? (TokenRoundManager)Mart : Dig;
        game.Record.Tokens = left;
        game.Save();
        // From 07:50 this leads to 08:10, ten days later for the dig and eleven for the mart. The
        // reward of 3 comes before CheckTimer. With nothing left over it goes to the wallet (3,
        // 0); with 2 left the wallet stays at 2 and the bank takes the new ones.
        Pass(days: daysToNext, minutes: 20);
        RewardManager.GiveRewardsEarn("journey", "journey", new RewardInfo(isMart ? "glove" : "pickaxe", 3));
        game.CheckTimer();
        Assert.Equal((inWallet, inBank, left > 0), (game.Record.Tokens, game.Record.Bank, game.HasExpiredTokens));
    }

    [Fact]
    public void A_finished_dig_offers_no_last_chance()
    {
        Begin(new() { Level = 42, Date = "2027-03-12 07:50" });
        Dig.CheatAddPickaxes(3);
        Array.Fill(Dig.UserData.stageRewardClaimed!, true);
        Pass(minutes: 20);
        Assert.Equal((true, false), (Dig.UserData.isFinished, GemDigSeasonStatus.Instance.HasUnseenPreviousResult));
    }

    [Fact]
    public void A_clock_set_back_leads_to_a_finished_climb_as_it_was()
    {
        Begin(new() { Level = 55, Date = "2027-03-16 12:00" });
        // Both season keys are kept as values, since the later restarts have to lead back to
        // exactly these two.
        var finished = WipeUpManager.Instance.UserData.seasonKey;
        WipeUpManager.Instance.CheatCompleteSeason();
        Pass(days: 14);
        Restart();
        var next = WipeUpManager.Instance.UserData.seasonKey;
        Assert.NotEqual(finished, next);

        Pass(days: -14);
        Restart();
        Assert.Equal((finished, true), (WipeUpManager.Instance.UserData.seasonKey, WipeUpManager.Instance.IsCompleted));
        Pass(days: 14);
        Restart();
        Assert.Equal((next, 2), (WipeUpManager.Instance.UserData.seasonKey, WipeUpManager.Instance.UserData.tier));
    }

    [Fact]
    public void A_clock_set_back_does_not_reopen_a_finished_mine()
    {
        Begin(new() { Level = 34, Date = "2027-03-10 12:00" });
        for (var stage = 1; stage <= 3; stage++)
        {
            Assert.True(BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: stage == 1));
            BlastMineManager.Instance.AddScore(900);
            Clock.Advance(21 * 60);
            Assert.Equal(1, BlastMineManager.Instance.ClaimPendingResult().FinalRank);
        }
        // The steps add up: first about 43 minutes back, then a whole day more.
        foreach (var days in (double[])[-.03, -1])
        {
            Pass(days);
            Restart();
            Assert.Equal(
                (true, BlastMineOpenAction.None), (BlastMineManager.Instance.TodayFinished, BlastMineManager.Instance.ResolveOpenAction()));
        }
    }

    [Fact]
    public void The_copy_of_the_server_brings_its_pickaxes_and_gloves()
    {
        Begin(new() { Level = 42, Date = "2027-03-13 12:00" });
        Mart.CheatAddTokens(7);
        Dig.UserData.bankPickaxes = 4;
        Dig.UserData.Save(dataSync: true);
        // Read after the cheat and not assumed to be 7, so gloves that the mart held before don't
        // matter.
        var gloves = Mart.UserData.tokens;
        MoveToAnotherDevice("2027-03-13 12:10");
        Assert.Equal((gloves, gloves, 4), (Mart.UserData.tokens, Wallet.GetItemCount("glove"), Dig.UserData.bankPickaxes));
    }

    [Fact]
    public void The_copy_of_the_server_brings_the_pickaxes_of_a_running_round()
    {
        Begin(new() { Level = 42, Date = "2027-03-09 12:00" });
        // Without the rewards of the skipped stages, the 9 pickaxes added next are the whole count
        // that is expected.
        Dig.CheatJumpToStage(3, grantRewards: false);
        Dig.CheatAddPickaxes(9);
        MoveToAnotherDevice("2027-03-09 12:10");
        Assert.Equal((9, 3), (Wallet.GetItemCount("pickaxe"), Dig.UserData.currentStageCase));
    }

    /// <summary>
    /// The first device signs in before the second begins, so that there is a copy to choose. The
    /// second starts at level 4 with its own state, so the values that a test finds afterwards must
    /// come from the server's copy.
    /// </summary>
    void MoveToAnotherDevice(string date)
    {
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 4, Date = date });
        SignIn();
        Choose(KeepServer);
    }
}
