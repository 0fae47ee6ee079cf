/*
 * Translates environments to and from the names that key the configuration table. Both switches
 * must change together: a member without a case in From becomes "", which ToEnv reads back as
 * Staging.
 */
namespace ZelqPlatform.KestromConfig;

/// <summary>Which set of back-end services is meant.</summary>
public enum Environment
{
    Staging = 0,
    Production = 1,
    Development = 2,
}

public static class EnvironmentsString
{
    public static string From(Environment environment) => environment switch
    {
        Environment.Staging => "staging",
        Environment.Production => "production",
        Environment.Development => "dev",
        _ => "",
    };

    /// <summary>Staging for any other text.</summary>
    public static Environment ToEnv(string? text) => text switch
    {
        "production" => Environment.Production,
        "dev" => Environment.Development,
        _ => Environment.Staging,
    };
}
