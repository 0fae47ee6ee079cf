/*
 * Turns moments of play into lower-case step names and logs them under the event "funnel_log". The
 * public Send methods pass a name and a level to SendLog, which builds the step, and Send then
 * decides whether it goes out. Initialize opens that gate and sets the highest level still logged,
 * so it has to run before the first step that matters. A step held back by the gate also returns
 * Success, so the result doesn't tell a caller whether anything was logged.
 */
namespace ZelqModule.CommonLog;

/// <summary>The steps of a new player's first levels. Nothing is sent before <see cref="Initialize"/>.</summary>
public static class FunnelLogHelper
{
    /// <summary>
    /// These steps go out under their bare name, while "level_start" at level 5 becomes
    /// "level_start_5". Their level still counts for the limit in Send. The lookup is
    /// case-sensitive, so an entry must match the name given to SendLog exactly.
    /// </summary>
    static readonly HashSet<string> stepsWithoutLevel =
        ["session_start", "loading_start", "loading_end", "tos_agreed", "cmp", "att", "push_permission"];

    static bool Initiailized;
    static int LimitLevelNumber = 20;

    public static int Initialize(int limitLevelNumber)
    {
        Initiailized = true;
        LimitLevelNumber = limitLevelNumber;
        return ZelqConstants.Success;
    }

    public static int SendSessionStart(int playableLevel) => SendLog("session_start", playableLevel);
    public static int SendLoadingStart(int playableLevel) => SendLog("loading_start", playableLevel);
    public static int SendLoadingEnd(int playableLevel) => SendLog("loading_end", playableLevel);
    public static int SendTosAgree(int playableLevel) => SendLog("tos_agreed", playableLevel);
    public static int SendCmp(int playableLevel) => SendLog("cmp", playableLevel);
    public static int SendATT(int playableLevel) => SendLog("att", playableLevel);
    public static int SendPushPermission(int playableLevel) => SendLog("push_permission", playableLevel);
    public static int SendInterstitialStart(int levelNumber) => SendLog("interstitial_start", levelNumber);
    public static int SendInterstitialEnd(int levelNumber) => SendLog("interstitial_end", levelNumber);
    public static int SendLevelStart(int levelNumber) => SendLog("level_start", levelNumber);
    public static int SendLevelTutorialStart(int levelNumber, int tutorialStep) => SendLog("tutorial_start", levelNumber, tutorialStep);
    public static int SendLevelTutorialEnd(int levelNumber, int tutorialStep) => SendLog("tutorial_end", levelNumber, tutorialStep);
    public static int SendLevelClear(int levelNumber) => SendLog("level_clear", levelNumber);
    public static int SendLevelFail(int levelNumber) => SendLog("level_fail", levelNumber);
    public static int SendMainPageStart(int playableLevel) => SendLog("mainpage_start", playableLevel);
    public static int SendMainPageEnd(int playableLevel) => SendLog("mainpage_end", playableLevel);
    public static int SendPopupStart(string popupName, int playableLevel) => SendLog(popupName + "_start", playableLevel);
    public static int SendPopupEnd(string popupName, int playableLevel) => SendLog(popupName + "_end", playableLevel);

    static int SendLog(string eventName, int levelNumber) =>
        Send(stepsWithoutLevel.Contains(eventName) ? eventName : $"{eventName}_{levelNumber}", levelNumber);

    /// <summary>
    /// The set of bare names isn't consulted here: "tutorial_start" for level 2 and step 3 gives
    /// "tutorial_start_2_3".
    /// </summary>
    static int SendLog(string eventName, int levelNumber, int tutorialStep) =>
        Send($"{eventName}_{levelNumber}_{tutorialStep}", levelNumber);

    static int Send(string step, int levelNumber)
    {
        // The limit is inclusive: with a limit of 20, level 20 is logged and level 21 is not.
        if (Initiailized && levelNumber <= LimitLevelNumber)
            AnalyticsHelper.LogEvent("funnel_log", step.ToLowerInvariant());
        return ZelqConstants.Success;
    }
}
