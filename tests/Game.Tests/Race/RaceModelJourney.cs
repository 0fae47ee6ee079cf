/*
 * Drives the race, the star race and the weekly derby through their helper classes against the
 * test server. Begin starts a player on a given date, Await runs a call to its end, and Pass, Kill
 * and Restart move the calendar or start the game over. State asks for the race's present state,
 * and most tests follow it from Enter to Stable and on to the end. Faults of the server are
 * switched on between the calls, to see that points and prizes are counted once.
 */
using ZelqPlatform.Vantrel;
using ZelqPlatform.VantrelWeekly;
using static Orbolo.VantrelRaceHelperState;

namespace Orbolo.Tests;

/// <summary>The race managers and the derby's client against the real server, without their screens.</summary>
public class RaceModelJourney : Journey
{
    /// <summary>
    /// The date decides which race is on: on the star Friday the ordinary race reports NoEvent.
    /// </summary>
    const string RaceFriday = "2026-03-13 09:00", StarFriday = "2026-03-06 09:00";

    /// <summary>
    /// Reads the leaderboard that the helper holds and asks no server. In pairs such as (State(),
    /// MyScore) the state has to come first, since the two are evaluated from left to right.
    /// </summary>
    static int MyScore => VantrelRaceDataHelper.GetMyItemData(VantrelRaceHelper.LeaderboardData)!.Score;

    [Fact]
    public void A_race_is_won_confirmed_and_run_again()
    {
        JoinRace();
        // Five racers, each in a lane of its own; the list isn't in lane order, hence the sorting.
        Assert.Equal([0, 1, 2, 3, 4], VantrelRaceHelper.LeaderboardData!.itemDatas.Select(racer => ((VantrelRaceItemData)racer).LaneNumber)
            .Order());
        var firstRound = RaceSeasonStatus.Vantrel.RoundKey;
        for (var i = 0; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());

        Assert.Equal(ReEnter, State());
        // Asked twice on purpose: the finished race and its reward must stay until they are
        // confirmed, not vanish after the first look.
        Assert.Equal(ReEnter, State());
        Assert.Equal(Prizes.OfContest("orbolo-race"), VantrelRaceHelper.VantrelRaceData!.ReceiveRewardResult!.rewardInfo!["coin"]);
        Assert.Equal(PopupExposure.RewardPresence.Yes, RaceSeasonStatus.Vantrel.PreviousReward);

        // Confirming leads from ReEnter to Enter, and only the join after it opens a new round,
        // with a new key and a score of 0.
        Assert.True(Await(VantrelRaceHelper.ConfirmAsync()));
        Assert.Equal(Enter, State());
        Assert.Equal(JoinResultType.Success, Await(VantrelRaceHelper.JoinAsync()));
        Assert.Equal((Stable, 0), (State(), MyScore));
        Assert.NotEqual(firstRound, RaceSeasonStatus.Vantrel.RoundKey);
    }

    [Fact]
    public void Points_earned_while_the_server_is_away_arrive_once_also_after_a_kill()
    {
        JoinRace();
        // The two points fail in different ways: here the server gets the first but its answer is
        // lost, while the second meets a server that never answers. The game sees null both times.
        // The sum must be 2: sending the first again may not make it 3.
        Server.LoseNextReply("/Submit");
        Assert.Null(Await(VantrelRaceHelper.SubmitAsync()));
        Server.DelaySeconds = double.PositiveInfinity;
        Assert.Null(Await(VantrelRaceHelper.SubmitAsync()));

        Server.DelaySeconds = 0;
        // After the kill only what was saved on the device can still bring the missing points.
        Kill();

        Assert.Equal((Stable, 2), (State(), MyScore));
    }

    [Fact]
    public void A_race_is_lost_by_time_and_its_unsent_points_stay_out_of_the_next()
    {
        JoinRace();
        Server.IsDown = true;
        Await(VantrelRaceHelper.SubmitAsync());
        // The server is back before the two weeks pass, so the point could be sent when the next
        // state is asked for. It belongs to the old round, though, and the new one has to begin
        // with 0.
        Server.IsDown = false;
        Pass(days: 14);

        Assert.Equal(EndEvent, State());
        Assert.Equal(PopupExposure.RewardPresence.No, RaceSeasonStatus.Vantrel.PreviousReward);
        Assert.True(Await(VantrelRaceHelper.ConfirmAsync()));
        Assert.Equal(Enter, State());
        Await(VantrelRaceHelper.JoinAsync());
        Assert.Equal((Stable, 0), (State(), MyScore));
    }

