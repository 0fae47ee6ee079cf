namespace ZelqPlatform.GameCenter;

/// <summary>The store's games service: sign-in, achievements by the game's own keys, and statistics. Stores without one refuse everything.</summary>
public static class Client
{
    static readonly GooglePlayGameCenter? _instance = ApplicationUtil.IsGoogleStore ? new() : null;

    static GameCenterSettings? _settings;

    public static void Authenticate() => _instance?.Authenticate();

    public static void ShowAchievements() => _instance?.ShowAchievements();

    /// <param name="progress">From 0 to 100.</param>
    /// <param name="callback">Hears whether the service has taken it.</param>
    public static void ReportAchievementProgress(string achievementKey, double progress, Action<bool>? callback)
    {
        var isValid = progress is >= 0 and <= 100;
        if (!isValid)
            ZelqLogger.Log($"Game Center achievement progress is invalid: {progress}");
        if (isValid && _instance is not null && FindAchievementId(achievementKey) is { } id)
            _instance.ReportAchievementProgress(id, progress, callback);
        else
            callback?.Invoke(false);
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord)]
    public static GameStatsRecordResult RecordGameStatsEvent(GameStatsEvent? gameStatsEvent)
    {
        if (gameStatsEvent is null)
            ZelqLogger.LogWarning("Game Stats event is null.");
        if (gameStatsEvent?.IsValid() != true)
            return GameStatsRecordResult.InvalidEvent;
        if (_instance is not null)
            return _instance.RecordGameStatsEvent(gameStatsEvent);
        ZelqLogger.Log("Game Stats is not supported on the current platform or store.");
        return GameStatsRecordResult.UnsupportedPlatform;
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord)]
    public static GameStatsRecordResult RecordGameStatsProgress(long currentProgress) => RecordGameStatsEvent(
        new GameStatsEvent.Builder(GameStatsEvent.ProgressUpdateEventName).AddProperty(GameStatsEvent.CurrentProgressPropertyName, currentProgress).Build());

    static string? FindAchievementId(string achievementKey)
    {
        var entry = (_settings ??= GameCenterSettings.Load())?.Find(achievementKey);
        if (!string.IsNullOrWhiteSpace(entry?._googlePlayId))
            return entry._googlePlayId;
        ZelqLogger.LogWarning(
            _settings is null ? "Game Center settings not found: " + GameCenterSettings.ResourcePath
            : entry is null ? "Game Center achievement key not found: " + achievementKey
            : "Game Center platform achievement ID is empty: " + achievementKey);
        return null;
    }
}

/// <summary>The stores' ids of the achievements.</summary>
public sealed class GameCenterSettings
{
    public const string ResourcePath = "ZelqPlatform/GameCenter/GameCenterSettings";

    public GameCenterAchievementSettings?[] _achievements = [];

    public static GameCenterSettings? Load() => Json.Default.TryRead<GameCenterSettings>(DataFile.Load(ResourcePath), out var settings) ? settings : null;

    /// <summary>The case of a key doesn't matter; of two equal ones the first counts.</summary>
    public GameCenterAchievementSettings? Find(string key) =>
        _achievements.FirstOrDefault(entry => entry is not null && string.Equals(entry._key, key, StringComparison.OrdinalIgnoreCase));
}

public sealed record GameCenterAchievementSettings(string _key, string? _googlePlayId, string? _appleGameCenterId);
