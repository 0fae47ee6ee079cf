/*
 * Shows the popups around a level over a real play page. Over opens the page at level 17 through
 * PlayScreens.Begin, waits until a shot can be fired, sets the player's progress, boosters and
 * items, relabels the page's level and then runs the given action. Show, ShowReady and
 * ShowContinue open popups from there, while ShowLosses and Pieces lay parts out on a canvas of
 * their own. Seconds counts from the start, so it has to cover the opening of the page as well as
 * the popup's entrance.
 */
using Orbolo.SuperBooster;
using Loss = Orbolo.FailInfoHandler.Loss;

namespace Orbolo.Screens;

/// <summary>The popups before and after a level.</summary>
static class LevelPopupScreens
{
    [Screen("ready", Seconds = 3.5f)]
    internal static void Ready() => Over(12, static level => ShowReady(level));

    [Screen("ready-first-beam", Seconds = 3.7f)]
    internal static void ReadyFirstBeam() => Over(20, static level => ShowReady(level));

    [Screen("ready-hard", Seconds = 3.5f)]
    internal static void ReadyHard() => Over(46, static level => ShowReady(level), difficulty: 1, gauge: 7);

    /// <summary>
    /// The only ready popup here in league mode. A gauge of 10 also makes the super booster active.
    /// </summary>
    [Screen("ready-super-hard", Seconds = 3.5f)]
    internal static void ReadySuperHard() => Over(70, static level => ShowReady(level, GameMode.League), difficulty: 2, gauge: 10);

    /// <summary>
    /// A gauge of 9 is one short of the 10 at which Over makes the super booster active.
    /// </summary>
    [Screen("ready-almost", Seconds = 3.5f)]
    internal static void ReadyAlmost() => Over(46, static level => ShowReady(level), difficulty: 2, gauge: 9);

    [Screen("ready-lesson", Seconds = 4.1f)]
    internal static void ReadyLesson() => Over(19, static level => ShowReady(level));

    [Screen("ready-beam-lesson", Seconds = 4.1f)]
    internal static void BeamLesson() => Over(36, static level => ShowReady(level));

    [Screen("ready-info", Seconds = 3.5f)]
    internal static void BoosterInfo() => Show(nameof(ReadyBoosterInfoPopup));

    [Screen("clear", Seconds = 5.5f)]
    internal static void Clear() => Over(13, static level =>
    {
        // Over has made 13 the current level and 12 the highest cleared one. Stepping back to 12
        // makes the popup speak of the level just cleared.
        level.levelNumber--;
        Scene.ShowPopup(
            "ClearPopup", new ClearPopupHandler.Param(level, new() { score = 24680, star = 3 }, 3, GameMode.Normal, 1, true, true));
    });

    /// <summary>
    /// The try count of -1 is what turns on the last argument in ShowContinue. Counts from 0 up
    /// leave it false.
    /// </summary>
    [Screen("continue-free", Seconds = 3.9f)]
    internal static void ContinueFree() => Over(12, static level => ShowContinue(level, -1));

    [Screen("continue", Seconds = 3.9f)]
    internal static void Continue() => Over(120, static level => ShowContinue(level, 0, static popup =>
    {
        // Changed by hand once the popup is up, since nothing in this setup makes a video or a
        // sale available.
        popup.watchAndPlay.SetActive(true);
        var banner = Templates.Create(nameof(WeekendSaleBanner), popup.window.transform.Parent)!.Get<WeekendSaleBanner>()!.At(0, -462);
        banner.Init("", 5);
        // The shop isn't open here, so there is no offer to take them from.
        banner.btn.UpdateText("¤4.99", needLocalize: false);
        banner.timerHolder!.SetTimer("weekendSale", DateTimeWrapper.Now.AddHours(30));
    }));

    [Screen("continue-third", Seconds = 3.9f)]
    internal static void ContinueThird() => Over(46, static level => ShowContinue(level, 2), difficulty: 1);

    /// <summary>
    /// Closes the popup as soon as it is shown, so the picture is of what follows the first press
    /// on close. The gauge of 10 means there is an active super booster to lose.
    /// </summary>
    [Screen("continue-losses", Seconds = 3.9f)]
    internal static void ContinueLosses() =>
        Over(46, static level => ShowContinue(level, 1, static popup => popup.OnClickClose()), gauge: 10);

    /// <summary>
    /// Swaps the popup's two windows directly, without going through the steps that would lead from
    /// one to the other.
    /// </summary>
    [Screen("continue-videos", Seconds = 3.9f)]
    internal static void ContinueVideos() => Over(120, static level => ShowContinue(level, 0, static popup =>
    {
        popup.window.SetActive(false);
        popup.windowContinue.SetActive(true);
    }));

