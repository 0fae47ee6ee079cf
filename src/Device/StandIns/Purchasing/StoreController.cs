/*
 * Takes a purchase from the player's choice to the goods. Sell asks on a sheet, Pay writes an
 * order into the shop's file before the listener hears of it, Deliver hands it to the listener,
 * and ConfirmPendingPurchase closes it. DeliverAll replays orders from the same file at the start
 * and on a restore. The order list is static and shared with StandInShop, while heldBack belongs
 * to one controller.
 */
namespace Orbolo.Device.Purchasing;

/// <summary>The shop after its start.</summary>
public sealed class StoreController
{
    const float DeferredSeconds = 2;

    readonly IStoreListener listener;

    /// <summary>Paid, but not to be delivered yet.</summary>
    readonly HashSet<string> heldBack = [];

    internal StoreController(IStoreListener listener, Product[] products)
    {
        this.listener = listener;
        Products = products;
        Extensions = new(this);
        foreach (var product in products)
            product.Order = Orders.FindLast(order => order.ProductId == product.Id);
    }

    public IReadOnlyList<Product> Products { get; }

    internal StoreExtensions Extensions { get; }

    static List<Order> Orders => StandInShop.Orders.Items;

    static StandIn StandIn => StandInShop.StandIn;

    public Product? WithId(string? id) => Products.FirstOrDefault(product => product.Id == id);

    public Product? WithStoreSpecificId(string? id) => Products.FirstOrDefault(product => product.StoreSpecificId == id);

    public void InitiatePurchase(Product product)
    {
        StandIn.Record(nameof(InitiatePurchase), product.Id);
        Sell(product).Forget();
    }

    /// <summary>The goods have arrived. Those that are used up leave the shop's file; lasting ones stay to be restored.</summary>
    public void ConfirmPendingPurchase(Product product)
    {
        StandIn.Record(nameof(ConfirmPendingPurchase), product.Id);
        if (product.Order is not { IsConfirmed: false } order)
            return;
        order.IsConfirmed = true;
        if (product.Kind == ProductKind.Consumable)
            Orders.Remove(order);
        StandInShop.Orders.Save();
    }

    async Task Sell(Product product)
    {
        if (product is { Kind: ProductKind.NonConsumable, HasReceipt: true })
        {
            Fail(product, PurchaseFailureReason.DuplicateTransaction);
            return;
        }
        var message = SheetTexts.Get("Play money. No real money is charged.");
        string[] buttons = [SheetTexts.Get("Confirm"), SheetTexts.Get("Cancel")];
        var answer = await Outside.Ask(new(QuestionKind.Purchase, SheetTexts.Get(product.Title), message, buttons, [])
        {
            Tag = SheetTexts.Get("Stand-in shop"),
            Price = product.LocalizedPriceString,
        });
        // Button 0 is Confirm; every other answer cancels, whatever the outcome is set to. Outcome
        // is read only now, so it may still be changed while the sheet is open.
        var outcome = answer.Button == 0 ? StandInShop.Outcome : ShopOutcome.Cancels;
        if (outcome == ShopOutcome.Cancels)
            Fail(product, PurchaseFailureReason.UserCancelled);
        else if (outcome == ShopOutcome.Declines)
            Fail(product, PurchaseFailureReason.PaymentDeclined);
        else
            await Pay(product, outcome);
    }

