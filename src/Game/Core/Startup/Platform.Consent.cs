using System.Globalization;

namespace ZelqPlatform.Core;

/// <summary>What the player is asked to agree to. The names are the keys in the preferences.</summary>
public enum CONSENT
{
    TOS_Agreed = 0,
    Targeting_Ads_Agreed = 1,
}

/// <summary>Keys of an older scheme, still honoured.</summary>
public enum CONSENT_DEPRECATED
{
    GDPR_Agreed = 0,
    QN_TermsAgree = 1,
}

public static partial class Platform
{
    public const string TARGETING_ADS_AGREED_TIME_KEY = "targeting_ads_agreed_time";

    /// <summary>Where targeted ads need a consent of their own.</summary>
    static readonly string[] consentCountries =
    [
        "BE", "FR", "IT", "LU", "NL", "DE", "DK", "IE", "GB", "GR", "PT", "ES", "AT", "FI",
        "SE", "HU", "CY", "CZ", "EE", "LV", "LT", "MT", "PL", "SK", "SI", "BG", "RO", "HR",
    ];

    /// <summary>The terms of service. Who agreed under the older scheme has agreed, whatever the newer key says.</summary>
    public static bool IsTOSAgreed
    {
        get
        {
            if (AgreedBefore(CONSENT_DEPRECATED.GDPR_Agreed) || AgreedBefore(CONSENT_DEPRECATED.QN_TermsAgree))
            {
                Preferences.SetText(nameof(CONSENT.TOS_Agreed), "yes");
                Preferences.SetInt(nameof(CONSENT_DEPRECATED.GDPR_Agreed), 1);
                Preferences.SetInt(nameof(CONSENT_DEPRECATED.QN_TermsAgree), 1);
                Preferences.Save();
            }
            return GetConsentAgree(CONSENT.TOS_Agreed);
        }
        set => SetConsentAgree(CONSENT.TOS_Agreed, value);
    }

    public static bool IsTargetingAdsAgreed
    {
        get => GetConsentAgree(CONSENT.Targeting_Ads_Agreed);
        set => SetConsentAgree(CONSENT.Targeting_Ads_Agreed, value);
    }

    /// <summary>The question was answered, one way or the other.</summary>
    public static bool IsShownTargetingAdsAgreed => Preferences.Has(nameof(CONSENT.Targeting_Ads_Agreed));

    static bool AgreedBefore(CONSENT_DEPRECATED type) => Preferences.GetInt(type.ToString()) == 1;

    public static bool GetConsentAgree(CONSENT type) => Preferences.GetText(type.ToString()) == "yes";

    public static int SetConsentAgree(CONSENT type, bool isAgree)
    {
        Preferences.SetText(type.ToString(), isAgree ? "yes" : "no");
        if (type == CONSENT.Targeting_Ads_Agreed)
            KeepAgreedTime(isAgree);
        Preferences.Save();
        EngineLog.Info($"Quennick.GDPR.Promotion.GDPRAgreeAdvertisement::GDPRAgree : {isAgree}");
        InvokeOnChangeConsentAgree(type, isAgree);
        return ZelqConstants.Success;
    }

    /// <summary>The time of the first agreement stays until the player withdraws it.</summary>
    static void KeepAgreedTime(bool isAgree)
    {
        if (!isAgree)
            Preferences.Delete(TARGETING_ADS_AGREED_TIME_KEY);
        else if (!Preferences.Has(TARGETING_ADS_AGREED_TIME_KEY))
            Preferences.SetText(TARGETING_ADS_AGREED_TIME_KEY, Time.LocalNow.ToString(CultureInfo.InvariantCulture));
    }

    public static string GetTargetingAdsAgreedTime() => Preferences.GetText(TARGETING_ADS_AGREED_TIME_KEY);

    /// <summary>Without a country code, the device's own counts.</summary>
    public static bool IsEU(string? cc = null) => Array.IndexOf(consentCountries, cc ?? NativeInterface.GetCurrentLocaleID()) >= 0;

    public static bool IsNeedTargetingAdsAgree(string? cc = null) => IsEU(cc);
}
