/*
 * Answers as a store without offers: queries give a new empty list, and notices about levels and
 * sessions change nothing. The static delegates are slots for other classes to fill; nothing here
 * invokes them, nor the handlers given to RegisterPostPurchase. The enums and TriggerContext
 * describe where an offer is displayed and what triggers it.
 */
namespace Orbolo;

/// <summary>The store offers nothing.</summary>
public class OfferService : Singleton<OfferService>
{
    /// <summary>
    /// The default is (0, 0), and UpdateCurrentLevel doesn't change it.
    /// </summary>
    public (int CurrentLevel, int Purchases) PlayerProfile => default;

    public void UpdateCurrentLevel(int level)
    {
    }

    public ZelqResult NotifyLevelFail() => ZelqResult.Success;

    public List<FinalOffer> GetOffers(DisplayMethodType display, TriggerType? trigger = null, TriggerContext? context = null) => [];
    public static Func<string, (DateTime start, DateTime end)?>? GetSeasonalPeriodProvider;
    public static Func<string, Dictionary<string, string>?>? PurchasePayloadProvider;
    public static Action? OnPlayerProfileChanged;
    public static void RegisterPostPurchase(string productId, Action<object> handler) { }
    public Task OnSessionStartAsync(bool isMaster, string groupName) => Task.CompletedTask;
}

public enum DisplayMethodType { Popup = 0, Icon = 1, StoreItem = 2 }

public enum TriggerType { OnEnterLobby = 0, OnLevelFail = 1, OnLevelClear = 2, OutOfMoves = 3, LowResource = 4, OnReadyPopupOpen = 5, OnReadyPopupPlay = 6 }

public enum RequiredLevelTag { None = 0, Normal = 1, Hard = 2, SuperHard = 3 }

public sealed record TriggerContext(RequiredLevelTag LevelTag);
