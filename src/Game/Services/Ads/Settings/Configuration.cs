/*
 * Reads the game's ad table from JSON and answers questions about it. GetConfig loads the text for
 * the current store, LoadFromJson fills a new Configuration from it, first the ad units by
 * ReadOrder and then the general values by ReadSettings, and UpdateZoneList adds the zones at the
 * end. Because the units come first, a unit of the wrong shape leaves the general values at their
 * defaults. Validate is a separate check that the caller has to ask for; loading doesn't run it.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using AdType = ZelqPlatform.Promotion.AdManager.AdType;

namespace ZelqPlatform.Promotion.Settings;

/// <summary>One ad unit.</summary>
public sealed class Order
{
    public string adNetwork;
    public AdType adType;
    public string primaryKey;

    /// <summary>Taken instead on devices with little memory, unless it is empty.</summary>
    public string lowMemoryKey;
    public string[] placementID;
    public string? label;

    public Order(string network, string type, string[] pids, string key, string lowMemoryKey)
    {
        Assertion.Check(network is not null, "Order network is null");
        Assertion.Check(type is not null, "Order type is null");
        Assertion.Check(pids is not null, "Order pids is null");
        Assertion.Check(key is not null, "Order key is null");
        adNetwork = network!;
        // Enum.Parse matches the case exactly and throws ArgumentException for a name that AdType
        // lacks; LoadFromJson doesn't catch that, so it reaches the caller.
        adType = Enum.Parse<AdType>(type!);
        placementID = pids!;
        primaryKey = key!;
        this.lowMemoryKey = lowMemoryKey;
    }
}

/// <summary>Which ads the game has: the table "adconfig." of its store.</summary>
public sealed partial class Configuration
{
    const string TAG = "Configuration";

    public string? mediation = "", mediationKey = "";
    public AdSize bannerSize;
    public List<Order> order = [];

    /// <summary>
    /// Null while no VIDEO unit has given a readable limit; RewardDailyLimitSetting then keeps the
    /// number it has.
    /// </summary>
    internal int? RewardDailyLimit { get; set; }

    internal List<string> InterstitialBlockedCountries { get; set; } = [];

    static string? ResourceJson
    {
        get
        {
            var name = "adconfig." + PlatformContext.storeType.ToLabel();
            var text = DataFile.Load(name);
            if (text is null)
                ZelqLogger.LogWarning("adconfig not found - " + name);
            return text;
        }
    }

    public static Configuration? GetConfig()
    {
        var configuration = LoadFromJson(ResourceJson);
        Assertion.Check(configuration is not null, "Configurtaion is null");
        // The result isn't looked at: if no zones load, the configuration is still returned, with
        // zoneList null, and Validate reports that.
        configuration?.UpdateZoneList();
        return configuration;
    }

    /// <summary>A value of the wrong shape ends the reading, and what came before it counts; a missing one spoils it all.</summary>
    public static Configuration? LoadFromJson(string? json)
    {
        ZelqLogger.Log($"json: {json}");
        if (!JsonValidator.Validate(json))
            return null;

        var configuration = new Configuration();
        try
        {
            var root = Json.Default.Read<Dictionary<string, JToken>>(json!)!;
            // A value that is no array or object, such as null or a text, gives no configuration
            // at all, whereas an empty array gives one without units.
            if (root["order"] is not JContainer orders)
                return null;
            foreach (var entry in orders.ToObject<Dictionary<string, JToken>[]>()!)
                configuration.ReadOrder(entry);
            configuration.ReadSettings(root);
        }
        catch (JsonSerializationException exception)
        {
            WarnOf(exception);
        }
        ZelqLogger.Log($"Configuration.LoadFromJson Mediation:{configuration.mediation}, Order Count:{configuration.order.Count}, ");
        return configuration;
    }

    /// <summary>Null when there is none.</summary>
    public List<Order>? GetOrdersByFilter(AdType typeFilter, string? networkFilter = null) =>
        order.FindAll(one => one.adType == typeFilter && (networkFilter is null || one.adNetwork == networkFilter)) is { Count: > 0 } found
            ? found
            : null;

    /// <summary>"success", or what is wrong.</summary>
    public string Validate()
    {
        if (zoneList is null)
            return "Error: zoneList is null";
        if (order is null)
            return "Error: order is null";
        // Only the mediation is lowercased: with mediation Foo, a unit's network foo passes and
        // Foo is reported. Units of type NONE are exempt, and only the first stray is named.
        var network = mediation?.ToLowerInvariant();
        return order.Find(one => one.adType != AdType.NONE && one.adNetwork != network) is { } stray
            ? $"Error: Order AdType:{stray.adType}, Network:{stray.adNetwork}, Mediation:{network} "
                + "order's network must be equal to mediation!"
            : "success";
    }

    [NonTryCatchable]
    void ReadOrder(Dictionary<string, JToken> entry)
    {
        // A unit whose placementID is no array or object, such as null, is skipped without a
        // message; the key itself must be there.
        if (entry["placementID"] is not JContainer placements)
            return;
        var type = entry["adType"].ToString();
        var lowMemoryKey = entry.GetValueOrDefault(AdManager.LOW_MEMORY_CONFIG_KEY)?.ToString() ?? "";
        order.Add(new(entry["adNetwork"].ToString(), type, placements.ToObject<string[]>()!, entry["primaryKey"].ToString(), lowMemoryKey));
        // When several VIDEO units carry a limit, the last readable one wins.
        if (type == nameof(AdType.VIDEO) && entry.TryGetValue("dailyVideoViewLimit", out var limit))
            ReadDailyLimit(limit);
    }

    void ReadDailyLimit(JToken limit)
    {
        // Whatever int.Parse refuses, such as an empty text or 12.5, leaves the earlier limit, or
        // null, in place and doesn't stop the loading.
        try
        {
            RewardDailyLimit = int.Parse(limit.ToString(), CultureInfo.InvariantCulture);
        }
        catch (Exception exception)
        {
            ZelqLogger.Log("daily video view limit 값이 올바르지 않습니다. 기본값으로 설정합니다.");
            ZelqLogger.LogWarning($"error message : {exception}");
        }
    }

    [NonTryCatchable]
    void ReadSettings(Dictionary<string, JToken> root)
    {
        // Only the presence of networks is checked; its content isn't read here.
        Assertion.Check(root.ContainsKey("networks"), "AdManager.LoadFromJson adconfig should have 'networks' colume");
        mediation = TextOf(root["mediation"]);
        if (root.TryGetValue("bannerSize", out var size))
            bannerSize = Enum.Parse<AdSize>(TextOf(size)!);
        if (root.TryGetValue("mediationKey", out var key))
            mediationKey = TextOf(key);
        if (root.TryGetValue("blackCountryList", out var countries))
            InterstitialBlockedCountries = countries?.ToObject<List<string>>() ?? [];
    }

    /// <summary>
    /// Gives null for anything but a JSON string, so a number as mediationKey becomes null and not
    /// its digits.
    /// </summary>
    static string? TextOf(JToken? value) => (value as JValue)?.Value as string;

    static void WarnOf(JsonSerializationException exception) => ZelqLogger.LogWarning(
        $"AdManager.LoadFromJson JsonSerializationException : {exception.Message} on Line:{exception.LineNumber}  "
            + $"Col:{exception.LinePosition}");
}
