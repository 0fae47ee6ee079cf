/*
 * Gives the game one entrance to the games service and hides which store it runs on. The store
 * decides once which IGameCenter takes the calls. Achievement reports are checked here, and the
 * game's key is turned into the store's id through GameCenterSettings, which load at the first
 * lookup. Statistics go on only if the chosen service is also an IGameStats; otherwise the answer
 * is UnsupportedPlatform. Reports refused here still reach the callback, through
 * CompleteAchievement.
 */
using System.Diagnostics.CodeAnalysis;

namespace ZelqPlatform.GameCenter;

/// <summary>
/// The store's games service: sign-in, achievements by the game's own keys, and
/// statistics. Stores without one refuse everything.
/// </summary>
public static class Client
{
    /// <summary>
    /// One object for the whole run: the Google service holds the events that wait for the sign-in,
    /// and a second one would not know them.
    /// </summary>
    static readonly IGameCenter _instance = ApplicationUtil.IsGoogleStore ? new GooglePlayGameCenter() : new MockGameCenter();
    /// <summary>
    /// Kept once loaded. When Load gives null, the next lookup tries again.
    /// </summary>
    static GameCenterSettings? _settings;

    public static void Authenticate() => _instance.Authenticate();

    public static void ShowAchievements() => _instance.ShowAchievements();

    /// <param name="progress">From 0 to 100.</param>
    /// <param name="callback">Hears whether the service has taken it.</param>
    [FailureText("Game Center achievement progress failed: {0}")]
    public static void ReportAchievementProgress(string achievementKey, double progress, Action<bool>? callback)
    {
        // Written as a negated range so that NaN is refused too; 0 and 100 pass. Further down the
        // mock gets the game's own key, because it refuses anyway and needs no id from the
        // settings.
        if (progress is not (>= 0 and <= 100))
        {
            ZelqLogger.Log($"Game Center achievement progress is invalid: {progress}");
            CompleteAchievement(callback, isSuccess: false);
        }
        else if (_instance is MockGameCenter)
            _instance.ReportAchievementProgress(achievementKey, progress, callback);
        else if (TryGetAchievementId(achievementKey, out var id))
            _instance.ReportAchievementProgress(id, progress, callback);
        else
            CompleteAchievement(callback, isSuccess: false);
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord), FailureText("Game Stats event recording failed: {0}")]
    public static GameStatsRecordResult RecordGameStatsEvent(GameStatsEvent? gameStatsEvent)
    {
        if (gameStatsEvent is null)
            ZelqLogger.LogWarning("Game Stats event is null.");
        // A null event makes the left side null, which is not true either, so it ends as
        // InvalidEvent like a progress event without its progress.
        if (gameStatsEvent?.IsValid() != true)
            return GameStatsRecordResult.InvalidEvent;
        return _instance is IGameStats stats ? stats.RecordGameStatsEvent(gameStatsEvent) : RefuseStats();
    }

    /// <summary>
    /// Takes the bare number: the service builds the event itself, so the check of
    /// RecordGameStatsEvent isn't passed here.
    /// </summary>
    [FailureValue(GameStatsRecordResult.FailedToRecord), FailureText("Game Stats progress recording failed: {0}")]
    public static GameStatsRecordResult RecordGameStatsProgress(long currentProgress) =>
        _instance is IGameStats stats ? stats.RecordGameStatsProgress(currentProgress) : RefuseStats();

    /// <summary>A callback that fails is only logged, under the name of who answers.</summary>
    internal static void CompleteAchievement(Action<bool>? callback, bool isSuccess, string service = "Game Center")
    {
        // The callback is the caller's code and may run inside an answer of the service, so an
        // exception that Boundary.Stops accepts ends here.
        try
        {
            callback?.Invoke(isSuccess);
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            ZelqLogger.LogWarning($"{service} achievement callback failed: {exception}");
        }
    }

    static GameStatsRecordResult RefuseStats()
    {
        ZelqLogger.Log("Game Stats is not supported on the current platform or store.");
        return GameStatsRecordResult.UnsupportedPlatform;
    }

    [FailureText("Game Center achievement ID resolution failed: {0}")]
    static bool TryGetAchievementId(string achievementKey, [NotNullWhen(true)] out string? achievementId)
    {
        GameCenterAchievementSettings? entry = null;
        // If no settings load, the lookup is skipped and entry keeps the null it was given above.
        // isKnown is needed only to tell an unknown key from a known one with a blank id in the
        // warning.
        var isKnown = (_settings ??= GameCenterSettings.Load())?.TryGetAchievement(achievementKey, out entry) == true;
        achievementId = entry?.GooglePlayId;
        if (!string.IsNullOrWhiteSpace(achievementId))
            return true;
        ZelqLogger.LogWarning(
            _settings is null ? "Game Center settings not found: " + GameCenterSettings.ResourcePath
            : isKnown ? "Game Center platform achievement ID is empty: " + achievementKey
            : "Game Center achievement key not found: " + achievementKey);
        return false;
    }
}

/// <summary>The stores' ids of the achievements.</summary>
public sealed class GameCenterSettings
{
    public const string ResourcePath = "ZelqPlatform/GameCenter/GameCenterSettings";

    /// <summary>
    /// Both the array and its entries may be null; buildAchievementMap passes over them.
    /// </summary>
    public GameCenterAchievementSettings?[] _achievements = [];

    /// <summary>
    /// Built at the first lookup; changes to the array after that are not seen.
    /// </summary>
    Dictionary<string, GameCenterAchievementSettings>? _achievementMap;

    [FailureText("Game Center settings load failed: {0}")]
    public static GameCenterSettings? Load() =>
        DataFile.Load(ResourcePath) is { } text ? Json.Default.Read<GameCenterSettings>(text) : null;

    /// <summary>The case of a key doesn't matter; of two equal ones the first counts.</summary>
    [FailureText("Game Center achievement lookup failed: {0}")]
    public bool TryGetAchievement(string? achievementKey, out GameCenterAchievementSettings? achievement) =>
        (_achievementMap ??= buildAchievementMap()).TryGetValue(achievementKey ?? "", out achievement);

    [NonTryCatchable]
    Dictionary<string, GameCenterAchievementSettings> buildAchievementMap()
    {
        var map = new Dictionary<string, GameCenterAchievementSettings>(StringComparer.OrdinalIgnoreCase);
        // Entries with a blank key are left out without a word. With "Win" and then "win", TryAdd
        // refuses the second, which is logged, and both spellings find the first.
        foreach (var entry in _achievements ?? [])
            if (!string.IsNullOrWhiteSpace(entry?.Key) && !map.TryAdd(entry.Key, entry))
                ZelqLogger.LogWarning("Duplicate Game Center achievement key ignored: " + entry.Key);
        return map;
    }
}

public sealed record GameCenterAchievementSettings(string _key, string? _googlePlayId, string? _appleGameCenterId)
{
    public string Key => _key;

    public string? GooglePlayId => _googlePlayId;

    public string? AppleGameCenterId => _appleGameCenterId;
}
