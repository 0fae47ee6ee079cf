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

    int MyScore() => Await(new VantrelRaceAdapter().SubmitWithoutIncreaseScoreAsync())!.itemDatas.Cast<VantrelRaceItemData>()
        .Single(static racer => racer.IsMe).Score;
}
