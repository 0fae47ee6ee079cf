namespace Orbolo.Device.Purchasing;

/// <summary>What happens after "Confirm".</summary>
public enum ShopOutcome
{
    Delivers,

    /// <summary>As if the player had said no.</summary>
    Cancels,
    Declines,

    /// <summary>It is paid, but the connection breaks: the purchase fails now and arrives at the next start.</summary>
    DeliversAtNextStart,

    /// <summary>It is announced as deferred, and arrives two seconds later.</summary>
    Defers,
    GivesNoOrderId,
}

/// <summary>The phone's shop, with play money. When it is told to fail, its start and its restores do.</summary>
public static class StandInShop
{
    internal static readonly DeviceFile<Order> Orders = new("purchases");

    public static StandIn StandIn { get; } = new();

    public static ShopOutcome Outcome { get; set; }

    /// <summary>The engine's cloud services, which a shop wants before it starts. Nothing has to be waited for.</summary>
    public static Task InitializeServices(string environment)
    {
        StandIn.Record(nameof(InitializeServices), environment);
        return Task.CompletedTask;
    }

    /// <summary>Once it has started, it delivers what an earlier run left unconfirmed.</summary>
    public static void Initialize(IStoreListener listener, IEnumerable<Product> products)
    {
        var controller = new StoreController(listener, [.. products]);
        StandIn.Record(nameof(Initialize), controller.Products);
        StandIn.Answer(() =>
        {
            if (StandIn.Fails)
            {
                listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable, "The shop is closed.");
                return;
            }
            listener.OnInitialized(controller, controller.Extensions);
            controller.DeliverAll(withOwned: false);
        });
    }

    /// <summary>The engine's own statistics of purchases.</summary>
    public static void ReportTransaction(string productId, decimal price, string currency, string? receipt, string? signature) =>
        StandIn.Record(nameof(ReportTransaction), productId, price, currency, receipt, signature);

    /// <summary>A gift of the shop, as for points. It arrives with the next restore or start.</summary>
    public static void Grant(string productId) => Add(productId, hasOrderId: false, isDeferred: false);

    /// <summary>On the disk before anybody hears of it; null when it can't be.</summary>
    internal static Order? Add(string productId, bool hasOrderId, bool isDeferred)
    {
        var id = Guid.NewGuid().ToString("N");
        var order = new Order(productId, id, hasOrderId ? "PLAY." + id : "", Time.UtcNow) { IsDeferred = isDeferred };
        Orders.Items.Add(order);
        if (Orders.Save())
            return order;
        Orders.Items.Remove(order);
        return null;
    }
}
