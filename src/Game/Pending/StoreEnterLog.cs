/*
 * Accepts the name of a store entry, null included, and records nothing.
 */
namespace Orbolo;

public static class StoreEnterLog
{
    public static void Send(string? entry)
    {
    }
}
