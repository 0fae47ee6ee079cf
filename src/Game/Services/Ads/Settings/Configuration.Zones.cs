/*
 * Holds the places at which an interstitial may show, and decides which list of them counts.
 * UpdateZoneList tries the server's stored list, then the saved copy of the shipped zones, then
 * the data files; each text passes through TryTake, which replaces zoneList only if at least one
 * zone can be read. A new list from the server enters by ApplyRemoteZones, which stores it for
 * later starts. After each successful change ZoneUpdaters tells its listeners, and
 * GetZoneByCondition answers from zoneList.
 */
using Newtonsoft.Json;

namespace ZelqPlatform.Promotion.Settings;

/// <summary>A place at which an interstitial may be shown.</summary>
public sealed class InterstitialZone
{
    public enum WHEN { NONE = 0, IN = 1, OUT = 2 }

    public string? Name;
    public WHEN When;

    /// <summary>Seconds that must have passed since the last ad.</summary>
    public int Interval;

    public bool IsStatusMatch(string condition, WHEN when) => Name == condition && When == when;

    public override string ToString() => $"Zone ({Name}) When ({When}) Interval ({Interval})";
}

/// <summary>Zones as the member of an object.</summary>
public sealed class InterstitialZoneList
{
    public InterstitialZone[] list = [];
}

/// <summary>Lets the shipped zones differ by country and by the variant of a test.</summary>
public static class RuntimeAdConfig
{
    public static bool IsInterstitialVariantEnabled { get; private set; }

    public static string InterstitialTestVariant { get; private set; } = "";

    /// <summary>
    /// Affects only the names that ResourceNames gives from now on; zones already loaded stay until
    /// UpdateZoneList gets as far as the data files again.
    /// </summary>
    public static int EnableInterstitialVariantForCountry(string testVariant)
    {
        IsInterstitialVariantEnabled = true;
        InterstitialTestVariant = testVariant;
        return ZelqConstants.Success;
    }
}

/// <summary>Hears that there are other zones now.</summary>
public interface IZoneUpdater
{
    void UpdateZone();
}

public sealed class ZoneUpdaterList : BaseInterfaceList<IZoneUpdater>
{
    public int UpdateZones()
    {
        Traverse(static updater => Platform.SafeCallback(updater.UpdateZone));
        return ZelqConstants.Success;
    }
}

public sealed partial class Configuration
{
    /// <summary>
    /// Serves both as the base name of the data files and as the preference key of the saved copy.
    /// </summary>
    const string INTERSTITIAL_ZONE_KEY = "InterstitialZone";
    const string INTERSTITIAL_ZONE_REMOTE_KEY = "InterstitialZoneRemote";

    public static readonly ZoneUpdaterList ZoneUpdaters = new();

    /// <summary>
    /// Null until a first list is taken; TryTake swaps in whole lists, never an empty one.
    /// </summary>
    public List<InterstitialZone>? zoneList;

