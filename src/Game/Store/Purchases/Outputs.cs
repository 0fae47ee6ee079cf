namespace ZelqPlatform.Store;

/// <summary>Why something of the store didn't succeed. The platform's own failures have the same names here.</summary>
public enum Reason
{
    None = 0,

    /// <summary>Nothing was really bought.</summary>
    Mock = 1,

    AgeRestricted = 2,
    NetworkNotReachable = 3,
    AlreadyOnProcess = 4,
    InvalidProductId = 5,
    InvalidId = 6,
    NullProduct = 7,
    FailRestoreTransactions = 8,
    Unknown = 9,
    Uninitialized = 10,
    AlreadyInitialized = 11,
    PurchasingUnavailable = 12,
    NoProductsAvailable = 13,
    AppNotKnown = 14,
    ExistingPurchasePending = 16,
    ProductUnavailable = 17,
    SignatureInvalid = 18,
    UserCancelled = 19,
    PaymentDeclined = 20,
    DuplicateTransaction = 21,
    UnsupportedStoreType = 22,
    IAPBanUser = 23,
}

public enum InitStateType { None = 0, Initializing = 1, Initialized = 2 }

/// <summary>How something of the store ended.</summary>
public abstract class CoreOutput
{
    public bool ok;
    public Reason reason;
}

public sealed class InitializationOutput : CoreOutput
{
    public string detailReason = "";
}

public sealed class PurchaseOutput : CoreOutput
{
    public string transactionId = "";
    public string detailReason = "";

    /// <summary>A gift of the platform's store: nothing was paid.</summary>
    public bool isPlayGrantedReward;
}

public sealed class RestoreOutput : CoreOutput;

/// <summary>A guard said no. The message is the name of the reason.</summary>
public sealed class CustomStoreException(Reason reason) : Exception(reason.ToString());

public static class Constants
{
    public const string FAIL = "fail";
    public const string SUCCESS = "success";
    public const string YES = "yes";
    public const string NO = "no";
    public const string TRY = "try";
    public const string FIRST_RICH_DATETIME_KEY = "com.zelqplatform.store.firstRichDateTime";

    public static string IS_RICH_KEY => AppInfo.Identifier + ".isRich";
}
