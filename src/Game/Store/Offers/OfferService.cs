namespace ZelqModule.DynamicMonetization;

/// <summary>
/// Decides which offers the player sees, at what price and with what in them, and sells them.
/// Prices follow the tiers that he had when the session began, so they don't move while he plays.
/// </summary>
public sealed partial class OfferService
{
    public const string Where = "iap";
    const string MasterGroup = "MASTER";

    static OfferService? instance;

    // The ways to the outside. Any of them may be replaced.
    public static Func<DateTime> CurrentTimeProvider = static () => DateTimeWrapper.Now;
    public static Func<string?, ShopItem?> GetShopItemProvider = static id => TillowInstance.Instance!.GetShopItemByID(id);
    public static Func<string, InventoryItem?> GetInventoryItemProvider = static id => TillowInstance.Instance!.GetInventoryItemByID(id);
    public static Func<string, Task<PurchaseOutput>> PurchaseProvider = Tillow.Purchase;
    public static Func<string, int, int> GrantRewardProvider = static (id, count) => Wallet.Gain(id, count, Where);
    public static Func<string, (DateTime start, DateTime end)?>? GetSeasonalPeriodProvider;

    /// <summary>What a product wants to have back when its purchase is finished in a later run.</summary>
    public static Func<string, Dictionary<string, string>?>? PurchasePayloadProvider;

    readonly OfferRepository repository;
    readonly bool isTestMode;
    readonly List<(string productId, float price)> purchasesBeforeSessionStart = [];
    int sessionTier, sessionTierDownCount, sessionValueUpTier;
    string userGroup = "";

    public OfferService() => repository = new();

    /// <summary>Runs the rules on given data; nothing is loaded or saved.</summary>
    public OfferService(OfferRepository mockRepository, OfferPlayerProfile initialStatus)
    {
        repository = mockRepository;
        PlayerProfile = initialStatus;
        sessionTier = initialStatus.Tier;
        sessionValueUpTier = initialStatus.ValueUpTier;
        isTestMode = true;
    }

    public static OfferService Instance => instance ??= new();

    public int SessionTier => sessionTier;

    public int SessionValueUpTier => sessionValueUpTier;

    static DateTime Now => CurrentTimeProvider();

    [Obsolete("Use OnSessionStartAsync.")]
    public Task OnSessionStart(bool isMaster, string? groupName) => OnSessionStartAsync(isMaster, groupName);

    [Obsolete("Use OnSessionStartAsync.")]
    public int OnSessionStart() => ZelqConstants.Fail;

    /// <summary>Loads the offers of the player's group and his profile, and fixes his tiers for this run.</summary>
    public async Task OnSessionStartAsync(bool isMaster, string? groupName)
    {
        if (!isTestMode)
        {
            await LoadCatalogue(isMaster, groupName);
            LoadPlayerProfile();
        }

        ZelqLogger.Log($"<color=lime>[OfferService] Session started. Session count: <b>{Player.SessionCount + 1}</b></color>");
        Player.SessionCount++;
        CheckAndApplyTierDown();
        SavePlayerProfile();

        var early = purchasesBeforeSessionStart.ToArray();
        purchasesBeforeSessionStart.Clear();
        foreach (var (productId, price) in early)
            OnPurchaseSuccess(productId, price);
        WarnOfUnhandledPostPurchases();

        sessionTier = Player.Tier;
        sessionTierDownCount = Player.TierDownCount;
        sessionValueUpTier = Player.ValueUpTier;
    }

    /// <summary>Each tier moves by one step at most, however long the player was away.</summary>
    public int CheckAndApplyTierDown()
    {
        var settings = repository.Settings!;
        var now = Now;
        if (settings.TierDownIntervalDays >= 1 && Player.Tier >= 2
            && DaysBetween(Player.LastTierActivityDate ??= now, now) >= settings.TierDownIntervalDays)
        {
            Player.Tier--;
            Player.LastTierActivityDate = now;
            Player.TierDownCount++;
        }

        if (settings.ValueUpIntervalDays >= 1 && DaysBetween(Player.LastValueUpActivityDate ??= now, now) >= settings.ValueUpIntervalDays)
        {
            Player.ValueUpTier++;
            Player.LastValueUpActivityDate = now;
        }
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    async Task LoadCatalogue(bool isMaster, string? groupName)
    {
        var hasGroup = !isMaster && !string.IsNullOrEmpty(groupName);
        if (!isMaster && !hasGroup)
            ZelqLogger.LogWarning("isMaster가 false이지만 groupName이 비어있어 MASTER(기본) 그룹으로 설정됩니다.");
        userGroup = hasGroup ? groupName! : MasterGroup;
        var folder = hasGroup ? CustomPath.baseDic + groupName + "/" : CustomPath.baseDic;
        var suffix = isMaster ? "" : "_" + userGroup;

        var remote = KestromRemoteConfig.GetInstance;
        await remote.FetchOrJoinAsync();
        repository.LoadFromJsonStrings(
            remote.GetValue("DM_Offers" + suffix).StringValue, remote.GetValue("DM_OfferRewards" + suffix).StringValue, folder);
        ZelqLogger.Log($"[OfferService] Initialized. Group: {userGroup}, Suffix: {suffix}");
    }

    static int DaysBetween(DateTime earlier, DateTime later) => (later.Date - earlier.Date).Days;

    OfferTemplate? FindTemplate(string? productId) => repository.OfferTemplates?.Find(template => template.ProductId == productId);
}
