/*
 * Plays each race on a fixed day and takes pictures of its stages. Both races go through ShowRace,
 * which knows them only by their shared base class and leads one from its start through its
 * running days to its end and the prize. Pictures on the way carry the race's name; ScreenDrawer
 * takes the last one where the method returns. The streak and the locked races have shorter
 * journeys of their own.
 */
namespace Orbolo.Screens;

/// <summary>The two races against simulated rivals, in each of their faces.</summary>
sealed class RivalRaceScreens : Journey
{
    /// <summary>
    /// Both are Fridays. In ShowRace the 18 hours lead to Saturday 03:00, and the three further
    /// days to Tuesday.
    /// </summary>
    const string ShowdownDay = "2027-03-12 09:00", HarvestDay = "2027-03-19 09:00";

    [Screen("showdown")]
    internal void Showdown()
    {
        Begin(new() { Level = 62, Date = ShowdownDay });
        ShowRace("showdown", ShowdownLiveManager.Instance);
    }

    [Screen("harvest")]
    internal void Harvest()
    {
        Begin(new() { Level = 30, Date = HarvestDay });
        ShowRace("harvest", MoonlitHarvestManager.Instance);
    }

    [Screen("showdown-streak")]
    internal void Streak()
    {
        Begin(new() { Level = 62, Date = ShowdownDay });
        ShowdownLiveManager.Instance.ResolveEntry();
        ShowdownLiveManager.Instance.CheatSetWinStreak(2);
        WinLevel();
        WaitUntil(static () => Active<ShowdownLiveMultiplierView>().Count > 0, "the banner doesn't tell of the streak");
        Seconds(1.2f);
        Picture("showdown-banner");
        Shoot(1);
        RunOutOfMoves();
        // Closes at most three pages on the way to the multiplier. If it is still missing after
        // the third, the journey goes on and the picture shows what is there.
        for (var page = 0; page < 3 && Active<ShowdownLiveMultiplierView>().Count == 0; page++)
        {
            Tap("Close");
            Seconds(1);
        }
        Seconds(1);
    }

    [Screen("showdown-locked")]
    internal void LockedShowdown()
    {
        Begin(new() { Level = 45, Date = ShowdownDay });
        Tap<ShowdownLiveBanner>();
        Seconds(2);
    }

    [Screen("harvest-locked")]
    internal void LockedHarvest()
    {
        Begin(new() { Level = 22, Date = HarvestDay });
        Tap<MoonlitHarvestBanner>();
        Seconds(2);
    }

    /// <summary>Ends on the winner's chest.</summary>
    void ShowRace(string name, RivalRaceManager race)
    {
        race.ResolveEntry();
        Glance($"{name}-start", race.StartPopupName);
        Glance($"{name}-help", race.TutorialPopupName);
        Pass(hours: 18);
        Dismiss();
        race.CheatSetScore(20);
        race.ClaimAllProgressRewards();
        Scene.ShowPopup(race.MainPopupName);
        Seconds(3);
        Picture($"{name}-running");
        Tap("Progress");
        Seconds(1);
        Picture($"{name}-steps");
        TapAt(new(20, 20));
        Dismiss();
        GlanceOffline($"{name}-offline", race);

        Clock.Advance(TimeSpan.FromDays(3).TotalSeconds);
        Seconds(1);
        // The refresh comes while the network is still there, since the glance after it is made
        // offline.
        race.RefreshIfOnline();
        GlanceOffline($"{name}-ended-offline", race);
        Glance($"{name}-ended-without-prize", race.MainPopupName);
        foreach (var (rank, face) in ((int, string)[])[(5, "booster"), (1, "chest")])
        {
            // The player gets the score of the rival at that place: for rank 5 that is
            // ElementAt(4) among the rows without the player. It needs at least five rivals,
            // listed best first, and it makes a tie, so the rank shown rests on how the race
            // breaks ties. Rank 1 comes last because the claim after the loop is for the winner's
            // chest.
            race.CheatSetScore(race.GetLeaderboard().Where(row => !row.IsUser).ElementAt(rank - 1).Score);
            race.ClaimAllProgressRewards();
            Glance($"{name}-ended-{face}", race.MainPopupName);
        }
        Scene.ShowPopup(race.MainPopupName);
        Seconds(1);
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
    }

    void GlanceOffline(string picture, RivalRaceManager race)
    {
        Reachability.Tell(NetworkKind.None);
        Glance(picture, race.MainPopupName);
        // Null ends the pretended loss of network, so the steps that follow don't run offline.
        Reachability.Tell(null);
    }
}
