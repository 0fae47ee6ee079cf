/*
 * Plays the merge game through its popups, from the locked banner to the settlement of an ended
 * round, and compares screen, record and wallet. OpenBoard brings most of the popup tests to an
 * open board and stores it in page, which Plant, Move and Rest then act on. Other tests drive the
 * manager directly and move the clock across weekly rounds that the merge game shares with other
 * mini games. Kill and Restart stand between an action and its check where something must be
 * saved, or paid once.
 */
using System.Text.RegularExpressions;
using Orbolo.Merge;
using Orbolo.TidyMart;
using static Orbolo.Merge.MergeConfig;

namespace Orbolo.Tests.Merging;

public class MergeJourney : Journey
{
    /// <summary>The second day of a round.</summary>
    const string RoundDay = "2027-03-16 12:00";

    /// <summary>
    /// Set when the board opens. After the popup has been closed and opened again, fetch it anew
    /// before using the helpers below.
    /// </summary>
    MergePopup page = null!;

    static MergeManager Manager => MergeManager.Instance;

    static MergeUserData Record => Manager.UserData;

    /// <summary>
    /// Looked up at each use, so after a kill or a reload the tests see the record that is current
    /// then.
    /// </summary>
    static MergeBoard Board => Record.board;

    [Fact]
    public void The_banner_unlocks_and_the_lesson_leads_through_five_steps()
    {
        Begin(new() { Level = 85, Date = RoundDay });
        Assert.True(Find<MergeBanner>().IsLockedPreview);
        Tap<MergeBanner>();
        See("Lv.85");
        Look("merge-locked");
        Leave();
        // A look at the locked preview must not use up the start popup, which is due after the
        // win.
        Assert.False(Record.startPopupShown);

        WinLevel();
        var start = DismissUntil<MergeStartPopup>();
        Assert.Equal(RoundStartSeedGrant, Record.seed);
        Look("merge-start");
        Tap(start.transform.FindDeep("Play")!);
        page = WaitFor<MergePopup>();
        See("Tap here to generate");
        // Tried in the middle of the lesson: the steps that follow need the same page still open.
        Back();
        Look("merge-lesson-1");
        Plant();
        See("Tap again");
        Plant();
        See("Merge identical items");
        Look("merge-lesson-3");
        // The board's own rules allow this merge into a crate, but the lesson wants another one at
        // this step. The object must still be an A(1) on its old cell.
        Move(new(2, 0), new(1, 0));
        Assert.Equal(A(1), Board.Get(2, 0).obj!.id);
        Move(new(2, 0), new(3, 0));
        See("Merge into covered items");
        // The A(2) just made goes into a covered cell and becomes A(3), which is the 3 checked
        // below, and the cell beyond at (3,2) is half opened.
        Move(new(3, 0), new(3, 1));
        See("Tap to continue");
        Look("merge-lesson-5");
        Tap("Tap anywhere");
        Seconds(.5f);
        Assert.Equal((false, 3, MergeSlotState.Half), (page.tutorialActive, Record.highestATier, Board.Get(3, 2).state));
        Tap("Info");
        Seconds(2);
        Look("merge-help");

        Dismiss();
        WinLevel();
        Dismiss();
        Assert.True(Record.seed > 1);
        Assert.Equal(0, Manager.AddedSeedCount);
        Look("merge-lobby");
    }

    [Fact]
    public void The_lesson_waits_for_two_seeds()
    {
        OpenBoard(() =>
        {
            Manager.CheatResetTutorial();
            Manager.CheatAddSeed(-2);
        });
        // The lesson must neither run nor count as done, so it can still come when there are seeds
        // enough.
        Assert.False(page.tutorialActive || Record.tutorialCompleted);
    }

