/*
 * Plays daily quest seasons through the running game and checks what the popup, the wallet and the
 * save then hold. A test starts a player with Begin, moves quests on by taps or directly through
 * DailyQuestManager, and then looks at the outcome. Seconds lets the game run, while Pass moves
 * the clock, and two days are enough to go from the Journey season to the Rush season. The tests
 * on ended seasons leave something unclaimed before that jump, because the handover depends on
 * what was left.
 */
namespace Orbolo.Tests;

public class DailyQuestJourney : Journey
{
    [Fact]
    public void A_stage_is_claimed_and_what_is_left_is_paid_after_the_season()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.UpdateProgress(DailyQuestType.PopBubble, 300, "", saveImmediately: true);
        DailyQuestFloatingHelper.ShowPending(coinOnly: false);
        See("Pop 300 bubbles");
        Seconds(1);
        Picture("quests-notice");
        Seconds(2);
        var popup = Open();
        Picture("quests");
        // The place is taken once, so both taps land on the same spot whatever the first one does
        // to the slot. The 10 tokens checked below are the total for both.
        var claim = PlaceOf(popup.slotItems[0].transform);
        TapAt(claim);
        TapAt(claim);
        Seconds(.8f);
        Picture("quests-claim");
        Seconds(2);
        Assert.Equal(10, DailyQuestManager.GetCurrentToken());
        // Only one quest of the first stage is claimed, so the second stage must still refuse its
        // claims and say why.
        Tap(popup.stageTabButtons[1]);
        Tap(popup.slotItems[0].btnClaim);
        See("Complete the previous stage to unlock!");
        Tap(popup.startTr.btn);
        See("Complete quests and collect");
        Seconds(.5f);
        Picture("quests-locked");
        Tap("Info");
        See("to get bonus rewards!");
        Leave();
        WaitFor<DailyQuestMainPopup>();
        Leave();