    [Fact]
    public void A_join_that_times_out_is_a_failure()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Assert.Equal(Enter, State());
        // Twelve seconds is longer than the join waits, so it has to report a failure and not
        // hang.
        Server.DelaySeconds = 12;

        Assert.NotEqual(JoinResultType.Success, Await(VantrelRaceHelper.JoinAsync()));
    }

    [Fact]
    public void The_star_race_counts_stars_and_keeps_its_own_records()
    {
        Begin(new() { Level = 60, Date = StarFriday });
        Assert.Equal((Enter, NoEvent), (Await(StarRaceHelper.UpdateVantrelRaceState()), State()));
        Await(StarRaceHelper.JoinAsync());
        Await(StarRaceHelper.SubmitAsync(starCount: 3));
        // Only the second answer goes into the cache, and it already holds the sum, 3 + 2 = 5.
        // After the restart the 5 can come only from the saved cache, and the other race's cache
        // must still be empty.
        StarRaceHelper.PopupCachedData.UpdateCacheLeaderBoardData(Await(StarRaceHelper.SubmitAsync(starCount: 2)));

        Restart();

        Assert.Equal(5, StarRaceHelper.PopupCachedData.CachedLeaderboardData!.Single(racer => racer.IsMe).Score);
        Assert.Empty(VantrelRaceHelper.PopupCachedData.CachedLeaderboardData!);
    }

    [Fact]
    public void The_derby_adds_points_and_remembers_that_last_week_was_seen()
    {
        Begin(new() { Level = 60 });
        var first = Await(VantrelWeeklyHelper.GetCurrentRankingAndGroupAsync("Mira")).data!;
        Await(VantrelWeeklyHelper.AddScoreAsync(first, 300));
        // AddScoreAsync writes the new score into the object that was passed in, so it is read
        // there without asking again.
        Assert.Equal(300, first.groupData!.leaderboard![ZelqPlatform.Trovane.TrovaneHelper.UserId!]!.score);
        Assert.Contains(first.groupData.leaderboard.Values, entry => entry!.teamInfo is { teamName.Length: > 0, teamBadge: > 0 });

        Pass(days: 7);
        var last = Await(VantrelWeeklyHelper.GetLastRankingAndGroupAsync()).data;
        var current = Await(VantrelWeeklyHelper.GetCurrentRankingAndGroupAsync("Mira")).data;
        Assert.True(VantrelWeeklyHelper.NeedToShowLastSeason(current, last).data);
        // Last week is shown until this is noted. The group is fetched anew afterwards, and the
        // same two objects must then answer no.
        Await(VantrelWeeklyHelper.CompleteShowLastSeasonAsync(current, last));
        Await(VantrelWeeklyHelper.UpdateGroupAsync(current));
        Assert.False(VantrelWeeklyHelper.NeedToShowLastSeason(current, last).data);

        List<string> rankingIds = [Assert.Single(Await(VantrelWeeklyHelper.GetRewardsAsync()).data!.rewardDataList!)!.rankingId!];
        Assert.Equal(ErrorCode.None, Await(VantrelWeeklyHelper.ReceiveRewardsAsync(rankingIds)).error);
        // A second claim of the same prize is refused by the server, which is another error than
        // not reaching it, as the last line shows.
        Assert.Equal(ErrorCode.ServerError, Await(VantrelWeeklyHelper.ReceiveRewardsAsync(rankingIds)).error);
        Server.IsDown = true;
        Assert.Equal(ErrorCode.NetworkError, Await(VantrelWeeklyHelper.GetRewardsAsync()).error);
    }

    void JoinRace()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        // The state is asked for before the join, as the game does it, and has to offer the race.
        Assert.Equal(Enter, State());
        Assert.Equal(JoinResultType.Success, Await(VantrelRaceHelper.JoinAsync()));
        Assert.Equal(Stable, State());
    }

    VantrelRaceHelperState State() => Await(VantrelRaceHelper.UpdateVantrelRaceState());
}
