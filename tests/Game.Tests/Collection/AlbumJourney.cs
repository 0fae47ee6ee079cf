/*
 * Plays through the badge album: unlocking it, opening packs, earning sets and rounds, and passing
 * from one season to the next. AlbumPlayer describes the save that a test begins with, often as a
 * number of copies for each badge, and the results are read from Album and CollectionPackInbox.
 * OpenAlbum and OpenPack do the tapping that the tests share. Many tests restart at the end,
 * because a reward that is given twice or forgotten shows up after the next launch.
 */
using ZelqPlatform.Trovane;
using ZelqPlatform.Yulmar;

namespace Orbolo.Tests;

public partial class AlbumJourney : TeamPlayerJourney
{
    const int Socks = 0, Guitar = 33;

    /// <summary>
    /// Null keeps the game's own seasons. A test has to set it before Begin, since BeforeStart
    /// reads it.
    /// </summary>
    string? themeOfApril;

    static CollectionUserData Album => CollectionManager.Data;

    protected override void BeforeStart()
    {
        // April directly follows S3 here, so the names of two neighbouring seasons are known and
        // the second can be chosen.
        if (themeOfApril is not null)
            CollectionSeasonSettings.Load()!.seasons =
            [
                new() { seasonId = "S3", themeName = "Travel", startDate = "2027-02-01", endDate = "2027-03-31" },
                new() { seasonId = "S4", themeName = themeOfApril, startDate = "2027-04-01", endDate = "2027-05-31" },
            ];
    }

    [Fact]
    public void Level_45_unlocks_the_tab_gives_the_start_pack_and_leads_to_the_album()
    {
        // At level 45 the album is still locked; that level must be beaten, not just reached.
        Begin(AlbumPlayer.New(45));
        OpenAlbum();
        See("Beat level 45 to unlock the Collection");
        Tap(Find<LevelSceneMenu>().Home);
        Seconds(1);
        WinLevel();

        Tap(DismissUntil<CollectionOpenPopup>().playButton);
        OpenPack(skip: false);
        WaitUntil(static () => CollectionTabGuide.IsShowing, "nothing points at the tab");
        Seconds(1);
        Picture("album-guide");
        // Tapped by its place on the screen, so the touch meets whatever the guide has laid over
        // the button.
        TapAt(PlaceOf(Find<LevelSceneMenu>().CollectionTabButton!.transform));
        // The guide shows twice, first for the tab and then for the help button, so the completed
        // tutorial is what tells the second from the first.
        WaitUntil(static () => Album.tutorialCompleted && CollectionTabGuide.IsShowing, "nothing points at the help");
        Seconds(1);
        TapAt(PlaceOf(Find<CollectionTabView>().infoButton.transform));
        WaitFor<CollectionTutorialPopup>();

        var collected = Album.CollectedKinds;
        Assert.True(collected >= 2);
        Restart();
        Dismiss();
        // The start pack's badges are saved and the pack is no longer owed, so the restart brings
        // no second one.
        Assert.Equal((collected, false), (Album.CollectedKinds, Album.startPackPending));
    }

