namespace Orbolo;

public static class TillowLogger
{
    public static void InventoryLog(TillowStatus status, string where, string itemId, int count)
    {
    }
}
