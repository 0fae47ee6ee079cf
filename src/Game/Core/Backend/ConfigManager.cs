namespace ZelqPlatform.KestromConfig;

/// <summary>Gives each back-end client its entry of the table "kestrom.configuration".</summary>
public static class ConfigManager
{
    const string ResourceName = "kestrom.configuration";

    static Config? _config;

    /// <summary>The clients take their entry of the other environment.</summary>
    public static Action<Environment>? OnChangeTargetEnvironment;

    /// <summary>Read until it succeeds once, then kept.</summary>
    static Config? Config => _config ??= Load();

    static Config? Load()
    {
        var text = ServerAddress.FillIn(DataFile.Load(ResourceName));
        if (text is null)
            ZelqLogger.LogWarning($"kestrom.configuration not found - {ResourceName}");
        return JsonValidator.Validate(text) ? JsonConverter.Deserialize<Config>(text!) : null;
    }

    /// <summary>What the build's table names. Writing it only moves the clients to another environment.</summary>
    public static Environment TargetEnvironment
    {
        get => EnvironmentsString.ToEnv(Config?.TargetEnv);
        set => OnChangeTargetEnvironment?.Invoke(value);
    }

    public static string[]? TargetServices => Config?.GetConfigKeys(TargetEnvironment);

    public static T? GetConfig<T>(string key) => GetConfig<T>(TargetEnvironment, key);

    public static T? GetConfig<T>(Environment environment, string key)
    {
        if (Config is { } config)
            return config.GetConfig<T>(environment, key);
        ZelqLogger.LogError($"There is no {ResourceName} to take \"{key}\" from.");
        return default;
    }
}