    [Theory]
    [InlineData(false, 720, 1600)]
    [InlineData(true, 1280, 720)]
    public void Objects_move_swap_merge_and_wait_for_room(bool byGamepad, int width, int height)
    {
        OpenBoard(() =>
        {
            Screen.Resize(width, height);
            Manager.CheatSetupScenario(4);
            Manager.MarkPassOpenedByUser();
        });
        // Switched on after the board is open, so both cases get there in the same way and differ
        // from here on.
        ByGamepad = byGamepad;
        Tap("Sack");
        See("Board full!");
        WaitUntil(() => page.hintingObjects.Count == 2, "no hint comes", seconds: 3.5f);
        Look($"merge-full-{width}");

        Move(new(0, 5), new(1, 5));
        Assert.Equal((A(3), A(7)), (Board.Get(0, 5).obj!.id, Board.Get(1, 5).obj!.id));
        var coins = Wallet.GetItemCount("coin");
        Tap(page.GetObjectView(new(5, 0))!);
        Look("merge-worth");
        var worth = Find<RewardBubble>().GetInChildren<RewardDrawer>()!;
        Assert.Equal(3, worth.Count);
        Assert.InRange(PlaceOf(worth.transform).Y - PlaceOf(page.GetSlotView(new(5, 0))!.Anchor).Y, 30, 160);
        // The first tap showed what the object is worth; the second one asks whether to use it.
        Tap(page.GetObjectView(new(5, 0))!);
        WaitFor<MergeUsePopup>();
        Look("merge-use");
        Tap("Collect");
        Seconds(.9f);
        Picture("merge-coins");
        // Using the object pays 3 coins and frees its cell, and a waiting B(1) takes that cell at
        // once.
        Assert.Equal((coins + 3, B(1)), (Wallet.GetItemCount("coin"), Board.Get(5, 0).obj!.id));

        Move(new(5, 7), new(4, 7));
        // The merge leaves A(4) on the target, and the waiting C(1) lands on the cell it freed.
        Assert.Equal((C(1), A(4)), (Board.Get(5, 7).obj!.id, Board.Get(4, 7).obj!.id));
        Move(new(0, 0), new(0, 1));
        // The move before has emptied (0,0) and nothing waits to fill it, so this is a plain move
        // to a free cell and leaves (4,7) empty.
        Move(new(4, 7), new(0, 0));
        Assert.Equal((true, A(4)), (Board.Get(4, 7).IsFree, Board.Get(0, 0).obj!.id));
        AssertViewsMatch();
    }

    [Fact]
    public void A_drag_that_is_cut_short_changes_nothing()
    {
        OpenBoard(() => Manager.CheatSetupScenario(1));
        var stored = Preferences.GetText(MergeUserData.PlayerPrefsKey);
        // Let go outside the screen, time passing in mid-drag, and Back. Back comes last because
        // it may close the page that the other rounds need.
        Action[] endings = [() => InputQueue.Release(new(-50, -50)), () => Pass(minutes: 1), Back];
        foreach (var end in endings)
        {
            var from = PlaceOf(page!.GetSlotView(new(2, 3))!.Anchor);
            var to = PlaceOf(page.GetSlotView(new(3, 3))!.Anchor);
            InputQueue.Press(from);
            Frame(2);
            InputQueue.Move(to + new Vector2(20, -20));
            Seconds(.5f);
            // The object follows the pointer, 20 units off the cell's middle, and doesn't snap to
            // the cell while the glow marks it.
            Assert.True(Vector2.Distance(to + new Vector2(20, -20), PlaceOf(page.GetObjectView(new(2, 3))!.transform)) < 1);
            Assert.Single(Active<MergeDropGlow>());
            Picture("merge-drag");
            end();
            Seconds(.5f);
            // A late release over a cell that would accept the merge must do nothing once the drag
            // has been cut.
            InputQueue.Release(to);
            Seconds(.3f);
            Assert.Empty(Active<MergeDropGlow>());
            Assert.Equal(stored, Preferences.GetText(MergeUserData.PlayerPrefsKey));
            // After Back the page may be gone, and a destroyed popup compares equal to null. The
            // stored text is checked in either case.
            if (page != null)
                AssertViewsMatch();
        }
    }

