namespace Orbolo;

/// <summary>Turns the placeholder "minigame" into the currency of the mini-game that runs.</summary>
public static class MinigameCurrency
{
    public const string AnyMarker = "minigame";
    const string Pickaxe = "pickaxe", Glove = "glove";

    [FailureValue(true)]
    public static bool IsUsable(string? itemId) => itemId switch
    {
        Pickaxe => GemDigManager.Instance.IsEventAvailable,
        Glove => TidyMartManager.Instance.IsEventAvailable,
        _ => false,
    };

    /// <summary>Keeps a currency for the round that has just begun. False when the wallet takes it, as all other rewards.</summary>
    public static bool TryBank(RewardInfo reward) => reward.ItemId switch
    {
        Pickaxe => GemDigManager.Instance.TryBank(reward.Count),
        Glove => TidyMartManager.Instance.TryBank(reward.Count),
        _ => false,
    };

    public static string? CurrentItemId() => IsUsable(Pickaxe) ? Pickaxe : IsUsable(Glove) ? Glove : null;

    public static bool IsMinigameName(string? name) => name is AnyMarker or Pickaxe or Glove;

    /// <summary>Null for a currency that can't be used now; other items stay as they are.</summary>
    public static string? Resolve(string? name) => name switch
    {
        AnyMarker => CurrentItemId(),
        Pickaxe or Glove => IsUsable(name) ? name : null,
        _ => name,
    };
}