    /// <summary>Null for a text without any.</summary>
    public static List<InterstitialZone>? LoadZoneListByJson(string? json)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(json), "Configuration.LoadZoneList zonelist is null or empty!!")
            || !JsonValidator.Validate(json))
            return null;
        try
        {
            // OfType drops null entries, so [null] yields no zone and is refused just as [] is.
            var zones = Json.Default.Read<InterstitialZone?[]>(json)?.OfType<InterstitialZone>().ToList();
            return Assertion.Fails(zones is { Count: > 0 }, "Configuration.LoadZoneList zone is null or empty!!") ? null : zones;
        }
        catch (JsonSerializationException exception)
        {
            WarnOf(exception);
            return null;
        }
    }

    public InterstitialZone? GetZoneByCondition(string zone, bool isEnter)
    {
        var when = isEnter ? InterstitialZone.WHEN.IN : InterstitialZone.WHEN.OUT;
        ZelqLogger.Log($"Configuration.GetZoneByCondition {zone}, {when}");
        // Needs a loaded list. The first match in list order wins, and since only IN or OUT is
        // asked for, a zone with NONE is never found here.
        return zoneList!.Find(one => one.IsStatusMatch(zone, when));
    }

    public bool IsMatchCondition(string zoneName, bool isEnter) => GetZoneByCondition(zoneName, isEnter) is not null;

    /// <summary>They hold until an empty list takes them back, also over updates.</summary>
    internal int ApplyRemoteZones(List<InterstitialZone>? zones)
    {
        if (zones is null)
            return ZelqConstants.Fail;
        if (zones.Count == 0)
        {
            ForgetRemoteZones();
            return UpdateZoneList();
        }

        // Reading the text back through TryTake before storing it means that only a list that
        // loads is kept; on failure zoneList and the stored text stay as they were.
        var text = Json.Default.Write(zones);
        if (!TryTake(text))
            return ZelqConstants.Fail;
        Preferences.SetText(INTERSTITIAL_ZONE_REMOTE_KEY, text);
        Preferences.Save();
        return ZoneUpdaters.UpdateZones();
    }

    /// <summary>The server's zones, else the copy of the shipped ones while the version is the same, else those.</summary>
    int UpdateZoneList()
    {
        if (Preferences.Has(INTERSTITIAL_ZONE_REMOTE_KEY))
        {
            if (UpdateZoneListByPrefs(INTERSTITIAL_ZONE_REMOTE_KEY))
                return ZoneUpdaters.UpdateZones();
            ForgetRemoteZones();
        }
        // After a version change the copy is passed over, so that newly shipped zones are read and
        // replace it; the server's zones above survive the change.
        var hasCopy = Preferences.Has(INTERSTITIAL_ZONE_KEY) && !Profile.IsVersionChanged;
        return hasCopy && UpdateZoneListByPrefs() || UpdateZoneListByResource() ? ZoneUpdaters.UpdateZones() : ZelqConstants.Fail;
    }

    bool UpdateZoneListByPrefs(string key = INTERSTITIAL_ZONE_KEY) => TryTake(Preferences.GetText(key));

    bool UpdateZoneListByResource()
    {
        // Select is lazy, so files are loaded only until one is found. If its text holds no zones,
        // no further name is tried.
        var text = ResourceNames().Select(DataFile.Load).FirstOrDefault(found => found is not null);
        if (Assertion.Fails(text is not null, $"{TAG} :: UpdateZoneListByResource : InterstitialZone is null")
            || Assertion.Fails(TryTake(text), "Configuration.LoadZoneList zonelist Load done and empty!!"))
            return false;
        Preferences.SetText(INTERSTITIAL_ZONE_KEY, text);
        return true;
    }

    static string[] ResourceNames()
    {
        if (!RuntimeAdConfig.IsInterstitialVariantEnabled)
            return [INTERSTITIAL_ZONE_KEY];

        var locale = NativeInterface.GetCurrentLocaleID();
        if (string.IsNullOrEmpty(locale))
            ZelqLogger.LogWarning($"{TAG} :: the device names no country, so its zones are the general ones");
        var local = INTERSTITIAL_ZONE_KEY + Suffix(locale);
        // From the narrowest to the most general: locale KR with variant B gives
        // InterstitialZone_KR_B, InterstitialZone_KR, InterstitialZone. An empty part leaves out
        // its underscore too.
        return [local + Suffix(RuntimeAdConfig.InterstitialTestVariant), local, INTERSTITIAL_ZONE_KEY];

        static string Suffix(string? part) => string.IsNullOrEmpty(part) ? "" : "_" + part;
    }

    bool TryTake(string text)
    {
        if (LoadZoneListByJson(text) is not { } zones)
            return false;
        zoneList = zones;
        return true;
    }

    static void ForgetRemoteZones()
    {
        Preferences.Delete(INTERSTITIAL_ZONE_REMOTE_KEY);
        Preferences.Save();
    }
}