    [Fact]
    public void Packs_that_were_won_survive_a_kill_and_their_duplicates_buy_a_box()
    {
        // He owns 134 badges once and lacks the last, so nearly all that the packs hold are
        // duplicates. With 99 stars he is one short of the box that costs 100.
        Begin(AlbumPlayer.With(static badge => badge == 134 ? 0 : 1, stars: 99));
        Assert.True(CollectionPackInbox.Grant("badgepack_standard", 2, "test"));
        Player = Player with { KeepsPopups = true };
        // Killed right after the grant, before a popup was opened, so the packs must already be
        // saved.
        Kill();

        DismissUntil<CollectionPackRewardPopup>();
        Tap(WaitFor<CollectionPackRewardPopup>().claimButton);
        var mayOthersOpen = false;
        // Looks at the scene on every check between the claim and the reveal. A single moment in
        // which it isn't busy would let another popup slip in between, and it stays recorded even
        // if the reveal comes later.
        WaitUntil(() =>
        {
            mayOthersOpen |= !Scene.IsPopupBusy;
            return Scene.CurrentPopup is CollectionPackRevealPopup;
        }, "the pack is slow to open", seconds: 4.5f);
        Assert.False(mayOthersOpen);
        var reveal = Find<CollectionPackRevealPopup>();
        var hasStarFlown = false;
        // The star flies only for a while, so it is looked for on each check, before the tap that
        // may end the reveal. The tap waits until the text is shown and nothing covers the button.
        WaitUntil(() =>
        {
            hasStarFlown |= Active<Image>().Exists(static image => image.gameObject.Name == "FlyingStar");
            if (Sees("Tap to claim") && Hindrance(reveal.tapButton.transform) is null)
                TapAt(PlaceOf(reveal.tapButton.transform));
            return reveal == null || Scene.CurrentPopup != reveal;
        }, "the badges stay");
        Assert.True(hasStarFlown);
        OpenPack(skip: true);
        Dismiss();
        // Two packs of two badges add 4 to the 134 he had, which makes 138 copies, or 135 + 3.
        Assert.Equal((0, 135 + 3), (CollectionPackInbox.PendingCount(Album), Album.ToOwnedCounts().Sum()));
        var stars = Album.starCount;
        Assert.True(stars >= 103);

        OpenAlbum();
        Tap(Find<CollectionTabView>().starBoxButton);
        Tap(WaitFor<CollectionStarRewardsPopup>().rows[0].buyButton);
        // An exact difference shows that the box was paid once and that its pack hasn't earned new
        // stars yet.
        WaitUntil(() => Album.starCount == stars - 100, "the box wasn't paid");
        DismissUntil<CollectionPackRewardPopup>();
        Dismiss();
        Assert.Equal(0, CollectionPackInbox.PendingCount(Album));
        // The box held a pack, and its badges come on top of the 138.
        Assert.True(Album.ToOwnedCounts().Sum() > 135 + 3);
    }

    [Fact]
    public void The_plainer_chest_shows_an_emblem_and_puts_it_on_the_profile()
    {
        Begin(AlbumPlayer.With(static _ => 1));
        // Opened directly with the first round's rewards, so no album has to be completed for it.
        Scene.ShowPopup(nameof(RewardChestPopup),
            new RewardChestPopup.Param(CollectionRoundRewardFlow.DisplayRewards(1), RewardChestBase.EventType.CollectionFinal));
        Tap("Claim");
        See("Continue");
        var emblem = Active<RewardDrawer>().Single(static cell => CollectionEmblemItem.IsEmblem(cell.ItemId));
        // The emblem's height on screen must come to 310, give or take 1.
        Assert.InRange(emblem.VisualWorldHeight * 64, 309, 311);

        Tap("Continue");
        WaitUntil(() => emblem == null, "the popup stays");
        // The emblem was put on without a visit to the profile editor.
        Assert.Equal(CollectionEmblemGrade.Gold, CollectionEmblem.GradeOf(CollectionManager.Profile.equippedEmblem));
    }

