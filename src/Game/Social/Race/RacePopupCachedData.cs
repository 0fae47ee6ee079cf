/*
 * Holds the last shown standings twice: as an array in memory and as JSON text under one
 * preferences key. LoadCacheLeaderBoardData fills the array from the text, and
 * UpdateCacheLeaderBoardData writes new text and then loads it. The array is null before the first
 * load and after removal, but empty after a load that found nothing or failed.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The standings as the race's popup last showed them, from which its racers move on.</summary>
public sealed class RacePopupCachedData(string raceKeyString, bool useRaceKeySuffix)
{
    const string BaseKey = "KEY_CACHE_LEADERBOARD_DATA";

    readonly string playerPrefsKey = GetKey(raceKeyString, useRaceKeySuffix);

    public VantrelRaceItemData[]? CachedLeaderboardData { get; private set; }

    [FailureValue(Neutral.Empty)]
    public static string GetKey(string? raceKeyString, bool useRaceKeySuffix)
    {
        // CheckAssert gives true when the condition fails, hence the return inside the if.
        if (DebugWrapper.CheckAssert(
            !string.IsNullOrEmpty(raceKeyString), static () => "RaceCachedData.GetKey::raceKeyString is null or empty"))
            return "";
        // With the suffix and the key "orbolo-star-race" this gives
        // "KEY_CACHE_LEADERBOARD_DATA_orbolo-star-race".
        return useRaceKeySuffix ? $"{BaseKey}_{raceKeyString}" : BaseKey;
    }

    public ZelqResult LoadCacheLeaderBoardData()
    {
        // Emptied first, so that a missing key or unreadable text leaves no older standings
        // behind.
        CachedLeaderboardData = [];
        // A missing key only means that nothing was stored yet, so it counts as success. A key
        // with empty text is a failure.
        if (!Preferences.Has(playerPrefsKey))
            return ZelqResult.Success;
        if (Preferences.GetText(playerPrefsKey) is not { Length: > 0 } text)
        {
            DebugWrapper.LogWarning($"RaceCachedData.LoadCacheLeaderBoardData::{playerPrefsKey}/ value is null");
            return ZelqResult.Failure;
        }
        try
        {
            CachedLeaderboardData = Json.Maps.Read<VantrelRaceItemData[]>(text);
            return ZelqResult.Success;
        }
        catch (JsonException exception)
        {
            DebugWrapper.LogError(
                $"RaceCachedData.LoadCacheLeaderBoardData::{playerPrefsKey}/ JSON deserialization failed : {exception.Message}");
            return ZelqResult.Failure;
        }
    }

    /// <summary>In memory only.</summary>
    public ZelqResult SetCacheLeaderBoardData(VantrelRaceItemData[]? entries)
    {
        // Keeps the caller's own array, so later changes to its racers show here too.
        CachedLeaderboardData = entries;
        return ZelqResult.Success;
    }

    public ZelqResult UpdateCacheLeaderBoardData(LeaderboardData? leaderboardData)
    {
        var place = $"RaceCachedData.UpdateCacheLeaderBoardData::{playerPrefsKey}/";
        if (DebugWrapper.CheckAssert(leaderboardData is not null, () => $"{place} leaderboardData is null"))
            return ZelqResult.Failure;
        try
        {
            // Each entry has to be a VantrelRaceItemData. Cast throws on another type, and the
            // catch below takes only JsonException.
            Preferences.SetText(playerPrefsKey, Json.Default.Write(leaderboardData.itemDatas.Cast<VantrelRaceItemData>().ToList()));
        }
        catch (JsonException exception)
        {
            DebugWrapper.LogWarning($"{place} JSON serialization failed : {exception.Message}");
            return ZelqResult.Failure;
        }
        Preferences.Save();
        // Reading the text back gives new racer objects, so later changes to the live leaderboard
        // don't move the cached standings.
        LoadCacheLeaderBoardData();
        return ZelqResult.Success;
    }

    public ZelqResult RemoveCacheLeaderBoardData()
    {
        Preferences.Delete(playerPrefsKey);
        Preferences.Save();
        CachedLeaderboardData = null;
        return ZelqResult.Success;
    }
}
