/*
 * Takes a player through the survey from its banner to the reward, and checks that the reward
 * comes once and within the rules. UserSurveyManager keeps the phase, which moves from not visited
 * through a pending claim to claimed. The tests reach it by tapping, by setting the phase directly
 * or by asking about a given time.
 */
using Orbolo.UserSurvey;

namespace Orbolo.Tests;

public class SurveyJourney : Journey
{
    /// <summary>
    /// Level 126 means 125 cleared, the least that the survey asks for, and the date lies within
    /// its window.
    /// </summary>
    static readonly MadePlayer invited = new() { Level = 126, Coins = 100, Date = "2026-11-20 12:00" };

    [Fact]
    public void Who_takes_the_survey_gets_30_coins_once()
    {
        Begin(invited);
        var coins = Wallet.GetItemCount("coin");
        var ends = 0;
        RewardManager.OnAfterManyItemGain += () => ends++;
        Picture("survey-banner");
        Tap<UserSurveyBanner>();
        Tap("Go to survey");
        See("Thank You!");
        Assert.EndsWith("/viewform", Assert.Single(World.Pages));
        Settle();
        Picture("survey-claim");
        Tap(WaitFor<UserSurveyPopup>().actionButton);
        Assert.Equal((coins + 30, 1), (Wallet.GetItemCount("coin"), ends));

        // A kill leaves no time for saving at the end, so coins and phase must have been stored
        // with the claim itself.
        Kill();
        Assert.Equal((coins + 30, UserSurveyPhase.Claimed), (Wallet.GetItemCount("coin"), UserSurveyManager.Phase));
        Assert.Empty(Active<UserSurveyBanner>());
    }

    [Fact]
    public void A_claim_that_cannot_be_saved_changes_nothing_and_can_be_made_again_after_the_survey_has_ended()
    {
        Begin(invited);
        var coins = Wallet.GetItemCount("coin");
        UserSurveyManager.RestorePhaseFromServer((int)UserSurveyPhase.PendingClaim);
        // Makes the saving fail in the midst of the claim, which must then give neither coins nor
        // the claimed phase.
        UserSurveyManager.savePreferences = static () => throw new IOException("The disk is full.");
        Assert.False(UserSurveyManager.TryClaimReward());
        ExpectFailure("The disk is full.");

        Quit();
        // Eleven days lead from 20 November to 1 December, after the survey's end. A pending claim
        // must outlive it.
        Clock.Advance(TimeSpan.FromDays(11).TotalSeconds);
        Launch();
        WaitUntil(static () => Director.IsDirectorInit, "the director doesn't start");
        Assert.Equal(coins, Wallet.GetItemCount("coin"));
        Assert.True(UserSurveyManager.TryClaimReward());
        Assert.Equal(coins + 30, Wallet.GetItemCount("coin"));
    }

    /// <summary>
    /// The opening second counts as open and the one before it doesn't. At 11:00 on 30 November it
    /// is closed, and 124 cleared levels are one too few.
    /// </summary>
    [Theory]
    [InlineData("2026-11-12 08:00:00", 125, true)]
    [InlineData("2026-11-12 07:59:59", 125, false)]
    [InlineData("2026-11-20 12:00:00", 124, false)]
    [InlineData("2026-11-30 11:00:00", 125, false)]
    public void It_is_open_in_its_window_from_level_125(string now, int cleared, bool isOpen) =>
        Assert.Equal(isOpen,
            UserSurveyManager.IsAvailableAt(
                DateTime.Parse(now, System.Globalization.CultureInfo.InvariantCulture), cleared, UserSurveyPhase.NotVisited));
}
