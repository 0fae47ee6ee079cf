/*
 * Puts the season event through awkward moments: the clock jumps, the process dies while a reward
 * is showing, saved values are damaged, a button is hit twice. A test sets up a player with Begin
 * or Arrive, brings Manager into the state it needs by direct calls, and then uses the popup
 * through Open, Enter and Shoot. Quit, Kill and Restart force the state through the saved data, so
 * what is checked afterwards is what survived. Balances are compared before and after, because
 * both a lost and a doubled reward count as failures.
 */
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;

namespace Orbolo.Tests.AncientPulse;

// Clocks that jump, kills, damaged records and double clicks.
public sealed partial class AncientPulseJourneys
{
    public enum Moment { Swing, Bonus, Invite, Tour }

    [Theory]
    [InlineData(Moment.Swing)]
    [InlineData(Moment.Bonus)]
    [InlineData(Moment.Invite)]
    [InlineData(Moment.Tour)]
    public void The_popup_can_be_left_when_the_season_ends_under_it(Moment moment)
    {
        Begin(new() { Level = 90, Date = "2027-03-23 23:50" });
        // The tour needs an empty first slot to invite into, while the other moments need slot 0
        // matched already.
        if (moment == Moment.Tour)
            Manager.CheatResetTutorial();
        else
            Manager.AcceptInvite(11, 0);
        var popup = Open();
        if (moment is Moment.Swing or Moment.Bonus)
            Enter(popup, 0);
        // Swing leaves the pointer moving after one tap, Bonus leaves a free shot owed, and Invite
        // leaves the candidate list open for the second slot.
        if (moment == Moment.Swing)
            Tap(popup.btnShoot);
        else if (moment == Moment.Bonus)
            Shoot(popup, Middle);
        else if (moment == Moment.Invite)
            Tap(popup.slotItems[1].btnInvite);

        // 23:50 plus 15 minutes is 00:05 on the 24th, when the season is over while the popup is
        // still open.
        Clock.Advance(TimeSpan.FromMinutes(15).TotalSeconds);
        Seconds(2);
        Assert.False(Manager.IsTimerRunning);
        if (moment == Moment.Bonus)
            Shoot(popup, BesideTheWindow);
        else if (moment == Moment.Tour)
            Tap(popup.slotItems[0].btnInvite);
        else if (moment == Moment.Invite)
            Tap(WaitFor<AncientPulseInvitePopup>().AllInChildren<AncientPulseInviteUserItem>().First().btnAccept);

        for (var tries = 0; tries < 3 && popup != null; tries++)
        {
            Seconds(3);
            Back();
        }
        // The variable is never reassigned, so the wait relies on a closed popup comparing equal
        // to null.
        WaitUntil(() => popup == null, "The popup stays open.");
        // Only the Invite case tries to fill slot 1, and accepting after the end must not match
        // anyone.
        Assert.False(Manager.GetSlot(1)!.IsMatched);
    }

    [Fact]
    public void A_clock_set_back_between_two_starts_lowers_no_partner_and_gives_no_balls()
    {
        Begin(new() { Level = 90, Date = SeasonDay, HasServer = false });
        Manager.AcceptInvite(11, 0);
        Pass(days: 4);
        Restart();
        var points = Manager.GetSlot(0)!.RawDummyEP;
        Assert.True(points > 0);

        Quit();
        // The clock goes back the same four days while the game is down, so the next start finds a
        // last sync that lies in the future.
        Clock.UtcNow -= TimeSpan.FromDays(4);
        Start();
        Assert.Equal((points, 6), (Manager.GetSlot(0)!.RawDummyEP, Balls));
    }

    [Fact]
    public void A_year_later_the_old_season_pays_and_the_current_one_opens()
    {
        Arrive();
        Manager.MarkJoined(viaForcePopup: false);
        Manager.AcceptInvite(11, 0);
        Manager.CheatAddSlotEP(0, AncientPulseConfig.GetStepPoint(1, 1));
        Player = Player with { KeepsPopups = true };
        Quit();
        // The leap day of 2028 lies in between, so 360 days after 15 March 2027 is 9 March 2028.
        Clock.Advance(TimeSpan.FromDays(360).TotalSeconds);
        Start();
        Dismiss();
        Assert.True(Manager.HasPendingReward);
        WinLevel();
        DismissUntil<AncientPulsePopup>();
        var rainbows = Wallet.GetItemCount("rainbow");
        DismissUntil(static () => !Manager.HasPendingReward, "Nothing is paid.");
        Assert.True(Wallet.GetItemCount("rainbow") > rainbows);
        Dismiss();
        Assert.Equal((true, 2028, 6), (Manager.IsTimerRunning, Manager.SeasonStartUtc.Year, Balls));
    }

