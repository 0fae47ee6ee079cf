namespace ZelqPlatform.Core;

// What the build is made for.
public sealed partial class PlatformContext
{
    /// <summary>The stores that a build can be made for. The numbers stand in the configuration.</summary>
    public enum StoreType
    {
        None = 0,
        AppleStore = 1,
        GoogleStore = 2,
        AmazonStore = 3,
        MacAppStore = 4,
        WindowsStore = 5,
        WindowsStandAlone = 6,
        LinuxStandAlone = 7,
    }

    const string ConfigurationName = "zelqplatform.configuration";

    static ConfigurationTable? configurationTable;

    /// <summary>Read on first use. A damaged table counts as an empty one.</summary>
    public static ConfigurationTable ConfigurationTable => configurationTable ??= LoadConfigurationTable() ?? new();

    public static StoreType storeType => ConfigurationTable.storeType;

    /// <summary>The last part of the bundle id.</summary>
    public static string AppID => ConfigurationTable.bundle.Split('.')[^1];

    public string appID => AppID;

    [NonTryCatchable]
    static ConfigurationTable? LoadConfigurationTable()
    {
        if (DeserializeConfigurationTable(DataFile.Load(ConfigurationName)) is { } table)
            return table;
        EngineLog.Error($"PlatformContext.ConfigurationTable::exception: {ConfigurationName} is missing or damaged");
        return null;
    }

    public static ConfigurationTable? DeserializeConfigurationTable(string? rawText)
    {
        if (!JsonValidator.Validate(rawText))
            return null;
        var table = Json.Default.Read<ConfigurationTable>(rawText!);
        if (table is { appsflyer_sdk_token: "" })
            table.appsflyer_sdk_token = table.appsflyer_appid;
        return table;
    }
}
