/*
 * Plays the season event as a player does, from the invitation and the tour to the treasure and
 * the next tier. Most tests call Arrive or Begin, match a partner through Manager, then Open the
 * popup, Enter a slot and Shoot, and at the end compare balls, points or wallet counts. A shot
 * takes two taps on one button, with AimAt between them to fix the pointer, which makes the
 * outcome predictable. Manager and Balls read the live singleton, so they show the state after a
 * restart too. Picture stores views along the way.
 */
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.Tests.AncientPulse;

public sealed partial class AncientPulseJourneys : Journey
{
    /// <summary>
    /// Lies inside the season that starts on 13 March 2027. Ten days later it is over, which
    /// several tests use.
    /// </summary>
    const string SeasonDay = "2027-03-15 12:00";
    /// <summary>
    /// Angle 0 falls into the bonus window and earns a free shot instead of points. Angle 3 misses
    /// it and pays 25 points for one ball.
    /// </summary>
    const float Middle = 0, BesideTheWindow = 3;

    static AncientPulseManager Manager => AncientPulseManager.Instance;
    static int Balls => Manager.UserData.TokenCount;

    [Fact]
    public void A_new_player_is_invited_and_follows_the_tour()
    {
        Begin(new() { Level = 76, Date = SeasonDay, KeepsPopups = true });
        Assert.False(Manager.IsEventAvailable);
        See("Lv.77");
        Dismiss();
        Picture("locked");
        WinLevel();
        Dismiss();
        WinLevel();
        DismissUntil<AncientPulseStartPopup>();
        Tap("Play");
        var popup = WaitFor<AncientPulsePopup>();
        Assert.Equal(6 + 1, Balls); // the start grant, and the level that unlocked the event

        // The step numbers only name the pictures, so gaps between them do no harm.
        TourStep(1, popup.slotItems[0].btnInvite);
        TourStep(2, WaitFor<AncientPulseInvitePopup>().AllInChildren<AncientPulseInviteUserItem>().First().btnAccept);
        TourStep(4, popup.slotItems[0].btnEnter);
        TourStep(6, popup.btnShoot);
        // The tap before has set the pointer swinging. It is fixed here so that the next tap
        // scores 25 and wins no free shot.
        AimAt(popup, BesideTheWindow);
        TourStep(7, popup.btnShoot);
        Seconds(6);
        Picture("tour-9");
        Tap("Tap to continue");
        TourStep(10, popup.btnSpend);

        Assert.False(AncientPulsePopup.IsTutorialGuiding);
        // Seven balls less one shot leaves six.
        Assert.Equal((6, 25), (Balls, Manager.GetSlot(0)!.MyEP));
        Tap(popup.btnClose);
    }

    [Fact]
    public void The_treasure_tells_what_it_holds()
    {
        Arrive();
        var popup = Open();
        foreach (var control in (Component[])[popup.btnChest, popup.btnGrandPrizePreview])
        {
            Tap(control);
            WaitUntil(static () => Active<MainItemRewardBubble>().Count == 1, "the prizes aren't shown");
            Seconds(1);
            Picture($"prizes-{control.gameObject.Name}");
            var prizes = Active<MainItemRewardBubble>()[0];
            Assert.Single(prizes.AllInChildren<NameDecoView>());
            // The bubble has a canvas of its own, which must sort above the popup's or the prizes
            // would be drawn behind it.
            Assert.True(Canvas.Of(prizes.transform)!.Order > popup.Canvas!.Order);
            // Gives the bubble time to go, so that the next round does not count the old one.
            Seconds(4);
        }
    }

    [Fact]
    public void The_bonus_window_gives_a_free_shot_that_pays_double()
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        var popup = Open();
        Enter(popup, 0);
        // Raises the stake of the next shot from one ball to five.
        Tap(popup.btnSpend);

        Shoot(popup, Middle);
        See("FREE");
        // A hit in the window pays nothing yet; it only grants the free shot.
        Assert.Equal(0, Manager.GetSlot(0)!.MyEP);

        Shoot(popup, Middle);
        // Six balls less the stake of five leaves one, as the second shot costs nothing. It pays
        // double: 2 * 5 * 25 = 250 points.
        Assert.Equal((1, 2 * 5 * 25), (Balls, Manager.GetSlot(0)!.MyEP));
        See("Start");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_angle_on_the_screen_at_the_release_is_judged(bool byGamepad)
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        var popup = Open();
        Enter(popup, 0);
        ByGamepad = byGamepad;
        // Starts the swing. AimAt is left out here because the pointer has to move between press
        // and release.
        Tap(popup.btnShoot);

        Hold(true);
        Frame(2);
        WaitUntil(() => popup.ActiveGauge.Evaluate(popup.ActiveGauge.CurrentAngle).IsBonus, "The pointer never shows in the window.");
        // The button is still held with the pointer in the window, and no ball is gone: pressing
        // alone fires nothing. Only the release does, at the angle it finds.
        Assert.Equal(6, Balls);
        Hold(false);
        See("FREE");

