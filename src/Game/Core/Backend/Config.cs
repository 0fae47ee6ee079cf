using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.KestromConfig;

/// <summary>
/// The table of the back-end services: which environment this build talks to, and for each environment an entry a service
/// with its address and time-out.
/// </summary>
public class Config
{
    public string? TargetEnv;
    public Dictionary<string, JToken?> configs = [];

    /// <summary>The environment's entry as a record of the service; null when there is none.</summary>
    public T? GetConfig<T>(Environment environment, string key)
    {
        if (GetEnvironmentConfig(environment) is not { } block)
        {
            Assertion.Check(false, $"------- envConfig is null {EnvironmentsString.From(environment)}");
            return default;
        }
        if (!block.TryGetValue(key, out var entry))
        {
            ZelqLogger.Log($"------- not contains config key : {key}");
            return default;
        }
        if (entry is { Type: not JTokenType.Null })
            return Read<T>(entry);

        Assertion.Check(false, $"fail load config // env : {EnvironmentsString.From(environment)}, key : {key}\nThe entry is null.");
        return default;
    }

    /// <summary>The services that an environment has, in the order of the table.</summary>
    public string[]? GetConfigKeys(Environment environment)
    {
        if (GetEnvironmentConfig(environment) is { } block)
            return [.. block.Keys];
        ZelqLogger.LogWarning($"------- envConfig is null {EnvironmentsString.From(environment)}");
        return null;
    }

    protected Dictionary<string, JToken?>? GetEnvironmentConfig(Environment environment)
    {
        var name = EnvironmentsString.From(environment);
        if (configs.TryGetValue(name, out var block))
            return block is null ? null : Read<Dictionary<string, JToken?>>(block);
        ZelqLogger.LogWarning($"------- not contains env key : {name}");
        return null;
    }

    /// <summary>An entry may also be a text that holds the JSON of the entry.</summary>
    static T? Read<T>(JToken entry)
    {
        var json = entry.Type == JTokenType.String ? (string)entry! : entry.ToString(Formatting.None);
        return JsonValidator.Validate(json) ? JsonConverter.Deserialize<T>(json) : default;
    }
}
