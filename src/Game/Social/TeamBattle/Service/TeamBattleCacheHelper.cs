/*
 * Remembers the last good replies of the battle's service in two static fields and keeps them,
 * under a string key, in one encrypted file. The connector fills the fields as replies succeed,
 * and Save copies them into the record of its key; Load returns a record and leaves the fields
 * alone. Save and Delete read the whole dictionary, alter one key and write the dictionary back.
 * The listener, added at startup when the config allows it, calls Save when the focus goes.
 */
using System.Security.Cryptography;
using Newtonsoft.Json;
using ZelqPlatform.Marquel;

namespace ZelqPlatform.ZoziDedude.Cache;

public sealed class TeamBattleCachedData(string key)
{
    public string Key = key;
    public GetOngoingResponse OngoingResponse = new();
    public ClickBattleResponse ClickBattleResponse = new();
}

/// <summary>The last good replies of the battle's service, and an encrypted file that keeps them by key.</summary>
public static class TeamBattleCacheHelper
{
    const string SaveFilePath = "zelqplatform/caches/teambattle" + EncryptedFile.Extension, DefaultSaveKey = "battle";

    /// <summary>The file's one entry, which holds the records of all keys.</summary>
    const string Entry = "records";

    public static GetOngoingResponse LastCachedOngoingResponse = new();
    public static ClickBattleResponse LastCachedClickBattleResponse = new();

    static string EncryptionPassword => Configuration.Get("TeamBattleCachePassword", "");
    /// <summary>
    /// Built on first use, so the password is read from the configuration once and a later change
    /// to it has no effect in this run.
    /// </summary>
    static EncryptedFile Setting => field ??= new(SaveFilePath, EncryptionPassword);

    public static int Save(string? key = null)
    {
        key = OrDefault(key);
        var records = ReadRecords(onDamage: null);
        // Both replies go into the record together, so a key saved before is replaced as a whole.
        // A null or empty key has become "battle" by now.
        records[key] = new(key) { OngoingResponse = LastCachedOngoingResponse, ClickBattleResponse = LastCachedClickBattleResponse };
        Setting.Write(Entry, Json.Default.Write(records));
        return ZelqConstants.Success;
    }

    /// <summary>A record with empty replies when none was saved.</summary>
    public static TeamBattleCachedData Load(string? key = null) =>
        ReadRecords(static problem => Assertion.Check(false, "TeamBattleCacheHelper::Load exception: " + problem))
            .GetValueOrDefault(OrDefault(key)) ?? new(OrDefault(key));

    public static int Delete(string? key = null)
    {
        var records = ReadRecords(onDamage: null);
        // Remove gives false for an unknown key, and the file is then left unwritten.
        if (records.Remove(OrDefault(key)))
            Setting.Write(Entry, Json.Default.Write(records));
        return ZelqConstants.Success;
    }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void RuntimeInitializeOnLoad()
    {
        if (ZoziDedudeConfig.UseAutoSaveCache)
            ApplicationEventHelper.AddListener(new TeamBattleCacheApplicationEventListener(0));
    }

    static string OrDefault(string? key) => string.IsNullOrEmpty(key) ? DefaultSaveKey : key;

    /// <summary>A damaged file holds none.</summary>
    [NonTryCatchable]
    static Dictionary<string, TeamBattleCachedData> ReadRecords(Action<string>? onDamage)
    {
        try
        {
            // A missing file, or JSON that reads as null, gives an empty dictionary, so callers
            // need no null test.
            return (Setting.Exists ? Json.Default.Read<Dictionary<string, TeamBattleCachedData>>(Setting.Read(Entry) ?? "") : null) ?? [];
        }
        catch (Exception exception) when (exception is IOException or FormatException or CryptographicException or JsonException)
        {
            onDamage?.Invoke(exception.Message);
            return [];
        }
    }
}

/// <summary>Saves the cache when the game loses the focus.</summary>
public sealed class TeamBattleCacheApplicationEventListener(int order) : IApplicationEventListener
{
    const float SaveInterval = 2;

    double _lastSaveTime;

    public int callbackOrder => order;

    public void HandleAppFocus(bool focused)
    {
        var now = Time.Real;
        // Gaining the focus saves nothing. After a save at 10.0 a loss at 11.5 is skipped, and one
        // at 12.0 saves again.
        if (focused || now - _lastSaveTime < SaveInterval)
            return;
        TeamBattleCacheHelper.Save();
        _lastSaveTime = now;
        ZelqLogger.Log("TeamBattleCacheApplicationEventListener::OnApplicationPause save all data");
    }
}