    [Fact]
    public void A_drag_outlasts_a_reload_and_the_rounds_end_but_not_its_settlement()
    {
        OpenBoard(() => Manager.CheatSetupScenario(1));
        var from = PlaceOf(page.GetSlotView(new(2, 3))!.Anchor);
        var to = PlaceOf(page.GetSlotView(new(3, 3))!.Anchor);
        InputQueue.Press(from);
        Frame(2);
        InputQueue.Move(to);
        Seconds(.5f);
        // The round ends and the start-up events run while the object is held. The glow must
        // survive both.
        Manager.CheatExpire();
        BootEventInitializer.Run();
        Seconds(.5f);
        Assert.Single(Active<MergeDropGlow>());

        // SettleOnClose pays nothing until the last chance counts as shown, so this has to come
        // first.
        Manager.MarkLastChanceShown();
        Manager.SettleOnClose();
        var settled = Preferences.GetText(MergeUserData.PlayerPrefsKey);
        Seconds(.5f);
        Assert.Empty(Active<MergeDropGlow>());
        // Released over a valid target after the settlement: the stored record must stay as the
        // settlement left it.
        InputQueue.Release(to);
        AssertViewsMatch();
        Assert.Equal((settled, "0"), (Preferences.GetText(MergeUserData.PlayerPrefsKey), page.txtSeedCount.Text));
    }

    [Fact]
    public void Two_visits_and_the_settlement_are_reported_step_by_step()
    {
        // Takes the part from the first capitalized field up to the last but one. A line that ends
        // in "2, Open, icon, -, 5" plus the closing tag gives "Open, icon, -".
        const string Report =
            "event_name=(?:event_mergeminigame, 20270315|Event, mergeminigame, 20270315/).*?, (?:\\d, )?([A-Z].*), [^,]*</color>";
        List<string> lines = [];
        OpenBoard(() =>
        {
            Manager.CheatSetupScenario(1);
            Profile.SetUserLv(Profile.LOG_LOCAL);
            // Added before the banner is tapped, so the report of the first opening is caught too.
            EngineLog.Received += (_, message, _) =>
                lines.AddRange(Regex.Matches(message, Report).Select(static line => line.Groups[1].Value));
        });
        Move(new(2, 3), new(3, 3));
        Rest();
        Leave();
        Tap<MergeBanner>();
        page = WaitFor<MergePopup>();
        Manager.CheatExpire();
        Manager.MarkLastChanceShown();
        Manager.SettleOnClose();
        // The first visit gives the first four lines. The second adds no further Open before the
        // two End lines. What follows may come in any order, so it is searched and not compared
        // line by line.
        Assert.Equal(
            ["Open, icon, -", "Progress, A10, -", "FirstMerge, -, -", "Exit, popup, -", "End, A10/B1, 0", "End, -, -"], lines[..6]);
        Assert.Contains("SubCollection, A10, coin/1", lines[6..]);
    }

    [Fact]
    public void A_badge_pack_of_the_pass_is_opened_and_paid_once()
    {
        OpenBoard(() =>
        {
            // An A(6) raises the progress, which makes the pass's tiers claimable up to there.
            Manager.CheatGive(A(6));
            MergeBundleOffer.GrantPass();
            Manager.MarkPassOpenedByUser();
        }, AlbumPlayer.With(static _ => 0));
        Rest();
        // Looks the tier up in the rules instead of naming it, and throws if no paid reward is a
        // pack.
        var tier = Enumerable.Range(PassFirstTier, MergeUserData.PassTierCount)
            .First(static tier =>
                Manager.Rules.GetPassRewards(tier, paid: true)[0].ItemId.Contains("pack", StringComparison.OrdinalIgnoreCase));
        Tap("Pass");
        Settle();
        Tap(WaitFor<MergePassPopup>().cells[MergeUserData.PassIndex(tier)].GetSlot(true).btnClaim);
        // Opened means both that badges were collected and that no pack is left in the queue.
        DismissUntil(static () => CollectionManager.Data is { CollectedKinds: > 0, pendingPackQueue: [] }, "the pack isn't opened");
        var badges = CollectionManager.Data.CollectedKinds;
        Kill();
        // After the kill the pack must not be opened again, and its tier must not be claimable a
        // second time.
        Assert.Equal((badges, false), (CollectionManager.Data.CollectedKinds, Manager.CanClaimPass(tier, paid: true)));
        Assert.Empty(CollectionManager.Data.pendingPackQueue);
    }