    [Fact]
    public void A_pack_of_the_season_pass_opens_when_it_is_claimed()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        var pass = SeasonPassManager.Instance;
        pass.GainTierProgress(5, showBannerGainAnimation: false);
        Tap<SeasonPassBanner>();
        Seconds(8);
        // Picks the free cell of reward 1, the one with the pack; the premium cell has the same
        // index.
        Tap(Active<SeasonPassRewardHolder>().Single(static cell => cell is { RewardData.Index: 1, IsPremium: false }).ClaimBtn);
        DismissUntil<CollectionPackRewardPopup>();
        OpenPack(skip: true);
        Dismiss();
        // The album was empty, so the two badges of the pack are two new kinds.
        Assert.Equal((2, 0), (Album.CollectedKinds, CollectionPackInbox.PendingCount(Album)));
    }

    [Fact]
    public void A_pack_of_a_quest_opens_when_it_is_claimed()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Level = 110 });
        DailyQuestManager.CheatClearStage(1);
        Tap<DailyQuestBanner>();
        var quests = WaitFor<DailyQuestMainPopup>();
        Seconds(3);
        // The cheat cleared stage 1, so the matching tab has to be opened before its quest can be
        // claimed.
        Tap(quests.stageTabButtons[1]);
        Tap(quests.slotItems[1].btnClaim);
        OpenPack(skip: false);
        // The quest popup has to come back once the pack is opened, not be lost beneath it.
        WaitFor<DailyQuestMainPopup>();
        Dismiss();
        Assert.Equal((2, 0), (Album.CollectedKinds, CollectionPackInbox.PendingCount(Album)));
    }

    [Fact]
    public void Packs_that_an_ended_quest_season_owes_reach_the_album()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Level = 110 });
        DailyQuestManager.CheatClearStage(1);
        // The quest is done but unclaimed when its season ends, so the pack can reach him only
        // through the settlement.
        Pass(days: 2);
        Restart();
        Restart();
        Dismiss();
        // A settlement that stayed pending could pay the same pack again later.
        Assert.False(DailyQuestManager.HasPendingSettlement());
        Assert.True(Album.CollectedKinds >= 2);
        Assert.Equal(0, CollectionPackInbox.PendingCount(Album));
    }

    [Fact]
    public void A_winner_without_an_album_gets_something_for_his_pack()
    {
        // At level 30 the album is still locked, so a pack would be of no use to him.
        Begin(new() { Level = 30 });
        var race = MoonlitHarvestManager.Instance;
        var table = Newtonsoft.Json.Linq.JObject.Parse(
            File.ReadAllText(Path.Combine(ContentSources.Folder, "data/Rivals/MoonlitHarvestConfig.json")));
        // Gathers the prizes of every rewards list in the file, however deep it lies, so prizes
        // that are added later are checked too.
        var prizes = table.SelectTokens("$..rewards[*]").Select(static prize => prize.ToObject<LocalDummyRewardInfo>()).ToList();
        // Without a pack among the prizes the next check would pass and prove nothing.
        Assert.Contains(prizes, static prize => CollectionPackItem.IsPack(prize.rewardId));
        // Each prize must come out as exactly one reward: a pack may be replaced, but not dropped.
        Assert.All(prizes, prize => Assert.Single(CollectionRewardGate.Resolve(race.ResolveRankRewards([prize], 1))));
    }

    [Fact]
    public void The_operator_gives_a_badge_and_a_set()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        // The gifts are sent after the login, when the server knows the player.
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Server.Operate("gift", "all", "collection_badge", $"{Guitar}");
        Server.Operate("gift", "all", "collection_set_complete", "1");
        // One guitar and the nine badges of set 1 make 10. The second start must leave it at that,
        // as a gift may be taken once.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Dismiss();
            Assert.Equal((1, 9, 10), (Album.GetOwned(Guitar), Album.GetSetProgress(1), Album.ToOwnedCounts().Sum()));
        }
    }

    [Theory]
    [InlineData(-20)]
    [InlineData(-3000)]
    public void A_clock_that_is_set_back_keeps_the_album(int days)
    {
        // Every odd badge is owned, 67 in all. There is no server, so the device's clock is the
        // one the game has.
        Begin(AlbumPlayer.With(static badge => badge % 2, stars: 50) with { HasServer = false });
        var kinds = Album.CollectedKinds;
        // The cooldown's end is saved by the old clock and so lies far ahead once the clock is set
        // back.
        CollectionSharing.StartCooldown(Album, TimeHelper.NowUtc);
        CollectionManager.Save();
        Quit();
        Clock.UtcNow += TimeSpan.FromDays(days);
        Start();
        Dismiss();
        Assert.Equal(("S3", kinds, 50), (Album.seasonId, Album.CollectedKinds, Album.starCount));
        // Taken at face value the wait would be weeks or years; it must stay within a day.
        Assert.InRange(CollectionSharing.RemainingCooldown(Album, TimeHelper.NowUtc).TotalHours, 0, 24);
    }

    [Fact]
    public void A_pack_that_a_level_earns_opens_in_the_lobby()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        var collectEvent = Orbolo.CollectEvent.CollectEventManager.Instance;
        StartLevel();
        // The total of the sixth step takes in every step before it, and one pack is among their
        // rewards.
        collectEvent.CollectCountInGame = collectEvent.collectEventData.stepInfos[5].AccumulatedGoal;
        ClearLevel();
        DismissUntil<CollectionPackRewardPopup>();
        OpenPack(skip: false);
        Dismiss();
        Assert.Equal((2, 0), (Album.CollectedKinds, CollectionPackInbox.PendingCount(Album)));
    }

    [Fact]
    public void A_single_step_of_the_collect_event_opens_its_pack_at_the_banner()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        var collectEvent = Orbolo.CollectEvent.CollectEventManager.Instance;
        var steps = collectEvent.collectEventData.stepInfos.ToList();
        // Finds the first step whose single reward is a pack. It can't be the very first step,
        // since the goal of the one before it is needed.
        var packStep = steps.FindIndex(static step => step.ToRewardInfos() is [var only] && CollectionPackItem.IsPack(only.ItemId));
        var before = steps[packStep - 1].AccumulatedGoal;
        // Brings him exactly to the step before the pack, so the second win passes that step and
        // no other. If the totals were 40 and 55, he would win with 40 and then with 15.
        Win(before);
        Dismiss();
        // Counted after the first win, because the earlier steps may have given badges too.
        var badges = Album.ToOwnedCounts().Sum();

        Win(steps[packStep].AccumulatedGoal - before);
        DismissUntil<CollectionPackRewardPopup>();
        // The gain popup is still there when the pack comes up, so the pack opens during the
        // event's own show.
        Assert.Single(Active<Orbolo.CollectEvent.CollectEventGainPopup>());
        OpenPack(skip: false);
        Dismiss();
        Assert.Equal((badges + 2, 0), (Album.ToOwnedCounts().Sum(), CollectionPackInbox.PendingCount(Album)));

        void Win(int collected)
        {
            StartLevel();
            collectEvent.CollectCountInGame = collected;
            ClearLevel();
        }
    }

    [Fact]
    public void A_pack_that_an_ended_pass_owes_reaches_the_album()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        // The tiers are earned but never claimed, so the pack is still owed when the pass ends.
        SeasonPassManager.Instance.GainTierProgress(5, showBannerGainAnimation: false);
        Pass(days: 14);
        // The lobby may hold rewards back for a later visit.
        for (var visit = 0; visit < 3; visit++)
        {
            Restart();
            Dismiss();
        }
        // Over all three visits the pack may arrive just once: 2 badges, with nothing left
        // waiting.
        Assert.Equal((2, 0), (Album.ToOwnedCounts().Sum(), CollectionPackInbox.PendingCount(Album)));
    }

    [Fact]
    public void The_last_badge_pays_its_set_and_the_album_and_starts_the_deluxe_round()
    {
        // Badge 134 is the last one missing. The spare copies of the guitar are there to be turned
        // into stars when the round ends.
        Begin(AlbumPlayer.With(static badge => badge == 134 ? 0 : badge == Guitar ? 3 : 1));
        var coins = RewardManager.GetItemCount("coin");
        // Not awaited, as the show goes on while the test taps through it.
        CollectionPackPopups.ShowPackAsync(CollectionPackGrade.Ultimate, "test").Forget();
        OpenPack(skip: true);
        // The popups have a fixed order: the set's reward, the chest for the whole album, the new
        // round, and then its start pack. Waiting for each in turn makes a missing or misplaced
        // one fail.
        Tap(WaitFor<CollectionSetCompletePopup>().claimButton);
        DismissUntil<RewardChestNewPopup>();
        Tap(DismissUntil<CollectionRebornPopup>().continueButton);
        Tap(DismissUntil<CollectionOpenPopup>().playButton);
        OpenPack(skip: true);
        Dismiss();
        Restart();

        Assert.Equal(2, Album.round);
        // The second round starts empty, so the few kinds that he has come from its start pack.
        Assert.InRange(Album.CollectedKinds, 2, 6);
        Assert.True(Album.starCount >= 6);
        Assert.True(RewardManager.GetItemCount("coin") >= coins + CollectionRewardTable.RoundCoins(1));
        Assert.Equal(1, CollectionManager.Profile.completedRounds);

        Tap<ProfileBanner>();
        Seconds(1);
        Tap("Edit");
        var editor = WaitFor<ProfileEditPopup>();
        Tap(editor.emblemTab);
        // The emblem that he earned is open and worn, and the other is still locked.
        Assert.Equal(
            [(false, true), (true, false)],
            Active<ProfileEditEmblem>().Select(static cell => (cell.IsLocked, cell.checkBorder.ActiveSelf)));
        Assert.Equal(Assert.Single(CollectionManager.Profile.ownedEmblems), CollectionManager.Profile.equippedEmblem);
    }

    [Fact]
    public void A_badge_that_was_asked_for_arrives_once_after_a_restart()
    {
        var bob = JoinBob(AlbumPlayer.With(static _ => 0));
        OpenAlbum();
        Tap(Active<CollectionSetItemView>()[0].button);
        WaitFor<CollectionSetPopup>();
        Tap<CollectionBadgeSlotView>(static slot => slot.BadgeIndex == Socks);
        Tap(WaitFor<CollectionBadgeDetailPopup>().actionButton);
        // The cooldown starts when the server has taken the request, so he may quit from here on.
        WaitUntil(static () => Album.requestCooldownUntil != "", "he didn't ask");
        Quit();

        // The season's id picks the badge request out of the team's chat, and its message id is
        // what Bob has to answer.
        var request = bob.Log().Single(static message => message.ToJsonString().Contains("S3"));
        bob.Ask("transferGift", new { teamId = bob.TeamId, chatId = (string?)request["_id"], count = 1 });
        // Popups are kept at the next start, because the test wants to see the one that hands over
        // the badge.
        Player = Player with { KeepsPopups = true };
        Start();
        DismissUntil<CollectionReceivePopup>();
        Dismiss();
        Restart();
        Dismiss();
        // The second launch must not hand over the badge again.
        Assert.Equal((1, 1), (Album.GetOwned(Socks), Album.CollectedKinds));
    }

    [Fact]
    public void A_spare_badge_goes_to_the_teammate_who_asks_in_the_chat()
    {
        var bob = JoinBob(AlbumPlayer.With(static badge => badge == Guitar ? 2 : 0));
        bob.Ask("requestGift", new { teamId = bob.TeamId, requestInfo = new { id = "S3", index = Guitar }, goalCount = 1 });
        WaitUntil(static () => Active<TeamChatCollectionBadgeRequest>().Count > 0, "the request isn't in the chat");
        Seconds(1);
        Picture("album-chat");
        Tap(Find<TeamChatCollectionBadgeRequest>().sendButton!);
        WaitFor<CollectionSendBadgeConfirmPopup>();
        Tap("Send");
        WaitUntil(static () => Album.GetOwned(Guitar) == 1, "the badge wasn't sent");

        // One copy has left the album, and the server must hold exactly one transfer for Bob.
        var transfer = Assert.Single(bob.Player.Post("/band/transfers/getTransfers", new { })["transfers"]!.AsArray())!;
        Assert.Equal(1, (int?)transfer["count"]);
    }

    /// <summary>After one of the same name it would seem to be the new season's end.</summary>
    [Theory]
    [InlineData("Travel", 0)]
    [InlineData("Holiday", 1)]
    public void The_end_of_a_season_is_told_once_and_only_if_the_next_has_another_name(string next, int times)
    {
        // Set before Begin so that the seasons are replaced before the game reads them.
        themeOfApril = next;
        Begin(AlbumPlayer.With(static badge => badge % 2) with { Date = "2027-03-31 12:00" });
        Player = Player with { KeepsPopups = true };
        Pass(days: 1);
        var told = 0;
        for (var visit = 0; visit < 4; visit++)
        {
            Restart();
            DismissUntil(() =>
            {
                // Adds one for each check that finds the end popup on top, so the count is right
                // as long as DismissUntil checks once for each popup.
                told += Scene.CurrentPopup.Live() is CollectionEndPopup ? 1 : 0;
                // Having no popup isn't enough, since the lobby may still have one in line; its
                // exposure session must be over too.
                return Scene.CurrentPopup == null && Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: false };
            }, "popups keep coming");
        }
        Forgive("oliday"); // no such season has its texts and pictures yet
        Assert.Equal((times, "S4"), (told, Album.seasonId));
    }

    [Theory]
    [InlineData("", "S8")]
    [InlineData("S8", "")]
    [InlineData("S7", "S8")]
    public void A_season_that_is_still_to_come_keeps_none_from_starting(string ended, string begun)
    {
        // The seasons in this save are ones that March 2027 hasn't reached: ended, begun, or one
        // of each. None of them may keep S3 from starting.
        var album = $$"""{"les":"{{ended}}","sid":"{{begun}}","tut":true}""";
        Begin(AlbumPlayer.New() with { Saved = () => Preferences.SetText(CollectionUserData.SaveKey, album) });
        Assert.Equal("S3", Album.seasonId);
    }

    [Fact]
    public void An_operators_reset_keeps_the_dates_that_he_had_moved()
    {
        Begin(AlbumPlayer.With(static _ => 1));
        // The operator has moved the end of S3 from March to the 1st of May.
        Album.seasonEndUtcTicks = new DateTime(2027, 5, 1).Ticks;
        CollectionManager.Save();
        ItemInfo reset = new() { type = ItemInfo.Inventory, itemId = CollectionYulmarCommands.ResetId, itemCount = 1 };
        Assert.True(CollectionYulmarCommands.TryPrepare([reset], out var batch) && batch!.Commit());
        // Elsewhere thirty days lead on to S4. Here the season must still be S3 with an empty
        // album, which shows that the reset cleared the badges but kept the moved date.
        Pass(days: 30);
        Restart();
        Assert.Equal(("S3", 0), (Album.seasonId, Album.CollectedKinds));
    }

    [Fact]
    public void An_album_that_is_opened_after_its_end_still_pays_its_sets_and_its_grand_prize()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Date = "2027-03-31 23:50", Coins = 0 });
        // The badges are written straight into the data, so no set reward has been shown or paid
        // while the season was on.
        for (var badge = 0; badge < CollectionUserData.TotalBadges; badge++)
            Album.SetOwned(badge, 1);
        CollectionManager.Save();
        Quit();
        // Twenty minutes from 23:50 lead ten minutes into April, while the game is closed.
        Clock.Advance(TimeSpan.FromMinutes(20).TotalSeconds);
        Player = Player with { KeepsPopups = true };
        Start();
        See("Here are your unclaimed rewards!");
        Seconds(1);
        Picture("album-late-rewards");
        Dismiss();
        // He began with no coins, so 1250 is the exact sum of all the sets and the grand prize,
        // paid once although S4 has already begun.
        Assert.Equal((1250, "S4"), (Wallet.GetItemCount("coin"), Album.seasonId));
    }

    /// <summary>
    /// The second row jumps about eight years and 47 seasons past S4, so the schedule has to go on
    /// by itself for that long.
    /// </summary>
    [Theory]
    [InlineData(30, "S4")]
    [InlineData(2930, "S51")]
    public void A_season_ends_and_the_next_starts_with_an_empty_album(int days, string next)
    {
        Begin(AlbumPlayer.With(static badge => badge % 2, stars: 50));
        Quit();
        Clock.Advance(TimeSpan.FromDays(days).TotalSeconds);
        Player = Player with { KeepsPopups = true };
        Start();
        // The welcome after so long has that visit to itself.
        WaitFor<WelcomeBackPopup>();
        Dismiss();
        // The season's popup comes with the visit after the welcome.
        Restart();

        var start = DismissUntil<CollectionOpenPopup>();
        Assert.Equal((next, 0, 0), (Album.seasonId, Album.CollectedKinds, Album.starCount));
        Tap(start.playButton);
        OpenPack(skip: true);
        Dismiss();
        OpenAlbum();
        // Every set must have a real icon; the picture that stands in for a missing one doesn't
        // count.
        Assert.Equal(
            CollectionUserData.SetCount,
            Active<CollectionSetItemView>().Count(static set => set.icon.Sprite is { } icon && icon != Sprites.Missing));
    }

    [Fact]
    public void The_season_has_every_picture_and_name_that_it_needs()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        var catalog = CollectionSeasonContext.Catalog!;
        var definition = CollectionSeasonContext.Current!;
        var badges = Enumerable.Range(0, catalog.Count).Select(catalog.Get).ToList();
        var tokens = Enumerable.Range(0, CollectionUserData.SetCount).Select(catalog.SetToken).ToList();
        // All the English texts are joined into one string, in which a key is later looked up with
        // its quotes and colon.
        var english = string.Concat(
            Directory.GetFiles(Path.Combine(ContentSources.Folder, "texts"), "English.json", SearchOption.AllDirectories)
                .Select(File.ReadAllText));
        // Keeps just the names whose picture can be found, so that a missing one is left out and
        // the validator reports it.
        static HashSet<string> Found(IEnumerable<string> names) => [.. names.Where(static name => Sprites.Find(name) is not null)];
        var season = new CollectionSeasonRegistryValidator.SeasonInput
        {
            HasBadgeAtlas = CollectionArtAtlas.AnyLoaded,
            HasSetIconAtlas = CollectionArtAtlas.AnyLoaded,
            BadgeAtlasSprites = Found(badges.Select(static badge => badge.SpriteName)),
            SetIconAtlasSprites = Found(tokens.Select(static token => "icon_" + token)),
            SetColors = [.. definition.setColors.Select(static color => (color.setToken, color.colorName))],
            ThemeSprites = [.. definition.ThemeSprites.Select(static art => (art.Name, art.Sprite is not null))],
        };
        var inputs = new CollectionSeasonRegistryValidator.Inputs
        {
            Listed = CollectionSeasonSchedule.Seasons,
            Definitions = new() { [Album.seasonId] = season },
            CatalogOf = _ => new()
            {
                BadgeCount = catalog.Count,
                SetCount = tokens.Count,
                BadgesPerSet = catalog.Count / tokens.Count,
                SpriteNames = [.. badges.Select(static badge => badge.SpriteName)],
                NameKeys = [.. badges.Select(static badge => badge.NameKey)],
                SetTokens = tokens,
            },
            ResidentSpriteNames =
            [
                .. ((string[])["obj_emblem_travel", "obj_emblem_travel_deluxe"]).Where(static name =>
                    SpriteCacheWrapper.Get(name).Data is not null),
            ],
            ThemeNameOf = CollectionSeasonSchedule.ThemeNameOf,
            LocalizationHas = key => english.Contains($"\"{key}\":"),
            KnownColorNames =
            [
                .. definition.setColors.Select(static color => color.colorName!)
                    .Where(static name => Sprites.Find("bg_setpopup_" + name) is not null),
            ],
        };
        Assert.Empty(CollectionSeasonRegistryValidator.Validate(inputs));

        // The counter-check: with one badge's picture taken away the validator must complain, or
        // its silence above would mean nothing. The inputs hold this same set, so they needn't be
        // built again.
        season.BadgeAtlasSprites.Remove(badges[Guitar].SpriteName);
        Assert.NotEmpty(CollectionSeasonRegistryValidator.Validate(inputs));
    }

    void OpenAlbum()
    {
        Tap(Find<LevelSceneMenu>().CollectionTabButton!);
        // Gives the tab time to slide in before anything on it is tapped.
        Seconds(1.5f);
    }

    void OpenPack(bool skip)
    {
        // Needs a pack on screen or about to come, and opens just that one; a caller with two
        // packs calls it twice. With skip the opening show is cut short, but the badges must still
        // be claimed.
        var pack = WaitFor<CollectionPackRewardPopup>();
        Tap(pack.claimButton);
        if (skip)
            Tap(pack.skipButton);
        var reveal = WaitFor<CollectionPackRevealPopup>();
        See("Tap to claim");
        Tap(reveal.tapButton);
        // Another popup may follow at once, so it is enough that the reveal is gone or no longer
        // on top.
        WaitUntil(() => reveal == null || Scene.CurrentPopup != reveal, "the badges stay");
        // A badge that couldn't be drawn properly would leave a warning without stopping the show,
        // so the warnings are searched as well.
        Assert.DoesNotContain(Warnings, static warning => warning.Contains(nameof(CollectionBadgePackView)));
    }
}