    [Fact]
    public void An_ended_season_pays_once_if_the_game_ends_while_its_page_fades()
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        Manager.CheatAddSlotEP(0, AncientPulseConfig.GetStepPoint(1, 1));
        // The token is passed over because its count is kept in Manager.UserData, while the check
        // below reads Wallet.
        var reward = AncientPulseConfig.GetStepRewards(1).First(static item => item.ItemId != AncientPulseConfig.TokenItemId);
        Pass(days: 10);
        var before = Wallet.GetItemCount(reward.ItemId);
        Scene.ShowPopup(nameof(AncientPulsePopup));
        var page = WaitFor<AncientPulsePopup>();
        Seconds(3);
        page.OnClickClose();
        Frame(4);
        // Makes sure that the kill falls into the fade; with the page already gone, the case would
        // prove nothing.
        Assert.True(page.IsAlive() && Manager.IsResultViewOpen);
        Kill();
        Dismiss();
        Assert.Equal(before + reward.Count, Wallet.GetItemCount(reward.ItemId));
        Assert.False(Manager.IsSeasonResultPending || Manager.HasPendingReward);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_treasure_is_paid_once_whenever_the_game_is_killed(bool isPrizePaid, bool hasFrame)
    {
        Arrive();
        var frame = Manager.SeasonFrameReward!.ItemId;
        // Claims the frame once beforehand, so that the second pending reward meets a player who
        // owns it.
        if (hasFrame)
        {
            Manager.CheatMakePendingReward(grandPrizeClaimed: true);
            Manager.ClaimSeasonFrame();
        }
        Manager.CheatMakePendingReward(isPrizePaid);
        var lightnings = Wallet.GetItemCount("lightning");
        // The first kill comes with the chest open and unclaimed, the second right after the tap
        // on Claim.
        foreach (var claims in (bool[])[false, true])
        {
            Scene.ShowPopup(nameof(AncientPulsePopup));
            WaitFor<RewardChestNewPopup>();
            if (claims)
                Tap("Claim");
            Kill();
        }
        Scene.ShowPopup(nameof(AncientPulsePopup));
        Seconds(3);
        DismissUntil(static () => Manager.UserData.isFinished, "The frame doesn't come.");
        Assert.Equal(lightnings + (isPrizePaid ? 0 : 1), Wallet.GetItemCount("lightning"));
        Assert.InRange(Wallet.GetItemCount(frame), 1, hasFrame ? 2 : 1);
    }

    [Theory]
    [InlineData(14, long.MaxValue)]
    [InlineData(-12, long.MinValue)]
    public void Ticks_that_are_no_date_and_negative_points_break_nothing(int zone, long ticks)
    {
        Begin(new() { Level = 90, Date = SeasonDay, Zone = zone });
        Manager.AcceptInvite(11, 0);
        var slot = Manager.GetSlot(0)!;
        // Both values lie outside the range of DateTime, and each is paired with the zone that
        // pushes it further out.
        Manager.UserData.Season.EndTimeTicks = slot.Progress.LastFollowSyncUtcTicks = slot.Dummy.CreatedTimeUtcTicks = ticks;
        slot.MySlotData.ContributionPoint = slot.Progress.DummyFollowEP = slot.Progress.FollowPendingEP = -500;
        Manager.UserData.Save(dataSync: false);
        Restart();
        var popup = Open();
        Enter(popup, 0);
        Shoot(popup, BesideTheWindow);
        // One of the six starting balls is spent on the shot, so play goes on normally.
        Assert.Equal(5, Balls);
    }

    [Fact]
    public void A_season_that_is_over_does_not_come_back_for_who_travels_west()
    {
        Begin(new() { Level = 90, Date = "2027-04-22 12:00" });
        Manager.AcceptInvite(11, 0);
        // Noon plus 13 hours is 01:00 on the 23rd. The record is cleared only after the result is
        // marked as seen.
        Pass(hours: 13);
        Restart();
        Manager.MarkResultSeen();
        Manager.CheckTimer();
        Assert.False(Manager.UserData.HasData);
        // Going west turns the local clock back, which must not reopen the season just cleared.
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("West", TimeSpan.FromHours(-5), "West", "West");
        Restart();
        Assert.False(Manager.UserData.HasData);
    }

    [Fact]
    public void A_double_click_rejects_one_candidate_and_accepts_one()
    {
        Arrive();
        Tap(Open().slotItems[0].btnInvite);
        WaitFor<AncientPulseInvitePopup>();
        TapTwice(Active<AncientPulseInviteUserItem>()[0].btnReject);
        Assert.Equal(7, Active<AncientPulseInviteUserItem>().Count);
        TapTwice(Active<AncientPulseInviteUserItem>()[0].btnAccept);
        Assert.Equal(1, Manager.UserData.Season.MatchedSlotCount);

        void TapTwice(Component button)
        {
            // The place is taken once, so the second tap hits the same spot even if the list has
            // moved up. A second rejection would leave six.
            var place = PlaceOf(button.transform);
            TapAt(place);
            TapAt(place);
            Seconds(2);
        }
    }
}
