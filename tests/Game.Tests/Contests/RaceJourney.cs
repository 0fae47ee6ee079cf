namespace Orbolo.Tests;

/// <summary>The two races, through their screens and against the real server.</summary>
public class RaceJourney : ContestJourney
{
    const string RaceFriday = "2026-03-13 09:00", StarFriday = "2026-03-06 09:00";

    [Fact]
    public void A_race_is_joined_won_and_paid_once()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        StartLevel();
        WinLevel();
        DismissUntil<ReadyPopup>();
        Dismiss();
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(3);
        Assert.Equal(1, Active<VantrelRaceUserInfo>().Single(racer => racer.gameObject.Name == "Lane 1").CurrentProgressLevel);
        Tap("Play");
        WaitFor<ReadyPopup>();
        See("1/15");
        Seconds(2);
        Picture("race-strip");
        Dismiss();

        var coins = Coins;
        for (var i = 1; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(2.2f);
        Picture("race-won");
        WaitFor<RewardChestNewPopup>();
        Assert.Equal(coins + 200, Coins);
        DismissUntil<VantrelRaceEnterPopup>();
        See("1st");

        Kill();
        Assert.Equal(coins + 200, Coins);
        Assert.False(VantrelRaceHelper.HasReward());
    }

    [Fact]
    public void A_star_race_that_was_lost_by_time_is_settled_when_he_comes_back()
    {
        Join<StarRaceSceneBanner, StarRaceProgressPopup>(StarFriday, "stars");
        Await(StarRaceHelper.SubmitAsync(starCount: 3));
        Pass(hours: 2);
        Tap<StarRaceSceneBanner>();
        WaitFor<StarRaceProgressPopup>();
        Seconds(3);
        Picture("stars-later");
        var coins = Coins;

        Pass(days: 5);
        ComeBack(times: 3);

        Assert.False(StarRaceHelper.HasLocalJoinRecord);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void A_join_without_an_answer_leaves_the_screen_free()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        Server.LoseNextReply("/races/Register");
        Tap("Start");
        GiveName();

        WaitUntil(static () => Active<VantrelRaceEnterPopup>().Count == 0, "the invitation stays");
        Settle();
        Assert.Empty(Active<VantrelRaceProgressPopup>());
    }

    void Join<TBanner, TLanes>(string date, string picture) where TBanner : Component where TLanes : BasePopupHandler
    {
        Begin(new() { Level = 60, Date = date });
        Picture(picture + "-lobby");
        Tap<TBanner>();
        WaitFor<BaseRaceEnterPopup>();
        Picture(picture + "-start");
        Tap("Start");
        GiveName();
        WaitFor<TLanes>();
        Seconds(1.2f);
        Picture(picture + "-lanes");
        Dismiss();
    }
}
