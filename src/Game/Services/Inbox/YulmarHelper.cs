/*
 * Fetches the entries waiting in the player's inbox, reports them to the server as received and
 * can run the whole exchange in one alert. LoadItems and the receive methods go through Backend
 * with the token of TrovaneHelper, and IsAccepted judges their replies. The receive methods only
 * report: granting is left to the caller, who calls Gain on each entry afterwards.
 * ShowDefaultReceiveItemsPopup does it all in order: wait, load, ask, report, grant, save.
 */
namespace ZelqPlatform.Yulmar;

public enum DefaultReceiveItemsResult
{
    Success = 0,
    Empty = 1,
    LoadItemFail = 2,
    ReceiveItemFail = 3,
    UserCancelled = 4,
    PlatformInitFail = 5,
}

/// <summary>The inbox. The server offers an entry until it has accepted the report that it was received.</summary>
public static class YulmarHelper
{
    /// <summary>
    /// Null means that the list couldn't be had, because the service isn't ready, no reply came or
    /// it was refused. An empty inbox is an array of length 0, which the popup tells apart as
    /// Empty.
    /// </summary>
    public static async Task<ItemInfo[]?> LoadItems()
    {
        var reply = TrovaneHelper.IsReady ? await Backend.LoadItems(TrovaneHelper.AccessToken) : null;
        return IsAccepted(reply) ? reply!.items : null;
    }

    public static async Task<bool> ReceiveItem(string? itemId)
    {
        Assertion.Check(!string.IsNullOrEmpty(itemId), "YulmarHelper :: ReceiveItem :: itemId is null or empty");
        return TrovaneHelper.IsReady && IsAccepted(await Backend.ReceiveItems(TrovaneHelper.AccessToken, new(itemId)));
    }

    public static Task<bool> ReceiveItem(ItemInfo itemInfo) => ReceiveItem(itemInfo._id);

    /// <summary>
    /// A missing answer (null) counts as false here. A caller who must tell it from a refusal uses
    /// ReportItems.
    /// </summary>
    public static async Task<bool> ReceiveMultipleItems(string?[] itemIds) => await ReportItems(itemIds) == true;

    public static Task<bool> ReceiveMultipleItems(ItemInfo[] itemInfoArray) =>
        ReceiveMultipleItems([.. itemInfoArray.Select(static item => item._id)]);

    /// <summary>Whether the report was accepted; null when no answer came, so that it may have arrived.</summary>
    public static async Task<bool?> ReportItems(string?[] itemIds)
    {
        if (!TrovaneHelper.IsReady)
            return false;
        var reply = await Backend.ReceiveMultipleItems(TrovaneHelper.AccessToken, new(itemIds));
        return reply is null ? null : IsAccepted(reply);
    }

    public static string GetDefaultTitle() => "Received Items";

    /// <summary>
    /// The first entry speaks for all of them, so the array must not be empty.
    /// </summary>
    public static string GetTitle(ItemInfo[] itemInfoArray) =>
        itemInfoArray[0].inGameNotiTitle is { Length: > 0 } title ? title : GetDefaultTitle();

    /// <summary>
    /// One line for each entry: type "shop", name "Gem" and count 5 give "- [shop] Gem : 5".
    /// </summary>
    public static string GetDefaultDescription(ItemInfo[] itemInfoArray) =>
        string.Concat(itemInfoArray.Select(static item => $"- [{item.type}] {item.itemName} : {item.itemCount}\n"));

    public static string GetDescription(ItemInfo[] itemInfoArray) =>
        (itemInfoArray[0].inGameNotiMsg is { Length: > 0 } message ? message + "\n" : "") + GetDefaultDescription(itemInfoArray);

    public static Task<bool> WaitUntilPlatformInit()
    {
        const string Name = "Yulmar :: WaitUntilPlatformInit";
        ZelqLogger.Log(Name);
        return Patience.Until(static () => Platform.IsInitialized, Name, Name);
    }

    /// <summary>Fetches, shows and grants everything with an alert of the device, for a game without a gift popup of its own.</summary>
    [FailureValue(DefaultReceiveItemsResult.ReceiveItemFail)]
    public static async Task<DefaultReceiveItemsResult> ShowDefaultReceiveItemsPopup()
    {
        // A lock that is already held is left to its holder; otherwise one is taken here and
        // released on every way out.
        using var screenLock = ScreenLock.IsLock ? null : new ScreenLock(enableCurtain: true);
        if (!await TrovaneHelper.WaitReady() || await LoadItems() is not { } items)
            return DefaultReceiveItemsResult.LoadItemFail;
        if (items.Length == 0)
            return DefaultReceiveItemsResult.Empty;
        if (!await WaitUntilPlatformInit())
            return DefaultReceiveItemsResult.PlatformInitFail;

        // Turns the callback of the alert into something to await. TrySetResult lets a second call
        // pass without an exception.
        var answer = new TaskCompletionSource<bool>();
        Platform.SystemAlert(GetTitle(items), GetDescription(items), "OK", null, isOk => answer.TrySetResult(isOk));
        if (!await answer.Task)
            return DefaultReceiveItemsResult.UserCancelled;
        // The report comes before the grant: were it the other way round, a failed report would
        // leave the entries on offer and they could be granted again.
        if (!await ReceiveMultipleItems(items))
            return DefaultReceiveItemsResult.ReceiveItemFail;
        foreach (var item in items)
            item.Gain();
        Wallet.Save();
        return DefaultReceiveItemsResult.Success;
    }

    static bool IsAccepted(ServiceReply? reply) => reply is not null && reply.result != ServiceReply.Failure;
}
