namespace Orbolo;

/// <summary>What the screens that sell have in common.</summary>
static class OfferEffects
{
    /// <summary>Heard when an offer gets better.</summary>
    internal const string GainSound = "bubble_key";

    /// <summary>A burst of light on something that has just appeared.</summary>
    internal static void Tick(Transform? parent, Vector3? position = null)
    {
        if (parent == null || EffectHandler.CreateEffect("CheckEffect", parent).Live() is not { } effect)
            return;

        effect.transform.Position = position ?? parent.Position;
        effect.transform.LocalScale = new(2);
    }

    /// <summary>Flies bought coins to the bar, which counts up to what the wallet holds.</summary>
    /// <param name="afterDelay">Milliseconds.</param>
    internal static Task AnimateCoins(this CoinStatusBarHandler coinBar, Transform from, int afterDelay = 1500) =>
        coinBar.AnimateGain(from, Wallet.GetItemCount(Common.ITEM_COIN), coinBar.Alive, afterDelay);

    /// <param name="output">Null after an error.</param>
    internal static void EndPurchase(this ChanceInfoLogger chance, PurchaseOutput? output)
    {
        if (output is null)
            chance.EndProcessWith("unknown_error");
        else
            chance.EndProcessWith(output);
    }

    /// <summary>Where the chance to buy an offer is logged: its popup, unless that came with the last move.</summary>
    internal static (string Where, string ChanceWhere) PlacesOf(string? from, string productId) =>
        ($"{from}/{productId}popup", from == BundlePopup.OutOfMovesFrom ? $"{from}/{productId}" : $"{from}/{productId}popup");
}
