using System.Reflection;

namespace Orbolo;

/// <summary>Compiles the screens on another thread, so that their first opening is as quick as the later ones.</summary>
public static class WarmUp
{
    const int MostMethods = 80000;

    /// <summary>The most seen go first.</summary>
    static readonly Type[] levelPopups =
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
        SimpleSound.OpenEffectsAsync("Sound").Forget();
        await Task.Run(Run);
    }

    [SkipExecTimeCheck, NonTryCatchable]
    public static void Run()
    {
        Precompiler.Compile(levelPopups, MostMethods / 4, LearnRecord);
        var screens = typeof(WarmUp).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(BasePopupHandler)) || type.IsSubclassOf(typeof(PageHandler)));
        Precompiler.Compile(screens.Union(Templates.All.Select(static template => template.Builder)), MostMethods, LearnRecord);
    }

    /// <summary>Who reads a record finds its class known.</summary>
    [NonTryCatchable]
    static void LearnRecord(MethodBase method)
    {
        if (method.DeclaringType == typeof(Json) && method.IsGenericMethod)
            Json.Learn(method.GetGenericArguments()[0]);
    }
}
