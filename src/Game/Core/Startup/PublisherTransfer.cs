namespace ZelqPlatform.Core;

/// <summary>When the game has changed its publisher, the new one has to ask the player for the consents again.</summary>
public static class PublisherTransfer
{
    const string BEFORE_PUBLISHER_KEY = "publishertransfer_before_publisher_key";

    enum PublisherTransferState
    {
        NotInitialized = 0,

        /// <summary>A first run under the publisher who asks again in any case.</summary>
        NotInitializedPartnerPublisher = 1,
        PublisherMatched = 2,
        PublisherNotMatched = 3,
    }

    /// <summary>In small letters; a setting, empty while there is no such publisher.</summary>
    static string PartnerPublisherId => Configuration.Get("PartnerPublisherId", "");

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Init()
    {
        var state = GetTransferState(out var currentPublisher);
        ZelqLogger.Log($"PublisherTransfer. state:{state}");
        if (state == PublisherTransferState.PublisherMatched)
            return;

        Preferences.SetText(BEFORE_PUBLISHER_KEY, currentPublisher);
        if (state != PublisherTransferState.NotInitialized)
            DeleteConsent();
        Preferences.Save();
    }

    [FailureValue(PublisherTransferState.NotInitialized)]
    static PublisherTransferState GetTransferState(out string currentPublisher)
    {
        currentPublisher = PlatformContext.ConfigurationTable.pubid;
        var stored = Preferences.GetText(BEFORE_PUBLISHER_KEY);
        if (string.IsNullOrWhiteSpace(stored))
            return PartnerPublisherId is not "" && currentPublisher.ToLowerInvariant() == PartnerPublisherId
                ? PublisherTransferState.NotInitializedPartnerPublisher : PublisherTransferState.NotInitialized;
        return stored == currentPublisher ? PublisherTransferState.PublisherMatched : PublisherTransferState.PublisherNotMatched;
    }

    static int DeleteConsent()
    {
        ZelqLogger.Log("PublisherTransfer.DeleteConsent");
        Preferences.Delete(nameof(CONSENT_DEPRECATED.GDPR_Agreed));
        Preferences.Delete(nameof(CONSENT_DEPRECATED.QN_TermsAgree));
        Platform.SetConsentAgree(CONSENT.TOS_Agreed, false);
        Platform.SetConsentAgree(CONSENT.Targeting_Ads_Agreed, false);
        return ZelqConstants.Success;
    }
}
