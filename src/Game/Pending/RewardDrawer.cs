namespace Orbolo;

public static class RewardDrawer
{
    public static string? GetRewardSpriteName(string itemName) => itemName switch
    {
        "fire" => "icon_bomb",
        "beam" when SuperBoosterManager.Instance.SuperBoosterActive => "icon_superbeam",
        _ => "icon_" + itemName,
    };
}
