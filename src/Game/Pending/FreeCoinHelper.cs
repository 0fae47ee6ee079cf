/*
 * Tells the store icon to go without its badge.
 */
namespace Orbolo;

public static class FreeCoinHelper
{
    public static bool NeedToShowStoreIconBadge() => false;
}
