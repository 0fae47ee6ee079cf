using System.Reflection;

namespace Orbolo;

/// <summary>Compiles the screens on another thread, so that their first opening is as quick as the later ones.</summary>
public static class WarmUp
{
    const int MostOfSteps = 8000, MostOfPopups = 30000, MostOfAll = 100000;

    /// <summary>Every popup passes through these.</summary>
    static readonly Type[] steps =
        [typeof(PopupUtility), typeof(UIBlocker), typeof(PopupPlanRunner), typeof(OutcomePopupSource), typeof(ForcePopupManager)];

    /// <summary>What the lobby's buttons open, the largest first.</summary>
    static readonly Type[] lobbyPopups =
    [
        typeof(StorePopupHandler), typeof(DailyQuestMainPopup), typeof(SeasonPassPopup), typeof(Merge.MergePopup), typeof(GemDigPopup),
        typeof(SeasonalDashProgressPopupHandler), typeof(TidyMart.TidyMartPopup), typeof(CollectEvent.CollectEventPopup),
        typeof(LuckyBox.LuckyBoxPopup), typeof(BundlePopup), typeof(BlastMineMainPopup), typeof(RewardAnimationPopup),
        typeof(CollectionPackRewardPopup), typeof(CollectionPackRevealPopup), typeof(ProfileManager), typeof(PushTexts),
    ];

    /// <summary>The most seen go first.</summary>
    static readonly Type[] levelPopups =
    [
        typeof(ReadyPopup), typeof(LevelEntryPopup), typeof(PlaySceneHandler), typeof(PuzzleCtrl), typeof(ClearPopupHandler),
        typeof(ContinuePopupHandler), typeof(ContinueBannerHandler), typeof(DontGiveUpBanner), typeof(WeekendSaleBanner), typeof(PremiumPassBanner),
        typeof(GoldenChallengeBanner), typeof(FailPopupHandler), typeof(DoubleTagHandler), typeof(RewardChestNewPopup), typeof(ChestTemplates),
        typeof(RewardKit), typeof(BlastMinePopupBanner), typeof(WeeklyDerbyClearBanner),
    ];

    /// <summary>Waits for the first page, so that the start has all cores.</summary>
    [SkipExecTimeCheck]
    public static async Task RunAfterStartAsync()
    {
        await Wait.Until(static () => Scene.IsInLevelScene || Scene.IsInPlayScene);
        SimpleSound.OpenEffectsAsync("Sound").Forget();
        await Task.Run(Run);
    }

    [SkipExecTimeCheck, NonTryCatchable]
    public static void Run()
    {
        Precompiler.Compile(steps, MostOfSteps, LearnRecord, isThorough: true);
        Parallel.Invoke(
            static () => Precompiler.Compile(lobbyPopups, MostOfPopups, LearnRecord, isThorough: true),
            static () => Precompiler.Compile(levelPopups, MostOfPopups, LearnRecord, isThorough: true));
        var screens = typeof(WarmUp).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(BasePopupHandler)) || type.IsSubclassOf(typeof(PageHandler)));
        Precompiler.Compile(screens.Union(Templates.All.Select(static template => template.Builder)), MostOfAll, LearnRecord);
    }

    /// <summary>Who reads a record finds its class known.</summary>
    [NonTryCatchable]
    static void LearnRecord(MethodBase method)
    {
        if (method.DeclaringType == typeof(Json) && method.IsGenericMethod)
            Json.Learn(method.GetGenericArguments()[0]);
    }
}