        DailyQuestManager.CheatClearStage(0);
        // Counted after the stage is cleared but before the season ends, so the difference of one
        // further down is the late payment alone.
        var before = Wallet.GetItemCount("beam");
        Pass(days: 2);
        Restart();
        // The first entry of a day holds rewards back.
        Assert.True(DailyQuestManager.HasPendingSettlement());
        // The second start on the same day is the one that pays what the first held back.
        Restart();
        Dismiss();
        Assert.Equal(DailyQuestSeasonType.Rush, DailyQuestManager.GetActiveSeasonType());
        Assert.Equal(before + 1, Wallet.GetItemCount("beam"));
    }

    [Fact]
    public void A_notice_waits_until_the_reward_page_has_closed_and_its_packs_are_open()
    {
        const string Pack = "badgepack_standard";
        Begin(AlbumPlayer.With(static _ => 0) with { Level = 110 });
        Assert.True(CollectionPackInbox.Grant(Pack, 2, "test"));
        DailyQuestManager.UpdateProgress(DailyQuestType.PopBubble, 300, "", saveImmediately: true);
        DailyQuestFloatingHelper.ShowPending(coinOnly: false);
        var title = RewardChestNewPopup.TitleSpec.TextOnly(new("Congratulations!"));
        Scene.ShowPopup(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param([RewardInfo.Coin(10), new(Pack, 1)], title));
        // The notice is already due, so these seconds give it time to come up wrongly over the
        // reward page.
        Seconds(3);
        Assert.False(Sees("Pop 300 bubbles"));
        // The two packs granted above open one after the other, and the notice has to stay away
        // during both. It may come only after the last Dismiss.
        for (var pack = 0; pack < 2; pack++)
        {
            DismissUntil<CollectionPackRewardPopup>();
            Seconds(1);
            Assert.False(Sees("Pop 300 bubbles"));
            Leave();
        }
        Dismiss();
        See("Pop 300 bubbles");
    }

    [Fact]
    public void A_key_that_reaches_a_tier_raises_the_number_on_the_season_pass()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.CheatClearStage(0);
        Assert.Equal("1", Number());
        // Claims the whole first stage through the manager without opening the quest popup, so the
        // number on the banner has to follow by itself.
        foreach (var slot in DailyQuestManager.GetActiveSeasonSO()!.slots)
            DailyQuestManager.ClaimSlotReward(slot.slotIndex, 0);
        Assert.Equal("2", Number());

        // Looks the banner up again at each call, so the second check reads the label as it is
        // then and not an element kept from before.
        string Number() => Find<SeasonPassBanner>().GetInChildren<Badge>()!.GetInChildren<Label>()!.Text;
    }

    [Fact]
    public void Coins_that_are_won_after_spending_some_count()
    {
        Begin(new() { Level = 110, Coins = 500, Date = "2027-03-13 12:00" });
        // Single throws unless the season of this date has exactly one coin quest, so the date in
        // Begin matters.
        var mission = DailyQuestManager.GetActiveSeasonSO()!.slots.Single(static slot => slot.missionType == DailyQuestType.EarnCoin);
        var before = DailyQuestManager.GetSlotProgress(mission.slotIndex);
        // The wallet goes from 500 to 400 and then to 430. It ends below its start, yet progress
        // must rise by 30, so gains have to be counted rather than the balance compared.
        Assert.True(Wallet.Use(Common.ITEM_COIN, 100));
        Wallet.Gain(Common.ITEM_COIN, 30);
        Assert.Equal(before + 30, DailyQuestManager.GetSlotProgress(mission.slotIndex));
    }

    /// <summary>
    /// The last two rows differ only in whether the player leaves while the final chest is due; the
    /// chest must be paid either way.
    /// </summary>
    [Theory]
    [InlineData("2027-03-10 12:00", -8, false, false)]
    [InlineData("2027-03-13 12:00", 9, true, false)]
    [InlineData("2027-03-13 12:00", 9, true, true)]
    public void A_season_is_claimed_to_its_final_chest(string date, int zone, bool isRestWeek, bool leavesBeforeIt)
    {
        Begin(new() { Level = 110, Date = date, Zone = zone });
        // Reads as (version == 1) != isRestWeek, so the layout is toggled only if it isn't the
        // wanted one. Version 1 with isRestWeek true gives true != true, and nothing is toggled.
        if (DailyQuestManager.GetSaveData()!.slotLayoutVersion == 1 != isRestWeek)
            DailyQuestManager.CheatToggleSlotLayout();
        // Stage 3 has to bring the unlocked group to 3, or the loop over the tabs would meet
        // locked stages.
        DailyQuestManager.CheatClearStage(3);
        var popup = Open();
        Assert.Equal(3, DailyQuestManager.GetShownUnlockGroup());
        foreach (var tab in popup.stageTabButtons)
        {
            Tap(tab);
            for (var i = 0; i < popup.slotItems.Count; i++)
            {
                // A claim can start a chest animation and a reward page. Both must be over before
                // the next tap, or it would not reach the claim button.
                WaitUntil(static () => !DailyQuestMainPopup.IsMilestoneClaimPlaying, "a chest keeps opening");
                DismissUntil<DailyQuestMainPopup>();
                Tap(popup.slotItems[i].btnClaim);
                // Leaves right after the claim that makes the last chest ready, before it opens.
                // This suits only the final claim, since later turns would need the popup again.
                if (leavesBeforeIt && IsFinalChestDue())
                    Leave();
                Seconds(2.6f);
            }
            Picture($"quests-stage{zone}");
        }
        See("You've completed all the quests!");
        // The list pattern matches when no quest popup is active: the player who left must not be
        // thrown back into it, and the one who stayed must still have it.
        Assert.Equal(leavesBeforeIt, Active<DailyQuestMainPopup>() is []);
        Seconds(2);
        Picture($"quests-chest{zone}");
        Dismiss();
        Assert.True(DailyQuestManager.IsSeasonFullyClaimed());
        Assert.Empty(Active<DailyQuestBanner>());
    }

    [Fact]
    public void The_first_visit_has_a_lesson_and_a_mission_leads_to_the_next_level()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.CheatResetTutorial(DailyQuestSeasonType.Journey);
        // Taps the banner by hand instead of calling Open, because the lesson has to be gone
        // through before the popup can be used.
        Tap<DailyQuestBanner>();
        See("Complete quests to claim rewards!");
        Seconds(1);
        Back();
        See("and claim bonus rewards!");
        Seconds(1);
        Picture("quests-lesson");
        // The bubble must be drawn above the popup it explains, or it would be hidden behind it.
        Assert.True(Find<RewardBubble>().Get<Canvas>()!.Order > Scene.CurrentPopup!.Canvas!.Order);
        Back();
        var popup = WaitFor<DailyQuestMainPopup>();
        Assert.True(DailyQuestManager.HasSeenTutorial(DailyQuestSeasonType.Journey));
        // Nothing has been done for this quest yet, so its button starts a level instead of
        // paying.
        Tap(popup.slotItems[0].btnClaim);
        WaitFor<ReadyPopup>();
    }

    [Fact]
    public void An_ended_season_that_was_looked_at_pays_once_when_its_popup_closes()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.CheatClearStage(0);
        var before = Wallet.GetItemCount("beam");
        Pass(days: 2);
        Dismiss();
        Open();
        Leave();
        WaitFor<DailyQuestUnclaimedPopup>();
        Picture("quests-unclaimed");
        // Ends the game while the popup with the unclaimed rewards is up. The two starts that
        // follow must bring the beam exactly once, neither losing it nor paying again.
        Kill();
        Dismiss();
        Restart();
        Dismiss();
        Assert.Equal((DailyQuestSeasonType.Rush, before + 1), (DailyQuestManager.GetActiveSeasonType(), Wallet.GetItemCount("beam")));
    }

    [Fact]
    public void The_last_claim_of_an_ended_season_opens_its_chests_and_then_shows_the_running_one()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.CheatClearStage(0);
        // Leaves the first slot unclaimed, so that a single tap is the last claim of the season.
        foreach (var slot in DailyQuestManager.GetActiveSeasonSO()!.slots.Skip(1))
            DailyQuestManager.ClaimSlotReward(slot.slotIndex, 0);
        // One token short of the first chest, so the last claim is also the one that opens it. The
        // save data is changed directly, hence the ForceSave before time moves on.
        DailyQuestManager.GetSaveData()!.token = DailyQuestManager.GetMilestoneRequiredToken(0) - 1;
        DailyQuestManager.ForceSave();
        Pass(days: 2);
        Dismiss();
        var popup = Open();
        Settle();
        Tap(popup.stageTabButtons[0]);
        Tap(popup.slotItems[0].btnClaim);
        // The same chest object is checked twice: ticked while the old season ends, and unticked
        // once the popup shows the new one.
        var chest = popup.milestones[0];
        WaitUntil(() => chest.checkIcon.ActiveSelf, "the chest stays closed");
        Picture("quests-last-chest");
        See("Quest Journey");
        See("Quest Rush");
        Settle();
        Picture("quests-next-season");
        Assert.False(chest.checkIcon.ActiveSelf || Sees("Finished!"));
    }

    [Fact]
    public void A_season_that_ended_with_one_chest_to_open_makes_way_for_the_running_one()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.CheatClearStage(0);
        foreach (var slot in DailyQuestManager.GetActiveSeasonSO()!.slots)
            DailyQuestManager.ClaimSlotReward(slot.slotIndex, 0);
        // All slots are claimed and the tokens just reach the first chest, so that chest is the
        // only thing left over from the old season.
        DailyQuestManager.GetSaveData()!.token = DailyQuestManager.GetMilestoneRequiredToken(0);
        DailyQuestManager.ForceSave();
        Pass(days: 2);
        Dismiss();
        Open();
        See("Quest Rush");
    }

    /// <summary>
    /// Milestones count from zero, so the last one is at the count minus one. Ready is the state
    /// between being reached and being claimed.
    /// </summary>
    static bool IsFinalChestDue() =>
        DailyQuestManager.GetMilestoneState(DailyQuestManager.GetMilestoneCount() - 1) == DailyQuestRewardState.Ready;

    DailyQuestMainPopup Open()
    {
        Tap<DailyQuestBanner>();
        Seconds(1);
        return WaitFor<DailyQuestMainPopup>();
    }
}
