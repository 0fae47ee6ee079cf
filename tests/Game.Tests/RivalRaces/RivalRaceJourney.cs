namespace Orbolo.Tests.RivalRaces;

public class RivalRaceJourney : Journey
{
    /// <summary>Fridays, an hour into a round.</summary>
    const string ShowdownDay = "2027-03-12 09:00", HarvestDay = "2027-03-19 09:00";

    static ShowdownLiveManager Showdown => ShowdownLiveManager.Instance;

    static MoonlitHarvestManager Harvest => MoonlitHarvestManager.Instance;

    [Fact]
    public void A_streak_multiplies_until_it_breaks_and_the_winner_opens_a_chest_and_rises_a_tier()
    {
        Begin(new() { Level = 62, Date = ShowdownDay, HasSeenEarlier = false, Saved = () => SeenCollection.Album(new() { Level = 62 }) });
        Tap<ShowdownLiveBanner>();
        WaitFor<ShowdownLiveStartPopup>();
        Picture("showdown-start");
        Tap("Join");
        FollowLesson("showdown", steps: 3);
        WaitFor<ShowdownLiveMainPopup>();
        Tap("Info");
        WaitFor<ShowdownLiveTutorialPopup>();
        Picture("showdown-help");
        Dismiss();

        foreach (var multiplier in (int[])[1, 5, 10])
        {
            var before = Showdown.CurrentScore;
            WinLevel();
            Assert.Contains((Showdown.CurrentScore - before) / (double)multiplier, (double[])[1, 3, 5]);
            See($"x{ShowdownLiveScoreCalculator.StreakMultiplier(Showdown.CurrentWinStreak)}");
            Seconds(.8f);
            Picture("showdown-banner");
            Seconds(4);
            Dismiss();
        }

        Tap<ShowdownLiveBanner>();
        WaitFor<RewardChestNewPopup>();
        Picture("showdown-steps-paid");
        Assert.False(Showdown.HasUnclaimedProgressReward());
        Tap("Claim");
        WaitFor<ShowdownLiveMainPopup>();
        Seconds(2);
        Picture("showdown-page");
        Dismiss();

        Showdown.CheatSetScore(100_000);
        Pass(days: 1);
        Restart();
        if (Scene.CurrentPopup == null)
            Tap<ShowdownLiveBanner>();
        DismissUntil<ShowdownLiveMainPopup>();
        Picture("showdown-result");
        Dismiss();
        Assert.Equal(1, Showdown.CurrentTier);
    }

    [Fact]
    public void The_harvest_runs_without_a_server_and_keeps_its_result_while_the_device_is_offline()
    {
        Begin(new() { Level = 30, Date = HarvestDay, HasServer = false });
        Tap<MoonlitHarvestBanner>();
        WaitFor<MoonlitHarvestStartPopup>();
        Picture("harvest-start");
        Tap("Join");
        WaitFor<MoonlitHarvestMainPopup>();
        Dismiss();
        WinLevel();
        Seconds(3);
        Dismiss();
        Pass(hours: 20);
        Seconds(3);
        Dismiss();
        Tap<MoonlitHarvestBanner>();
        WaitFor<RewardChestNewPopup>();
        Tap("Claim");
        WaitFor<MoonlitHarvestMainPopup>();
        Seconds(2);
        Picture("harvest-page");
        Assert.All(Active<LocalDummyCommon.LocalDummyEventUserItem>(), row => Assert.InRange(row.userName.Rect.Size.X, 120, 260));
        Tap("Progress");
        Seconds(1);
        Picture("harvest-steps");
        TapAt(new(20, 20));
        Dismiss();

        Pass(days: 3);
        Reachability.Tell(NetworkKind.None);
        Tap<MoonlitHarvestBanner>();
        See("Connect to the internet to check your final rank");
        WaitFor<MoonlitHarvestMainPopup>();
        Picture("harvest-offline");
        Tap("Continue");
        Settle();
        Assert.True(Harvest.HasJoinedSeason);

        Reachability.Tell(null);
        Tap<MoonlitHarvestBanner>();
        See("Moonlit Harvest is over!");
        WaitFor<MoonlitHarvestMainPopup>();
        Picture("harvest-result");
        Tap("Continue");
        Settle();
        Assert.False(Harvest.HasJoinedSeason);
    }

    void FollowLesson(string race, int steps)
    {
        for (var step = 1; step <= steps; step++)
        {
            WaitFor<PlayTutorialPopup>();
            Seconds(1);
            Picture($"{race}-lesson{step}");
            Leave();
        }
    }
}