    /// <summary>
    /// Takes the first six values of the enum in value order and gives each a page of its own,
    /// which fills the three rows of ShowLosses. A new value placed among them changes this
    /// picture.
    /// </summary>
    [Screen("losses-1", Seconds = 3f)]
    internal static void SoloLosses() => ShowLosses([.. Enum.GetValues<Loss>().Take(6).Select(loss => new[] { loss })]);

    /// <summary>
    /// Five pages, two with a single loss and three with a pair, so the last place of the grid
    /// stays empty.
    /// </summary>
    [Screen("losses-2", Seconds = 3f)]
    internal static void OtherLosses() => ShowLosses(
        [Loss.WipeUp], [Loss.SeasonPassTier],
        [Loss.FirstTryBadge, Loss.BlastMine], [Loss.MoonlitHarvest, Loss.Collect], [Loss.SeasonPassKey, Loss.MiniLightning]);

    [Screen("fail", Seconds = 3.7f)]
    internal static void Fail() =>
        Over(46, static level => Scene.ShowPopup("FailPopup", new FailPopupHandler.Param(level, GameMode.Normal, false)), difficulty: 1,
            gauge: 7);

    [Screen("beam-charged", Seconds = 5.1f)]
    internal static void Charged() =>
        Show(nameof(SuperBoosterApplyPopup), new SuperBoosterApplyPopup.Param(SuperBoosterApplyPopup.State.Active));

    [Screen("beam-lost", Seconds = 5.3f)]
    internal static void Lost() =>
        Show(nameof(SuperBoosterApplyPopup), new SuperBoosterApplyPopup.Param(SuperBoosterApplyPopup.State.Inactive));

    [Screen("beam-info", Seconds = 5.5f)]
    internal static void BeamInfo() => Show(nameof(SuperBoosterInfoPopup));

    [Screen("beam-restore", Seconds = 3.5f)]
    internal static void Restore() => Show(nameof(SuperBoosterRestorePopup));

    [Screen("ticket-buy", Seconds = 3.5f)]
    internal static void BuyTickets() => Show(BuyDoubleTicketPopupHandler.PopupName);

    [Screen("ticket-help", Seconds = 5.5f)]
    internal static void TicketHelp() => Show(nameof(DoubleTicketTutorialPopup));

    [Screen("welcome-back", Seconds = 3.5f)]
    internal static void WelcomeBack() =>
        Show(nameof(WelcomeBackPopup), new WelcomeBackPopup.Param { Rewards = [.. ChestScreens.Nine[..4]], BonusMoves = 7 });

    [Screen("coming-soon", Seconds = 3.5f)]
    internal static void ComingSoon() => Show("ComingSoonPopup");

    [Screen("daily", Seconds = 3.9f)]
    internal static void Daily() => Show("DailyPopup");

    [Screen("free-coins", Seconds = 3.5f)]
    internal static void FreeCoins() => Show("FreeCoinsPopup");

    [Screen("more-bubbles", Seconds = 3.5f)]
    internal static void MoreBubbles() => Show("MoreBubblesPopup");

    /// <summary>
    /// The popup takes the level number and not the level object, so 46 is repeated here and has to
    /// match the number given to Over.
    /// </summary>
    [Screen("give-up", Seconds = 3.5f)]
    internal static void GiveUp() => Over(46, static _ => Scene.ShowPopup(nameof(PlayExitPopup), 46), gauge: 10);

    [Screen("give-up-retry", Seconds = 3.5f)]
    internal static void Retry() => Over(46, static _ => Scene.ShowPopup(nameof(PlayRetryPopup), 46), difficulty: 2, gauge: 10);

    /// <summary>
    /// Goes past Over: with no callback the page is left as it opens, and at 1.1 seconds the
    /// opening is caught before it has passed.
    /// </summary>
    [Screen("ready-ribbon", Seconds = 1.1f)]
    internal static void Ribbon() => PlayScreens.Begin(24, whenReady: null);

    [Screen("video-reward", Seconds = 3.5f)]
    internal static void VideoReward() =>
        Show(nameof(AlertDummyRewardPopup), new AlertDummyRewardParameter(AlertDummyRewardType.BoosterMagicbomb, 1));

    [Screen("reward-grid", Seconds = 4.5f)]
    internal static void Grid() =>
        Show(nameof(CommonGridRewardPopup), new CommonGridRewardPopup.Param("test", "test", TillowStatus.EARN, [.. ChestScreens.Nine], 3));

    [Screen("reward-classic-chest", Seconds = 6)]
    internal static void ClassicChest() => Show(nameof(RewardChestPopup), new RewardChestPopup.Param(ChestScreens.Nine[..3]));

    [Screen("free-coins-reward", Seconds = 5.5f)]
    internal static void FreeCoinsReward() => Show(nameof(FreeCoinsRewardPopup), RewardInfo.Rainbow());

