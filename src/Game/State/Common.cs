namespace Orbolo;

/// <summary>Names and values that many screens share.</summary>
public static partial class Common
{
    public const string SplashSceneName = "Splash";
    public const string LoadingSceneName = "Loading";
    public const string PlaySceneName = "Play";

    public const string ITEM_COIN = "coin";
    public const string ITEM_RAINBOW = "rainbow";
    public const string ITEM_LIGHTNING = "lightning";
    public const string ITEM_BOMB = "fire";
    public const string ITEM_BEAM = "beam";

    public const string DateTimeSerializeFormat = "yyyy/MM/dd HH:mm:ss";
    public const string DateTimeSerializeFormatDayOnly = "yyMMdd";
    public const string EventInfoClaimStatus = "Claim";
    public const float ResolutionFactor = 1.125f;

    /// <summary>How many coins come for free, and the balance below which they are offered.</summary>
    public static int FREE_COIN = 10, FREE_COIN_ENABLE_COIN = 150;

    /// <summary>The grade of a level.</summary>
    public enum DifficultyType
    {
        Normal = 0,
        Hard = 1,
        SuperHard = 2,
        Count = 3,
    }

    [FailureValue("")]
    public static string HighLight(string msg, bool isHardMode) => $"<color={(isHardMode ? "#FFF600" : "#F74600")}>{msg}</color>";

    /// <summary>The clear counts: the level is new to the player, or one of the league.</summary>
    public static bool IsUnclearedOrLeague(int levelNumber, GameMode mode) =>
        mode == GameMode.League || levelNumber > PlayerInfo.HighestClearedLevelNumber;

    public static bool IsMileStoneLevel(int level) => level % 1000 == 0;

    /// <summary>A message window of the system. Where no game runs it is a line of the log, and agreed to.</summary>
    public static ZelqResult SystemAlertOnPlayMode(
        string title, string message, string positiveButton, string negativeButton, Action<bool> callback)
    {
        if (GameLoop.IsRunning)
        {
            Platform.SystemAlert(title, message, positiveButton, negativeButton, callback);
            return ZelqResult.Success;
        }
        EngineLog.Warning($"{title}: {message}");
        callback(true);
        return ZelqResult.Success;
    }
}
