namespace ZelqPlatform.Store;

/// <summary>Something that can be owned: its definition in the catalogue, or its entry in the wallet.</summary>
public sealed class InventoryItem
{
    /// <summary>The most that can be counted. One more, or a negative count, means "for good".</summary>
    public const int LargestCount = int.MaxValue - 1;

    public string id = "";
    public string name = "";

    /// <summary>In a definition, what a new entry begins with.</summary>
    public int count;

    /// <summary>Who owns something that isn't consumable counts as a paying player.</summary>
    public bool consumable;

    public bool hidden = true;

    /// <summary>What one is worth, in money.</summary>
    public float unitPrice;

    public InventoryItem()
    {
    }

    /// <summary>A new entry after the catalogue's definition.</summary>
    public InventoryItem(string id)
    {
        var definition = TillowInstance.Instance!.GetInventoryItemByID(id);
        Assertion.Check(definition is not null, "Inventory Item Not Found : " + id);
        this.id = id;
        hidden = false;
        if (definition is null)
            return;

        name = definition.name;
        consumable = definition.consumable;
        hidden = definition.hidden;
        unitPrice = definition.unitPrice;
        count = definition.count < 0 ? int.MaxValue : definition.count;
    }

    public bool IsInfinite => IsInfiniteCount(count);

    internal static bool IsInfiniteCount(int count) => (uint)count > LargestCount;
}
