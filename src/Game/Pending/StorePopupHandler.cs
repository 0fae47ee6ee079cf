namespace Orbolo;

/// <summary>The store; it isn't open yet.</summary>
public static class StorePopupHandler
{
    public sealed record Param(string From, int RequiredCoin);
}