        // Sends a bare press or a bare release, so that frames can pass between the two.
        void Hold(bool isDown)
        {
            if (byGamepad)
                InputQueue.Pad(new() { Held = isDown ? PadButtons.South : PadButtons.None });
            else if (isDown)
                InputQueue.Press(PlaceOf(popup.btnShoot.transform));
            else
                InputQueue.Release(PlaceOf(popup.btnShoot.transform));
        }
    }

    [Fact]
    public void The_packs_of_a_slot_and_of_the_treasure_reach_the_album()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Level = 90, Date = SeasonDay });
        Manager.CheatFillSlots(claimRewards: true);
        var slot = Manager.GetSlot(0)!;
        // Puts the full slot ten points below its goal, which one shot of 25 covers.
        slot.MySlotData.ContributionPoint -= 10;
        // With every step claimed the mask is a row of ones, and the shift drops the highest:
        // 0b111 becomes 0b011. Only the last step is owed again.
        slot.ClaimedStepMask >>= 1;
        var popup = Open();
        Enter(popup, 0);
        Tap(popup.btnShoot);
        AimAt(popup, BesideTheWindow);
        Tap(popup.btnShoot);
        WaitFor<RewardChestNewPopup>();
        DismissUntil<CollectionPackRewardPopup>();
        DismissUntil(static () => Manager.UserData.isFinished, "The treasure doesn't come.");
        Dismiss();
        // The two packs bring 4 + 6 = 10 cards, and none may be left waiting in the inbox.
        Assert.Equal((4 + 6, 0), (CollectionManager.Data.ToOwnedCounts().Sum(), CollectionPackInbox.PendingCount(CollectionManager.Data)));
    }

    [Theory]
    [InlineData("2026-10-20 12:00", 12250)]
    [InlineData("2026-11-15 12:00", 10000)]
    public void A_saved_season_from_before_november_2026_keeps_the_higher_goals(string date, int goal)
    {
        Begin(new() { Level = 90, Date = date });
        // The goal is read after a restart, so it comes from the saved season.
        Restart();
        Assert.Equal((true, goal), (Manager.IsTimerRunning, Manager.UserData.SlotGoal));
    }

    /// <summary>By the calendar, a season begins on the 13th.</summary>
    [Theory]
    [InlineData("active", true), InlineData("disabled", false)]
    public void An_operator_moves_a_season_or_closes_it_and_has_to_name_its_prize(string state, bool isOpen)
    {
        // With two dollar signs only double braces are filled in, so the single braces of the JSON
        // stay as they are. The schedule lies before the 13th, where the calendar has no season.
        var entry = $$"""
            {
              "eventId": "ancient_pulse", "schemaVersion": "2621.1.0", "state": "{{state}}", "eligibility": { "minLevel": 77 },
              "schedule": { "type": "absolute", "timeMode": "local", "anchor": "2027-03-09T00:00:00", "end": "2027-03-12T00:00:00" },
              "params": { "seasonRewards": [{ "start": "2027-03-09T00:00:00", "itemId": "frame_ancientpulse2" }] }
            }
            """;
        Begin(new() { Level = 90, Date = "2027-03-10 12:00" });
        // A prize has to start on the same date as the schedule. The replacement moves only the
        // prize to the 8th and leaves the anchor alone, so the entry is refused.
        Assert.Equal((true, false), (IsSupported(entry), IsSupported(entry.Replace("\"start\": \"2027-03-09", "\"start\": \"2027-03-08"))));
        Assert.False(Manager.IsTimerRunning);

        Server.Configure("liveops_config", $$"""{ "schemaVersion": 1, "events": [{{entry}}] }""");
        Restart();
        Restart();
        Assert.Equal((isOpen, isOpen ? 6 : 0), (Manager.IsTimerRunning, Balls));
        Assert.Equal(isOpen, Manager.UserData.Season.FrameItemId == "frame_ancientpulse2");

        // This is 14 March, when the calendar alone would have a season running. The operator's
        // entry takes its place, whether it is active or disabled.
        Pass(days: 4);
        Restart();
        Assert.False(Manager.IsTimerRunning);
        ExpectFailure("free_coin(missing)");

        static bool IsSupported(string entry) =>
            LiveOpsConfigParser.TryParseSingleEvent(entry, out var model) && LiveOpsContentSchedule.IsSupported(model);
    }

    [Fact]
    public void The_countdown_goes_on_after_a_look_at_a_slot()
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        var popup = Open();
        Await(popup.CheatEnterSlotAsync());
        Await(popup.CheatExitSlotAsync());
        // Taken after the return from the slot, so a timer that stopped on the way in or out would
        // still show this text two hours later.
        var left = popup.zoomOutTimer.timerText!.Text;
        Pass(hours: 2);
        Assert.NotEqual(left, popup.zoomOutTimer.timerText.Text);
    }

    [Fact]
    public void The_previews_play_to_their_end_and_pay_nothing()
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        var popup = Open();
        Await(popup.CheatPlaySummonAsync());
        Await(popup.CheatPlayRuneThrowAsync(0));
        Await(popup.CheatPlayResonanceAsync());
        // The previews from here to the exit belong to the view of a slot and need it open.
        Await(popup.CheatEnterSlotAsync());
        Await(popup.CheatPlayStageUpAsync());
        Await(popup.CheatPlayShotAsync());
        Await(popup.CheatPlayMegaBonusAsync());
        Await(popup.CheatPlaySegmentValueChangeAsync());
        Await(popup.CheatPlayStepRewardFloatAsync());
        Await(popup.CheatExitSlotAsync());
        // Six balls and no points are the state on arrival, so the previews have touched neither.
        // A popup that stayed busy would mean one of them had not finished.
        Assert.Equal((6, 0, false), (Balls, Manager.GetSlot(0)!.MyEP, popup.IsBusy));
    }

    [Theory]
    [InlineData("2027-02-12 12:00")] // wins a frame
    [InlineData(SeasonDay)] // wins a style
    public void The_bubbles_have_room_for_every_language(string date)
    {
        Begin(new() { Level = 90, Date = date });
        Manager.AcceptInvite(11, 0);
        var popup = Open();
        // Faults are gathered over all languages and reported together. The set keeps a message
        // that comes round again from being listed twice.
        var faults = new HashSet<string>();
        Look();
        Await(popup.CheatEnterSlotAsync());
        Look();
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Runs once in the overview and once inside a slot, as the two views may have different
        // bubbles.
        void Look()
        {
            const int MostBubbles = 8;
            foreach (var language in CustomLocalizationManager.LanguageInfos.Keys)
            {
                LocalizationHelper.ChangeLanguage(language);
                for (var i = 0; i < MostBubbles; i++)
                {
                    popup.CheatShowNextBubble();
                    Frame(2);
                    foreach (var bubble in Active<TextBubble>())
                        if (TextFit.Fault(bubble.MessageText, bubble.MessageText.Text) is { } fault)
                            faults.Add($"{ReservedLanguage.GetName(language)}: \"{bubble.MessageText.Text}\": {fault}");
                }
            }
        }
    }

    [Fact]
    public void Four_full_slots_win_the_treasure_and_raise_the_tier()
    {
        Arrive();
        var prize = Manager.SeasonFrameReward!;
        for (var slot = 0; slot < SlotCount; slot++)
        {
            Manager.AcceptInvite(11 + slot, slot);
            // Each slot stops ten points short, so a single shot of 25 fills it.
            Manager.CheatAddSlotEP(slot, Manager.UserData.SlotGoal - 10);
        }
        // Takes the rewards of the steps passed so far, so that the shot below opens the chest of
        // the last step only.
        Manager.CollectPendingStepRewards();
        var popup = Open();
        for (var slot = 0; slot < SlotCount; slot++)
        {
            Enter(popup, slot);
            Tap(popup.btnShoot);
            AimAt(popup, BesideTheWindow);
            Tap(popup.btnShoot);
            TakeChest($"chest-{slot}", () => Manager.GetSlot(slot)!.IsCompleted(Manager.Tier));
            // After the last slot the wait is shorter, because the treasure chest follows by
            // itself.
            Seconds(slot < SlotCount - 1 ? 8 : 3);
            Picture($"rune-{slot}");
        }
        TakeChest("treasure", () => Manager.UserData.isFinished);
        WaitUntil(() => popup == null, "The finished event stays open.");
        Picture("prize-worn");
        Assert.Equal(1, Wallet.GetItemCount(prize.ItemId));

        // 14 April falls into the next season, which must start on tier 2 after the treasure was
        // won.
        Pass(days: 30);
        Restart();
        Assert.Equal((true, 2), (Manager.IsTimerRunning, Manager.Tier));
    }

    [Fact]
    public void A_step_left_unclaimed_is_paid_once_after_the_season()
    {
        Begin(new() { Level = 80, Date = SeasonDay, KeepsPopups = true });
        Dismiss();
        Manager.MarkJoined(viaForcePopup: false);
        Manager.AcceptInvite(11, 0);
        // Reaches the first step without claiming it, which leaves a reward owed when the season
        // ends.
        Manager.CheatAddSlotEP(0, AncientPulseConfig.GetStepPoint(1, 1));
        var reward = AncientPulseConfig.GetStepRewards(1).First(item => item.ItemId != AncientPulseConfig.TokenItemId);

        Quit();
        Clock.Advance(TimeSpan.FromDays(10).TotalSeconds);
        Start();
        Assert.True(Manager.IsSeasonResultPending);

        // The lobby shows rewards from a day's second entry.
        Dismiss();
        WinLevel();
        DismissUntil<AncientPulsePopup>();
        Seconds(2);
        Picture("season-over");
        // Read before the chest opens, so that the difference is the owed reward alone.
        var before = Wallet.GetItemCount(reward.ItemId);
        DismissUntil<RewardChestNewPopup>();
        TakeChest("unclaimed", () => !Manager.HasPendingReward);
        var after = Wallet.GetItemCount(reward.ItemId);
        Assert.True(after > before);

        // One more start must neither pay again nor bring the result back.
        Restart();
        Settle();
        Assert.Equal((0, after), (Balls, Wallet.GetItemCount(reward.ItemId)));
        Assert.False(Manager.IsSeasonResultPending);
    }

    [Theory]
    [InlineData(BesideTheWindow, 5, 25)]
    [InlineData(Middle, 6, 0)] // the shot that would pay for it is still to come
    public void A_shot_counts_when_the_game_is_killed_during_its_show(float angle, int balls, int points)
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        // Repeats the taps of Shoot without its wait for the end, so that the kill comes while the
        // shot is being shown.
        var popup = Open();
        Enter(popup, 0);
        Tap(popup.btnShoot);
        AimAt(popup, angle);
        Tap(popup.btnShoot);
        Kill();
        Assert.Equal((balls, points), (Balls, Manager.GetSlot(0)!.MyEP));
    }

    [Fact]
    public void The_popups_that_open_by_name_pay_what_is_owed()
    {
        Arrive();
        // Fills the slots but leaves their step rewards unclaimed, so that the popups below have
        // something to pay.
        Manager.CheatFillSlots(claimRewards: false);
        var paid = 0;
        var step = AncientPulseConfig.GetStepRewards(2);
        Claim<AncientPulseSlotRewardPopup>(new AncientPulseSlotRewardPopup.Param(1, step, () => paid++));
        Assert.Equal(1, paid);

        // The owed rewards are collected here and handed to the popup as its parameter; the last
        // popup then only has the treasure left.
        Claim<AncientPulseUnclaimedPopup>(new AncientPulseUnclaimedPopup.Param(Manager.CollectPendingStepRewards(), 0, null));
        Claim<AncientPulseRewardPopup>(null);
        Assert.True(Manager.UserData.isFinished);
    }

    /// <summary>
    /// The type's name serves both to open the popup and to name the picture, so T has to be named
    /// as Scene knows it.
    /// </summary>
    void Claim<T>(object? param) where T : BasePopupHandler
    {
        Scene.ShowPopup(typeof(T).Name, param);
        var popup = WaitFor<T>();
        Seconds(6);
        Picture(typeof(T).Name);
        Tap("Claim");
        WaitUntil(() => popup == null, "The popup stays open.");
    }

    void Arrive() => Begin(new() { Level = 90, Date = SeasonDay });

    AncientPulsePopup Open()
    {
        Tap<AncientPulseBanner>();
        var popup = WaitFor<AncientPulsePopup>();
        Seconds(3);
        return popup;
    }

    /// <summary>
    /// The slot must be matched already and the popup must show its overview.
    /// </summary>
    void Enter(AncientPulsePopup popup, int slot)
    {
        Tap(popup.slotItems[slot].btnEnter);
        Seconds(3);
    }

    void TourStep(int step, Component control)
    {
        Seconds(4);
        Picture($"tour-{step}");
        Tap(control);
    }

    /// <summary>Holds the swinging pointer still.</summary>
    static void AimAt(AncientPulsePopup popup, float angle)
    {
        // A gauge that kept running would move the pointer away again before the next tap.
        popup.ActiveGauge.Enabled = false;
        popup.ActiveGauge.ApplyAngle(angle);
    }

    /// <summary>
    /// Works only inside a slot, with no shot under way: the first tap starts the swing and the
    /// second fires at the fixed angle. It returns once the popup is no longer busy, so balls and
    /// points can be read right after.
    /// </summary>
    void Shoot(AncientPulsePopup popup, float angle)
    {
        Tap(popup.btnShoot);
        AimAt(popup, angle);
        Tap(popup.btnShoot);
        WaitUntil(() => !popup.IsBusy, "The shot never ends.");
    }

    /// <summary>
    /// Payment is checked only after the chest has gone, since leaving it is what claims the
    /// content.
    /// </summary>
    void TakeChest(string picture, Func<bool> isPaid)
    {
        var chest = WaitFor<RewardChestNewPopup>();
        Seconds(2);
        Picture(picture);
        Leave();
        WaitUntil(() => chest == null, "The chest stays open.");
        Assert.True(isPaid());
    }
}
