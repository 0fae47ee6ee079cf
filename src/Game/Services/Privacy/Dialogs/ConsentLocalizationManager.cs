namespace ZelqModule.QNConsent;

/// <summary>The texts of the dialogs that may come before the game's own are loaded.</summary>
sealed class ConsentLocalizationManager : BaseLocalizationManager
{
    public ConsentLocalizationManager()
    {
        if (DataFile.Load("QNConsentLocalization") is { } table)
            localizationString.LoadStringInfosFromJson(table);
        else
            Assertion.Check(false, "CustomLocalizationManager.LoadResources textAsset is null");
    }

    /// <summary>The device doesn't name Malay by itself.</summary>
    public SystemLanguage LanguageOfDevice => ResolveDeviceLanguage();

    public bool TryGetEnglishString(string key, out string? message) =>
        localizationString.TryGetString(SystemLanguage.English, key, out message);
}