    [Screen("level-pieces", Seconds = 3.5f)]
    internal static void Pieces() => Over(24, static _ =>
    {
        var sheet = new GameObject("Pieces").transform.CanvasBelow();
        // The same high order as in ShowLosses, meant to draw the canvas over the play page behind
        // it.
        sheet.Order = 500;
        Templates.Get(nameof(PlayButton))!.Create<PlayButton>(sheet.transform).At(0, 400).Set();
        Templates.Get(nameof(PlayButton))!.Create<PlayButton>(sheet.transform).At(0, 240).SetLeague();
        Templates.Get(nameof(WinStreakTextBubble))!.Create<WinStreakTextBubble>(sheet.transform).At(0, 90).ShowProgress(3, 2, 5, 9);
        // The one template that may be missing: the banner is then left out, where a missing
        // template in the neighbouring lines would throw.
        Templates.Get(nameof(FreeCoinBanner))?.Create<FreeCoinBanner>(sheet.transform).At(-250, 90);
        TooltipHandler.Build(sheet).At(0, -90).Init([.. ChestScreens.Nine[..7]]);
        Templates.Get(nameof(DontGiveUpBanner))!.Create<DontGiveUpBanner>(sheet.transform).At(0, -300).Init("", 5);
    });

    /// <summary>A player at this level, with a few boosters and tickets.</summary>
    static void Over(int number, Action<Data.Level> show, int difficulty = 0, int gauge = 0) => PlayScreens.Begin(17, page =>
    {
        // For level 46 the highest cleared level is 45, which makes 46 the next one to play.
        PlayerInfo.HighestClearedLevelNumber = number - 1;
        SuperBoosterManager.Instance.SuperBoosterGauge = gauge;
        // Active only at exactly 10, so 7 and 9 show a part-filled gauge and 0 an empty one.
        SuperBoosterManager.Instance.SuperBoosterActive = gauge == 10;
        DoubleTagHandler.DidShowBubbleFirstTime = true;
        foreach (var (item, count) in ((string, int)[])[("coin", 2450), ("magicbomb", 2), ("doubleTicket", 4)])
            Wallet.Gain(item, count, null);
        // Any gauge above zero also starts this timed item, so ready-hard shows it and ready
        // doesn't.
        if (gauge > 0)
            LocalTimerManager.SetInfiniteItemTimerMin("inf_waterballoon", 15);
        // This is the object of level 17 that the page holds. It is changed in place, so the
        // bubbles stay those of level 17 while popups read the new number and difficulty.
        var level = page.Currentlevel;
        level.levelNumber = number;
        // The difficulty is cast unchecked, so callers keep to 0, 1 and 2. The same number serves
        // as the butterfly count below.
        level.difficultyType = (Common.DifficultyType)difficulty;
        level.butterflyCount = difficulty;
        show(level);
    });

    /// <summary>
    /// For popups that don't need the level object; they all appear over level 46 with an empty
    /// gauge.
    /// </summary>
    static void Show(string popup, object? param = null) => Over(46, _ => Scene.ShowPopup(popup, param));

    static void ShowReady(Data.Level level, GameMode mode = GameMode.Normal) =>
        Scene.ShowPopup(nameof(ReadyPopup), new ReadyPopup.Param(level, mode));

    /// <summary>
    /// The outcome is not awaited, as the picture needs only the open popup. The change runs in the
    /// callback, where CurrentPopup is already the continue popup, so the cast holds.
    /// </summary>
    static void ShowContinue(Data.Level level, int tryCount, Action<ContinuePopupHandler>? change = null) => Scene.ShowWithOutcomeAsync(
        "ContinuePopup", new ContinuePopupHandler.Parameter(level, tryCount, 0, 0, "", GameMode.Normal, true, tryCount < 0),
        () => change?.Invoke((ContinuePopupHandler)Scene.CurrentPopup!)).Forget();

    static void ShowLosses(params Loss[][] pages) => Over(46, _ =>
    {
        // Loaded before any page is built, because some pages show season pass losses.
        SeasonPassManager.Instance.Table = SeasonPassTable.Load(SeasonPassManager.NormalSeasonTableName);
        var sheet = new GameObject("Losses").transform.CanvasBelow();
        sheet.Order = 500;
        foreach (var (place, losses) in pages.Index())
        {
            // Two columns at x -178 and 178, and rows at y 330, 0 and -330. Page 3 is in column 1
            // of row 1, at 178 and 0. A seventh page would start a fourth row at -660.
            var info = FailInfoHandler.Build(sheet).At(place % 2 * 356 - 178, 330 - place / 2 * 330).Scaled(.63f);
            info.ShowPage(losses, isHard: true);
            // CurrentDescription is static and shared by the panels, so it is read right after
            // ShowPage, before the next panel shows its own page.
            info.Label("", FailInfoHandler.Words, 510, lines: 2).At(0, -182).Text = FailInfoHandler.CurrentDescription;
        }
    });
}
