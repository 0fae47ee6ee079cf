namespace ZelqModule.QNConsent;

/// <summary>The name and the addresses that the consent dialogs show.</summary>
public sealed class QNConsentSetting
{
    public const string AssetName = "QNConsentSetting";

    public string companyDisplayName = "";
    public string termsOfServiceURL = "", privacyPolicyURL = "", advertisingPartnersURL = "";
    public string emailAddressForCRM = "";
    public string termsOfServiceKRURL = "", privacyPolicyKRURL = "";

    public bool DidFillEverything() => !new[]
    {
        companyDisplayName, termsOfServiceURL, privacyPolicyURL, advertisingPartnersURL, emailAddressForCRM,
        termsOfServiceKRURL, privacyPolicyKRURL,
    }.Any(string.IsNullOrEmpty);
}

/// <summary>Lets a developer's panel appear while a dialog is up.</summary>
public interface ICheatPadHandler
{
    int AddCheatPadView();

    int RemoveCheatPadView();
}