    /// <summary>
    /// The numbers are the seeds and the pass items that one purchase brings.
    /// </summary>
    [Theory]
    [InlineData(MergeBundleOffer.ProductId, 30, 0)]
    [InlineData(MergeBundleOffer.PassProductId, 0, 1)]
    public void A_purchase_that_a_kill_cuts_short_is_paid_once(string product, int seeds, int passes)
    {
        Begin(new() { Level = 90, Date = RoundDay });
        var paidLater = 0;
        // The purchase is cut after more frames each time, so that the kill falls into different
        // steps of it.
        foreach (var frames in (int[])[0, 1, 2, 3, 5, 10])
        {
            // Seeds and pass items go back to zero and the wallet is saved, so that what is found
            // after the kill is the gain itself.
            Manager.CheatAddSeed(-Record.seed);
            Wallet.Use(PassItemId, Wallet.GetItemCount(PassItemId));
            Wallet.Save();
            MergeBundleOffer.CheatClearPurchase(product);
            var purchase = MergeBundleOffer.PurchaseAsync(OfferService.Instance.GetOfferByProductId(product), "merge");
            Frame(frames);
            // A purchase that finishes within these frames can't be cut short by a later kill
            // either.
            if (purchase.IsCompleted)
                break;
            Kill();
            Seconds(2);
            Restart();
            var gained = (Record.seed, Wallet.GetItemCount(PassItemId));
            // After a kill and one more restart there is nothing or the full amount. A bundle paid
            // twice would show 60 seeds and fail.
            Assert.Contains(gained, ((int, int)[])[(0, 0), (seeds, passes)]);
            paidLater += gained == (0, 0) ? 0 : 1;
        }
        // Without this the test would also pass if no purchase that was cut short were ever paid.
        Assert.True(paidLater > 0);
    }

    [Fact]
    public void Twenty_openings_leave_no_object_and_no_picture_behind()
    {
        OpenBoard(() => Manager.CheatSetupScenario(1));
        var left = new List<(int Parts, int Pictures, int Atlases)>();
        for (var opening = 0; opening < 20; opening++)
        {
            // Each round starts with the board open: OpenBoard opened it for the first, and the
            // end of the loop does so for the next.
            Leave();
            Seconds(1);
            var parts = SceneTree.AllRoots().SelectMany(static root => root.AllInChildren<Transform>(includeInactive: true)).ToList();
            var pictures = parts.Select(static part => part.Get<Image>().Live()?.Sprite?.Texture).Distinct();
            left.Add((parts.Count, pictures.Count(), Sprites.Added.Count));
            Tap<MergeBanner>();
            WaitFor<MergePopup>();
        }
        // Compared from the second closing on, since the first opening may load things that are
        // kept.
        Assert.Equal(left[1], left[^1]);
    }

