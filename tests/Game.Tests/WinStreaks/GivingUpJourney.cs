/*
 * Loses or nearly abandons levels while two events, the climb and the showdown, each hold a
 * streak, and checks that both are lost together. BeginWithStreaks sets the streaks up with known
 * values, and IsGivenUp answers the popups that follow a defeat.
 */
namespace Orbolo.Tests.WinStreaks;

/// <summary>What a lost level costs, and when.</summary>
public class GivingUpJourney : Journey
{
    static ToTheMoonManager Climb => ToTheMoonManager.Instance;

    static ShowdownLiveManager Showdown => ShowdownLiveManager.Instance;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_on_the_first_loss_spares_no_other_streak(bool quits)
    {
        BeginWithStreaks();
        Shoot(1);
        if (quits)
        {
            Back();
            Tap("Leave");
        }
        else
        {
            RunOutOfMoves();
        }
        // The condition also acts: each check answers at most one popup, until the climb's page
        // appears.
        WaitUntil(IsGivenUp, "the climb doesn't end");
        // Restarting with that page still open shows that the other streak was already given up
        // and saved.
        Restart();
        Assert.Equal((true, 0), (Climb.UserData.isFailEvent, Showdown.CurrentWinStreak));
    }

    [Theory]
    [InlineData("Leave")]
    [InlineData("Try again")]
    public void Who_thinks_better_of_leaving_before_the_first_shot_can_still_lose_his_streaks(string way)
    {
        BeginWithStreaks();
        StartLevel();
        FirstTryClearHelper.TrySetState(FirstTryClearHelper.State.Enter); // something has to be at stake
        Back();
        Tap(way);
        Tap("Play on");
        Settle();
        // Going back on the decision must leave the streaks at stake, so a later defeat costs
        // both.
        Shoot(1);
        LoseLevel();
        Assert.Equal((true, 0), (Climb.UserData.isFailEvent, Showdown.CurrentWinStreak));
    }

    /// <summary>Says so to each popup that asks, until the first loss is shown.</summary>
    bool IsGivenUp()
    {
        var popup = Scene.CurrentPopup.Live();
        if (popup is PlayExitPopup)
            Tap("Quit");
        else if (popup is not (null or PausePopupHandler or ToTheMoonPopup))
            Leave();
        return popup is ToTheMoonPopup;
    }

    /// <summary>
    /// Both events are entered before their streaks are set. Starting from 1 and 3 makes a later
    /// zero meaningful.
    /// </summary>
    void BeginWithStreaks()
    {
        Begin(new() { Level = 72, Date = "2027-03-12 12:00" });
        Climb.CheckTimer();
        Climb.UpdateToTheMoonDataClear();
        Climb.isNeedToUpdate = false;
        Showdown.ResolveEntry();
        Showdown.CheatSetWinStreak(3);
        Assert.Equal((1, 3), (Climb.UserData.winingCount, Showdown.CurrentWinStreak));
    }
}
