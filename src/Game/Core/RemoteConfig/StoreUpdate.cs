namespace ZelqPlatform.RemoteConfig;

/// <summary>The maker asks the players to update the game.</summary>
public sealed class StoreUpdate(string? version, bool isOptionalUpdate, string? title, string? message, string? button,
    string? custom) : CommonConfig
{
    public const string Key = "StoreUpdate";

    /// <summary>What the store has.</summary>
    public string? Version => version;

    /// <summary>The player may skip this version.</summary>
    public bool IsOptionalUpdate => isOptionalUpdate;

    // Texts in several languages, or keys of texts.
    public string? Title => title;
    public string? Message => message;
    public string? Button => button;
    public string? Custom => custom;

    /// <summary>A version that can't be read needs no update. A missing number is lower than 0.</summary>
    public override bool IsUpdateNeeded(string clientValue) =>
        System.Version.TryParse(version, out var offered) && System.Version.TryParse(clientValue, out var client) && offered > client;
}

/// <summary>Whether the player should hear of a newer version in the store.</summary>
public static class StoreUpdateHelper
{
    const string LastSkippedVersionKey = "last_skipped_version";

    /// <summary>The version that the player doesn't want to be asked about again.</summary>
    public static string LastSkippedVersion
    {
        get => Preferences.GetText(LastSkippedVersionKey);
        set => Preferences.SetText(LastSkippedVersionKey, value);
    }

    [SkipExecTimeCheck]
    public static async Task<(bool isUpdateNeeded, StoreUpdate? storeUpdate)> CheckForStoreUpdateAsync(string clientValue)
    {
        var update = await CommonConfigHelper.GetConfigAsync<StoreUpdate>(StoreUpdate.Key);
        if (update is null)
            return (false, null);
        var isSkipped = update.IsOptionalUpdate && update.Version == LastSkippedVersion;
        return (!isSkipped && update.IsUpdateNeeded(clientValue), update);
    }

    /// <summary>Reads texts such as "English:Update now|French:Mettre à jour". Languages that aren't known are left out.</summary>
    public static Dictionary<SystemLanguage, string>? ParseLocalizedText(string? rawText)
    {
        if (string.IsNullOrEmpty(rawText))
            return null;
        var texts = new Dictionary<SystemLanguage, string>();
        foreach (var entry in rawText.Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (entry.IndexOf(':') is >= 0 and var colon
                && Enum.TryParse<SystemLanguage>(entry[..colon].Trim(), ignoreCase: true, out var language) && Enum.IsDefined(language))
                texts[language] = entry[(colon + 1)..].Replace("\\n", "\n");
        return texts;
    }
}
