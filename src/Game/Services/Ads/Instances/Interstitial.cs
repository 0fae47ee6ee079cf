/*
 * Defines an interstitial for the manager, while a subclass deals with the network. Create
 * validates the order and lets a CreateInstance handler build the object. Loading and showing then
 * report through callbacks, the end of a show as a Result.
 */
namespace ZelqPlatform.Promotion;

/// <summary>An ad between two screens, whatever network serves it.</summary>
public abstract class Interstitial
{
    public enum Result { CLICKED = 0, CLOSED = 1, SHOW_FAILED = 2, NOT_POSSIBLE_TO_SHOW = 3, NOT_LOADED = 4 }

    public enum Status { None = 0, Init = 1, Loading = 2, Loaded = 3, Show = 4 }

    public delegate Interstitial? CreateInstanceEvent(string stype, string key1, string[] pID);

    protected readonly AdManagerInterstitialCallbackListener admanagerCallback = new();

    /// <summary>Where a network offers to make one.</summary>
    public static event CreateInstanceEvent? CreateInstance;

    public AdManager.AdType AdType => AdManager.AdType.INTERSTITIAL;

    public bool IsLoadable => IsLoadableImpl();

    public static Interstitial? Create(string? stype, string? key1, string[]? pID)
    {
        if (!IsWholeOrder(stype, key1, pID))
            return null;
        // The null-forgiving marks rest on IsWholeOrder, whose checks the compiler can't follow.
        // The outcome is null if no handler is subscribed, as well as if the handler returns none.
        var interstitial = CreateInstance?.Invoke(stype!, key1!, pID!);
        Assertion.Check(interstitial is not null, $"Fail - UnknownType {stype} or key {key1}");
        return interstitial;
    }

    public bool IsLoaded(string zone) => IsLoadedImpl(zone);

    /// <summary>
    /// Hands the callback, its result and a delay to a static resolver, so the registration isn't
    /// held by this instance.
    /// </summary>
    public int RegisterClosedCallbackSafeResolver(Action<Result>? callback, Result result, float delay)
    {
        AdManagerInterstitialClosedCallbackSafeResolver.SetCallback(callback, result, delay);
        return ZelqConstants.Success;
    }

    public abstract int Initialize();

    public abstract int Load(Action<bool>? onLoaded);

    public abstract int Show(string zone, Action? onShown, Action<Result>? onClosed);

    public abstract int Destroy();

    public abstract string? GetNetworkAdapterName();

    /// <summary>
    /// Video.Create uses this too. It stops at the first missing value; an empty pID array passes,
    /// only null fails.
    /// </summary>
    internal static bool IsWholeOrder(string? stype, string? key1, string[]? pID) =>
        !Assertion.Fails(!string.IsNullOrEmpty(stype), "stype is null")
        && !Assertion.Fails(!string.IsNullOrEmpty(key1), "key1 is null")
        && !Assertion.Fails(pID is not null, "pID is null");

    protected abstract bool IsLoadedImpl(string zone);

    protected abstract bool IsLoadableImpl();
}