    [Fact]
    public void Seeds_run_out_and_the_bundle_and_the_pass_are_bought_once()
    {
        OpenBoard(() =>
        {
            Manager.CheatSetupScenario(1);
            Manager.CheatGive(A(4));
            Manager.CheatAddSeed(5);
        });
        Plant();
        Seconds(1.5f);
        // Tapped without waiting for the board, unlike Plant. With the Plant above that makes six
        // taps, while the check below finds five A(1) and no seed, so the tap too many brings the
        // message alone.
        for (var i = 0; i < 5; i++)
            TapAt(PlaceOf(page.btnGenerator.transform));
        See("Clear new levels to earn Seeds!");
        Look("merge-no-seeds");
        Assert.Equal((0, 5), (Record.seed, Board.slots.Count(slot => slot.obj?.id == A(1))));
        Tap("Sack");
        WaitFor<MergeNoLeftPopup>();
        Look("merge-no-left");
        Tap<MergeBundleBanner>();
        var bundle = WaitFor<MergeBundlePopup>();
        Look("merge-bundle");
        Tap(bundle.btnBuy);
        Seconds(1);
        Picture("merge-bundle-gain");
        WaitFor<MergePopup>();
        // The bundle brings 30 seeds, the label shows them, and the offer can't be bought again.
        Assert.Equal((30, "30", false), (Record.seed, page.txtSeedCount.Text, MergeBundleOffer.IsPurchasable));

        Tap("Pass");
        Settle();
        var pass = WaitFor<MergePassPopup>();
        Look("merge-pass");
        Tap(pass.btnBuy);
        WaitUntil(() => Record.hasPaidPass, "the pass isn't granted");
        var fires = Wallet.GetItemCount("fire");
        Seconds(1.5f);
        foreach (var (index, paid) in ((int, bool)[])[(0, false), (0, true), (1, true)])
        {
            var claim = pass.cells[index].GetSlot(paid).btnClaim;
            Tap(claim);
            // A second tap on the same place right after the first must not pay the reward twice.
            TapAt(PlaceOf(claim.transform));
        }
        Look("merge-pass-claimed");
        var board = MergeCompactData.FromUserData(Record).s;
        Kill();
        // The 41 seeds are the bundle's 30 and 11 that came with the pass and its claims. The
        // single fire shows that the double taps paid once, and the kill that it was saved.
        Assert.Equal((41, fires + 1, 1), (Record.seed, Wallet.GetItemCount("fire"), Wallet.GetItemCount(PassItemId)));
        Assert.Equal((3, board), (Manager.UnclaimedPassRewardCount, MergeCompactData.FromUserData(Record).s));
    }

    [Fact]
    public void A_patient_player_reaches_pumpkin_and_rooster_and_completes_the_collection()
    {
        const int Seeds = 5000;
        OpenBoard(() => Manager.CheatAddSeed(Seeds - Record.seed));
        // Holds the ids of generators that ran dry. As a set it takes two different ones to end
        // the loop, not the same one twice.
        var emptied = new HashSet<MergeObjectId>();
        while (emptied.Count < 2)
        {
            Rest();
            var generator = CellOf(thing => thing.IsGenerator);
            // The order of the branches keeps the board moving: merge first, then empty a
            // generator while there is room, use up a prize when the board is full, and plant a
            // seed if nothing else helps.
            if (Board.FindHint(1) is { Type: MergeHintType.Merge, Positions: [var from, var to] })
            {
                Move(from, to);
            }
            else if (generator is { } source && Board.FreeSlotCount > 0)
            {
                var id = Board.Get(source).obj!.id;
                Tap(page.GetObjectView(source)!);
                // Another object or none on the cell means that this tap took the generator's last
                // piece.
                if (Board.Get(source).obj?.id != id)
                    emptied.Add(id);
            }
            else if (Board.FreeSlotCount == 0 && CellOf(thing => IsConsumable(thing.id)) is { } prize)
            {
                Tap(page.GetObjectView(prize)!);
            }
            else
            {
                var seeds = Record.seed;
                Plant();
                // A tap that plants nothing fails here, so the loop can't go on forever on a stuck
                // board or without seeds.
                Assert.Equal(seeds - 1, Record.seed);
            }
        }
        Rest();
        Look("merge-late");
        AssertViewsMatch();
        TestContext.Current.SendDiagnosticMessage($"The whole collection took {Seeds - Record.seed} seeds.");

        var coins = Wallet.GetItemCount("coin");
        Tap("Collection");
        var collection = WaitFor<MergeCollectionPopup>();
        foreach (var entry in collection.slotsA.Concat(collection.slotsB))
        {
            Tap(entry);
            if (entry.CollectionIndex == 13)
                Picture("merge-collection");
        }
        WaitUntil(() => Record.collectionCompleteClaimed, "the collection's prize doesn't come");
        // All the collection's prizes together come to 18 coins, and none is left to claim.
        Assert.Equal((coins + 18, 0), (Wallet.GetItemCount("coin"), Manager.UnclaimedCollectionRewardCount));
    }

