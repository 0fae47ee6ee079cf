using System.Globalization;

namespace Orbolo.Device.Purchasing;

public enum ProductKind { Consumable, NonConsumable, Subscription }

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, Unknown,
}

/// <summary>A pending purchase is delivered again until it is confirmed.</summary>
public enum PurchaseProcessingResult { Complete, Pending }

/// <summary>The game's side of the shop.</summary>
public interface IStoreListener
{
    void OnInitialized(StoreController controller, StoreExtensions extensions);
    void OnInitializeFailed(InitializationFailureReason reason, string message);
    PurchaseProcessingResult ProcessPurchase(PurchaseEvent purchaseEvent);
    void OnPurchaseFailed(Product product, PurchaseFailureReason failureReason);
}

/// <summary>A purchase that the shop delivers.</summary>
public sealed record PurchaseEvent(Product? Product);

/// <summary>Something that the shop sells. There is no real shop that knows its title and price, so the game tells them.</summary>
public sealed class Product(string id, string storeSpecificId, ProductKind kind, string title, decimal price)
{
    public string Id => id;

    public string StoreSpecificId => storeSpecificId;

    public ProductKind Kind => kind;

    public string Title => title;

    public decimal LocalizedPrice => price;

    public string IsoCurrencyCode => "USD";

    /// <summary>Never with the sign of a real currency.</summary>
    public string LocalizedPriceString => "¤" + price.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Of the purchase that was delivered last.</summary>
    public string? TransactionId => Order?.TransactionId;

    /// <summary>Empty for a gift of the shop and for a deferred purchase.</summary>
    public string OrderId => Order?.OrderId ?? "";

    public bool HasReceipt => Order is not null;

    public string? Receipt => Order is null ? null : $$"""{"Store":"StandIn","TransactionID":"{{TransactionId}}"}""";

    internal Order? Order { get; set; }
}

/// <summary>A purchase in the shop's file.</summary>
sealed record Order(string ProductId, string TransactionId, string OrderId, DateTime Date)
{
    public bool IsConfirmed { get; set; }

    public bool IsDeferred { get; init; }
}

public enum SubscriptionState { True, False, Unsupported }

/// <summary>A subscription of the stand-in shop lasts for thirty days and isn't renewed.</summary>
public sealed class SubscriptionInfo(Product product, string? introductoryPrice = null)
{
    public static readonly TimeSpan Period = TimeSpan.FromDays(30);

    public string ProductId => product.StoreSpecificId;

    public string? IntroductoryPrice => introductoryPrice;

    public DateTime PurchaseDate { get; } = product.Order?.Date ?? DateTime.MinValue;

    public DateTime ExpireDate => PurchaseDate + Period;

    public TimeSpan RemainingTime => ExpireDate > Time.UtcNow ? ExpireDate - Time.UtcNow : TimeSpan.Zero;

    public SubscriptionState IsSubscribed => RemainingTime > TimeSpan.Zero ? SubscriptionState.True : SubscriptionState.False;

    public SubscriptionState IsExpired => RemainingTime > TimeSpan.Zero ? SubscriptionState.False : SubscriptionState.True;
}
