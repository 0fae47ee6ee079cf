/*
 * Gathers facts about purchases and the device, hands them to Help one by one and then opens the
 * help page. The facts go first so that they are in place when the page opens. Each is passed as a
 * delegate, so it is worked out inside Ask and not in ShowHelp itself; a null or empty result is
 * replaced by "error".
 */
namespace Orbolo;

/// <summary>Opens the help desk with what the support wants to know about the player's purchases.</summary>
public static class HelpShiftWrapper
{
    public static ZelqResult ShowHelp()
    {
        SetCustomMetaData(KerrowHelper.KERROW_PU_KEY, static () => Word(PlayerInfo.IsRich));
        SetCustomMetaData("IsRich_Platform", static () => Word(Tillow.IsRich));
        SetCustomMetaData("IsRichOver24Hours_Platform", static () => Word(Tillow.IsRichOver24Hours));
        SetCustomMetaData("IsRich_Client", static () => Word(PlayerInfo.IsRich));
        SetCustomMetaData("AdFreeCount", static () => $"{Wallet.GetItemCount("adfree")}");
        SetCustomMetaData("OwnedNonConsumableItems", GetOwnedNonConsumableItems);
        SetCustomMetaData("IsIapWhale", static () => Word(Profile.IsIapWhale));
        SetCustomMetaData("DeviceMemory", static () => $"{DeviceInfo.TotalMemory} MB");
        Help.ShowHelp();
        return ZelqResult.Success;
    }

    /// <summary>A fact that can't be found out is sent as "error".</summary>
    static void SetCustomMetaData(string metaKey, Func<string?> getMetaValue) =>
        Help.SetCustomMetaData(metaKey, Ask(getMetaValue) is { Length: > 0 } value ? value : "error");

    [FailureText("HelpWrapper.SetCustomMetaData::getMetaValue/{0}")]
    static string? Ask(Func<string?> getMetaValue) => getMetaValue();

    /// <summary>
    /// Joins what the player holds, for example "a: 1 / b: 2". With nothing owned it gives "None",
    /// because an empty text would be sent as "error".
    /// </summary>
    static string? GetOwnedNonConsumableItems()
    {
        var owned = Wallet.inventory!.Where(static item => !item.consumable && item.count > 0)
            .Select(static item => $"{item.id}: {item.count}");
        return string.Join(" / ", owned.DefaultIfEmpty("None"));
    }

    static string Word(bool fact) => fact ? "true" : "false";
}
