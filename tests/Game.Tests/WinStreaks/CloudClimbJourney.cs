namespace Orbolo.Tests.WinStreaks;

public class CloudClimbJourney : Journey
{
    static ToTheMoonManager Climb => ToTheMoonManager.Instance;

    [Theory]
    [InlineData(0)]
    [InlineData(-9)]
    public void Three_wins_share_the_first_pot_and_a_loss_ends_the_run_for_half_an_hour(double zone)
    {
        Begin(new() { Level = 72, Date = "2027-03-13 12:00", Zone = zone });
        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonStartPopup>();
        Picture("climb-start");
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Seconds(4);
        Picture("climb-search");
        Tap("Tap anywhere");
        WaitFor<ToTheMoonPopup>();
        Seconds(3);
        Picture("climb-page");
        Dismiss();

        for (var wins = 1; wins <= 2; wins++)
        {
            WinLevel();
            Seconds(4);
            Dismiss();
            Assert.Equal(wins, Climb.UserData.winingCount);
        }
        StartLevel();
        ClearLevel();
        Leave();
        DismissUntil<ToTheMoonRewardPopup>();
        Seconds(4);
        Picture("climb-pot");
        Assert.True(Climb.UserData.isMilestone3Received);
        Assert.InRange(Climb.UserData.leftPlayers, 2, 99);
        Tap("Claim");
        WaitFor<ToTheMoonPopup>();
        Picture("climb-golden");

        Restart();
        Dismiss();
        Assert.Equal(3, Climb.UserData.winingCount);
        Shoot(1);
        LoseLevel();
        Seconds(4);
        Dismiss();
        Tap<ToTheMoonBanner>();
        See("You can try again in");
        Picture("climb-wait");
        Dismiss();

        Pass(minutes: 31);
        Seconds(2);
        Dismiss();
        Tap<ToTheMoonBanner>();
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Assert.Equal((0, 100), (Climb.UserData.winingCount, Climb.UserData.leftPlayers));
    }
}