    [Fact]
    public void An_ended_round_gets_a_last_chance_and_is_settled_before_the_dig_opens()
    {
        OpenBoard(() => Manager.CheatGive(C(4)));
        Plant();
        Seconds(1.2f);
        Dismiss();
        // A week from 16 March leads past the round of 15 March, while seeds are still left in it.
        Pass(days: 7);
        BootEventInitializer.Run();
        // The unsettled round keeps its slot, so the dig can't start although the merge round is
        // over.
        Assert.True(Manager.NeedsLastChance && !GemDigManager.Instance.IsEventAvailable);

        Tap<MergeBanner>();
        See("Last chance to use your Seeds!");
        Look("merge-last-chance");
        Back();
        WaitFor<MergeQuitConfirmPopup>();
        // Restarted while the question is open. Nothing has been settled, so the last chance must
        // be offered again.
        Restart();
        Tap<MergeBanner>();
        See("Last chance to use your Seeds!");
        Back();
        Tap("Continue");
        WaitFor<MergePopup>();
        Back();
        WaitFor<MergeQuitConfirmPopup>();
        Look("merge-quit");
        var coins = Wallet.GetItemCount("coin");
        Tap("Quit");
        WaitFor<RewardChestNewPopup>();
        Seconds(2);
        Picture("merge-settled");
        Dismiss();
        // Quitting turns what lay on the board into 8 coins and clears the seeds and the record.
        Assert.Equal((coins + 8, 0, false), (Wallet.GetItemCount("coin"), Record.seed, Record.HasData));
        // The result isn't used; the search itself shows that the dig has taken over the slot.
        Find<GemDigBanner>();

        Pass(days: 7);
        BootEventInitializer.Run();
        // The second run must not give the start seeds again.
        BootEventInitializer.Run();
        Assert.Equal(("20270329", RoundStartSeedGrant), (Record.seasonKey, Record.seed));
    }

    [Fact]
    public void No_mini_game_starves_in_eight_weeks()
    {
        Begin(new() { Level = 90, Date = RoundDay, HasServer = false });
        // Null stands for a day without a round. Putting it in from the start keeps such days from
        // changing the counts.
        HashSet<string?> merges = [null], digs = [null], marts = [null];
        for (var day = 0; day < 56; day++)
        {
            // Each round ends with seeds left, and holds the slot until it is settled.
            BootEventInitializer.Run();
            // Two mini games must not be open on the same day.
            Assert.False(Manager.IsEventAvailable && MergeManager.IsOtherMinigameActive);
            if (Manager.NeedsLastChance)
            {
                Manager.MarkLastChanceShown();
                Manager.SettleOnClose();
                // Run again after the settlement, so that the freed slot can be taken on the same
                // day.
                BootEventInitializer.Run();
            }
            merges.Add(Record.seasonKey);
            digs.Add(GemDigManager.Instance.CurrentRoundKey);
            marts.Add(TidyMartManager.Instance.CurrentRoundKey);
            Pass(days: 1);
        }
        // More than four with null included means at least four different rounds for each game in
        // the 56 days.
        Assert.All([merges, digs, marts], rounds => Assert.True(rounds.Count > 4));
    }

