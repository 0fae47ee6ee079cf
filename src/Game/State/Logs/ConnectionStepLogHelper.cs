using System.Globalization;

namespace Orbolo;

/// <summary>Follows the first steps of a new player, one event a step. For everybody else nothing is sent.</summary>
public static class ConnectionStepLogHelper
{
    const int LevelsOfANewPlayer = 21;

    /// <summary>The number of the next step in this run.</summary>
    static int connectionLogCount = 1;
    static int lastPlayLevel;

    /// <summary>Still on the version that was installed first.</summary>
    public static bool isNewUser => CheckIfNewUser();

    public static bool CheckIfNewUser() => Version.Parse(Profile.InstallVersion) == Version.Parse(Profile.CurrentVersion);

    public static ZelqResult SendSessionStart() => SendConnectionLog("session_start");
    public static ZelqResult SendLoadComplete() => SendConnectionLog("loadcompletetime");
    public static ZelqResult SendNotification() => SendConnectionLog("noti_start");
    public static ZelqResult SendTosAgreeStart() => SendConnectionLog("tos_agreed_start");
    public static ZelqResult SendTosAgreeEnd() => SendConnectionLog("tos_agreed_end");
    public static ZelqResult SendCmpEnd() => SendConnectionLog("cmp_end");
    public static ZelqResult SendAttEnd() => SendConnectionLog("att_end");
    public static ZelqResult SendEnterMainScene(int levelIndex) =>
        SendConnectionLog(levelIndex == 0 ? "enter_main" : $"enter_main_{levelIndex}");
    public static ZelqResult SendLeaveMainScene() => SendConnectionLog("leave_main");
    public static ZelqResult SendEnterShop() => SendConnectionLog("enter_shop");
    public static ZelqResult SendLeaveShop() => SendConnectionLog("leave_shop");

    public static ZelqResult SendEnterLevel(int levelIndex)
    {
        var result = SendConnectionLog($"enter_lv_{levelIndex}");
        lastPlayLevel = levelIndex;
        return result;
    }

    public static ZelqResult SendClearLevel(int levelIndex) => SendConnectionLog($"clear_lv_{levelIndex}");
    public static ZelqResult SendFailLevel(int levelIndex) => SendConnectionLog($"fail_lv_{levelIndex}");
    public static ZelqResult SendPlaySceneTutorial(int level, int tutorialStep) => SendConnectionLog($"tuto_{level}_{tutorialStep}");
    public static ZelqResult SendInterstitialStart() => SendConnectionLog($"$interstitial_start_{lastPlayLevel}");
    public static ZelqResult SendInterstitialEnd() => SendConnectionLog($"$interstitial_end_{lastPlayLevel}");

    [FailureValue(Neutral.Zero)]
    public static ZelqResult SendConnectionLog(string stepName)
    {
        if (PlayerInfo.HighestClearedLevelNumber >= LevelsOfANewPlayer || !CheckIfNewUser())
            return ZelqResult.Success;
        LogHelper.AnalyticsLog("connection_step", stepName, ((float)Time.Real).ToString(CultureInfo.InvariantCulture),
            connectionLogCount.ToString(CultureInfo.InvariantCulture), Profile.AccumSessionCount + 1);
        connectionLogCount++;
        return ZelqResult.Success;
    }
}
