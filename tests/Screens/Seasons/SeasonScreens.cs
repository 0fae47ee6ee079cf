/*
 * Opens the popups of the season events in a started game and lets them play until they are worth
 * a picture. Nearly all go through Show, which begins the game on a date, then calls the given
 * function to prepare state and make the popup's parameter, then opens the popup. AtKeys and
 * HalfDone are such functions, shared by several screens. The date matters as much as the popup,
 * since the events follow the calendar. ScreenDrawer takes the picture where a method returns.
 */
using Orbolo.CollectEvent;
using Orbolo.LuckyBox;

namespace Orbolo.Screens;

/// <summary>The season pass, the quests, the dash, the collect event and the lucky box.</summary>
sealed class SeasonScreens : Journey
{
    /// <summary>
    /// A Wednesday, a Saturday and a Tuesday in December. The same quest popup is drawn on the
    /// first two, to get its two seasons.
    /// </summary>
    const string Weekday = "2027-03-10 12:00", Weekend = "2027-03-13 12:00", Christmas = "2027-12-14 12:00";

    static SeasonPassManager SeasonPass => SeasonPassManager.Instance;

    [Screen("pass", InAllShapes = true)]
    internal void Ladder() => Show(nameof(SeasonPassPopup), static () => AtKeys(10));

    [Screen("pass-premium")]
    internal void PremiumLadder() => Show(nameof(SeasonPassPopup), static () =>
    {
        // The premium pass is gained before the popup opens, so the ladder is built with it
        // already owned.
        Wallet.Gain("premiumpass", 1);
        return AtKeys(1);
    });

    [Screen("pass-chest")]
    internal void ChestBubble()
    {
        Ladder();
        // Goes on from the open ladder and takes the first drawer whose chest button is visible;
        // First throws if there is none, so the ladder's 10 keys matter here too.
        Active<SeasonPassRewardDrawer>().First(static drawer => drawer.btnChest.gameObject.ActiveSelf).OnClickChest();
        Seconds(.5f);
    }

    [Screen("pass-end")]
    internal void LastRow() => Show(nameof(SeasonPassPopup), static () => AtKeys(SeasonPass.MaxTierAccumulatedGoal));

    [Screen("pass-buy")]
    internal void Buy() => Show(nameof(BuyPremiumPassPopup), static () => new BuyPremiumPassPopup.Param("", null));

    [Screen("pass-perks")]
    internal void Perks() => Show(nameof(BuyPremiumRewardPopup));

    [Screen("pass-help")]
    internal void PassHelp() => Show(nameof(SeasonPassTutorialPopup));

    [Screen("pass-over")]
    internal void PassOver() => Show(nameof(SeasonPassInfoPopup), static () => (false, "", 130));

    /// <summary>
    /// Only .8 seconds instead of the usual 3, to catch the animation while it plays.
    /// </summary>
    [Screen("pass-activated")]
    internal void Activated() => Show(nameof(SeasonPassAnimationPopup), static () => SeasonPassAnimationPopup.Premium, seconds: .8f);

    /// <summary>
    /// Index 29 is the thirtieth row of the pass. The table is read inside the function because it
    /// belongs to the game that Show has just begun.
    /// </summary>
    [Screen("pass-box")]
    internal void Box() =>
        Show(nameof(SeasonPassRewardPopup), static () => new SeasonPassRewardPopup.Param(SeasonPass.Table!.rewards[29], true, null, ""));

    [Screen("pass-frame")]
    internal void ProfileReward() => Show(nameof(ProfileRewardPopup), static () =>
    {
        Scene.Lock();
        return new ProfileRewardPopup.Param([RewardInfo.FrameGold()], false, true, null, null, null);
    });

    [Screen("endless")]
    internal void Endless() =>
        Show(nameof(EndlessBonusPopup), static () => new EndlessBonusPopup.Param { IsUnclaimedBonus = true, UnclaimedKeys = 24 });

    [Screen("endless-quit")]
    internal void EndlessQuit() => Show(nameof(EndlessBonusTwoButtonPopup), static () => 24);

    [Screen("endless-help")]
    internal void EndlessHelp() => Show(nameof(EndlessBonusTutorialPopup));

    [Screen("quests-journey", InAllShapes = true)]
    internal void QuestJourney() => Show(nameof(DailyQuestMainPopup), HalfDone);

    [Screen("quests-rush")]
    internal void QuestRush() => Show(nameof(DailyQuestMainPopup), HalfDone, Weekend);

    [Screen("quests-help")]
    internal void QuestHelp() => Show(nameof(DailyQuestTutorialPopup));

    [Screen("quests-unclaimed")]
    internal void QuestsUnclaimed() => Show(nameof(DailyQuestUnclaimedPopup), static () => new DailyQuestUnclaimedPopup.NoticeParam(
        [RewardInfo.Coin(80), RewardInfo.Fire(2), RewardInfo.Beam(), RewardInfo.Rainbow(), RewardInfo.InfMagicBomb(15)],
        DailyQuestSeasonType.Rush));

    [Screen("quests-notice")]
    internal void QuestNotice()
    {
        Begin(new() { Level = 113, Date = Christmas });
        // No popup is opened here: the progress is what gives the floating notice something
        // pending to show.
        DailyQuestManager.CheatAddProgress(0, 400);
        DailyQuestFloatingHelper.ShowPending(coinOnly: false);
        Seconds(1.6f);
    }