    async Task Pay(Product product, ShopOutcome outcome)
    {
        var isDeferred = outcome == ShopOutcome.Defers;
        if (StandInShop.Add(product.Id, hasOrderId: !isDeferred && outcome != ShopOutcome.GivesNoOrderId, isDeferred) is not { } order)
        {
            Fail(product, PurchaseFailureReason.PurchasingUnavailable);
            return;
        }
        // Keeps a restore from delivering the order early. The set is only in memory: with
        // DeliversAtNextStart the id stays in it, and the controller of the next start, whose set
        // is empty, delivers the order.
        heldBack.Add(order.TransactionId);
        if (outcome == ShopOutcome.DeliversAtNextStart)
        {
            Fail(product, PurchaseFailureReason.Unknown);
            return;
        }
        if (isDeferred)
        {
            StandIn.Answer(() => Extensions.TellDeferred(product));
            // Counts from here, not from the announcement, and the delivery below is itself a late
            // answer. With a StandIn.Delay of 3 the announcement comes after about 3 seconds and
            // the goods after about 5.
            await Wait.UnscaledSeconds(DeferredSeconds);
        }
        StandIn.Answer(() =>
        {
            heldBack.Remove(order.TransactionId);
            // The answer runs twice under Manner.Twice; the second run delivers again only if the
            // listener has left the order pending.
            if (!order.IsConfirmed)
                Deliver(product, order);
        });
    }

    void Fail(Product product, PurchaseFailureReason reason) => StandIn.Answer(() =>
    {
        // Set first, so the listener can already read the reason from Extensions.
        Extensions.LastFailure = reason;
        listener.OnPurchaseFailed(product, reason);
    });

    internal void DeliverAll(bool withOwned)
    {
        // Works on a copy, because Deliver can end in ConfirmPendingPurchase, which removes
        // consumables from the list.
        foreach (var order in Orders.ToArray())
        {
            if (heldBack.Contains(order.TransactionId) || WithId(order.ProductId) is not { } product)
                continue;
            // Of a subscription that was bought again only the newest counts.
            var isOwned = withOwned && ReferenceEquals(order, Orders.FindLast(other => other.ProductId == order.ProductId));
            // With two confirmed orders of one subscription, a restore delivers the second and a
            // start neither; an unconfirmed one is delivered in both cases.
            if (!order.IsConfirmed || isOwned)
                Deliver(product, order);
        }
    }

    void Deliver(Product product, Order order)
    {
        // Must come before the listener is called, since ConfirmPendingPurchase finds the order
        // through the product. If the listener doesn't answer Complete, the order stays
        // unconfirmed until the game confirms it.
        product.Order = order;
        if (listener.ProcessPurchase(new(product)) == PurchaseProcessingResult.Complete)
            ConfirmPendingPurchase(product);
    }
}

/// <summary>What the stores offer beyond buying. The stand-in has one of these for all of them.</summary>
public sealed class StoreExtensions
{
    readonly StoreController controller;
    Action<Product>? deferredListener;

    internal StoreExtensions(StoreController controller) => this.controller = controller;

    public string LastStoreSpecificPurchaseErrorCode => LastFailure?.ToString() ?? "";

    public string LastPurchaseFailureDescription => LastFailure is null ? "" : $"The purchase ended with {LastFailure}.";

    internal PurchaseFailureReason? LastFailure { get; set; }

    /// <summary>Delivers the lasting goods that were bought and whatever is unconfirmed, then answers with success and a message.</summary>
    public void RestoreTransactions(Action<bool, string?>? callback = null)
    {
        var standIn = StandInShop.StandIn;
        standIn.Record(nameof(RestoreTransactions));
        standIn.Answer(() =>
        {
            // Deliveries come before the callback, so the listener has been offered the goods by
            // the time success is reported.
            if (!standIn.Fails)
                controller.DeliverAll(withOwned: true);
            callback?.Invoke(!standIn.Fails, standIn.Fails ? "The shop is closed." : null);
        });
    }

    public bool IsPurchasedProductDeferred(Product product) => product.Order is { IsDeferred: true };

    public void RegisterPurchaseDeferredListener(Action<Product> listener) => deferredListener = listener;

    /// <summary>The stand-in shop has no introductory prices.</summary>
    public Dictionary<string, string> GetIntroductoryPriceDictionary() => [];

    internal void TellDeferred(Product product) => deferredListener?.Invoke(product);
}
