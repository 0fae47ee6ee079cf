namespace Orbolo;

public static class CollectionPackItem
{
    public static bool IsPack(string? itemId) => itemId?.StartsWith("badgepack_", StringComparison.Ordinal) == true;
}

/// <summary>Opens badge packs; there are none.</summary>
public static class CollectionPackInbox
{
    public static Task PresentFloatingRewardAsync(string itemId, RewardDrawer? from, Vector3 offset = default) => Task.CompletedTask;
}

public static class CollectionPackInfoPopup
{
    public static void Show()
    {
    }
}