    [Fact]
    public void A_clock_set_back_leads_to_a_settled_round_as_it_was_or_to_none()
    {
        Begin(new() { Level = 90, Date = RoundDay, HasServer = false });
        Pass(days: 7);
        Manager.MarkLastChanceShown();
        Assert.NotNull(Manager.SettleOnClose());
        // The clock goes from 23 March back to 13 March, before the settled round began. A won
        // level must then give no seeds.
        Pass(days: -10);
        Kill();
        Manager.OnLevelCleared(isHard: false, isSuperHard: false, levelNumber: 90, rewardMultiplier: 1);
        Assert.Equal((false, false, 0), (Manager.IsEventAvailable, Record.HasData, Record.seed));
        // On 18 March the round of 15 March runs again, and it holds the start seeds and no more.
        Pass(days: 5);
        Kill();
        Assert.Equal((true, "20270315", RoundStartSeedGrant), (Manager.IsEventAvailable, Record.seasonKey, Record.seed));
    }

    [Theory]
    [InlineData(MergeBundleOffer.ProductId, 30 + RoundStartSeedGrant, false)]
    [InlineData(MergeBundleOffer.PassProductId, RoundStartSeedGrant, true)]
    public void A_purchase_that_arrives_after_its_round_waits_for_the_next(string product, int seeds, bool hasPass)
    {
        Begin(new() { Level = 90, Date = RoundDay });
        // An empty board without seeds leaves nothing to use up, so the round can close without a
        // last chance.
        Record.board = MergeBoard.CreateEmpty();
        Manager.CheatAddSeed(-Record.seed);
        MergeBundleOffer.PurchaseAsync(OfferService.Instance.GetOfferByProductId(product), "merge").Forget();
        // Two frames start the purchase but leave it under way when the clock moves on.
        Frame(2);
        Clock.Advance(TimeSpan.FromDays(7).TotalSeconds);
        Kill();
        Assert.False(Record.HasData);
        Clock.Advance(TimeSpan.FromDays(7).TotalSeconds);
        Restart();
        // Bought on 16 March, held through the week without a round, and paid into the one of 29
        // March on top of its start seeds.
        Assert.Equal(("20270329", seeds, hasPass), (Record.seasonKey, Record.seed, Record.hasPaidPass));
    }

    [Fact]
    public void Settling_pays_all_but_seeds_once_and_takes_the_pass_away()
    {
        Begin(new() { Level = 90, Date = RoundDay, Items = { [PassItemId] = 1 } });
        Manager.CheatGive(A(4));
        Manager.CheatGive(C(3));
        Assert.Equal(6, Manager.UnclaimedPassRewardCount);
        // Tier 5 lies above the A(4) on the board, so the claim gives an empty list.
        Assert.Empty(Manager.ClaimPass(5, paid: false));
        // Null means that nothing was settled: here because the round still runs, and after the
        // expiry because the last chance hasn't been shown.
        Assert.Null(Manager.SettleOnClose());
        var coins = Wallet.GetItemCount("coin");
        Manager.CheatExpire();
        Assert.Null(Manager.SettleOnClose());

        Manager.MarkLastChanceShown();
        // The rewards are added up per item, and the pass's seeds are missing because a closed
        // round has no use for them.
        Assert.Equal(["fire 1", "beam 1", "coin 4"], Manager.SettleOnClose()!.Select(reward => $"{reward.ItemId} {reward.Count}"));
        Kill();
        // The settlement was saved before the kill, so a second one finds nothing and the coins
        // stay at 4 more.
        Assert.Null(Manager.SettleOnClose());
        Assert.Equal((coins + 4, 0, false), (Wallet.GetItemCount("coin"), Record.seed, Record.hasPaidPass));
    }

    [Fact]
    public void Seeds_earned_while_the_dig_holds_the_slot_wait_in_the_bank()
    {
        Begin(new() { Level = 90, Date = "2027-03-09 12:00" });
        // Unused pickaxes keep the dig's round open past its end, so a week later the merge round
        // can't begin.
        GemDigManager.Instance.CheatAddPickaxes(3);
        Pass(days: 7);
        BootEventInitializer.Run();
        Manager.OnLevelCleared(isHard: true, isSuperHard: true, levelNumber: 90, rewardMultiplier: 2);
        // The win pays its 10 seeds into the bank, since there is no round to hold them.
        Assert.Equal((0, 10), (Record.seed, Record.bankSeed));
        GemDigManager.Instance.CloseRound();
        BootEventInitializer.Run();
        // The new round takes the 10 from the bank and has 3 more of its own, and the bank is
        // empty.
        Assert.Equal((13, 0), (Record.seed, Record.bankSeed));
    }

