namespace Orbolo;

/// <summary>Compiles the most seen popups on another thread, so that their first opening is as quick as the later ones.</summary>
public static class LevelPopupWarmUp
{
    const int MostMethods = 20000;

    static readonly Type[] screens =
    [
        typeof(ReadyPopup), typeof(LevelEntryPopup), typeof(ClearPopupHandler), typeof(ContinuePopupHandler), typeof(ContinueBannerHandler),
        typeof(DontGiveUpBanner), typeof(WeekendSaleBanner), typeof(PremiumPassBanner), typeof(GoldenChallengeBanner),
        typeof(FailPopupHandler), typeof(DoubleTagHandler), typeof(RewardChestNewPopup), typeof(ChestTemplates), typeof(RewardKit),
        typeof(BlastMinePopupBanner), typeof(WeeklyDerbyClearBanner),
    ];

    /// <summary>Waits for the first page, so that the start has all cores.</summary>
    [SkipExecTimeCheck]
    public static async Task RunAfterStartAsync()
    {
        await Wait.Until(static () => Scene.IsInLevelScene || Scene.IsInPlayScene);
        await Task.Run(Run);
    }

    [SkipExecTimeCheck, NonTryCatchable]
    public static void Run() => Precompiler.Compile(screens, MostMethods);
}