    [Screen("dash", InAllShapes = true)]
    internal void Dash() => Show(SeasonalDashProgressPopupHandler.TemplateName, static () =>
    {
        SeasonalDash.SetReceiveItem(1);
        // Both counts get 28, so the popup finds no newly cleared levels between the last look and
        // now.
        SeasonalDash.ClearedLevelCount = SeasonalDash.PrevClearedLevelCount = 28;
        return null;
    }, Christmas);

    [Screen("dash-start")]
    internal void DashStart() =>
        Show(nameof(SeasonalDashPopup),
            static () => new SeasonalDashPopupParam(SeasonalDashPopupEnterType.START, SeasonalDash.Season, false), Christmas);

    [Screen("dash-help")]
    internal void DashHelp() => Show(SeasonalDashKit.TutorialPopup, date: Christmas);

    [Screen("dash-gift")]
    internal void DashGift() => Show(nameof(SeasonalDashRewardPopup), static () => 3, Christmas);

    [Screen("dash-next")]
    internal void DashNext() => Show(nameof(SeasonalDashNextRewardPopup), static () => 2, Christmas);

    [Screen("collect-start")]
    internal void CollectStart() => Show(nameof(CollectEventEnterPopup));

    [Screen("collect-ladder", InAllShapes = true)]
    internal void CollectLadder() =>
        Show(nameof(CollectEventPopup), static () => CollectEventManager.Instance.CollectPoint = 12, Weekend, seconds: 4);

    [Screen("collect-gain")]
    internal void CollectGain() => Show(nameof(CollectEventGainPopup), static () =>
    {
        // Sets the points and the count for the bubble animation to the same 42, before the popup
        // reads them.
        CollectEventManager.Instance.CollectPoint = CollectEventManager.orangeBubbleAnimCount = 42;
        return new CollectEventGainPopup.Param();
    }, seconds: .6f);

    [Screen("lucky-box", InAllShapes = true)]
    internal void Boxes() => Show(nameof(LuckyBoxPopup), static () => new LuckyBoxPopup.Param(How.ICON_TOUCH, false));

    [Screen("lucky-box-help")]
    internal void BoxHelp() => Show(nameof(LuckyBoxTutorialPopup));

    [Screen("lucky-box-chances")]
    internal void Chances() => Show(nameof(LuckyBoxProbabilityPopup));

    [Screen("lucky-box-prompt")]
    internal void Prompt() => Show(nameof(LuckyBoxNotiPromptPopup));

    [Screen("season-themes")]
    internal void Themes()
    {
        Begin(new() { Level = 35 });
        var canvas = new GameObject("Themes").transform.CanvasBelow();
        // A high order, to lie above what the started game already shows.
        canvas.Order = 500;
        var sheet = canvas.Rect("Sheet").Fill().Add<Image>().Tinted(Pal.Cream).Grid(5, 140, 176, spacing: 2);
        foreach (var scene in SeasonPassLook.Scenes.Values.Prepend(SeasonPassLook.Look.Scene))
            sheet.Rect(scene).SceneWindow(scene, 720, 420).Scaled(.19f);
        foreach (var season in SeasonHelper.ManagedSeasons.Select(SeasonHelper.GetSeasonalData)
            .Where(static data => data?.themeData is not null))
            sheet.Icon(season!.bannerSpriteName, 140);
        Frame(2);
    }

    /// <summary>
    /// Both progress values get the same number, so the pass sees no gain since it last checked.
    /// The free reward at 3 is marked as taken only above 6 keys: yes for 10, no for 1.
    /// </summary>
    static SeasonPassPopup.Param AtKeys(int keys)
    {
        SeasonPass.UserData.progress = SeasonPass.UserData.lastCheckedProgress = keys;
        SeasonPass.UserData.SetFreeReward(3, keys > 6);
        return new();
    }

    /// <summary>
    /// Leaves the quests in a mixed state. Stage 0 is cleared and all its slots are claimed; in
    /// stage 1 three slots are cleared and two claimed, so one is left with its reward waiting.
    /// Each claim follows the clearing it depends on. It returns null because the popup takes no
    /// parameter, and it needs an active season on the date that was begun.
    /// </summary>
    static object? HalfDone()
    {
        DailyQuestManager.CheatClearStage(0);
        DailyQuestManager.SetShownUnlockGroup(1);
        foreach (var slot in DailyQuestManager.GetActiveSeasonSO()!.slots)
            DailyQuestManager.ClaimSlotReward(slot.slotIndex, 0);
        foreach (var order in (int[])[0, 1, 4])
            DailyQuestManager.CheatClearSlot(order, 1);
        DailyQuestManager.ClaimSlotReward(1, 1);
        DailyQuestManager.ClaimSlotReward(4, 1);
        DailyQuestManager.ClaimMilestoneReward(0);
        return null;
    }

    /// <summary>
    /// The parameter comes as a function because it must run after Begin: made earlier, it would
    /// change or read the state of a game that hasn't started. Without one the popup gets null.
    /// </summary>
    void Show(string popup, Func<object?>? param = null, string date = Weekday, float seconds = 3)
    {
        Begin(new() { Level = 113, Date = date });
        Scene.ShowPopup(popup, param?.Invoke());
        Seconds(seconds);
    }
}