    /// <summary>
    /// Gives the first open cell in slot order whose object fits. FindIndex returns -1 if there is
    /// none, which fails the pattern and becomes null; covered cells are passed over.
    /// </summary>
    static MergePos? CellOf(Func<MergeObject, bool> fits) =>
        Array.FindIndex(Board.slots, slot => slot is { state: MergeSlotState.Open, obj: { } thing } && fits(thing)) is >= 0 and var index
            ? MergeBoard.PosOf(index)
            : null;

    /// <summary>
    /// The order counts: Begin makes the player, the start popup is marked as shown so that the
    /// banner leads straight to the board, and prepare changes the record before the page is built
    /// from it. Level and date override those of a given player.
    /// </summary>
    void OpenBoard(Action prepare, MadePlayer? player = null)
    {
        Begin((player ?? new()) with { Level = 90, Date = RoundDay });
        Manager.MarkOnce(ref Record.startPopupShown);
        prepare();
        Tap<MergeBanner>();
        page = WaitFor<MergePopup>();
        Settle();
    }

    void Look(string picture)
    {
        Seconds(.6f);
        Picture(picture);
    }

    /// <summary>
    /// Waits for the board first, so that each call counts as a tap of its own. To test fast
    /// tapping, tap the button's place directly.
    /// </summary>
    void Plant()
    {
        WaitUntil(() => !page.isBusy, "the board stays busy");
        Tap(page.btnGenerator);
    }

    /// <summary>
    /// The cell must hold an object. The wait lasts until the board is idle, the screen is unlocked
    /// and the object takes input, as a press before that would pick up nothing.
    /// </summary>
    void Move(MergePos from, MergePos to)
    {
        WaitUntil(
            () => !page.isBusy && !ScreenMultiLock.IsLock && page.GetObjectView(from)!.Group.BlocksInput, "the object can't be taken");
        Drag(page.GetSlotView(from)!.Anchor, page.GetSlotView(to)!.Anchor);
    }

    /// <summary>Takes what the popups of a discovery give, until the board is free again.</summary>
    void Rest() => WaitUntil(() =>
    {
        // This condition also acts: each time it is asked it deals with at most one popup and then
        // tells whether the board is free. A final item's prize has to be claimed by its button,
        // once that can be pressed.
        if (Scene.CurrentPopup.Live() is MergeNewItemPopup found && found.btnClaim.gameObject.ActiveSelf && found.btnClaim.Interactable)
        {
            Picture("merge-final-item");
            Tap(found.btnClaim);
            WaitUntil(() => Scene.CurrentPopup != found, "the prize's popup stays");
        }
        else if (Scene.CurrentPopup.Live() is MergeUsePopup)
        {
            Tap("Collect");
        }
        else if (Scene.CurrentPopup != page && (Scene.CurrentPopup.Live() is not MergeNewItemPopup || Sees("Tap to continue")))
        {
            Leave();
        }
        return !page.isBusy && Scene.CurrentPopup == page;
    }, "the board doesn't come to rest");

    /// <summary>
    /// Equal counts show that no object lacks a view and no view is left over; then each view is
    /// checked for its id and for lying on its slot. The pause lets running movements end.
    /// </summary>
    void AssertViewsMatch()
    {
        Seconds(1.5f);
        Assert.Equal(Board.slots.Count(slot => slot.HasObject), Active<MergeObjectView>().Count);
        foreach (var view in Active<MergeObjectView>())
        {
            Assert.Equal(Board.Get(view.Slot!.Pos).obj!.id, view.Id);
            Assert.True(Vector2.Distance(PlaceOf(view.transform), PlaceOf(view.Slot.transform)) < 1);
        }
    }
}
