namespace Orbolo;

/// <summary>Popups that the lobby opens by name and that have no template yet. Their rows stay due until they have one.</summary>
static class UnbuiltPopups
{
    static readonly string[] Names =
    [
        "AlertPopup", "BundlePopup", "DailyPopup", "FreeCoinsPopup", "LuckyBoxPopup", "PiggyBankPopup", "SaveYourProgressPopup",
        "StoreUpdateRewardPopup", "SuperBoosterApplyPopup", "ThreeChoicesDealPopup", "WelcomeBackPopup",
    ];

    public static bool Contains(string name) => Names.Contains(name) && Templates.Get(name) is null;
}
