/*
 * Hands the game's own implementations to the platform's static helpers, so that those can call
 * them without knowing their types. The work is split over startup phases: debuggers first, then
 * action events, ranking users, consent and login, then analytics senders and modules. The request
 * for a star rating is set only after the first scene. The methods share no state, and the Startup
 * attribute ties each phase's method to its moment.
 */
using ZelqPlatform.AnalyticsAppsflyer;
using ZelqPlatform.AnalyticsFirebase;
using ZelqPlatform.AnalyticsQuillon;

namespace ZelqModule.Ferrun.Generated;

/// <summary>Installs, before the first scene, what the platform's packages know only by interface.</summary>
[NonTryCatchable]
public static class RuntimeGeneratedInitializer
{
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void SubsystemRegistration()
    {
        Debugger.DebuggerInitializer = new DebuggerInitializer();
        // Debugger and ZelqLogger each get an instance of their own.
        ZelqLogger.DebuggerInitializer = new DebuggerInitializer();
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded()
    {
        // Other code looks an event up by its key and tests its type, as the survey's claim does
        // with "AEO_GETC". When that lookup finds nothing it passes over the event without an
        // error, so a line dropped from this list shows up only as missing figures.
        ActionEventManager.SetActionEvent(new ClearLevelCV30Event());
        ActionEventManager.SetActionEvent(new ContinueCV30Event());
        ActionEventManager.SetActionEvent(new GainCoinPriceCV30Event());
        ActionEventManager.SetActionEvent(new InterstitialCV30Event());
        ActionEventManager.SetActionEvent(new PlayTimeCV30Event());
        ActionEventManager.SetActionEvent(new PurchaseCV30Event());
        ActionEventManager.SetActionEvent(new SessionCV30Event());
        ActionEventManager.SetActionEvent(new UseCoinPriceCV30Event());
        ActionEventManager.SetActionEvent(new VideoCV30Event());
        ActionEventManager.SetActionEvent(new FirstDayPlayTimeEvent());
        ActionEventManager.SetActionEvent(new ClearLevelEvent());
        ActionEventManager.SetActionEvent(new Coins500PurchaseEvent());
        ActionEventManager.SetActionEvent(new ContinueEvent());
        ActionEventManager.SetActionEvent(new GainCoinPriceEvent());
        ActionEventManager.SetActionEvent(new InterstitialEvent());
        ActionEventManager.SetActionEvent(new NewHardLevelBundlePurchaseEvent());
        ActionEventManager.SetActionEvent(new PlayTimeEvent());
        ActionEventManager.SetActionEvent(new PremiumPassPurchaseEvent());
        ActionEventManager.SetActionEvent(new PurchaseEvent());
        ActionEventManager.SetActionEvent(new SessionEvent());
        ActionEventManager.SetActionEvent(new StarterBundlePurchaseEvent());
        ActionEventManager.SetActionEvent(new UseCoinPriceEvent());
        ActionEventManager.SetActionEvent(new UseItemEvent());
        ActionEventManager.SetActionEvent(new VideoEvent());
        ActionEventManager.SetActionEventConfigHelper(new FirebaseActionEventConfigHelper());
        SeasonPassGiftRequestCache.RegisterListeners();

        SetRankingUsers();

        UmpHelper.SetUmpConsent(new AdMobUmpConsent());
        TrovaneHelper.SetDuplicateLoginResolver(new DuplicateLoginResolver());
        // The settings word their sign-out question by the type of login: Facebook has its own
        // text and the rest share another. Look at OnClickDisconnect in SettingHandler when you
        // add a bridge.
        TrovaneHelper.AddLoginBridge(new FacebookLoginBridge());
        TrovaneHelper.AddLoginBridge(new GoogleLoginBridge());
    }

    /// <summary>
    /// Kept apart from the phase method that calls it, so the four ranking users can be set without
    /// registering the events and login bridges again.
    /// </summary>
    internal static void SetRankingUsers()
    {
        VantrelHelper.SetVantrelUser(new VantrelRushUser());
        VantrelHelper.SetVantrelUser(new VantrelLeagueUser());
        VantrelHelper.SetVantrelUser(new VantrelRaceUser());
        VantrelHelper.SetVantrelUser(new StarRaceUser());
    }

    [Startup(StartupPhase.BeforeSplash)]
    internal static void BeforeSplashScreen()
    {
    }

    /// <summary>The platform's start initialises the modules in this order.</summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad()
    {
        // The senders go in ahead of the modules, so they are already in place when this method
        // hands over the first module.
        AnalyticsHelper.AddSender(new AnalyticsAppsflyerSender());
        AnalyticsHelper.AddSender(new AnalyticsQuillonSender());
        AnalyticsHelper.AddSender(new AnalyticsFirebaseSender());

        Module.AddModuleContext(new AppsFlyerManager());
        Module.AddModuleContext(new PlatformContext());
        Module.AddModuleContext(new AdManager());
        Module.AddModuleContext(new TillowInstance());
    }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void AfterSceneLoad() => StarRateHelper.SetRequester(new StarRateAndroidRequester());
}
