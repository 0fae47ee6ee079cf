/*
 * Covers joining a race, scoring in it and taking its prize, and also the score of a seasonal
 * rush, which goes through the same submit route. BeginInRace builds on Join, so a test of a later
 * step starts with a seat that was taken without trouble. MyScore asks the server for the racers
 * instead of trusting a local number.
 */
namespace Orbolo.Tests.Replies;

public class RaceReplies : ReplyJourney
{
    const string RaceFriday = "2026-03-13 09:00";

    [Theory, Asks("/races/Register")]
    public void A_seat_in_a_race(Trouble trouble)
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Ask(trouble, Join, canAsk: static () => !VantrelRaceHelper.HasLocalJoinRecord);
        Assert.Equal(0, MyScore());
    }

    [Theory, Asks("/races/Submit")]
    public void A_level_that_counts_in_a_race(Trouble trouble)
    {
        BeginInRace();
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        Assert.Equal(1, MyScore());
    }

    [Theory, Asks("/races/Confirm")]
    public void The_prize_of_a_race(Trouble trouble)
    {
        BeginInRace();
        for (var i = 0; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        var coins = Count("coin");
        // Tapping the banner is enough to make the call, since Send waits for it after this
        // action; the popup that follows needs no claim button here.
        Ask(
            trouble,
            () =>
            {
                Tap<VantrelRaceSceneBanner>();
                WaitFor<VantrelRaceProgressPopup>();
            },
            canAsk: static () => VantrelRaceHelper.HasReward());
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Count("coin"));
    }

    [Theory, Asks("/races/Submit")]
    public void The_tokens_of_a_level_in_a_rush(Trouble trouble)
    {
        Begin(new() { Level = 200, Date = "2027-03-24 12:00" });
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        TakeName();
        Seconds(3);
        Dismiss();
        StartLevel();
        // Shoots until a token drops, at most 15 times. Without one the comparison at the end
        // would pass as 0 = 0, so the check for more than zero comes first.
        for (var shots = 0; shots < 15 && VantrelRushHelper.SeasonalTokenCount == 0; shots++)
            Shoot(1);
        Seconds(2);
        var tokens = VantrelRushHelper.SeasonalTokenCount;
        Assert.True(tokens > 0);
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        // The score of a rush is the number of tokens, not of levels: three tokens in one level
        // make 3.
        Assert.Equal(tokens, VantrelRushHelper.GetMyData()!.score);
    }

    void BeginInRace()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Join();
        WaitFor<VantrelRaceProgressPopup>();
        Dismiss();
    }

    void Join()
    {
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        Tap("Start");
        TakeName();
    }

    /// <summary>
    /// This submits too, but adds nothing, so it may be called after the fact. Single throws unless
    /// exactly one racer is the player, so a missing or doubled seat fails as well.
    /// </summary>
    int MyScore() => Await(VantrelRaceHelper.SubmitWithoutIncreaseScoreAsync())!.itemDatas.Cast<VantrelRaceItemData>()
        .Single(static racer => racer.IsMe).Score;
}
