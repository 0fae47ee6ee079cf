/*
 * Plays the climb of WipeUpManager, where wins raise a score towards floors with rewards and each
 * loss takes one of three ropes. Join enters through the popups and returns to the lobby. The
 * tests then move the score with the manager's cheats, and play real levels where the game's own
 * reaction matters. They check claims, drops, the season's end and the animation that replays a
 * drop.
 */
namespace Orbolo.Tests.WipeUp;

public class WipeUpJourney : Journey
{
    static WipeUpManager Climb => WipeUpManager.Instance;

    [Fact]
    public void A_win_reaches_a_floor_whose_window_is_wiped_and_the_third_loss_drops_the_lift()
    {
        Join("2027-03-16 12:00");
        Assert.Equal(0, Find<WipeUpBanner>().view.Progress);
        // Four points and the win below make 5, which reaches the first floor.
        Climb.CheatAddScore(4);
        StartLevel();
        ClearLevel();
        Leave();
        DismissUntil<WipeUpMainPopup>();
        Seconds(4);
        Picture("wipe-floor");
        Tap("Claim");
        Seconds(.4f);
        Picture("wipe-wiping");
        Seconds(6);
        Assert.True(Climb.UserData.IsStepClaimed(1));
        // A second claim of the same floor has to return nothing.
        Assert.Empty(Climb.ClaimStepReward(1));
        Dismiss();

        // The score goes from 5 to 9 and two losses leave one rope. The played loss then snaps the
        // last: the score falls back to the floor at 5 and the ropes are three again.
        Climb.CheatAddScore(4);
        Climb.OnLevelFailed(true);
        Climb.OnLevelFailed(true);
        Restart();
        Dismiss();
        Assert.Equal(1, Climb.UserData.lifeRope);
        Picture("wipe-lobby");
        StartLevel();
        Shoot(1);
        LoseLevel();
        Seconds(8);
        Dismiss();
        Assert.Equal((5, 3), (Climb.UserData.score, Climb.UserData.lifeRope));
    }

    [Fact]
    public void A_level_that_was_taken_up_after_a_restart_snaps_a_rope_when_it_is_lost()
    {
        Join("2027-03-16 12:00");
        Climb.CheatAddScore(4);
        // The shot puts the level in progress before the restart, so the loss belongs to a resumed
        // level. One of three ropes must go.
        Shoot(1);
        Seconds(2);
        Restart();
        LoseLevel();
        Assert.Equal(2, Climb.UserData.lifeRope);
    }

    [Fact]
    public void The_top_is_cleaned_at_once_and_the_next_season_is_a_tier_higher()
    {
        Join("2026-12-08 12:00");
        var coins = Wallet.GetItemCount("coin");
        // Ten is the top floor, and a single tap on Clean settles the floors below it as well.
        Climb.CheatJumpToStep(10);
        Tap<WipeUpBanner>();
        Seconds(9);
        See("You reached the top!");
        Picture("wipe-top");
        Seconds(3);
        Tap("Clean");
        WaitFor<RewardChestNewPopup>();
        Seconds(2);
        Picture("wipe-rewards");
        Assert.Equal(coins + 30, Wallet.GetItemCount("coin"));

        Pass(days: 14);
        Restart();
        Assert.Equal((2, 0), (Climb.UserData.tier, Climb.UserData.score));
    }

    [Fact]
    public void Floors_left_unclaimed_are_paid_when_the_page_is_closed_after_the_end()
    {
        Join("2027-03-16 12:00");
        Climb.CheatJumpToStep(3);
        Pass(days: 4);
        // The lobby may hold rewards back for a later visit.
        for (var visit = 0; visit < 4 && Climb.UserData.HasUnclaimedReward; visit++)
        {
            Restart();
            Seconds(3);
            Dismiss();
        }
        Assert.Equal("20270315", Preferences.GetText("WipeUpClosedForceShownSeason"));
        Assert.Equal(7, WipeUpCompactData.FromUserData(Climb.UserData).rc);
    }

    [Fact]
    public void A_drop_is_replayed_rope_by_rope_with_its_faces()
    {
        Join("2027-03-16 12:00");
        Climb.CheatAddScore(12);
        // Marks the 12 points as seen before the losses, so the page has just the drop to replay.
        Climb.UpdateLastSeen();
        for (var loss = 0; loss < 3; loss++)
            Climb.OnLevelFailed(true);
        Scene.ShowPopup(nameof(WipeUpMainPopup));
        WaitUntil(static () => Active<WipeUpMainPopup>().Count > 0, "the page doesn't open");
        var page = Active<WipeUpMainPopup>()[0];
        List<string> shown = [];
        // Notes each new pair of rope and face animations. The replay starts from idle as well, so
        // a final idle counts only once a second pair has been seen.
        WaitUntil(() =>
        {
            var now = $"{page.liftView.ropeAnimator.Current().Name} {page.characterAnimator.Current().Name}";
            if (shown.LastOrDefault() != now)
                shown.Add(now);
            return shown.Count > 1 && now.EndsWith(" idle");
        }, "the replay doesn't end");
        // The last pair is left out, since only its face is known to be idle.
        Assert.Equal(["idle idle", "break_l surprised", "break_r surprised", "break_c surprised", "break_c sad", "spawn sad"], shown[..^1]);
        // The lift has to come to rest at the line of floor 1, the floor that the drop leads back
        // to.
        Assert.Equal(WipeUpMainPopup.GetGoalLineY(1), page.liftView.LiftY);
    }

    /// <summary>
    /// Leaves him in the lobby with the page closed and the climb able to progress.
    /// </summary>
    void Join(string date)
    {
        Begin(new() { Level = 55, Date = date });
        Tap<WipeUpBanner>();
        WaitFor<WipeUpStartPopup>();
        Picture("wipe-start");
        Tap("Play");
        Seconds(4);
        WaitFor<WipeUpTutorialPopup>();
        Seconds(3);
        Picture("wipe-help");
        Back();
        Seconds(1);
        Picture("wipe-page");
        Dismiss();
        Assert.True(Climb.CanProgress());
    }
}
